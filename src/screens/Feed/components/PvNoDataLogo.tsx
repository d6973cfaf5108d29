/*
 * Draws a welcome with the application's logo and name, a caption that tells a moment, and the
 * title and subtitle it is given. The caption is chosen from the joined text or from the creation
 * date of the user's account.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useUser } from '~/core/buildings';
import { BuildInfo } from '~/core/config';
import { type DateInput, readDate } from '~/core/dates';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface PvNoDataLogoProps {
  /** When the user came, as a text; else the day when their account was made is told. */
  joined?: DateInput;
  /**
   * Comes already translated, like the subtitle: both are shown as they are.
   */
  title: string;
  subtitle: string;
}

/**
 * The translations hold the patterns for the day and the hour, so the order of the parts follows
 * the language of the user.
 */
const describeMoment = (moment: DateInput) => {
  const date = readDate(moment);
  return `${date.format(t('DATE_FORMAT_NUMERIC'))} ${t('AT')} ${date.format(t('DATE_FORMAT_HOUR'))}`;
};

/** Welcomes the user where their own time in the building begins. */
export const PvNoDataLogo = ({ joined, title, subtitle }: PvNoDataLogoProps) => {
  const { createdAt } = useUser();
  // Only a text that isn't empty is taken from joined, and it is shown unformatted. A Date or a
  // number passes the type but falls through to createdAt. If that is missing too, the caption is
  // falsy and its line is left out.
  const caption = typeof joined === 'string' && joined ? joined : createdAt && describeMoment(createdAt);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <View style={styles.badge}>
          <PvImage name="logo" size={wx(28)} />
        </View>
        <View style={gStyles.utils.flex1}>
          <PvText title={BuildInfo.NAME} style={gStyles.text.bold14} />
          {caption ? <PvText title={caption} style={gStyles.text.gray12} /> : null}
        </View>
      </View>
      <PvText role="heading" title={title} style={gStyles.text.bold16} />
      <PvText title={subtitle} style={gStyles.text.gray14} />
    </View>
  );
};

const styles = StyleSheet.create({
  card: { marginTop: wx(8), padding: wx(16), gap: wx(4), backgroundColor: color.mainBackground },
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(12), marginBottom: wx(8) },
  badge: {
    ...gStyles.utils.flexCenter,
    width: wx(44),
    height: wx(44),
    borderWidth: 1,
    borderRadius: wx(22),
    borderColor: color.cardBorder,
  },
});
