import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import type { RequestCenterTicketHistoryItemFragment } from '~/graphql';
import { Meteor } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { getAuthor, getHistoryLabel, machineId } from '../historyRules';
import { formatSubmittedDate } from '../ticketTexts';

interface HistoryEntryProps {
  entry: RequestCenterTicketHistoryItemFragment;
  /** The building's. */
  info: ReturnType<typeof useCondo>['info'];
}

/** Who did what to a ticket, and when. */
export const HistoryEntry = ({ entry, info }: HistoryEntryProps) => {
  const { userId, createdAt } = entry;
  const user = getAuthor(userId, entry.user);
  const name = getUserName(user ?? userId, user?._id === Meteor.userId);
  return (
    <View role="article" style={styles.row}>
      <PvUserAvatar small disableContactBtn forUser={user} isChatBot={userId === machineId} />
      <View style={gStyles.utils.flex1}>
        <PvText title={<PvText title={name} style={gStyles.text.bold14} />} style={gStyles.text.regular14}>
          {` ${getHistoryLabel(entry, info)}`}
        </PvText>
        <PvText title={formatSubmittedDate(createdAt, true, info?.timezone)} style={gStyles.text.gray12} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(16) },
});
