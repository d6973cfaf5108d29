import { PvPageContent } from '~/components/PvPageContent';
import { RowList } from '~/components/RowList';
import { useUser } from '~/core/buildings';
import { dismissAllModals } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication, useRawCollection } from '~/server/meteor';
import { CondoListItem } from './components/CondoListItem';
import { type CondoRowInfo, filterCondo, filterCondoInfo, type ShownUser } from './condoRules';

interface CondoListProps extends Pick<ScreenProps, 'push'> {
  /** The signed-in user unless told otherwise. */
  forUser?: ShownUser;
  /** Lists that building alone. */
  forCondo?: string;
  canRemoveFromCondo?: boolean;
  removeFromCondo?: (onGone: () => unknown) => Promise<unknown>;
}

/** The buildings of one user. */
const CondoList = ({ forUser, forCondo, canRemoveFromCondo, removeFromCondo, push }: CondoListProps) => {
  const me = useUser();
  const user = forUser ?? me;
  // For the screens that open from here: they then stand at once.
  usePublication('schools');
  usePublication('create-user', 'occupant');
  const condos = useRawCollection('condos');
  const resident = useOneFromCollection('residents', { userId: user._id ?? '' });

  const condoArray = filterCondo(Object.values(condos), forCondo).flatMap((entry) => {
    const condo = condos[entry.condoId];
    return condo ? filterCondoInfo(entry, condo, user, resident) : [];
  });
  const seeCondoDetail = (condo: CondoRowInfo) =>
    push({
      screen: 'profile.condoDetail',
      passProps: {
        user,
        condoId: condo.condoId,
        condo,
        residentInfo: resident,
        canRemoveFromCondo,
        removeFromCondo,
        onClose: dismissAllModals, // also the list from which this one was opened
      },
    });
  return (
    <PvPageContent border>
      <RowList
        data={condoArray}
        keyExtractor={({ condoId, _id }) => `${condoId} ${_id}`}
        renderItem={({ item }) => (
          <CondoListItem condo={item} isOccupant={user.role === 'occupant'} onPress={() => seeCondoDetail(item)} />
        )}
      />
    </PvPageContent>
  );
};
export default CondoList;
