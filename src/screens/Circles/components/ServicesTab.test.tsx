import { render, screen } from '@testing-library/react-native';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import type { CatalogueGroup } from '../circlesService';
import { ServicesTab } from './ServicesTab';

jest.spyOn(console, 'warn').mockReturnValue(); // of what can't be loaded

const groups = [{ label: 'Home', services: [{ code: 'PRESSING', label: 'Dry cleaning' }] }];
const answer = async () => groups;
const fail = async (): Promise<CatalogueGroup[]> => {
  throw new Error('The provider is away');
};

const Tab = (loaders: { catalogue: typeof answer; requests: typeof answer }) => (
  <ServicesTab tabLabel="" catalogue={useLoadable(loaders.catalogue)} requests={useLoadable(loaders.requests)} />
);

test('the catalogue and the personalised requests do without each other', async () => {
  await render(<Tab catalogue={fail} requests={answer} />);
  expect(await screen.findByText(t('CIRCLES__PERSONALIZED_REQUESTS'))).toBeOnTheScreen();
  expect(screen.getByText(t('RETRY'))).toBeOnTheScreen();
  await render(<Tab catalogue={answer} requests={fail} />);
  expect(await screen.findByText('Dry cleaning')).toBeOnTheScreen();
});
