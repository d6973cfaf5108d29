import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { Meteor, useMeteorSub } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { SearchList } from './components/SearchList';
import { type ChoiceProps, useChosen } from './useChosen';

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

interface ManagerPickerProps extends ChoiceProps<string> {
  /** The avatars stand for the office instead of for the person. */
  dataset?: boolean;
}

/** Chooses among the managers to whom one can write in the selected building. */
const ManagerPicker = ({ dataset, ...choice }: ManagerPickerProps) => {
  const { id: condoId } = useCondo();
  const isReady = useMeteorSub('manager-default-subscribe');
  useMeteorSub('manager-contact-management');
  const { data: managers, isLoading, refresh } = useLoadable(() => getContacts(condoId), [condoId, isReady]);
  const { chosen, press } = useChosen(choice);

  if (!isReady || isLoading) return <PvSpinner visible />;
  if (!managers) return <LoadFailure onRetry={refresh} />;
  return (
    <SearchList
      iphoneXMargin
      items={managers}
      getKey={({ id }) => id}
      getText={({ text }) => text}
      renderItem={({ id, text, avatarUrl }) => (
        <ChoiceRow hasMark multiple={choice.isMultiple} isChosen={chosen.includes(id)} onPress={() => press(id)}>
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
