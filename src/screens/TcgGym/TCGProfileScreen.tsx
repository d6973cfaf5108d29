import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondo, useUser } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { getUserName } from '~/core/people';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { RowSections } from './components/RowSections';
import type { OfferType } from './OffersScreen';
import { isAccountPending } from './tcgRules';
import { type GymUser, getUser } from './tcgService';

interface TCGProfileProps {
  /** What the gym's home knows of the account, and how it reads that again. */
  tcgUser: { data?: GymUser; refresh: () => unknown };
}

/** The user's subscription and credits, and the way to more of them. */
const TCGProfileScreen = ({ tcgUser }: TCGProfileProps) => {
  const { id: condoId } = useCondo();
  const user = useUser();
  const account = useLoadable(() => getUser(condoId), [condoId]);
  const known = account.data ?? tcgUser.data;

  const goToOffers = (offerType: OfferType) => () =>
    void pushScreen({
      screen: 'dizEruveroruRar.profile.creditsOffers',
      passProps: {
        offerType,
        refreshUser: () => {
          void account.refresh();
          void tcgUser.refresh();
        },
      },
    });
  const writeDay = (day?: string) => {
    if (isAccountPending(known)) return t('TCG__ACCOUNT_PENDING');
    return day ? readDate(day).format(t('DATE_FORMAT_NUMERIC')) : '-';
  };

  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.person}>
          <PvUserAvatar veryLarge loadingIndicator forUser={user} />
          <PvText title={getUserName(user)} style={gStyles.text.bold16} />
        </View>
        <Loaded from={known ? { ...account, data: known, isOutdated: false } : account}>
          {({ subscription, credits = 0 }) => (
            <>
              {subscription && (
                <RowSections
                  sectionTitle={t('TCG__SUBSCRIPTION_DETAILS')}
                  rows={[
                    { text: t('TCG__SUBSCRIPTION_DATE'), endText: writeDay(subscription.start) },
                    { text: t('TCG__EXPIRY_DATE'), endText: writeDay(subscription.end) },
                  ]}
                />
              )}
              <PvText title={t('TCG__EXPIRY_NOTIFICATION_NOTICE')} style={[gStyles.text.gray12, gStyles.ph16]} />
              {subscription && (
                <RowSections
                  sectionTitle={t('TCG__BALANCE_DETAIL')}
                  rows={[
                    { text: t('TCG__CREDITS_DETAILS'), endText: String(credits) },
                    { text: t('TCG__CREDITS_PACKS'), onPress: goToOffers('credit') },
                    { text: t('TCG__SUBSCRIPTION_PACKS'), onPress: goToOffers('sub') },
                  ]}
                />
              )}
            </>
          )}
        </Loaded>
      </ScrollView>
    </PvPageContent>
  );
};
export default TCGProfileScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingVertical: wx(24) },
  person: { alignItems: 'center', gap: wx(8) },
});
