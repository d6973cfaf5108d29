import { useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { PdfView } from '~/platform/pdf';
import { color, gStyles, useNativeDriver } from '~/theme';

interface PvPdfViewerProps {
  documentLink: string;
  onLoadComplete?: () => void;
  pageNumber?: number;
}

/** A PDF, with a counter that shows for a while when the page changes. */
export const PvPdfViewer = ({ documentLink, onLoadComplete, pageNumber }: PvPdfViewerProps) => {
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');
  const [place, setPlace] = useState({ page: 0, pages: 0 });
  const opacity = useRef(new Animated.Value(0)).current;

  const showPageAnimation = () => {
    const fade = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, useNativeDriver });
    Animated.sequence([fade(1, 1000), fade(0, 4000)]).start();
  };
  if (state === 'failed') return <LoadFailure onRetry={() => setState('loading')} />;
  return (
    <View style={gStyles.utils.flex1}>
      <PdfView
        address={documentLink}
        firstPage={pageNumber}
        onLoad={() => {
          setState('loaded');
          onLoadComplete?.();
        }}
        onPageChange={(page, pages) => {
          setPlace({ page, pages });
          showPageAnimation();
        }}
        onError={(error) => {
          console.warn('A PDF was not shown', error);
          setState('failed');
        }}
        style={styles.pages}
      />
      <Animated.Text style={[styles.counter, { opacity }]}>{`${place.page} of ${place.pages}`}</Animated.Text>
      <PvSpinner visible={state === 'loading'} />
    </View>
  );
};

const styles = StyleSheet.create({
  pages: { flex: 1, backgroundColor: color.background.gray },
  counter: {
    ...gStyles.text.regular14,
    position: 'absolute',
    top: 10,
    left: 10,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 8,
    overflow: 'hidden',
    pointerEvents: 'none',
    backgroundColor: color.background.white,
  },
});
