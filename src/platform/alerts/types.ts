export interface PlatformAlertButton {
  text: string;
  onPress?: () => void;
  /** Drawn in red: what it does can't be undone. */
  style?: 'destructive';
}

export interface PlatformAlert {
  title?: string;
  message?: string;
  /** Without any, the platform's own single button. */
  buttons?: PlatformAlertButton[];
  /** May be left without pressing a button, where the platform allows that. */
  cancelable?: boolean;
  /** It was left without pressing a button. */
  onDismiss?: () => void;
}
