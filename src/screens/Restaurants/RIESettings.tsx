import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { TransactionRow } from './components/TransactionRow';
import type { Operator } from './operators';
import { getUserBalanceHistory } from './restaurantService';

interface RIESettingsProps extends Pick<ScreenProps, 'push'> {
  moduleSubName: Operator;
}

/** More of them stand in the whole history. */
const shownTransactions = 5;

const NoTransactions = () => (
  <View style={styles.none}>
    <PvText title={t('NO_TRANSACTIONS')} style={gStyles.text.bold14} />
    <PvText title={t('NO_TRANSACTIONS_TEXT')} style={[gStyles.text.gray14, gStyles.text.center]} />
  </View>
);

/** The latest movements of the user's account at an operator, and the operator's terms. */
const RIESettings = ({ moduleSubName, push }: RIESettingsProps) => {
  const condoId = useCondo().id ?? '';
  const history = useLoadable(() => getUserBalanceHistory({ subName: moduleSubName, condoId }), [condoId]);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvHeader title={t('My_TRANSACTION_HISTORY')} />
      <View style={gStyles.utils.flex1}>
        <Loaded from={history} empty={<NoTransactions />} isEmpty={() => false}>
          {(transactionInfos) => (
            <ScrollView>
              {transactionInfos.slice(0, shownTransactions).map((transaction) => (
                <TransactionRow key={transaction.id} restaurant={transaction} />
              ))}
              <PvRowButton
                title={t('FULL_HISTORY')}
                borderBottom
                onPress={() => void push({ screen: 'rie.transactionHistory', passProps: { transactionInfos } })}
              />
            </ScrollView>
          )}
        </Loaded>
      </View>
      {moduleSubName !== 'serenest' && (
        <PvRowButton
          title={t('GENERAL_TERMS')}
          onPress={() => void push({ screen: 'rie.termsWebview', passProps: { moduleSubName } })}
          style={gStyles.border.top}
        />
      )}
    </PvPageContent>
  );
};
export default RIESettings;

const styles = StyleSheet.create({ none: { alignItems: 'center', gap: wx(8), padding: wx(24) } });
