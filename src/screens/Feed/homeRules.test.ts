/*
 * Checks which home each role gets. The first two rows show that posts win for both roles, the
 * others what is left without them: only a manager's home depends on seeing the building.
 */
import { chooseHome } from './homeRules';

test.each([
  ['occupant', true, false, 'posts'],
  ['manager', true, false, 'posts'],
  ['occupant', false, false, 'activity'],
  ['manager', false, true, 'overview'],
  ['manager', false, false, 'restricted'],
])('a %s who sees posts: %p, and the building: %p, gets "%s"', (role, seesPosts, seesBuilding, home) => {
  expect(chooseHome({ role, seesPosts, seesBuilding })).toBe(home);
});
