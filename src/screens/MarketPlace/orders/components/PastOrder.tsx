/*
 * Draws a finished order as a row with its title, outcome, manager, hour and place. The background
 * is white once `archivedSeen` is set and tinted with the building's primary colour before that.
 * `Outcome` chooses what stands beside the title: a cancellation tag, the stars given, or a note
 * that the rating is pending.
 */
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { DateFormat, getLocalDate } from '~/core/dates';
import type { UserDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { MarketOrder } from '../../order';
import { getLocation } from '../orderTexts';

interface PastOrderProps {
  order: MarketOrder;
  /**
   * May be missing, in which case the avatar gets no user.
   */
  title: string;
  /** Who has served or cancelled it. */
  manager?: UserDocument;
  /**
   * Passed apart from `manager`, so the row can name somebody even when their document isn't
   * there.
   */
  managerName: string;
  /** The user's stars; 0 or less when they gave none. */
  rating?: number;
  /**
   * Marking the order as seen is left to the caller, as nothing here changes it.
   */
  onPress: () => void;
}

/**
 * The order of the checks matters: a cancelled order shows its tag even if it has a rating.
 * Otherwise a rating of 4 gives four stars, while -1, 0 and undefined (which becomes 0) all read
 * as pending.
 */
const Outcome = ({ canceled, rating = 0 }: { canceled?: boolean; rating?: number }) => {
  if (canceled) return <PvTag compact persistent label={t('CANCELLED')} color={color.status.red} />;
  if (rating > 0) return <PvStarsRate disabled size={wx(14)} rating={rating} />;
  return <PvText title={t('PENDING_RATING')} style={gStyles.text.gray12} />;
};

/** An order that is over; one that its occupant hasn't opened since stands out. */
export const PastOrder = ({ order, title, manager, managerName, rating, onPress }: PastOrderProps) => {
  const { primary } = useCondoColors();
  const location = getLocation(order);
  // The hour below is that of `archivedAt`, not the slot for which the order was booked. A missing
  // `archivedSeen` counts as unseen and gives the tint.
  return (
    <PvArrowContainer
      paddingVertical={12}
      paddingHorizontal={16}
      style={{ backgroundColor: order.archivedSeen ? color.background.white : applyOpacityColor(primary) }}
      onPress={onPress}
    >
      <View style={styles.lines}>
        <View style={styles.title}>
          <PvText title={title} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
          <Outcome canceled={order.canceled} rating={rating} />
        </View>
        <View style={styles.manager}>
          <PvUserAvatar xsmall forUser={manager} />
          <PvText title={managerName} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
        </View>
        <IconLine icon="clock" text={getLocalDate(order.archivedAt, DateFormat.HOUR)} />
        {location ? <IconLine icon="location" text={location} /> : null}
      </View>
    </PvArrowContainer>
  );
};

/**
 * The title takes the spare width and so pushes the outcome to the right edge, whereas the
 * manager's name only shrinks when it is too long.
 */
const styles = StyleSheet.create({
  lines: { flex: 1, gap: wx(8) },
  title: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  manager: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
