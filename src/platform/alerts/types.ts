export interface PlatformAlert {
  title?: string;
  message?: string;
  /** Without any, the platform's own single button. */
  buttons?: { text: string; onPress?: () => void }[];
  /** May be left without pressing a button, where the platform allows that. */
  cancelable?: boolean;
  /** It was left without pressing a button. */
  onDismiss?: () => void;
}
