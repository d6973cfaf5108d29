import { ScrollView, StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { findPackId } from '~/platform/kits/packId';
import { nfc } from '~/platform/nfc';
import { openSystemSettings } from '~/platform/systemSettings';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { KitGate, PhoneNotice } from '../AccessControl';
import { PackIdCard } from './components/PackIdCard';
import { getSignal } from './packIdRules';
import { usePackId } from './usePackId';

type Props = Pick<ScreenProps, 'setButtons'>;

/** What the phone meets its readers by has to stay on. */
const Notice = () =>
  IS_IOS ? (
    <PhoneNotice
      icon="bluetooth"
      text={t('PACK_ID_BLUETOOTH_MSG')}
      action={t('PACK_ID_MANAGE')}
      onPress={() => openSystemSettings('bluetooth')}
    />
  ) : (
    <PhoneNotice
      icon="nfc"
      text={t('PACK_ID_NFC_MSG')}
      action={t('PACK_ID_MANAGE')}
      onPress={() => nfc().openSettings()}
    />
  );

const Badges = ({ setButtons }: Props) => {
  const { id: condoId } = useCondo();
  const { load, signals, refresh } = usePackId(condoId ?? '');
  usePictureButtons(setButtons, [
    {
      value: 'refresh',
      'aria-label': t('REFRESH'),
      testID: 'refresh-button-id',
      disabled: load.isLoading || load.isRefreshing,
      onPress: refresh,
    },
  ]);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <Loaded from={load}>
        {({ badges }) => (
          <ScrollView contentContainerStyle={styles.list}>
            <Notice />
            {badges.map((badge) => (
              <PackIdCard key={badge.badgeId} badge={badge} signal={getSignal(signals, badge.zoneId)} />
            ))}
            {badges.length === 0 && <PvEmptyData title={t('PACK_ID_NO_BADGE')} subtitle={t('PACK_ID_ADD_BADGE')} />}
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};

/** The phone as a badge for doors with PackID readers. */
const PackIdScreen = (props: Props) => (
  <KitGate find={findPackId}>
    <Badges {...props} />
  </KitGate>
);
export default PackIdScreen;

const styles = StyleSheet.create({ list: { flexGrow: 1, gap: wx(16), padding: wx(16), paddingBottom: wx(30) } });
