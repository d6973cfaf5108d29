import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWarning } from '~/components/PvWarning';
import { RowList } from '~/components/RowList';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { StidAuthentificationScreen } from '../AccessControl';
import { AccessPointRow } from './components/AccessPointRow';
import { getWayToVeveviD, useHasVeveviD } from './outsideApplication';
import { AccessUnlockState, useDoorOpening } from './useDoorOpening';
import { openAccessPoint, type VeveviDAccess, type VeveviDAccessPoint } from './vevevidService';

interface AccessPointsScreenProps extends VeveviDAccess {
  accessPoints?: VeveviDAccessPoint[] | null;
  token: string;
  /** Whether VeveviD's own application was on the phone when the screen was opened. */
  hasWRApp: boolean;
}

/** The doors of an access, to open one. */
const AccessPointsScreen = (props: AccessPointsScreenProps & Pick<ScreenProps, 'componentId'>) => {
  const { accessPoints, token, componentId } = props;
  const hasWRApp = useHasVeveviD(props.hasWRApp);
  const { state, openDoor } = useDoorOpening(
    (deviceId) => openAccessPoint(props, deviceId),
    () => dismissModal(componentId),
  );
  const goToVeveviD = getWayToVeveviD(hasWRApp, token);

  if (!accessPoints?.length) {
    return (
      <PvEmptyData
        imageName="veveviD"
        title={t(hasWRApp ? 'NO_ACCESS_POINTS_AVAILABLE' : 'VEVEVID_DOWNLOAD')}
        subtitle={t('NO_ACCESS_POINTS_AVAILABLE_SUB')}
        buttonText={t(hasWRApp ? 'OPEN_VEVEVID' : 'VEVEVID_DBUTTON')}
        onPress={goToVeveviD}
      />
    );
  }
  if (state !== AccessUnlockState.ACCESS_UNKNOWN) return <StidAuthentificationScreen connectState={state} />;
  return (
    <PvPageContent>
      <RowList
        data={accessPoints}
        keyExtractor={({ _id }) => _id}
        ListHeaderComponent={
          <PvWarning text={t('ACCESS_POINTS_WARNING')} linkText={goToVeveviD && t('LINK_WR')} onPress={goToVeveviD} />
        }
        renderItem={({ item: { _id, location }, index }) => (
          <AccessPointRow
            location={location}
            isLast={index === accessPoints.length - 1}
            onUnlock={() => void openDoor(_id)}
          />
        )}
      />
    </PvPageContent>
  );
};
export default AccessPointsScreen;
