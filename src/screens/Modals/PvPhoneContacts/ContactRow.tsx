/*
 * Draws one contact as a checkbox row with picture, name and all e-mail addresses. It keeps no
 * state: the caller says whether the contact is chosen and decides what a press does, while the
 * row shows the choice as a tint and tells it to screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { withLabel } from '~/core/texts';
import type { DeviceContact } from '~/platform/contacts';
import { gStyles, wx } from '~/theme';
import { getContactName } from './contactRules';

interface ContactRowProps {
  contact: DeviceContact;
  isChosen: boolean;
  onPress: () => void;
}

export const ContactRow = ({ contact, isChosen, onPress }: ContactRowProps) => {
  const { givenName, familyName, emails, picture } = contact;
  const { primary } = useCondoColors();
  // A contact with neither name gets an empty text here, and only its addresses tell it apart.
  const name = getContactName(contact);
  // Puts the contact into the shape of a user for the avatar; without a picture there is no avatar
  // object at all, rather than one with an empty path.
  const person = { firstname: givenName, lastname: familyName, name, avatar: picture ? { path: picture } : undefined };
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.row, isChosen && { backgroundColor: applyOpacityColor(primary) }]}
    >
      <PvUserAvatar forUser={person} feed disableContactBtn />
      <View style={gStyles.utils.flex1}>
        <PvText bold title={name} />
        {emails.map(({ label, address }) => (
          <PvText key={address} title={label ? withLabel(label, address) : address} style={gStyles.text.regular14} />
        ))}
      </View>
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(12) },
});
