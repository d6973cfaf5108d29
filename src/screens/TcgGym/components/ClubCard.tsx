import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '~/components/ElevatedCard';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { withLabel } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isClubOpen } from '../tcgRules';
import type { GymClub } from '../tcgService';
import { GymPicture } from './GymPicture';

interface ClubCardProps {
  club: GymClub;
  now: Date;
  onPress: () => void;
}

/** The gym itself, and whether it is open. */
export const ClubCard = ({ club, now, onPress }: ClubCardProps) => {
  const { primary } = useCondoColors();
  const { name, location, picture } = club;
  return (
    <ElevatedCard>
      <PvTouchable onPress={onPress} style={styles.card}>
        <GymPicture address={picture} style={styles.picture} />
        <View style={styles.words}>
          <PvText title={[name, location].filter(Boolean).join(' - ')} numberOfLines={1} style={gStyles.text.bold16} />
          <PvText
            title={withLabel(t('TCG__CURRENTLY'), t(isClubOpen(club, now) ? 'TCG__OPEN' : 'CLOSED'))}
            style={gStyles.text.regular14}
          />
        </View>
        <View style={[styles.band, { backgroundColor: primary }]}>
          <PvText title={t('TCG__DISCOVER_YOUR_GYM')} style={[gStyles.text.bold12, { color: getToneOn(primary) }]} />
        </View>
      </PvTouchable>
    </ElevatedCard>
  );
};

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: 10 },
  picture: { width: '100%', height: wx(140) },
  words: { gap: wx(4), padding: wx(12) },
  band: { alignItems: 'center', padding: wx(12) },
});
