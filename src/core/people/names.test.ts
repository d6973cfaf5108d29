import { t } from '~/translations';
import { getUserName } from './index';

test.each([
  [{ profile: { firstname: 'Olivia', lastname: 'Reed' } }, 'Olivia Reed'],
  [{ profile: null }, t('DEACTIVATED_ACCOUNT')],
  ['pre_reservation', t('RESA__PRE_RESERVATION')],
  ['api_manager_user', t('API_MANAGER_USER')],
  ['somebody', t('DEACTIVATED_ACCOUNT')],
])('%j is called %p', (user, name) => {
  expect(getUserName(user)).toBe(name);
});
