import { Meteor } from './meteor';
import {
  getServerPictoValue,
  getServerStringId,
  getServerStringKey,
  getServerStringValue,
  initServerStrings,
} from './serverStrings';

test('labels, keys and pictures of the deployment are looked up by table and entry', async () => {
  expect(getServerStringValue('incidentTypes', 'lift')).toBeUndefined();
  jest.spyOn(Meteor, 'call').mockResolvedValueOnce({
    incidentTypes: {
      lift: { value: 'Elevator', 'value-en': 'Lift', key: '', picto: '' },
      door: { value: '', 'value-en': 'Door', 'value-fr': 'Porte', key: 'door' },
      roof: { value: 'Roof' },
    },
  });
  await initServerStrings();

  const label = (id: string, forceTranslation?: boolean) => getServerStringValue('incidentTypes', id, forceTranslation);
  expect([label('lift'), label('lift', true), label('door')]).toEqual(['Elevator', 'Lift', 'Door']);
  expect([label('roof', true), label('cellar')]).toEqual([undefined, undefined]);
  expect([getServerStringKey('incidentTypes', 'lift'), getServerStringKey('incidentTypes', 'door')]).toEqual([
    undefined,
    'door',
  ]);
  expect(getServerPictoValue('incidentTypes', 'lift')).toBe('');
  expect([getServerStringId('incidentTypes', 'Roof'), getServerStringId('areas', 'Roof')]).toEqual(['roof', undefined]);
});
