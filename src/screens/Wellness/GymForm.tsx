/*
 * Shows the rooms of a club one below the other, each with a title, a text and, if there are any,
 * photos to page through. Without `data` the page stays blank. Titles serve as keys, so two rooms
 * must not share one.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PageDots, Pages } from '~/components/Pages';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';
import type { ClubPageProps, GymClubProfile } from './clubProfile';

/**
 * A component of its own, so that each room remembers its own page; the hooks could not be called
 * inside the loop over rooms.
 */
const Photos = ({ photos }: Pick<GymClubProfile['fitSpace'][number], 'photos'>) => {
  const { primary } = useCondoColors();
  // One value sets the width of a page and both sides of its photo, so a page holds exactly one
  // square picture. It follows the window when that is resized or turned.
  const side = useWindowDimensions().width - wx(32);
  const [page, setPage] = useState(0);
  return (
    <View style={styles.photos}>
      <Pages
        items={photos}
        width={side}
        onChange={setPage}
        renderPage={({ url }) => <ImageWithLoader thumb={url} style={{ width: side, height: side }} />}
      />
      <PageDots count={photos.length} page={page} activeColor={primary} color={color.inactive} />
    </View>
  );
};

/** The club's rooms: when they are open, what they cost, and how to become a member. */
const GymForm = ({ data }: ClubPageProps) => (
  <PvPageContent border>
    <ScrollView>
      {data?.fitSpace.map(({ title, content, photos }) => (
        <View key={title}>
          <PvHeader title={title} />
          <PvText title={content} style={styles.text} />
          {photos.length > 0 && <Photos photos={photos} />}
        </View>
      ))}
    </ScrollView>
  </PvPageContent>
);
export default GymForm;

const styles = StyleSheet.create({
  text: { ...gStyles.text.gray14, padding: wx(16), backgroundColor: color.background.white },
  photos: { alignItems: 'center', paddingTop: wx(8) },
});
