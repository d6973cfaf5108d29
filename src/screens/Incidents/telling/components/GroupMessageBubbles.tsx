import { StyleSheet, View } from 'react-native';
import { FileTile, keyOf } from '~/components/FileTile';
import { PvTextLink } from '~/components/PvTextLink';
import { useCondoColors } from '~/core/buildings';
import { getToneOn, isPale } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import type { GroupMessage } from '../shareRules';

/** A message that has been written but not sent: its files, then its text. */
export const GroupMessageBubbles = ({ message, files }: GroupMessage) => {
  const { primary } = useCondoColors();
  const bubble = [styles.bubble, { backgroundColor: primary }];
  return (
    <View role="listitem" style={styles.message}>
      {files.map((file) => (
        <View key={keyOf(file)} style={bubble}>
          <FileTile file={file} size={wx(200)} />
        </View>
      ))}
      {message ? (
        <View style={bubble}>
          <PvTextLink
            whiteText={!isPale(primary)}
            text={message}
            style={[gStyles.text.white14, { color: getToneOn(primary) }]}
          />
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  message: { alignItems: 'flex-end', gap: wx(4) },
  bubble: { maxWidth: '80%', paddingVertical: wx(8), paddingHorizontal: wx(12), borderRadius: wx(16) },
});
