/*
 * Draws a page of buttons that stand in for readers, radios, wall switches and room links, and
 * sends Lenel codes by notification. A button's action travels as JSON in its data-action
 * attribute; the page's script posts it on a BroadcastChannel, and lists the news that comes back
 * on a second one. This reaches only tabs of the same browser and origin, and the server takes no
 * part in it. The Lenel form does go through the server, which makes the code and notifies the
 * receiver.
 */
import type { TesterAction, testersChannel, testersNews } from '../../src/platform/kits/testers.ts';
import type { Building } from '../building/building.mts';
import { condos } from '../building/condos.mts';
import { notify } from '../building/notifications.mts';
import { peopleWith } from '../building/rights.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf, seeOther } from './html.mts';

/** As the application calls them. */
const channels: { actions: typeof testersChannel; news: typeof testersNews } = {
  actions: 'dovra-testers',
  news: 'dovra-testers-news',
};

/** One that the simulated kit takes: six digits, and the last one of their sum. */
const createLenelCode = () => {
  // The random number lies between 0 and 999999, and the padding keeps six digits: 42 becomes
  // 000042.
  const digits = String(Math.floor(Math.random() * 1_000_000)).padStart(6, '0');
  // The check digit is the sum modulo 10. For 000042 the sum is 6, which gives 0000426; for 987654
  // it is 39, which gives 9876549.
  return `${digits}${[...digits].reduce((sum, digit) => sum + Number(digit), 0) % 10}`;
};

/**
 * Each group is a heading with its buttons. Titles and labels go into the page as HTML without
 * escaping, so they must stay plain text. The action is what the application receives, and its
 * type keeps it in step with what the application understands.
 */
const actions: [title: string, buttons: [label: string, action: TesterAction][]][] = [
  [
    'Hold the phone to a reader',
    [
      ['that opens', { kind: 'reader', outcome: 'opens' }],
      ['that refuses', { kind: 'reader', outcome: 'refuses' }],
      ['that fails', { kind: 'reader', outcome: 'fails' }],
    ],
  ],
  [
    'Bring a reader near',
    [
      ['Main entrance, close', { kind: 'near', reader: 'Main entrance', signal: 90 }],
      ['Main entrance, far', { kind: 'near', reader: 'Main entrance', signal: 30 }],
      ['Main entrance, gone', { kind: 'near', reader: 'Main entrance', signal: 0 }],
      ['Garage, close', { kind: 'near', reader: 'Garage', signal: 80 }],
      ['Garage, gone', { kind: 'near', reader: 'Garage', signal: 0 }],
    ],
  ],
  ['The phone', [['Shake it', { kind: 'shake' }]]],
  [
    'Bluetooth',
    [
      ['on', { kind: 'switch', radio: 'bluetooth', isOn: true }],
      ['off', { kind: 'switch', radio: 'bluetooth', isOn: false }],
    ],
  ],
  [
    'Location',
    [
      ['on', { kind: 'switch', radio: 'location', isOn: true }],
      ['off', { kind: 'switch', radio: 'location', isOn: false }],
    ],
  ],
  [
    'NFC',
    [
      ['on', { kind: 'switch', radio: 'nfc', isOn: true }],
      ['off', { kind: 'switch', radio: 'nfc', isOn: false }],
    ],
  ],
  ['Cards and keys', [['Empty all kits', { kind: 'empty' }]]],
  [
    'Use the switch at the wall',
    [
      ['of the Boardroom', { kind: 'wall', room: 'Boardroom' }],
      ['of the Project room', { kind: 'wall', room: 'Project room' }],
      ['of the Library', { kind: 'wall', room: 'Library' }],
    ],
  ],
  [
    'The link to a room',
    [
      ['Cut it', { kind: 'link', event: 'cut' }],
      ['Refuse the next connection', { kind: 'link', event: 'refuseConnection' }],
      ['Refuse the next value', { kind: 'link', event: 'refuseWrite' }],
      ['Delay the next value', { kind: 'link', event: 'delayWrite' }],
    ],
  ],
];

const drawActions = () =>
  actions
    .map(([title, buttons]) => {
      // JSON is full of double quotes, which would end the attribute early, so it is escaped here.
      // The browser undoes that when the script reads dataset.action, and JSON.parse gets the
      // original text.
      const drawn = buttons.map(
        ([label, action]) => `<button data-action="${escapeHtml(JSON.stringify(action))}">${label}</button>`,
      );
      // The paragraph is left open, as HTML allows; the next heading ends it.
      return `<h2>${title}</h2><p>${drawn.join(' ')}`;
    })
    .join('');

/** Who can have a Lenel badge, in which building. */
const findLenelUsers = (building: Building) =>
  building.list(condos).flatMap(({ _id: condoId, name }) =>
    peopleWith(building, condoId, 'lenel.see').map(({ _id: userId, emails }) => ({
      condoId,
      userId,
      label: `${emails[0]?.address}, ${name}`,
    })),
  );

const drawLenelForm = (building: Building) => {
  // An option without a value sends its text, so the label itself, an email and a building's name,
  // is what the POST receives.
  const options = findLenelUsers(building).map(({ label }) => `<option>${escapeHtml(label)}</option>`);
  return `<h2>Send a Lenel code by notification</h2>
    <form method="post" action="/readers/lenel">
      <select name="to" aria-label="To">${options.join('')}</select> <button>Send the code</button>
    </form>`;
};

/** What stands around a phone that opens doors and sets rooms, for the application that is open in the same browser. */
export const testerRoutes: Record<string, Route> = {
  'POST /readers/lenel': async (building, { request }) => {
    const { to } = await readForm(request);
    // The list is made afresh and searched by the whole label. Somebody who has lost the right
    // since the page was drawn is no longer found, and a label that was never offered ends in 400.
    // Somebody with the right in two buildings has a label for each, which decides the condoId
    // below.
    const receiver = findLenelUsers(building).find(({ label }) => label === to);
    if (!receiver) return new Response('Nobody has such a badge', { status: 400 });
    const code = createLenelCode();
    // The code travels twice: as postId for the application, and in the message for the person to
    // read.
    const data = { type: 'lenel', postId: code, condoId: receiver.condoId };
    notify({ building }, [receiver.userId], data, `Your badge can be activated with the code ${code}`);
    return seeOther('/readers');
  },
  'GET /readers': (building) =>
    pageOf(
      'Readers and rooms',
      `<p>Each button acts on the application that is open in another tab of this browser.</p>
      ${drawActions()}${drawLenelForm(building)}
      <h2>What has happened</h2><ol id="news"></ol>
      <script>
        const channel = new BroadcastChannel('${channels.actions}');
        document.addEventListener('click', ({ target }) => {
          if (target.dataset.action) channel.postMessage(JSON.parse(target.dataset.action));
        });
        new BroadcastChannel('${channels.news}').onmessage = ({ data }) => {
          const line = document.createElement('li');
          line.textContent = data;
          document.getElementById('news').append(line);
        };
      </script>`,
    ),
};
