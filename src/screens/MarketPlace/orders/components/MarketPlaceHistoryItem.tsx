/*
 * Turns one finished order and its user into a row that can be pressed: title with quantity,
 * status tag, who ordered, hour and place. The texts are worked out first, and the lines for
 * title, hour and place are left out when they have nothing to show. Pressing the row opens the
 * manager's details by the order's id alone, with `isHistory` set.
 */
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { getLocalHour } from '~/core/dates';
import { getUserName } from '~/core/people';
import { capitalize } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type MarketOrder, tagColor } from '../../order';
import { getManagerStatus, getTranslatedTitle } from '../orderTexts';

interface MarketPlaceHistoryItemProps {
  reservation: MarketOrder;
  /** Who has ordered. */
  user?: UserDocument;
}

/** An order that is over. */
export const MarketPlaceHistoryItem = ({ reservation, user }: MarketPlaceHistoryItemProps) => {
  // A missing quantity counts as 0, so the title then ends in "(x0)".
  const { _id: orderId, quantity = 0, time_slot: hour, pick_up_location } = reservation;
  const title = capitalize(getTranslatedTitle(reservation));
  // Serves twice, as translation key of the tag's label and as key into `tagColor`, so a status
  // needs an entry in both.
  const status = getManagerStatus(reservation);
  // Staff who fetch or bring the order do so at the room, so either flag puts the room in place of
  // `pick_up_location`.
  const atRoom = reservation.picked_up_by_staff || reservation.delivered_by_staff;
  const place = atRoom ? t('YOUR_ROOM') : pick_up_location;
  // Both profile and role are needed here. If either is missing, or no user was passed at all, the
  // line reads as a deactivated account.
  const name = user?.profile && user.role ? `${capitalize(user.role)}: ${getUserName(user)}` : t('DEACTIVATED_ACCOUNT');
  return (
    <PvArrowContainer
      paddingVertical={12}
      paddingHorizontal={16}
      onPress={() => pushScreen({ screen: 'marketPlace.managerOrderDetails', passProps: { orderId, isHistory: true } })}
    >
      <View style={styles.lines}>
        <View style={styles.title}>
          {title ? (
            <PvText title={`${title} (x${quantity})`} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
          ) : null}
          <PvTag compact persistent label={t(status)} color={tagColor[status]} style={gStyles.mb0} />
        </View>
        <PvText title={name} style={gStyles.text.regular14} />
        {hour ? <IconLine icon="clock" text={getLocalHour(hour)} /> : null}
        {place ? <IconLine icon="location" text={place} /> : null}
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({
  lines: { flex: 1, gap: wx(8) },
  title: { flexDirection: 'row', alignItems: 'flex-start', gap: wx(8) },
});
