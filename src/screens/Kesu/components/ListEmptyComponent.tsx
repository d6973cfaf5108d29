import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData, type PvEmptyDataProps } from '~/components/PvEmptyData';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface ListEmptyComponentProps {
  /** Something is searched. */
  isFiltered: boolean;
  noResultConfig?: PvEmptyDataProps;
  emptyConfig: {
    icon: string;
    title: string;
    detail: string;
    buttons?: { title: string; onPress: () => void }[];
  };
}

/** Stands in a list without posts. */
export const ListEmptyComponent = ({ isFiltered, noResultConfig, emptyConfig }: ListEmptyComponentProps) => {
  if (isFiltered && noResultConfig) return <PvEmptyData {...noResultConfig} />;
  const { icon, title, detail, buttons = [] } = emptyConfig;
  return (
    <View style={styles.column}>
      <PvImage name={icon} style={styles.picture} />
      <PvText title={title} style={[gStyles.text.bold16, gStyles.text.center]} />
      <PvText title={detail} style={[gStyles.text.gray14, gStyles.text.center]} />
      {buttons.map((button) => (
        <PvButton key={button.title} {...button} style={gStyles.mt8} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(24) },
  picture: { width: wx(150), height: wx(115), marginTop: wx(48), transform: [{ scaleX: -1 }] },
});
