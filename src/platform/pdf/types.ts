import type { StyleProp, ViewStyle } from 'react-native';

export interface PdfViewProps {
  address: string;
  /** The page to begin with, counted from 1. */
  firstPage?: number;
  onLoad?: () => void;
  /** Told of the first page too. */
  onPageChange?: (page: number, pages: number) => void;
  onError?: (error: unknown) => void;
  style?: StyleProp<ViewStyle>;
}
