import { CameraView } from 'expo-camera';
import type { CodeCameraProps } from './types';

/** Whether this device reads codes with a camera. */
export const hasCodeCamera = true;

/** Shows what the camera sees, and reads the QR codes in it. Needs the permission for the camera. */
export const CodeCamera = ({ isActive, onCode, style }: CodeCameraProps) => (
  <CameraView
    style={style}
    active={isActive}
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={isActive ? ({ data }) => onCode(data) : undefined}
  />
);
