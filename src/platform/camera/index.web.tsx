import { prepareZXingModule } from 'barcode-detector/ponyfill';
import { CameraView } from 'expo-camera';
import type { CodeCameraProps } from './types';

export type { CameraProblem } from './types';

// Browsers that don't read codes by themselves do it with this file, which lies beside the page.
prepareZXingModule({ overrides: { locateFile: (file: string) => `/${file}` } });

const isRefusal = (error: unknown) => error instanceof Error && error.name === 'NotAllowedError';
const settings = { barcodeTypes: ['qr' as const] };

/** Shows what the camera sees, and reads the QR codes in it. The browser asks for the permission. */
export const CodeCamera = ({ isActive, onCode, onProblem, style }: CodeCameraProps) => (
  <CameraView
    style={style}
    barcodeScannerSettings={settings}
    onBarcodeScanned={isActive ? ({ data }) => onCode(data) : undefined}
    onCameraReady={() => onProblem()}
    onMountError={(error) => onProblem(isRefusal(error) ? 'refused' : 'missing')}
  />
);
