import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { FieldLabel } from '~/components/FieldLabel';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvTag } from '~/components/PvTag';
import { showModal } from '~/navigation/operations';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface PvUserSelectProps {
  /** Which people the server lists. */
  type: string;
  label: string;
  required?: boolean;
  selected?: UserDocument[];
  condoId?: string | null;
  disabled?: boolean;
  onChange: (people: UserDocument[]) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** People of a building, each with a cross that takes them out again. */
export const PvUserSelect = (props: PvUserSelectProps) => {
  const { type, label, required, selected = [], condoId, disabled, onChange, containerStyle } = props;
  /** Whom the list hasn't shown this time come back without a name. */
  const choose = (people: UserDocument[]) =>
    onChange(people.map((person) => selected.find(({ _id }) => _id === person._id) ?? person));
  const open = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('SELECT'),
      passProps: { type, condoId, hideMe: true, selectedUsers: selected.map(({ _id }) => _id), onDone: choose },
    });
  return (
    <View style={[styles.field, containerStyle]}>
      <View style={gStyles.utils.flex1}>
        <FieldLabel {...{ label, required }} labelStyle={gStyles.mb0} />
        <View style={[styles.people, selected.length > 0 && gStyles.mt8]}>
          {selected.map((person) => (
            <PvTag
              key={person._id}
              label={person.profile?.firstname}
              onRemove={() => onChange(selected.filter((other) => other !== person))}
            />
          ))}
        </View>
      </View>
      <PvImageTouchable name="addOccupant" aria-label={t('ADD_PARTICIPANTS')} disabled={disabled} onPress={open} />
    </View>
  );
};

const styles = StyleSheet.create({
  field: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(16),
    minHeight: 52,
    paddingVertical: wx(8),
  },
  people: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -wx(4) }, // tags have a margin of their own
});
