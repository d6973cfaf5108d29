import { act, render, screen } from '@testing-library/react-native';
import { Condo } from '~/core/buildings';
import { loadStore } from '~/core/state';
import { Meteor } from '~/server/meteor';
import { updateCollections } from '~/server/meteor/collections/state';
import { openScreen } from '~/testing/openScreen';
import { CondoPicker } from './CondoPicker';

type Rights = Record<string, { _id: string }>;

/** As if the server had told them. */
const receive = (items: Rights) => {
  loadStore().dispatch(updateCollections({ sessionRoles: { items } }));
  Object.assign(Meteor.collection('sessionRoles')).announce({ ids: [] });
};

test('a building whose rights come late can be chosen from then on', async () => {
  await openScreen('profile.interests', {}, 'portfolio@brightlane.test');
  const rights = Meteor.rawCollection('sessionRoles') as Rights;
  const [first, late] = Condo.listCondo().map((id) => ({ id, name: Condo.get(id)?.name ?? '' }));
  receive(Object.fromEntries(Object.entries(rights).filter(([id]) => id !== late?.id)));
  await render(<CondoPicker module="actuality" right="see" />);
  const isShown = (name = '') => screen.queryByText(new RegExp(name)) !== null;
  expect([isShown(first?.name), isShown(late?.name)]).toEqual([true, false]);
  await act(() => receive(rights));
  expect([isShown(first?.name), isShown(late?.name)]).toEqual([true, true]);
});
