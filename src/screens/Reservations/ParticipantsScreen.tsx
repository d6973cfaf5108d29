import { StyleSheet, View } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { type AvatarRecord, PvUserAvatar } from '~/components/PvUserAvatar';
import { RowList } from '~/components/RowList';
import { getUserName } from '~/core/people';
import type { Booking } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface ParticipantsProps {
  /** User ids. */
  participants?: Booking['participants'];
  externalParticipants?: Booking['externalParticipants'];
  /** By their ids. */
  users: Partial<Record<string, AvatarRecord>>;
}

/** Who takes part in a booking, the people from outside first. */
const ParticipantsScreen = ({ participants, externalParticipants, users }: ParticipantsProps) => {
  const guests = (externalParticipants ?? []).map(({ email, firstname, lastname }, index) => ({
    key: `${index} ${email}`,
    name: [firstname, lastname, `(${t('RESERVATION__EXTERNAL')})`].filter(Boolean).join(' '),
    person: { firstname, lastname },
  }));
  const people = (participants ?? []).map((id) => ({ key: id, name: getUserName(users[id]), person: users[id] }));
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <RowList
        data={[...guests, ...people]}
        keyExtractor={({ key }) => key}
        renderItem={({ item: { name, person } }) => (
          <View style={styles.row}>
            <PvUserAvatar medium loadingIndicator forUser={person} />
            <PvText title={name} style={styles.name} />
          </View>
        )}
      />
    </PvPageContent>
  );
};
export default ParticipantsScreen;

const styles = StyleSheet.create({
  row: { ...gStyles.pv8h16, ...gStyles.border.bottom, flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  name: { ...gStyles.text.bold14, flex: 1 },
});
