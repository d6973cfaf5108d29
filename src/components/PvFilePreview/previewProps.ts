import type { StyleProp, ViewStyle } from 'react-native';
import type { Attachment } from '~/server/attachments';
import type { Size, SizeLimits } from './previewSize';

export interface PreviewProps extends SizeLimits {
  attachment: Attachment;
  /** The section under which the file was stored. */
  section?: string;
  /** All files of the post or message, for the gallery. */
  fileGroup?: Attachment[];
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Around the picture for a missing file; null shows a text in its place. */
  errorContainerStyle?: StyleProp<ViewStyle>;
  roundedBorder?: boolean;
  resizeMode?: 'contain' | 'cover' | 'stretch';
  spinnerColor?: string;
  disabled?: boolean;
  onLongPress?: () => void;
  /** Told how large the picture itself is. */
  onSize?: (size: Size) => void;
}
