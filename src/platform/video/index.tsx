import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { PausedVideoProps, VideoPlayerProps } from './types';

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

/** A film that is loaded and waits; whoever shows it covers it with its picture. */
export const PausedVideo = ({ address, isPresented, onLoaded, onClose }: PausedVideoProps) => {
  const view = useRef<VideoView>(null);
  const player = useVideoPlayer(address);
  const tellLoaded = useEffectEvent(onLoaded);
  const close = useEffectEvent(onClose);
  useEffect(() => {
    if (player.status === 'readyToPlay') tellLoaded();
    const watching = player.addListener('statusChange', ({ status, error }) => {
      if (status === 'readyToPlay') tellLoaded();
      if (error) console.warn('The film was not loaded', error.message);
    });
    return () => watching.remove();
  }, [player]);
  useEffect(() => {
    if (!isPresented) return player.pause();
    player.play();
    view.current?.enterFullscreen().catch(() => close());
  }, [player, isPresented]);
  return <VideoView ref={view} player={player} style={StyleSheet.absoluteFill} onFullscreenExit={onClose} />;
};

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 1, height: 1 } });
