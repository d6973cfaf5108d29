import { StyleSheet, View } from 'react-native';
import { wx } from '~/theme';
import { FileTile } from '../FileTile';
import type { Draft } from './draft';

interface DraftFilesProps {
  draft: Draft;
  onChange: (changes: Partial<Draft>) => void;
}

/** The files that go with the message: those that it has, then the new ones. */
export const DraftFiles = ({ draft: { files, newFiles }, onChange }: DraftFilesProps) => {
  const tile = { size: 80, removeMark: 'close' } as const;
  return (
    <View role="list" style={styles.files}>
      {files.map((file) => (
        <FileTile
          key={file.fileId}
          {...tile}
          file={file}
          onRemove={() => onChange({ files: files.filter((other) => other !== file) })}
        />
      ))}
      {newFiles.map((file) => (
        <FileTile
          key={file.path}
          {...tile}
          file={file}
          onRemove={() => onChange({ newFiles: newFiles.filter((other) => other !== file) })}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  files: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8), marginBottom: wx(8) },
});
