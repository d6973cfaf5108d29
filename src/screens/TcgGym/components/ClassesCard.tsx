import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '~/components/ElevatedCard';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvStatus } from '~/components/PvStatus';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getDurationText, getStartText, getTimeBeforeStartString } from '../tcgRules';
import type { GymSession } from '../tcgService';
import { GymPicture } from './GymPicture';

interface ClassesCardProps {
  session: GymSession;
  /** Of the activity. */
  picture?: string;
  now: Date;
  isBooked: boolean;
  /** Opens the class. */
  onPress: () => void;
  onPressBook: () => void;
  onPressCancel: () => void;
}

/** A class that can be booked, or given up, at once. */
export const ClassesCard = ({ session, picture, now, isBooked, ...presses }: ClassesCardProps) => {
  const { activity, studio, isVideo } = session;
  const action = isBooked
    ? { title: t('CANCEL'), onPress: presses.onPressCancel }
    : { title: t('BOOK'), onPress: presses.onPressBook };
  return (
    <ElevatedCard>
      <PvTouchable onPress={presses.onPress} style={styles.card}>
        <View>
          <GymPicture address={picture} style={styles.picture} />
          {isVideo && (
            <View style={styles.video}>
              <PvImage name="camera" size={wx(16)} aria-label={t('TCG__ON_VIDEO')} />
            </View>
          )}
          {studio ? <PvStatus fill text={studio} color={color.text.blackText} containerStyle={styles.studio} /> : null}
        </View>
        <View style={styles.words}>
          <View style={gStyles.utils.flex1}>
            <PvText title={activity} numberOfLines={1} style={gStyles.text.bold16} />
            <PvText title={getTimeBeforeStartString(session, now)} style={gStyles.text.regular14} />
          </View>
          <PvText title={getDurationText(session)} style={gStyles.text.regular16} />
        </View>
      </PvTouchable>
      <View style={styles.bottom}>
        <PvText title={getStartText(session)} style={[gStyles.text.gray12, gStyles.utils.flexShrink1]} />
        <PvButton {...action} aria-label={`${action.title} ${activity}`} borderFlat={isBooked} style={gStyles.ph16} />
      </View>
    </ElevatedCard>
  );
};

const styles = StyleSheet.create({
  card: { width: wx(260) },
  picture: { width: wx(260), height: wx(144), borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  studio: { position: 'absolute', right: wx(8), bottom: wx(8), maxWidth: wx(200) },
  video: {
    position: 'absolute',
    top: wx(8),
    left: wx(8),
    width: wx(24),
    height: wx(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(12),
    backgroundColor: color.background.white,
  },
  words: { flexDirection: 'row', gap: wx(8), paddingTop: wx(8), paddingHorizontal: wx(12) },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(8),
    width: wx(260),
    padding: wx(12),
  },
});
