import { StyleSheet } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { useCondoColors, useUser } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { UsefulDocument } from '../usefulDocument';

interface UsefulDocumentRowProps {
  document: UsefulDocument;
  onPress: () => void;
}

/** Marked until the user has read it. */
export const UsefulDocumentRow = ({ document, onPress }: UsefulDocumentRowProps) => {
  const { primary } = useCondoColors();
  const { _id: userId } = useUser();
  const isNew = !document.userViews?.some((reader) => reader === userId);
  return (
    <PvRowButton
      title={document.name}
      numberOfLines={2}
      borderBottom
      onPress={onPress}
      style={[styles.row, isNew && { backgroundColor: applyOpacityColor(primary) }]}
    >
      {isNew && <PvText title={t('NEW')} style={gStyles.text.regular14} />}
    </PvRowButton>
  );
};

const styles = StyleSheet.create({ row: { marginLeft: 0, paddingLeft: wx(16) } });
