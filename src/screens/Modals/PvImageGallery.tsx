import { useState } from 'react';
import { StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PageDots, Pages } from '~/components/Pages';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { dismissModal } from '~/navigation/operations';
import { useEscape } from '~/platform/backKey';
import { getHresFromPreview } from '~/server/attachments';
import { color, gStyles, IS_IOS, ifIphoneX } from '~/theme';
import { t } from '~/translations';

interface PvImageGalleryProps {
  list: { source: { uri?: string; name?: string | null } }[];
  currentIndex?: number;
}

const mostDots = 9;

/** Pictures over the whole screen, one at a time. */
const PvImageGallery = ({ list, currentIndex = 0 }: PvImageGalleryProps) => {
  const size = useWindowDimensions();
  const [page, setPage] = useState(currentIndex);
  const close = () => void dismissModal();
  useEscape(close);

  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <Pages
        items={list.map(getHresFromPreview)}
        width={size.width}
        initialPage={currentIndex}
        onChange={setPage}
        renderPage={({ source }) => (
          <ImageWithLoader
            thumb={source.uri}
            resizeMode="contain"
            errorContainerStyle={[gStyles.utils.flexCenter, size]}
            style={{ width: size.width, height: size.height }}
            aria-label={source.name ?? undefined}
          />
        )}
      />
      {IS_IOS && list.length <= mostDots && (
        <View style={styles.dots}>
          <PageDots
            count={list.length}
            page={page}
            activeColor={color.customColor.brand}
            color={color.text.whiteText}
            scale={1.5}
          />
        </View>
      )}
      <PvImageTouchable
        name="close"
        color={color.text.whiteText}
        aria-label={t('CLOSE')}
        onPress={close}
        containerStyle={styles.close}
      />
    </View>
  );
};
export default PvImageGallery;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.outline.iconsBlueGray },
  dots: { position: 'absolute', right: 0, bottom: 50, left: 0 },
  close: { position: 'absolute', top: ifIphoneX(50, 24), right: 24 },
});
