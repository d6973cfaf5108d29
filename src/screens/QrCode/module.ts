import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';
import { loadQrScanner } from './index';

export const QrCode = {
  module: 'qrCode' as const,
  statsModuleName: 'qrCode',
  menuConfig: {
    testID: 'qrCode-sub-menu',
    title: t('RESERVATION__SCAN_QRCODE'),
    icon: 'qr-code-scanner',
    moduleToDisplay: 'qrCodeOccupant',
  },
  redirectionConfig: { webPath: 'qr', webConfig: { '/': { screen: 'index', query: '/:qrCode' } } },
  screens: { index: { load: loadQrScanner, title: '', noNavBar: true, isRoot: true } },
} satisfies ModuleDescriptor;
