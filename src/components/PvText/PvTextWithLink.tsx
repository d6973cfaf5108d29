import { StyleSheet, View } from 'react-native';
import { color, gStyles } from '~/theme';
import { LinkedText } from './LinkedText';
import { splitByLinks, type TextLink } from './pieces';

interface Props {
  title: string;
  links: TextLink | TextLink[];
}

export const PvTextWithLink = ({ title, links }: Props) => (
  <View style={styles.container}>
    <LinkedText pieces={splitByLinks(title, [links].flat())} linkStyle={styles.link} style={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  container: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    backgroundColor: color.background.white,
  },
  text: { ...gStyles.text.regular14, textAlign: 'center' },
  link: { ...gStyles.text.regular14, color: color.text.lightBlue, textDecorationLine: 'underline' },
});
