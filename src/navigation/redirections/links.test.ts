import { modules } from '~/screens/modules';
import { parseLink } from './links';

test.each([
  ['/incidents?id=A1&condoId=B1', 'incidents detail', { incidentId: 'A1', condoId: 'B1' }],
  ['/incidents/detail/A1?condoId=B1&condo=B2', 'incidents detail', { incidentId: 'A1', condoId: 'B2' }],
  ['/incidents/toValidate', 'incidents index', {}],
  ['/incidents', 'incidents', {}],
  ['/news/event/P1', 'events detail', { postId: 'P1' }],
  ['/events/qr-ads-P1', 'events detail', { postId: 'qr-ads-P1' }],
  ['/ads/personal', 'classifieds index', {}],
  ['/ads/A1', 'classifieds details', { adsId: 'A1' }],
  ['/forum/personal', 'forum index', {}],
  ['/guest-management/guests-list', 'guest index', {}],
  ['/guest-management/guest/G1', 'guest guestProfile', { guestId: 'G1' }],
  ['/directory/companies', 'trombi', {}],
  ['/reset-password/T%201', 'login resetPassword', { token: 'T 1' }],
  ['/login/set-password/ads', 'login setPassword', { token: 'ads' }],
  ['/account-validation?token=100%', 'login validateEmail', { token: '100%' }],
  ['/account-validation', 'login validateEmail', {}],
  ['/login/account-validation?token=', 'login validateEmail', {}],
  ['/reset-password', 'login', {}],
  ['/reservation-confirm/T1', 'reservations confirmUbigreen', { token: 'T1' }],
  ['/saltoKS?code=C&state=S', 'saltoKS index', { code: 'C', state: 'S' }],
  ['/qr/R12345', 'qrCode index', { qrCode: 'R12345' }],
])('%s', (path, target, data) => {
  const request = parseLink(`https://brightlane.example${path}`, modules);
  expect([request?.key, request?.extraKey].filter(Boolean).join(' ')).toBe(target);
  expect(request?.data).toEqual(data);
});

test.each(['https://brightlane.example/', 'https://events.example/nowhere', 'events.acme:/callback'])(
  '%s leads nowhere',
  (link) => {
    expect(parseLink(link, modules)).toBeUndefined();
  },
);
