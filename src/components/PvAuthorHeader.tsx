import { StyleSheet, View } from 'react-native';
import { DateFormat, type DateInput, getLocalDate } from '~/core/dates';
import { getUserName } from '~/core/people';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from './PvText';
import { type AvatarRecord, PvUserAvatar } from './PvUserAvatar';

interface PvAuthorHeaderProps {
  user?: AvatarRecord;
  date?: DateInput;
  edited?: boolean;
  /** In milliseconds, of a post with a poll. */
  pollEndDate?: number | null;
  categories?: string[];
  condoName?: string;
  nameTestID?: string;
  dateTestID?: string;
}

/** Who wrote an ad or a post, and when. */
export const PvAuthorHeader = (props: PvAuthorHeaderProps) => {
  const { user, date, edited, pollEndDate, categories, condoName, nameTestID, dateTestID } = props;
  const lines = [
    { text: categories?.join(', ') },
    {
      text: [getLocalDate(date, DateFormat.DATE_WITH_TXT), edited && `(${t('EDITED')})`].filter(Boolean).join(' '),
      testID: dateTestID,
    },
    { text: getLocalDate(pollEndDate, DateFormat.DATE_WITH_TXT, t('FORUM_POLL_END_IN')) },
    { text: condoName },
  ];
  return (
    <View style={styles.row}>
      <PvUserAvatar medium forUser={user} />
      <View style={gStyles.utils.flex1}>
        <PvText title={getUserName(user)} testID={nameTestID} style={gStyles.text.bold14} />
        {lines.map(({ text, testID }) =>
          text ? <PvText key={text} title={text} testID={testID} style={gStyles.text.gray12} /> : null,
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(12) },
});
