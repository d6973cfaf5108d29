import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvTouchable } from '~/components/PvTouchable';
import { useLoadable } from '~/core/hooks';
import { PausedVideo } from '~/platform/video';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { loadFilm } from '../gymFilms';
import { GymPicture } from './GymPicture';

interface GymVideoGalleryProps {
  /** The film's page at its host. */
  uri: string;
  size: { width: number; height: number };
  'aria-label': string;
}

/** The picture of a film, which a press plays over the whole screen. */
export const GymVideoGallery = ({ uri, size, 'aria-label': label }: GymVideoGalleryProps) => {
  const { data: film, hasFailed, retry } = useLoadable(() => loadFilm(uri), [uri]);
  const [isLoaded, setLoaded] = useState(false);
  const [isPresented, setPresented] = useState(false);
  if (!film) {
    return (
      <View style={[styles.tile, size]}>
        {hasFailed ? (
          <PvButton borderFlat title={t('RETRY')} onPress={() => void retry()} />
        ) : (
          <PvSpinner visible isRelative />
        )}
      </View>
    );
  }
  return (
    <View style={[styles.tile, size]}>
      <PausedVideo
        aria-label={label}
        address={film.address}
        isPresented={isPresented}
        onLoaded={() => setLoaded(true)}
        closeLabel={t('CLOSE')}
        onClose={() => setPresented(false)}
      />
      <PvTouchable
        aria-label={label}
        aria-busy={!isLoaded}
        disabled={!isLoaded}
        onPress={() => setPresented(true)}
        style={StyleSheet.absoluteFill}
      >
        <GymPicture address={film.poster} style={gStyles.utils.wh100} />
        <View style={[StyleSheet.absoluteFill, gStyles.utils.flexCenter, !isLoaded && styles.waiting]}>
          <PvImage name="playButton" size={wx(60)} color={color.text.whiteText} />
        </View>
      </PvTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  tile: { justifyContent: 'center', borderRadius: 10, overflow: 'hidden' },
  waiting: { opacity: 0.4 },
});
