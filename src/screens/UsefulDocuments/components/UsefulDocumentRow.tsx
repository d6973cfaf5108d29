import { StyleSheet } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { useCondoColors, useUser } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { wx } from '~/theme';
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
      rightText={isNew ? t('NEW') : undefined}
      borderBottom
      onPress={onPress}
      style={[styles.row, isNew && { backgroundColor: applyOpacityColor(primary) }]}
    />
  );
};

const styles = StyleSheet.create({ row: { marginLeft: 0, paddingLeft: wx(16) } });
