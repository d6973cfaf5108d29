import { StyleSheet, Text, View } from 'react-native';
import { color, gStyles } from '~/theme';
import { splitByLinks, type TextLink } from './pieces';

interface Props {
  title: string;
  links: TextLink | TextLink[];
}

export const PvTextWithLink = ({ title, links }: Props) => (
  <View style={styles.container}>
    <Text style={styles.text}>
      {splitByLinks(title, [links].flat()).map(({ text, start, onPress }) =>
        onPress ? (
          <Text key={start} role="button" style={styles.link} onPress={onPress}>
            {text}
          </Text>
        ) : (
          text
        ),
      )}
    </Text>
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
