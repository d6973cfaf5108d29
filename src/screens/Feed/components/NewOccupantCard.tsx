/*
 * Announces in the feed that somebody has joined the building, with their name and avatar. It has
 * no press handler and hands the date to FeedCard as it came.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { FeedCard } from '~/components/FeedCard';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { DateInput } from '~/core/dates';
import { getUserName } from '~/core/people';
import { t } from '~/translations';
import type { JoinedUser } from '../feedService';

interface NewOccupantCardProps {
  /**
   * Only these three fields are asked for, so a user can be shown without the userJoinedDate of a
   * JoinedUser.
   */
  data: Pick<JoinedUser, '_id' | 'profile' | 'avatar'>;
  date: DateInput;
  style?: StyleProp<ViewStyle>;
}

/** Says that somebody has joined the building. */
export const NewOccupantCard = ({ data, date, style }: NewOccupantCardProps) => (
  <FeedCard
    header={`${getUserName(data)} ${t('HAS_JOINED')}`}
    headerNumberOfLines={2}
    date={date}
    badge={<PvUserAvatar feed forUser={data} />}
    style={style}
  />
);
