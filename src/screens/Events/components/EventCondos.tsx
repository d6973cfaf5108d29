import { PvCondoInput, type PvCondoInputProps } from '~/components/PvCondoInput';
import { useUser } from '~/core/buildings';
import { chooseCondos } from '../eventForm';
import { useEventForm } from './useEventForm';

/** Where an event takes place: managers may choose several buildings, and nobody moves it later. */
export const EventCondos = ({ isEdit }: { isEdit: boolean }) => {
  const { values, change } = useEventForm();
  const { condoIds } = values;
  const input: Pick<PvCondoInputProps, 'required' | 'disabled' | 'module' | 'right'> = {
    required: true,
    disabled: isEdit,
    module: 'actuality',
    right: ['write', 'see'],
  };
  if (useUser().role === 'manager') {
    return <PvCondoInput {...input} multiple selectedCondo={condoIds} onChange={(ids) => change(chooseCondos(ids))} />;
  }
  const choose = (id?: string) => change(chooseCondos(id ? [id] : []));
  return <PvCondoInput {...input} selectedCondo={condoIds[0]} onChange={(condo) => choose(condo?._id)} />;
};
