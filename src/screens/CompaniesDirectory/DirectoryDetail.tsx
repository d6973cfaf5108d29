import { useMemo } from 'react';
import { Loaded } from '~/components/Loaded';
import { notFoundWithLoader } from '~/components/Pv404NotFound/wrappers';
import { type CondoId, useCondo } from '~/core/buildings';
import { useSubscribeToObservable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { usePublication, useRawCollection } from '~/server/meteor';
import { BuildingUserInfo } from './BuildingUserInfo';
import { DetailPage } from './components/DetailPage';
import { BuildingUserType, type DirectoryEntry } from './directoryEntries';
import { toManagerEntry } from './managerEntries';

interface DirectoryDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** Notifications hand over their own type, which is a text. */
  type?: BuildingUserType | string;
  /** Lists hand over what they show. */
  user?: DirectoryEntry;
  /** For those who know no more than the id: of an occupant or a manager, or of a useful contact. */
  userId?: string;
  contactId?: string;
  displayInterests?: boolean;
  /** The top bar's button to report the entry reads it. */
  contentId?: string;
}

const isKind = (type: unknown): type is BuildingUserType => Object.values<unknown>(BuildingUserType).includes(type);

/** Somebody of the building, once the server has sent what the building shows of them. */
const usePerson = (type: BuildingUserType, userId: string | undefined, condoId: CondoId) => {
  const isManager = type === BuildingUserType.MANAGER;
  const publication = usePublication(
    userId && (isManager ? 'condo-managers' : 'building-user-profile'),
    isManager ? condoId : userId,
  );
  const manager = useRawCollection('bd-managers')[userId ?? ''];
  const occupant = useRawCollection('bdUser')[userId ?? ''];
  return { publication, person: isManager ? manager && toManagerEntry(manager) : occupant };
};

/** Waits a moment: a contact that was just saved is still on its way. */
const NotFound = notFoundWithLoader<Pick<ScreenProps, 'setButtons'>>(true)(() => null);

/** The page of every entry of the directory. */
const DirectoryDetail = (props: DirectoryDetailProps) => {
  const { user, userId, contactId, displayInterests, componentId, setButtons } = props;
  const type = isKind(props.type) ? props.type : BuildingUserType.EMERGENCY_CONTACT;
  const condo = useCondo();
  const { publication, person } = usePerson(type, userId, condo.id);
  const contacts = useMemo(
    () => (contactId ? BuildingUserInfo[type]._getUserById(condo, contactId).user : undefined),
    [type, condo, contactId],
  );
  const [contact] = useSubscribeToObservable(contacts);
  return (
    <Loaded from={{ ...publication, data: user ?? person ?? contact }} empty={<NotFound setButtons={setButtons} />}>
      {(entry) => <DetailPage {...{ type, condo, displayInterests, componentId, setButtons }} user={entry} />}
    </Loaded>
  );
};
export default DirectoryDetail;
