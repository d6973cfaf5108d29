import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FieldLabel } from '~/components/FieldLabel';
import { FilePicker } from '~/components/FilePicker';
import { FileTile } from '~/components/FileTile';
import { PvImage } from '~/components/PvImage';
import { PvTouchable } from '~/components/PvTouchable';
import { PvFilePickerErrorManagement } from '~/core/files';
import type { PickedFile } from '~/server/attachments';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface AttachmentListProps {
  /** The newest first, which alone is shown. */
  data: readonly PickedFile[];
  onSelect: (files: PickedFile[]) => void;
}

const columns = 3;

/** The document that proves an address. */
export const AttachmentList = ({ data, onSelect }: AttachmentListProps) => {
  const [width, setWidth] = useState(315);
  const [newest, ...older] = data;
  const pick = async () => {
    Keyboard.dismiss();
    try {
      onSelect([...[await FilePicker.showPicker()].flat(), ...data]);
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <PvTouchable onPress={pick} aria-label={t('ADD_DOCUMENT')} style={styles.header}>
        <FieldLabel label={t('ADD_DOCUMENT')} required labelStyle={gStyles.mb0} />
        <PvImage name="attachment" size={wx(24)} />
      </PvTouchable>
      {newest && <FileTile key={newest.path} file={newest} size={width / columns} onRemove={() => onSelect(older)} />}
    </View>
  );
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
