import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setDeviceZone } from '~/core/dates/testing/deviceZone';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { createPromoCode } from './promoCodeRules';

test('the last day of a code is one of the building, wherever its manager is', async () => {
  setDeviceZone('Asia/Tokyo');
  const endInLondon = new Date('2040-05-04T22:59:59.999Z');
  const code = {
    ...createPromoCode('house'),
    name: 'SPRING',
    active: false,
    forResources: [null],
    validUntil: endInLondon,
  };
  const call = Meteor.call.bind(Meteor);
  const spy = jest.spyOn(Meteor, 'call').mockImplementation(async (name, ...args) => {
    if (name === 'manager-get-promos-settings') return { promoPacks: [null, code] };
    return name === 'manager-save-promos-settings' ? undefined : call(name, ...args);
  });
  await openScreen('trombi.createPromo', {}, 'manager@brightlane.test');
  // What the open picker shows counts.
  await fireEvent.press(await screen.findByRole('button', { name: /May 4, 2040/ }));
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() =>
    expect(spy).toHaveBeenCalledWith(
      'manager-save-promos-settings',
      { promoPacks: [{ ...code, validUntil: endInLondon }] },
      expect.anything(),
    ),
  );
});
