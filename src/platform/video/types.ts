export interface VideoPlayerProps {
  address: string;
  /** Where the player has no button of its own to leave it. */
  closeLabel: string;
  onClose: () => void;
}
