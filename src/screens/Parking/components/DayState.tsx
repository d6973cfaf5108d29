import { PvEmptyData } from '~/components/PvEmptyData';
import { wx } from '~/theme';
import { t } from '~/translations';

const messages = {
  full: { imageName: 'MyDay-NoEvent', height: 75, title: 'PARKING_FULL', subtitle: 'PARKING_CLOSED_MESSAGE' },
  not_opened: {
    imageName: 'noBookings',
    height: 116,
    title: 'PARKING_NOT_OPENED_YET',
    subtitle: 'PARKING_NOT_OPENED_YET_MESSAGE',
  },
  not_working_day: {
    imageName: 'MyDay-NoEvent',
    height: 75,
    title: 'PARKING_NOT_WORKING_DAY',
    subtitle: 'PARKING_CLOSED_MESSAGE',
  },
};

/** Why nothing can be had on a later day. */
export const DayState = ({ state }: { state?: string | null }) => {
  const message = state === 'full' || state === 'not_opened' ? messages[state] : messages.not_working_day;
  return (
    <PvEmptyData
      imageName={message.imageName}
      style={{ height: wx(message.height) }}
      title={t(`WAYLEADR__${message.title}`)}
      subtitle={t(`WAYLEADR__${message.subtitle}`)}
    />
  );
};
