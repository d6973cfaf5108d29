import { useState } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { Meteor, useMeteorSub } from '~/server/meteor';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { SearchList } from './components/SearchList';
import { toggleId } from './selectRules';

interface ManagerContact {
  id: string;
  text: string;
  /** The complete address of the picture. */
  avatarUrl?: string;
}

const getContacts = async (condoId: string | null | undefined) => {
  const answer = await Meteor.call<{ messenger?: ManagerContact[] } | null>(
    'get-manager-contact-management-messenger',
    { condoId },
  );
  return answer?.messenger ?? [];
};

interface ManagerPickerProps extends Pick<ScreenProps, 'setButtons'> {
  selected: readonly string[];
  isMultiple?: boolean;
  /** Hears of each manager that is pressed. */
  onSelect?: (id: string) => void;
  onDone?: (ids: string[]) => void;
  /** The avatars stand for the office instead of for the person. */
  dataset?: boolean;
}

/** Chooses among the managers to whom one can write in the selected building. */
const ManagerPicker = ({ selected, isMultiple, onSelect, onDone, dataset, setButtons }: ManagerPickerProps) => {
  const { id: condoId } = useCondo();
  const isReady = useMeteorSub('manager-default-subscribe');
  useMeteorSub('manager-contact-management');
  const { data: managers, isLoading, refresh } = useLoadable(() => getContacts(condoId), [condoId, isReady]);
  const [chosen, setChosen] = useState([...selected]);
  useDoneButton(setButtons, () => {
    onDone?.(chosen);
    dismissModal();
  });
  const press = (id: string) => {
    setChosen(toggleId(chosen, id, isMultiple));
    onSelect?.(id);
  };

  if (!isReady || isLoading) return <PvSpinner visible />;
  if (!managers) return <LoadFailure onRetry={refresh} />;
  return (
    <SearchList
      iphoneXMargin
      items={managers}
      getKey={({ id }) => id}
      getText={({ text }) => text}
      renderItem={({ id, text, avatarUrl }) => (
        <ChoiceRow hasMark multiple={isMultiple} isChosen={chosen.includes(id)} onPress={() => press(id)}>
          <PvUserAvatar
            user={dataset ? t('MANAGER') : text}
            avatar={avatarUrl ? { avatar: avatarUrl } : undefined}
            disableContactBtn
          />
          <PvText title={text} numberOfLines={1} style={[gStyles.text.regular18, gStyles.utils.flex1]} />
        </ChoiceRow>
      )}
    />
  );
};
export default ManagerPicker;
