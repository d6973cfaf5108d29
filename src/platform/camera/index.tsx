import { CameraView } from 'expo-camera';
import { useEffect, useEffectEvent, useState } from 'react';
import { watchForeground } from '../appState';
import { checkDevicePermission, type PermissionStatus, requestDevicePermission } from '../permissions';
import type { CodeCameraProps } from './types';

export type { CameraProblem } from './types';

/** Shows what the camera sees, and reads the QR codes in it. Asks for the permission first. */
export const CodeCamera = ({ isActive, onCode, onProblem, style }: CodeCameraProps) => {
  const [isAllowed, setAllowed] = useState(false);
  const tellProblem = useEffectEvent(onProblem);

  useEffect(() => {
    const follow = (status: PermissionStatus) => {
      const isGranted = status === 'granted';
      setAllowed(isGranted);
      tellProblem(isGranted ? undefined : status === 'unavailable' ? 'missing' : 'refused');
    };
    void requestDevicePermission('camera').then(follow);
    // From the phone's settings the user comes back with another answer.
    return watchForeground(() => void checkDevicePermission('camera').then(follow));
  }, []);

  if (!isAllowed) return null;
  return (
    <CameraView
      style={style}
      active={isActive}
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={isActive ? ({ data }) => onCode(data) : undefined}
      onMountError={() => onProblem('missing')}
    />
  );
};
