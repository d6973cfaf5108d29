import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { watchForeground } from '~/platform/appState';
import { checkDevicePermission, requestDevicePermission } from '~/platform/permissions';
import { hasSystemSettings, openSystemSettings } from '~/platform/systemSettings';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface WithCameraProps {
  /** The content needs the camera. */
  enabled: boolean;
  onGranted: () => void;
  children: ReactNode;
}

const WithCamera = ({ enabled, onGranted, children }: WithCameraProps) => {
  const [isGranted, setGranted] = useState(enabled ? undefined : true);
  useEffect(() => {
    if (!enabled) return setGranted(true);
    const take = (answer: string) => setGranted(answer === 'granted');
    requestDevicePermission('camera').then(take, () => setGranted(false));
    // The user may have allowed it in the settings.
    return watchForeground(() => void checkDevicePermission('camera').then(take, () => undefined));
  }, [enabled]);
  useEffect(() => {
    if (isGranted) onGranted();
  }, [isGranted]);

  if (isGranted === undefined) return null;
  if (isGranted) return children;
  return (
    <View style={styles.step}>
      <PvImage name="cameraPerm" size={wx(120)} />
      <PvText title={t('SETTINGS_ACTIVATE_CAMERA')} style={[gStyles.text.bold18, gStyles.text.center]} />
      <PvText title={t('SETTINGS_ACTIVATE_CAMERA_DESC')} style={[gStyles.text.regular14, gStyles.text.center]} />
      {hasSystemSettings && <PvButton title={t('SETTINGS')} onPress={() => openSystemSettings()} />}
    </View>
  );
};

interface WithPermissionProps {
  /** What the content needs, by name. */
  permissions: { camera?: boolean };
  options?: { needsCondo?: boolean; loading?: boolean };
  /** Called when all that is needed has been granted. */
  onPermissionsGranted?: () => void;
  children: ReactNode;
}

/** Shows its content once there is a building, and the phone allows what the content needs. */
export const WithPermission = ({
  permissions: { camera = false },
  options: { needsCondo, loading } = {},
  onPermissionsGranted = () => undefined,
  children,
}: WithPermissionProps) => {
  const { id } = useCondo();
  if (needsCondo && !id) return <CondoPicker hideSelectAll />;
  if (loading) return <PvSpinner visible />;
  return (
    <WithCamera enabled={camera} onGranted={onPermissionsGranted}>
      {children}
    </WithCamera>
  );
};

const styles = StyleSheet.create({
  step: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(16), padding: wx(24) },
});
