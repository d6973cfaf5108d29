import { useVideoPlayer, VideoView } from 'expo-video';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import type { VideoPlayerProps } from './types';

export const VideoPlayer = ({ address, closeLabel, onClose }: VideoPlayerProps) => {
  const player = useVideoPlayer(address, (created) => created.play());
  return (
    <Modal visible animationType="fade" onRequestClose={onClose}>
      <View style={styles.screen}>
        <VideoView player={player} style={styles.film} contentFit="contain" />
        <Pressable role="button" aria-label={closeLabel} style={styles.close} onPress={onClose}>
          <Text style={styles.cross}>✕</Text>
        </Pressable>
      </View>
    </Modal>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
  film: { flex: 1 },
  close: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { fontSize: 24, color: 'white' },
});
