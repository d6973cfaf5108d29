import { type ReactElement, useRef, useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { PvFilePickerErrorManagement } from '~/core/files';
import { type Attachment, idOf, mostFiles, type PickedFile, parseAttachments } from '~/server/attachments';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { Alerts } from '../alerts';
import { FieldLabel } from '../FieldLabel';
import { FilePicker } from '../FilePicker';
import { type FileEntry, FileTile, isStored, keyOf } from '../FileTile';
import { PvImage } from '../PvImage';
import { PvTouchable } from '../PvTouchable';

export type { FileEntry } from '../FileTile';

interface AttachmentFileUploadProps {
  /** Stored files; another list replaces all that is shown, picked files included. */
  attachments?: Attachment[] | null;
  section?: string;
  /** Up to five files instead of one. */
  multi?: boolean;
  mediaType?: 'any' | 'photo';
  /** Called after each change: with what was picked, or nothing after a removal, and all files that are shown now. */
  onSelect?: (picked: PickedFile | PickedFile[] | undefined, files: FileEntry[]) => void;
  noDelete?: boolean;
  nonDeleteableAttachement?: Attachment[];
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  required?: boolean;
  /** Stands in place of the label, and picks files when pressed. */
  customUploadButton?: ReactElement;
  margin?: number;
}

/** Collects the files of a form, stored and new ones, newest first. The form uploads the new ones when it is sent. */
export const AttachmentFileUpload = ({
  attachments,
  section,
  multi = false,
  mediaType = 'any',
  onSelect,
  noDelete,
  nonDeleteableAttachement = [],
  label = t('TAKE_PHOTO'),
  labelStyle,
  required,
  customUploadButton,
  margin = 5,
}: AttachmentFileUploadProps) => {
  const readStored = () => ({ attachments, files: parseAttachments(attachments ?? undefined, section) as FileEntry[] });
  const [shown, setShown] = useState(readStored);
  const [width, setWidth] = useState(315);
  if (shown.attachments !== attachments) setShown(readStored);
  const { files } = shown;
  const latest = useRef(files);
  latest.current = files;
  const maxFileSize = multi ? mostFiles : 1;
  const size = width / 3 - 2 * margin;

  const change = (next: FileEntry[], picked?: PickedFile | PickedFile[]) => {
    setShown({ attachments, files: next });
    onSelect?.(picked, next);
  };
  const refuse = () => Alerts.alert(t('FILE_ERROR'), t('FILE_ERROR_LEN'));
  const pick = async () => {
    Keyboard.dismiss();
    if (files.length >= maxFileSize) return refuse();
    try {
      const picked = await FilePicker.showPicker({ multiple: multi, mediaType });
      const present = latest.current; // some may have been removed while the new ones were read
      const next = [...[picked].flat(), ...present];
      if (next.length > maxFileSize) refuse();
      change(next.length > maxFileSize ? present : next, picked);
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };
  const isKept = (file: FileEntry) =>
    noDelete || (isStored(file) && nonDeleteableAttachement.some((kept) => idOf(kept) === idOf(file)));

  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      {customUploadButton ? (
        <PvTouchable onPress={pick}>{customUploadButton}</PvTouchable>
      ) : (
        <FieldLabel {...{ label, labelStyle, required }} labelTestID="take-photo-label-id" />
      )}
      {!customUploadButton && files.length === 0 && (
        <PvTouchable aria-label={label} onPress={pick} style={[styles.add, styles.wide]}>
          <PvImage name="add" />
        </PvTouchable>
      )}
      <View role="list" style={styles.grid}>
        {files.map((file) => (
          <View key={keyOf(file)} style={{ margin }}>
            <FileTile
              file={file}
              size={size}
              onRemove={isKept(file) ? undefined : () => change(files.filter((other) => other !== file))}
            />
          </View>
        ))}
        {!customUploadButton && files.length > 0 && files.length < maxFileSize && (
          <PvTouchable aria-label={label} onPress={pick} style={[styles.add, { width: size, height: size, margin }]}>
            <PvImage name="add" />
          </PvTouchable>
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: color.text.lightGray,
    borderRadius: wx(8),
  },
  wide: { height: wx(80) },
});
