/*
 * Looks up a user by id and shows them under the given heading with avatar, name and up to two
 * telephone numbers. The component reads the user itself, so callers need to pass only the id.
 */
import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import { useOneFromCollection } from '~/server/meteor';
import { gStyles, wx } from '~/theme';

interface OrderPersonProps {
  heading: string;
  userId: string;
}

/** Who ordered something or provided it, with their telephone numbers. */
export const OrderPerson = ({ heading, userId }: OrderPersonProps) => {
  // May be undefined when the collection has no such user; the heading, avatar and name line are
  // drawn all the same.
  const user = useOneFromCollection('users', userId);
  // The empty object keeps the destructuring from throwing without a user or profile; both numbers
  // are then undefined and their lines left out. Each number goes with its own country code, so
  // the pairs mustn't be mixed.
  const { tel, telCode, tel2, tel2Code } = user?.profile ?? {};
  return (
    <View>
      <PvHeader title={heading} />
      <View style={styles.person}>
        <View style={styles.name}>
          <PvUserAvatar xsmall forUser={user} />
          <PvText title={getUserName(user)} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
        </View>
        {tel ? <IconLine icon="mobile" text={getPhoneNumber(tel, telCode)} /> : null}
        {tel2 ? <IconLine icon="phone" text={getPhoneNumber(tel2, tel2Code)} /> : null}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  person: { gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
