import { StyleSheet, View } from 'react-native';
import { wx } from '~/theme';
import { type FileEntry, FileTile, keyOf } from '../FileTile';
import type { Draft } from './draft';

interface DraftFilesProps {
  draft: Draft;
  onChange: (changes: Partial<Draft>) => void;
}

/** The files that go with the message: those that it has, then the new ones. */
export const DraftFiles = ({ draft: { files, newFiles }, onChange }: DraftFilesProps) => {
  const remove = (file: FileEntry) => {
    const isOther = (other: FileEntry) => other !== file;
    onChange({ files: files.filter(isOther), newFiles: newFiles.filter(isOther) });
  };
  return (
    <View role="list" style={styles.files}>
      {[...files, ...newFiles].map((file) => (
        <FileTile key={keyOf(file)} file={file} size={80} removeMark="close" onRemove={() => remove(file)} />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  files: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8), marginBottom: wx(8) },
});
