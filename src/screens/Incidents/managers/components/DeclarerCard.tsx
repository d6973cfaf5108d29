import { ScrollView, StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { capitalize } from '~/core/texts';
import type { UserDocument } from '~/server/meteor/documents';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { onMailPress, onPhonePress } from '../../incidentDisplayHelpers';

interface RowProps {
  icon: string;
  text: string;
  onPress?: () => void;
  isLast?: boolean;
}

const Row = ({ icon, text, onPress, isLast }: RowProps) => (
  <PvArrowContainer paddingHorizontal={16} hideBorder={isLast} onPress={onPress}>
    <PvImage name={icon} size={wx(24)} color={color.text.primary} />
    <PvText title={text} style={styles.text} />
  </PvArrowContainer>
);

interface DeclarerCardProps {
  user: UserDocument;
  companyName?: string;
  zone: string;
  phoneNumbers: { image: string; number: string }[];
}

export const DeclarerCard = ({ user, companyName, zone, phoneNumbers }: DeclarerCardProps) => {
  const mail = user.emails?.[0]?.address;
  return (
    <ScrollView style={gStyles.utils.mainBackground}>
      <View style={styles.person}>
        <PvUserAvatar veryLarge loadingIndicator disableContactBtn forUser={user} />
        <PvText role="heading" title={getUserName(user)} style={[gStyles.text.bold18, gStyles.text.center]} />
      </View>
      <PvHeader title={t('DETAILS')} />
      {companyName ? <Row icon="company" text={companyName} /> : null}
      {zone ? <Row icon="location" text={zone} /> : null}
      {phoneNumbers.map(({ image, number }) => (
        <Row key={image} icon={image} text={number} onPress={() => void onPhonePress(number)} />
      ))}
      {mail ? <Row icon="email" text={mail} onPress={() => void onMailPress(user)} /> : null}
      <Row isLast icon="user" text={capitalize(t(user.role === 'manager' ? 'MANAGER_SINGULAR' : 'OCCUPANT'))} />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  person: { alignItems: 'center', gap: wx(16), padding: wx(24) },
  text: { ...gStyles.text.regular14, flexShrink: 1, marginLeft: wx(16) },
});
