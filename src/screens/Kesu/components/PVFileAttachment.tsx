import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { showToast } from '~/components/alerts';
import { openFile } from '~/components/PvFilePreview';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import type { Attachment } from '~/server/attachments';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { kesuSection } from '../kesuMedia';

interface PVFileAttachmentProps {
  attachment: Attachment;
  isEditMode?: boolean;
  onClosePress?: (attachment: Attachment) => void;
  style?: StyleProp<ViewStyle>;
}

/** A document of a post, which opens when pressed. */
export const PVFileAttachment = ({ attachment, isEditMode, onClosePress, style }: PVFileAttachmentProps) => {
  const { primary } = useCondoColors();
  const { isBusy: isOpening, attempt } = useAttempt();
  if (attachment.type !== 'document') return null;

  const name = attachment.name || t('ATTACHMENT');
  const open = () =>
    attempt(async () => {
      const error = await openFile(attachment, [attachment], kesuSection);
      if (error) showToast({ type: 'error', text: error });
    });
  return (
    <View style={[styles.row, style]}>
      <PvTouchable style={styles.file} onPress={open} aria-busy={isOpening}>
        <View style={styles.icon}>
          {isOpening ? (
            <ActivityIndicator aria-hidden size="small" color={primary} />
          ) : (
            <PvImage name="file-other" size={wx(24)} />
          )}
        </View>
        <PvText title={name} numberOfLines={1} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
      </PvTouchable>
      {isEditMode && (
        <PvImageTouchable
          name="close"
          aria-label={`${t('DELETE')}, ${name}`}
          onPress={() => onClosePress?.(attachment)}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bordered,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    paddingHorizontal: wx(12),
    borderRadius: wx(8),
    backgroundColor: color.background.gray,
  },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
  icon: { width: wx(24), height: wx(24), justifyContent: 'center' },
});
