export interface VideoPlayerProps {
  address: string;
  'aria-label': string;
  /** Where the player has no button of its own to leave it. */
  closeLabel: string;
  onClose: () => void;
}

export interface PausedVideoProps extends VideoPlayerProps {
  /** Plays the film over the whole screen. */
  isPresented: boolean;
  /** The film can be played from now on. */
  onLoaded: () => void;
}
