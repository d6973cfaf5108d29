/** The scanner, for whoever registers it as a screen. */
export const loadQrScanner = () => import('./QrScannerContainer');
