import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { PvRefreshControl } from '~/components/PvRefreshControl';
import { type CondoId, getCondoNow } from '~/core/buildings';
import { getTodayEndpoint, readDate, toISOShortDate } from '~/core/dates';
import { useLoadable, useMinute } from '~/core/hooks';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getComingClasses } from '../classFilter';
import { isClassBooked } from '../tcgRules';
import { type GymSession, getClasses, getClub, gym_hour_format } from '../tcgService';
import type { TcgGym } from '../useTcgGym';
import { ClassesCard } from './ClassesCard';
import { ClubCard } from './ClubCard';
import { GymFilterLine } from './GymFilterLine';
import { GymSection } from './GymSection';

const loadToday = async (condoId: CondoId) => {
  const { firstday, lastday } = getTodayEndpoint(getCondoNow(condoId));
  const span = { start: firstday.format(gym_hour_format), end: lastday.format(gym_hour_format) };
  return getClasses(condoId, { ...span, page: 1, perPage: 500 });
};

/** Cards bring the other half of it. */
const margin = <View style={{ width: wx(8) }} />;

/** What can be done at the gym today, what is booked, and the gym itself. */
export const ClassesTab = ({ condoId, gym }: { condoId: CondoId; gym: TcgGym }) => {
  const { activities, categories, userBooking, enabledClassType } = gym;
  useMinute();
  const now = getCondoNow(condoId);
  const classesOfTheDay = useLoadable(() => loadToday(condoId), [condoId, toISOShortDate(now)]);
  const club = useLoadable(async () => (await getClub(condoId)) ?? null, [condoId]);
  const [query, setQuery] = useState('');

  const minute = readDate(now).startOf('minute').format(gym_hour_format);
  const filter = { activities: activities.data, categories: categories.data, enabledClassType, query };
  const booked = getComingClasses(userBooking.data, filter, minute);
  const upcoming = getComingClasses(classesOfTheDay.data, filter, minute).filter(
    ({ _id }) => !booked.some(({ classId }) => classId === _id),
  );

  const renderCard = ({ item }: { item: GymSession }) => (
    <ClassesCard
      session={item}
      picture={activities.data?.find(({ _id }) => _id === item.activityId)?.image}
      now={now}
      isBooked={isClassBooked(userBooking.data, item)}
      onPress={() =>
        void pushScreen({ screen: 'dizEruveroruRar.class.detail', passProps: { ...gym, shortId: item.classId } })
      }
      onPressBook={() => gym.showBookModal(item)}
      onPressCancel={() => gym.showCancelModal(item)}
    />
  );
  const listClasses = (sessions: GymSession[]) =>
    sessions.length > 0 && (
      <DovraFlatlist horizontal data={sessions} renderItem={renderCard} ListHeaderComponent={margin} />
    );

  const refresh = () => {
    void userBooking.refresh();
    void classesOfTheDay.refresh();
  };
  return (
    <>
      <GymFilterLine gym={gym} onChangeText={setQuery} />
      <ScrollView
        testID="scroll-view-tcg-classes"
        contentContainerStyle={{ gap: wx(16), paddingVertical: wx(8) }}
        refreshControl={
          <PvRefreshControl refreshing={userBooking.isRefreshing || classesOfTheDay.isRefreshing} onRefresh={refresh} />
        }
      >
        <GymSection
          title={t('TCG__UPCOMING_CLASSES')}
          count={upcoming.length}
          from={[classesOfTheDay, activities, categories, ...(userBooking.hasFailed ? [] : [userBooking])]}
          empty={{ title: t('TCG__NO_UPCOMING_TITLE'), subtitle: t('TCG__NO_UPCOMING_SUBTITLE') }}
        >
          {listClasses(upcoming)}
        </GymSection>
        <GymSection
          title={t('TCG__BOOKED_CLASSES')}
          count={booked.length}
          from={[userBooking, activities, categories]}
          empty={{ title: t('TCG__NO_BOOKINGS_TITLE'), subtitle: t('TCG__NO_BOOKINGS_SUBTITLE') }}
        >
          {listClasses(booked)}
        </GymSection>
        <GymSection
          title={t('TCG__MY_GYM')}
          from={[club]}
          empty={{ title: t('TCG__NO_CLUB_TITLE'), subtitle: t('TCG__NO_CLUB_SUBTITLE') }}
        >
          {club.data && (
            <View style={gStyles.mh8}>
              <ClubCard
                club={club.data}
                now={now}
                onPress={() => void pushScreen({ screen: 'dizEruveroruRar.club.detail', passProps: gym })}
              />
            </View>
          )}
        </GymSection>
      </ScrollView>
    </>
  );
};
