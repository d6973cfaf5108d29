import { useState } from 'react';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { Condo, checkUserHasRight, useCondo } from '~/core/buildings';
import { gStyles } from '~/theme';
import { t } from '~/translations';

interface KesuCondoPickerProps {
  /** Where the post is written: it always appears there. */
  condoId: string;
  /** The buildings in which the post appears. */
  selectedCondos: string[];
  setSelectedCondos: (condoIds: string[]) => void;
  /** Otherwise they can only be looked at. */
  isCondoPickerEditable: boolean;
  isAnnouncement: boolean;
}

const listAnnounceable = () =>
  Condo.listCondoUserHasRight('kesu.add').filter((id) => checkUserHasRight('kesu.addAnnouncement', undefined, id));

/** Chooses the buildings of an announcement, for who may announce in several. */
export const KesuCondoPicker = (props: KesuCondoPickerProps) => {
  const { selectedCondos, setSelectedCondos, isCondoPickerEditable: isEditable, isAnnouncement } = props;
  const { id: currentId, name: currentName } = useCondo(props.condoId);
  /** What "select all" has chosen in the open sheet. */
  const [pending, setPending] = useState<string[]>();
  const eligible = listAnnounceable();
  if (!isAnnouncement || eligible.length < 2 || !currentId) return null;

  const chosen = pending ?? selectedCondos;
  const offered = [...new Set([currentId, ...chosen, ...(isEditable ? eligible : [])])];
  const options = offered.flatMap((value) => {
    const label = Condo.get(value).name;
    return label ? { value, label, unselectable: value === currentId } : [];
  });
  const hasAll = options.length === chosen.length;

  const describe = () => {
    const { length } = selectedCondos;
    if (length === 1) return currentName ?? '';
    return length === eligible.length ? t('ALL_BUILDING') : t('NUMBER_OF_BUILDINGS', { count: length });
  };
  return (
    <BottomSelectInput
      isMultiple
      isChevronEnabled
      searchable={isEditable}
      locked={!isEditable}
      options={options}
      value={chosen}
      renderValue={describe}
      placeholder={t('SELECT')}
      modalTitle={t(isEditable ? 'POST_ON' : 'POSTED_IN')}
      confirmButtonTitle={t(isEditable ? 'CONFIRM' : 'CLOSE')}
      confirmButtonPress={setSelectedCondos}
      rightActionEnabled={isEditable && options.length > 1}
      rightActionTitle={t(hasAll ? 'UNSELECT_ALL' : 'SELECT_ALL')}
      rightActionPress={() => setPending(hasAll ? [currentId] : offered)}
      onHide={() => setPending(undefined)}
      style={gStyles.mh16}
    />
  );
};
