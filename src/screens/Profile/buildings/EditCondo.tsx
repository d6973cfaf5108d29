import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { useCondo, useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { usePublication } from '~/server/meteor';
import type { ResidentDocument } from '~/server/meteor/documents';
import { EditCondoForm } from './components/EditCondoForm';
import { findResidence, type ShownUser } from './condoRules';
import { useArrival, useResident } from './useResident';

type Chrome = Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle' | 'setNavSubtitle'>;

interface EditCondoProps extends Chrome {
  condoId: string;
  /** The signed-in user unless told otherwise. */
  user?: ShownUser;
  residentInfo?: ResidentDocument;
  /** Called once the changes are saved. */
  onClose?: () => unknown;
}

/** Changes what one building knows of one user. */
const EditCondo = ({ condoId, user, residentInfo, onClose, ...chrome }: EditCondoProps) => {
  const { componentId, setButtons, setNavTitle, setNavSubtitle } = chrome;
  const me = useUser();
  const userId = (user ?? me)._id ?? '';
  const { name } = useCondo(condoId);
  const { resident, sources } = useResident(userId, residentInfo);
  const needed = [usePublication('schools'), ...sources];
  const hasCome = useArrival(needed);
  useEffect(() => {
    setNavTitle(name ?? '');
    setNavSubtitle('');
  }, [name]);
  if (!hasCome) return <Loaded from={needed}>{null}</Loaded>;
  return (
    <EditCondoForm
      {...{ condoId, userId, componentId, setButtons, onClose }}
      info={findResidence(resident, condoId)?.userInfo}
    />
  );
};
export default EditCondo;
