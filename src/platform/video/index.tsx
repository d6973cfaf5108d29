import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoPlayerProps } from './types';

// The phone's player needs a moment before it can fill the screen.
const openingTime = 500;

/** Plays a film over the whole screen, in the phone's own player, until the user closes it. */
export const VideoPlayer = ({ address, onClose }: VideoPlayerProps) => {
  const view = useRef<VideoView>(null);
  const player = useVideoPlayer(address, (created) => created.play());
  useEffect(() => {
    const timer = setTimeout(() => view.current?.enterFullscreen().catch(onClose), openingTime);
    return () => clearTimeout(timer);
  }, [onClose]);
  return <VideoView ref={view} player={player} style={styles.hidden} onFullscreenExit={onClose} />;
};

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 1, height: 1 } });
