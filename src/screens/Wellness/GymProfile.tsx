import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '~/components/ActionButton';
import { ContactRow } from '~/components/ContactRow';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { getMailAddress, getPhoneAddress } from '~/core/people';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { displayPhone, getClubProfile, getDialledNumber } from './clubProfile';
import { GymIntegration, gymGetClubInfo } from './wellnessService';

const menu = [
  { title: t('FIT_SPACE'), icon: 'document', screen: 'wellness.form' },
  { title: t('MEMBERSHIP'), icon: 'payments', screen: 'wellness.price' },
  { title: t('TRIAL'), icon: 'gift', screen: 'wellness.gift' },
] as const;

/** How to reach the club, and what there is to know about it. */
const GymProfile = ({ moduleNumber }: { moduleNumber: GymIntegration }) => {
  const condoId = useCondo().id ?? '';
  const isWellness = moduleNumber === GymIntegration.WELLNESS;
  const club = useLoadable(async () => {
    const info = await gymGetClubInfo(condoId, moduleNumber).catch((error) => {
      if (isWellness) return undefined; // its usual profile stands in
      throw error;
    });
    return getClubProfile(info, moduleNumber);
  }, [condoId, moduleNumber]);
  const rows = isWellness ? menu.slice(0, 1) : menu;

  return (
    <PvPageContent border>
      <Loaded from={club} empty={<PvEmptyData title={t('TCG__NO_CLUB_TITLE')} subtitle={t('TCG__NO_CLUB_SUBTITLE')} />}>
        {(data) => (
          <ScrollView contentContainerStyle={gStyles.pv16}>
            <View style={styles.logo}>
              <PvImage
                name={data.logoUrl || 'wellnessAvatar'}
                isUrl={Boolean(data.logoUrl)}
                isRawUrl={Boolean(data.logoUrl)}
                size={wx(130)}
              />
            </View>
            <PvText title={t('INTEGRATION_TITLE__GYM')} style={styles.name} />
            {data.email || data.phone ? (
              <>
                <PvHeader title={t('CONTACT_DETAILS')} />
                <View style={[styles.section, gStyles.ph16]}>
                  {data.email ? (
                    <ContactRow icon="mail" text={data.email} address={getMailAddress(data.email)} />
                  ) : null}
                  {data.phone ? (
                    <ContactRow
                      icon="mobile"
                      text={displayPhone(data.phone)}
                      address={getPhoneAddress(getDialledNumber(data.phone))}
                    />
                  ) : null}
                </View>
              </>
            ) : null}
            <View style={[styles.section, styles.menu]}>
              {rows.map(({ title, icon, screen }, place) => (
                <ActionButton
                  key={screen}
                  title={title}
                  icon={icon}
                  paddingHorizontal={16}
                  hideBorder={place === rows.length - 1}
                  onPress={() => void pushScreen({ screen, passProps: { data, moduleNumber } })}
                />
              ))}
            </View>
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default GymProfile;

const styles = StyleSheet.create({
  logo: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center', width: wx(144), height: wx(144) },
  name: { ...gStyles.text.bold24, ...gStyles.ph16, textAlign: 'center', marginBottom: wx(16) },
  section: { ...gStyles.border.top, ...gStyles.border.bottom },
  menu: { marginTop: wx(24) },
});
