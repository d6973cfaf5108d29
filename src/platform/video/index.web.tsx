import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { useBackKey } from '../backKey';
import type { PausedVideoProps, VideoPlayerProps } from './types';

// The browser's own element, since the package's player can't begin to play by itself here.

export const VideoPlayer = ({ address, closeLabel, onClose, ...name }: VideoPlayerProps) => {
  useBackKey(true, onClose);
  return (
    <Modal visible animationType="fade" onRequestClose={onClose} {...name}>
      <View style={styles.screen}>
        {/* biome-ignore lint/a11y/useMediaCaption: whoever made the film has written none. */}
        <video src={address} autoPlay controls playsInline style={{ flex: 1, minHeight: 0, objectFit: 'contain' }} />
        <Pressable role="button" aria-label={closeLabel} style={styles.close} onPress={onClose}>
          <Text style={styles.cross}>✕</Text>
        </Pressable>
      </View>
    </Modal>
  );
};

/** A film that is loaded and waits; whoever shows it covers it with its picture. */
export const PausedVideo = ({ isPresented, onLoaded, ...player }: PausedVideoProps) => (
  <>
    <video
      aria-hidden
      tabIndex={-1}
      muted
      playsInline
      preload="metadata"
      src={player.address}
      onLoadedMetadata={onLoaded}
      onError={() => console.warn('The film was not loaded')}
      style={{ position: 'absolute', width: '100%', height: '100%' }}
    />
    {isPresented && <VideoPlayer {...player} />}
  </>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'black' },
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
