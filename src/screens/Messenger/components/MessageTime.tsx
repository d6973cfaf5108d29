import { PvText } from '~/components/PvText';
import { useMinute } from '~/core/hooks';
import { gStyles } from '~/theme';
import { parseTime } from '../messageDateHelpers';
import { bubbleStyles } from './bubbleStyles';

/** When a message was written. It follows the clock, and its message needn't be drawn again for that. */
export const MessageTime = ({ date }: { date: Date }) => {
  useMinute();
  return <PvText title={parseTime(date)} style={[gStyles.text.gray12, bubbleStyles.time]} />;
};
