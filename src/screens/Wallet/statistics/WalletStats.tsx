import { View } from 'react-native';
import { gStyles } from '~/theme';
import { usePeriod } from './usePeriod';
import { WalletStatsPeriod } from './WalletStatsPeriod';
import { WalletStatsProvider } from './WalletStatsProvider';

/** What the user has spent in the building over a period. */
export const WalletStats = () => {
  const period = usePeriod();
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <WalletStatsPeriod {...period} />
      <WalletStatsProvider startDate={period.startDate} endDate={period.endDate} />
    </View>
  );
};
