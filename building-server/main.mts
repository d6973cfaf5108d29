import { flushCompileCache } from 'node:module';
import { guests } from './building/people.mts';
import { restaurantBadge } from './building/restaurants/restaurantAccounts.mts';
import { everybodysPassword } from './building/seals.mts';
import { openLocalBuilding } from './localBuilding.mts';

/** PORT is the port in the addresses; the building may listen on another one. */
const { PORT, LISTEN = PORT || '8080', PAGE } = process.env;
const building = await openLocalBuilding({
  port: Number(LISTEN),
  addressPort: PORT ? Number(PORT) : undefined,
  page: PAGE,
});
const port = PORT || building.port;

const people = guests.map(({ email, shows }) => `  ${email.padEnd(30)}${shows}`).join('\n');
console.log(`The local building is open: http://brightlane.localhost:${port}

Who can sign in (everybody's password is "${everybodysPassword}"):
${people}

The mails that it sends: http://mail.localhost:${port}
Other ways to sign in:   http://idp.localhost:${port}
Readers for the phone:   http://brightlane.localhost:${port}/readers
Codes to be scanned:     http://brightlane.localhost:${port}/signs
A restaurant badge:      ${restaurantBadge}, in one's own name`);

// Started by a test: it waits for the port, and the building ends with it.
process.send?.(building.port);
// Node does this at the end of a process, but tests kill theirs.
flushCompileCache();
process.on('disconnect', () => process.exit());
