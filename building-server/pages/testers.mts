import { type TesterAction, testersChannel } from '../../src/platform/kits/testers.ts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf } from './html.mts';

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
    'NFC',
    [
      ['on', { kind: 'switch', radio: 'nfc', isOn: true }],
      ['off', { kind: 'switch', radio: 'nfc', isOn: false }],
    ],
  ],
  ['Cards and keys', [['Empty all kits', { kind: 'empty' }]]],
];

const drawActions = () =>
  actions
    .map(([title, buttons]) => {
      const drawn = buttons.map(
        ([label, action]) => `<button data-action="${escapeHtml(JSON.stringify(action))}">${label}</button>`,
      );
      return `<h2>${title}</h2><p>${drawn.join(' ')}`;
    })
    .join('');

/** What stands around a phone that opens doors, for the application that is open in the same browser. */
export const testerRoutes: Record<string, Route> = {
  'GET /readers': () =>
    pageOf(
      'Readers',
      `<p>Each button acts on the application that is open in another tab of this browser.</p>${drawActions()}
      <script>
        const channel = new BroadcastChannel('${testersChannel}');
        document.addEventListener('click', ({ target }) => {
          if (target.dataset.action) channel.postMessage(JSON.parse(target.dataset.action));
        });
      </script>`,
    ),
};
