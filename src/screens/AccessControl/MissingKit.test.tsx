import { screen } from '@testing-library/react-native';
import { openScreen } from '~/testing/openScreen';
import { t } from '~/translations';

// Only the start of a local build allows simulations, and a test has no phone.
test.each(['stid.index', 'lenel.index', 'packID.index', 'hid.index', 'saltoKS.index'] as const)(
  '%s says that this phone has no kit',
  async (id) => {
    await openScreen(id, {}, 'everything@brightlane.test');
    await screen.findByText(t('BADGE_KIT_MISSING'));
  },
);
