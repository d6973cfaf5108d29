import { Loaded } from '~/components/Loaded';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { getManagerContacts } from '~/server/managerService';
import { usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { SearchList } from './components/SearchList';
import { type ChoiceProps, useChosen } from './useChosen';

interface ManagerPickerProps extends ChoiceProps<string> {
  /** The avatars stand for the office instead of for the person. */
  dataset?: boolean;
}

/** Chooses among the managers to whom one can write in the selected building. */
const ManagerPicker = ({ dataset, ...choice }: ManagerPickerProps) => {
  const { id: condoId } = useCondo();
  const people = usePublication('manager-default-subscribe');
  usePublication('manager-contact-management');
  const managers = useLoadable(() => getManagerContacts(condoId), [condoId, people.isLoading]);
  const { chosen, press } = useChosen(choice);

  return (
    <Loaded from={[people, managers]}>
      {([, contacts]) => (
        <SearchList
          iphoneXMargin
          items={contacts}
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
      )}
    </Loaded>
  );
};
export default ManagerPicker;
