/*
 * Draws a pie of how spending is divided, with a legend in two columns beneath it. `getSlices`
 * turns the four lists into slices, and that one array feeds both the chart and the legend, so a
 * color means the same in each. Amounts in the legend carry the currency of the current building.
 */
import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { displayPriceWithCurrency } from '~/core/money';
import type { MarketOrder, MarketService, UserTransaction } from '~/screens/MarketPlace';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PieChart } from './PieChart';
import { StatsHeader } from './StatsHeader';
import { getSlices, type Slice } from './statisticsRules';

const Legend = ({ slices }: { slices: readonly Slice[] }) => {
  const { currency } = useCondo();
  // The rows are returned as a bare array with no wrapper, so the gap of the surrounding column
  // falls between them. A slice without spending is listed too, with a total of 0.00.
  return slices.map(({ id, type, total, color }) => (
    <View key={id} style={styles.entry}>
      <View style={[styles.square, { backgroundColor: color }]} />
      <PvText
        title={`${type} (${displayPriceWithCurrency(total.toFixed(2), currency)})`}
        style={[gStyles.text.regular12, gStyles.utils.flex1]}
      />
    </View>
  ));
};

interface WalletStatsPieProps {
  orders: readonly MarketOrder[];
  payments: readonly UserTransaction[];
  services: readonly MarketService[];
  servicesType: readonly { _id: string; key: string }[];
}

/** How the spending of a period is divided; nothing when there was none. */
export const WalletStatsPie = (spending: WalletStatsPieProps) => {
  const slices = getSlices(spending);
  // The list itself is never empty, as `getSlices` adds its two fixed entries to the kinds of
  // services. That is why the percentages are looked at, and not the length.
  if (slices.every(({ percentage }) => percentage === 0)) return null;
  // With 5 slices `half` is 2: the first column gets the last three and the second column the
  // first two. An odd slice thus lands in the first column.
  const half = Math.floor(slices.length / 2);
  return (
    <>
      <StatsHeader title={t('WALLET_STATS_TITLE_PIE')} subtitle={t('WALLET_STATS_SUB_TITLE_PIE')} />
      <View style={styles.pie}>
        <PieChart radius={wx(133)} sections={slices} />
      </View>
      <View style={styles.legend}>
        <View style={styles.column}>
          <Legend slices={slices.slice(half)} />
        </View>
        <View style={[styles.column, gStyles.utils.flex2]}>
          <Legend slices={slices.slice(0, half)} />
        </View>
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  pie: { alignItems: 'center', paddingVertical: wx(16) },
  legend: { flexDirection: 'row', gap: wx(16), paddingHorizontal: wx(16) },
  column: { flex: 1, gap: wx(12) },
  entry: { flexDirection: 'row', gap: wx(8) },
  square: { width: wx(16), height: wx(16), borderRadius: 1 },
});
