/*
 * Pins down how a building's country, address, floors and badge counts turn into what the user
 * reads. The expected floor names go through `t` as well, so these tests check which key and count
 * are chosen and not the wording of a language.
 */
import { t } from '~/translations';
import { getAddressFromInfo } from './address';
import { countAllBadgesOneCondo, countBadges } from './badges';
import { getLangFromCondo, getPhoneCodoFromCondo } from './country';
import { translateEtage, translateFloor } from './floors';

test.each([
  ['FR', '27 quai Rambaud, 69002 Lyon'],
  ['gb', '27 quai Rambaud, Lyon, 69002 '],
  ['CN', '69002 Lyon, 27 quai Rambaud'],
  ['AR', '27 quai Rambaud, 69002, Lyon'],
])('an address in %s reads %p', (countryIso, line) => {
  // The spaces around the street are there to be trimmed; the country code is tried in both cases.
  const place = { address: ' 27 quai Rambaud ', postalCode: '69002', city: 'Lyon', countryIso };
  expect(getAddressFromInfo(place)).toBe(line);
});

test('an address leaves out what is missing', () => {
  expect(getAddressFromInfo({ address: '4 Lock Street', city: '' })).toBe('4 Lock Street');
  expect(getAddressFromInfo({})).toBe('');
});

test.each([
  [undefined, 'fr', '+33'],
  [{ countryIso: 'br' }, 'pt', '+55'],
  [{ countryIso: 'CA' }, undefined, undefined],
])('around %p they speak %p and dial %p', (info, language, dialCode) => {
  expect([getLangFromCondo(info), getPhoneCodoFromCondo(info)]).toEqual([language, dialCode]);
});

test('floors by their names', () => {
  const count = (floor: number) => ({ count: floor });
  // The key is chosen by the number while the count goes along whole: 22 shares the key of 2. Null
  // gives a dash, unlike 0.
  expect([null, 0, 2, 22, 11, -1].map(translateFloor)).toEqual([
    '-',
    t('FLOOR_PLURAL_ZERO'),
    t('FLOOR_PLURAL_SECOND', count(2)),
    t('FLOOR_PLURAL_SECOND', count(22)),
    t('FLOOR_PLURAL_FIRST', count(11)),
    t('FLOOR_PLURAL_MINUS', count(-1)),
  ]);
  // The number 1 has a key of its own, while the text '1' gets the general ending behind its
  // digit; '3e' keeps only the 3.
  expect(['RDC', 1, '1', '3e', null].map(translateEtage)).toEqual([
    'RDC',
    t('EDL_ETAGE_1'),
    `1${t('EDL_ETAGE_N')}`,
    `3${t('EDL_ETAGE_N')}`,
    t('RDC'),
  ]);
});

test('badges add up', () => {
  const counts = { messenger_enterprise: 3, incidents: 2, forum: 1 };
  // 2 incidents, 1 forum and 4 forum from the second record make 7; 'none' is in neither record
  // and adds nothing, and `messenger_enterprise` isn't asked for.
  expect(countBadges(['incidents', 'forum', 'none'], [counts, { forum: 4 }])).toBe(7);
  expect(countAllBadgesOneCondo(counts)).toBe(3);
});
