/*
 * Describes the scanner to the navigation: its menu entry, its screen and the links that lead to
 * it. A link with a code is looked up before any screen opens, and goes on to another module or to
 * the scanner.
 */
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
  redirectionConfig: {
    webPath: 'qr',
    webConfig: { '/': { screen: 'index', query: '/:qrCode' } },
    transform: async (_key, screen, props, _url, role) => {
      if (screen !== 'index' || typeof props.qrCode !== 'string') return { valid: true, props };
      const { getQrCodeData } = await import('./qrCodeLink');
      const target = await getQrCodeData(props.qrCode, role);
      if (target.moduleOverride) return target;
      // The time differs on each visit, so the scanner's effect shows the error again even when
      // the same link is followed twice.
      return { valid: true, props: { ...props, ...target.props, failedAt: Date.now() } };
    },
  },
  screens: { index: { load: loadQrScanner, title: '', noNavBar: true, isRoot: true } },
} satisfies ModuleDescriptor;
