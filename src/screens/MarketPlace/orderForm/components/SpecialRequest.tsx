import { StyleSheet, View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvManagerInput } from '~/components/PvManagerInput';
import type { Attachment } from '~/server/attachments';
import { wx } from '~/theme';
import { t } from '~/translations';
import type { OrderForm } from '../useOrderForm';

interface SpecialRequestProps {
  form: OrderForm;
  /** The files of the line that is edited. */
  stored?: Attachment[];
  disabled: boolean;
}

/** What else the occupant wants, in words and pictures. */
export const SpecialRequest = ({ form, stored, disabled }: SpecialRequestProps) => (
  <View style={styles.section}>
    <PvManagerInput
      label={t('SPECIAL_REQUEST')}
      placeholder={t('WRITE_COMMENT')}
      value={form.draft.special_request}
      onChangeText={(text) => form.change({ special_request: text })}
      isEditable={!disabled}
      multiline
      numberOfLines={6}
      textStyle={styles.field}
    />
    <PvErrorBox text={form.fileError} />
    <AttachmentFileUpload
      attachments={stored}
      section="MarketPlaceFiles"
      multi
      onSelect={(_, files) => form.changeFiles(files)}
    />
  </View>
);

const styles = StyleSheet.create({
  section: { gap: wx(8), paddingHorizontal: wx(16), paddingTop: wx(24) },
  field: { height: wx(120), textAlignVertical: 'top' },
});
