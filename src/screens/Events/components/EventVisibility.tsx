import { StyleSheet, View } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSwitch } from '~/components/PvSwitch';
import { PvTag } from '~/components/PvTag';
import { useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { showModal } from '~/navigation/operations';
import { getUserGroupsByCondoIdQuery } from '~/server/oneShotQueries';
import { useNames } from '~/server/useNames';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { chooseVisibility, invite } from '../eventForm';
import { useEventForm } from './useEventForm';

/** Whether an event of one building is for everybody there, or for whom. */
export const EventVisibility = ({ condoId }: { condoId: string }) => {
  const { values, change } = useEventForm();
  const { visibility, participants, guests, selectedUserGroups, visibleTo } = values;
  const { _id: userId = '' } = useUser();
  const names = useNames(guests, condoId);
  const { data: userGroups = [] } = useLoadable(() => getUserGroupsByCondoIdQuery({ condoId }), [condoId]);
  const isPrivate = visibility === 'private';
  const [group, ...otherGroups] = visibleTo ?? [];

  const openPicker = () =>
    showModal({
      screen: 'events.inviteParticipants',
      title: t('ADD_A_PARTICIPANT'),
      passProps: {
        userGroups,
        selectedUsers: [...new Set([...guests, ...participants])],
        selectedUserGroups,
        participants: [userId],
        condoId,
        onDone: (people: string[], groups: string[]) => change(invite(people, groups, userId)),
      },
    });
  const chips = [
    ...selectedUserGroups.map((id) => ({ id, label: userGroups.find(({ _id }) => _id === id)?.label || '-' })),
    ...guests.map((id, place) => ({ id, label: names[place] || '…' })),
  ];

  return (
    <View>
      <PvSwitch
        title={t(group ? 'PARTICIPANTS_ONLY_GROUP' : 'PARTICIPANTS_ONLY')}
        value={isPrivate}
        onValueChange={(isOn) => change(chooseVisibility(values, isOn, userId))}
      />
      {isPrivate &&
        (group ? (
          <PvRowButton
            hideArrow
            title={t(group.type === 'department' ? 'DEPARTMENT' : 'COMMUNITY')}
            rightText={t('EVENT_PARTICIPANTS_LIMITED_TITLE', { name: group.name, count: otherGroups.length })}
            rightTextStyle={styles.dimmed}
          />
        ) : (
          <PvRowButton
            required
            title={t('INVITE_PARTICIPANTS')}
            rightText={t('SELECT_PARTICIPANTS')}
            onPress={openPicker}
          />
        ))}
      {isPrivate && chips.length > 0 && (
        <View style={styles.chips}>
          {chips.map(({ id, label }) => (
            <PvTag key={id} persistent label={label} />
          ))}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  dimmed: { color: color.text.lightGray },
  chips: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
