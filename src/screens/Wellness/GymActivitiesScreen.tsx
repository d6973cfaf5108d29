/*
 * Lists the classes of one activity, or of all when none is given. They come either from the
 * opener or from a request for one week, and take the same path from there: grouped by day,
 * narrowed to the activity, and shown in `GymClassList`. After a booking, the list calls the
 * opener's `forceReload`.
 */
import { useEffect, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { getCondoNow, useCondo } from '~/core/buildings';
import { dayStringAddDay, toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { GymClassList } from './components/GymClassList';
import { findClasses, getActivityId, groupByDay } from './wellnessRules';
import { type GymActivity, type GymClassDay, GymIntegration, gymGetClassesByActivity } from './wellnessService';

interface GymActivitiesScreenProps extends Pick<ScreenProps, 'setNavTitle'> {
  /** Without one, the classes of all are shown. */
  activity?: GymActivity;
  /** Classes that the opener has; those of the activity's next week are loaded unless it says that it has them. */
  activities?: readonly GymClassDay[];
  hasData?: boolean;
  selectedDate?: Date;
  moduleNumber: GymIntegration;
  forceReload?: () => Promise<unknown>;
}

/** The classes of an activity. */
const GymActivitiesScreen = ({
  activity,
  activities = [],
  hasData,
  selectedDate,
  moduleNumber,
  forceReload,
  setNavTitle,
}: GymActivitiesScreenProps) => {
  const { id } = useCondo();
  const condoId = id ?? '';
  const activityId = getActivityId(activity);
  // Only the wellness gym puts the activity's name in the navigation bar; otherwise the title is
  // left as it was.
  const title = moduleNumber === GymIntegration.WELLNESS ? activity?.name : undefined;
  useEffect(() => {
    if (title) setNavTitle(title);
  }, [title, setNavTitle]);

  // Kept in state without a setter: the current time differs on each render, and the week must not
  // move with it.
  const [date] = useState(() => selectedDate ?? getCondoNow(condoId));
  // With `hasData` the opener's classes are used even if there are none. Without an activity there
  // is no id to ask for, so they are used then too.
  const isGiven = hasData || !activityId;
  const week = useLoadable(async () => {
    // Hooks can't be skipped, so the load still runs and resolves to nothing; the list then reads
    // `activities` instead.
    if (isGiven) return [];
    // The range ends seven days after it starts: from the 1st, it asks for the 1st to the 8th.
    const first = toISOShortDate(date);
    return gymGetClassesByActivity(condoId, activityId, moduleNumber, first, dayStringAddDay(first, 7));
  }, [condoId, activityId, isGiven]);

  return (
    <PvPageContent border>
      <Loaded from={week}>
        {(loaded) => (
          <GymClassList
            days={findClasses(groupByDay(isGiven ? activities : loaded, date), '', activity)}
            moduleNumber={moduleNumber}
            didBook={forceReload}
            empty={<PvEmptyData title={t('NO_AVAILABLE_CLASSES')} subtitle={t('NO_AVAILABLE_CLASSES_FOR_CATEGORY')} />}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default GymActivitiesScreen;
