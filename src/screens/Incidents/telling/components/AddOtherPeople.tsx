import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvTag } from '~/components/PvTag';
import { useUser } from '~/core/buildings';
import { withLabel } from '~/core/texts';
import { showModal } from '~/navigation/operations';
import type { UserDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { GroupMessage, OtherPeopleGroup } from '../shareRules';

interface AddOtherPeopleProps {
  incident: { condoId?: string };
  otherPeople: readonly OtherPeopleGroup[];
  /** Receives a new list at each change. */
  updateOtherPeople: (otherPeople: OtherPeopleGroup[]) => void;
}

/** Groups of people who are chosen one by one. */
export const AddOtherPeople = ({ incident, otherPeople, updateOtherPeople }: AddOtherPeopleProps) => {
  const { _id: userId = '' } = useUser();
  const hasGroups = otherPeople.length > 0;
  const add = (people: UserDocument[]) => {
    if (people.length > 0) updateOtherPeople([...otherPeople, { people, msg: '' }]);
  };
  const choose = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('SELECT'),
      passProps: { participants: [userId], condoId: incident.condoId, type: 'incident', onDone: add },
    });
  const change = (place: number, changes: Partial<OtherPeopleGroup>) =>
    updateOtherPeople(
      otherPeople
        .map((group, index) => (index === place ? { ...group, ...changes } : group))
        .filter(({ people }) => people.length > 0),
    );
  const write = ({ msg: message, files = [] }: OtherPeopleGroup, place: number) => {
    const onDone = (written: GroupMessage) => change(place, { msg: written.message, files: written.files });
    void showModal({ screen: 'incidents.sendMessage', passProps: { message, files, navTitle: t('OTHER'), onDone } });
  };

  return (
    <>
      <PvCheckboxRow
        label={t('OTHER')}
        checked={hasGroups}
        onSelect={() => (hasGroups ? updateOtherPeople([]) : void choose())}
        actionIcon={hasGroups ? undefined : <PvImage name="chevron" aria-label={t('ADD_RECIPIENT')} />}
        onAction={choose}
      />
      {otherPeople.map((group, place) => (
        <View key={place} style={styles.group}>
          <View style={styles.people}>
            {group.people.map((person) => (
              <PvTag
                key={person._id}
                label={`${person.profile?.firstname ?? ''} ${person.profile?.lastname ?? ''}`}
                onRemove={() => change(place, { people: group.people.filter((other) => other !== person) })}
              />
            ))}
          </View>
          <PvImageTouchable
            name="mail"
            color={color.text.primary}
            aria-label={withLabel(t('WRITE_A_MESSAGE'), t('OTHER'))}
            onPress={() => write(group, place)}
          />
        </View>
      ))}
      {hasGroups && <PvButton borderFlat title={t('ADD_RECIPIENT')} onPress={choose} style={styles.add} />}
    </>
  );
};

const styles = StyleSheet.create({
  group: { ...gStyles.pv8h16, flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  people: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  add: gStyles.m16,
});
