import type { RefundOffer } from '~/screens/Booking';
import {
  changeAmount,
  checkError,
  completeAmount,
  getRefundData,
  isFormValid,
  type RefundChoice,
  type Refunder,
  type RefundKind,
  selectOption,
  startChoice,
} from './refundRules';

const offer: RefundOffer = {
  priceToRefund: 2000,
  maxTab: 1500,
  persoCredits: { maxCredits: 1000, creditEuroValue: 200 },
  companyCredits: { maxCredits: 1333, creditEuroValue: 150 },
  companyCreditsWithTab: { maxCredits: 333, creditEuroValue: 150 },
  resources: ['all_resource', 'room', 'desk', 'hall', 'all_mp'].map((id) => ({ value: { id }, displayValue: id })),
};
const reservation: Refunder['reservation'] = { resourceId: 'room' };
const manager: Refunder = { isManager: true, offer, reservation };
const occupant: Refunder = { isManager: false, offer, reservation };

type Press = RefundKind | 'no' | { type: string };

/** Ticks what isn't ticked, unticks what is, and types credits. */
const press = (refunder: Refunder, presses: Press[]) => {
  let choice = startChoice(refunder.isManager);
  for (const one of presses) {
    if (typeof one === 'object') choice = { ...choice, creditsAmount: one.type };
    else choice = selectOption(refunder, choice, one, one !== 'no' && !choice.selectedOption[one]);
  }
  return choice;
};

const show = ({ selectedOption, creditsAmount, tabAmount }: RefundChoice) => {
  const ticked = Object.entries(selectedOption).flatMap(([kind, isTicked]) => (isTicked ? kind : []));
  return [ticked.join(' '), creditsAmount, tabAmount];
};

test.each<[string, Refunder, Press[], (string | undefined)[]]>([
  ['a manager starts from the most', manager, ['perso'], ['perso', '10.00', undefined]],
  [
    'what was typed for one kind of credits is not for the other',
    manager,
    ['perso', 'pro'],
    ['pro', '13.33', undefined],
  ],
  ['the tab takes what the credits leave', manager, ['pro', { type: '10.00' }, 'tab'], ['tab pro', undefined, '5.00']],
  ['but never less than nothing', manager, ['pro', { type: '99' }, 'tab'], ['tab pro', undefined, '0.00']],
  ['nor more than the tab may get', manager, ['pro', { type: '1' }, 'tab'], ['tab pro', undefined, '15.00']],
  ['the other refund stays when one goes', manager, ['tab', 'perso', 'perso'], ['tab', '10.00', '15.00']],
  ['with the last one, the amounts go', manager, ['tab', 'tab'], ['', undefined, undefined]],
  ['no refund ends all others', manager, ['tab', 'pro', 'no'], ['', undefined, undefined]],
  ['an occupant takes the offer', occupant, ['pro'], ['pro', '13.33', undefined]],
  ['which is less beside the tab', occupant, ['pro', 'tab'], ['tab pro', '3.33', '15.00']],
  ['and whole again without it', occupant, ['pro', 'tab', 'tab'], ['pro', '13.33', undefined]],
  [
    'credits go when the tab leaves nothing',
    { ...occupant, offer: { ...offer, companyCreditsWithTab: { maxCredits: 0 } } },
    ['pro', 'tab'],
    ['tab', undefined, '15.00'],
  ],
])('%s', (_, refunder, presses, expected) => {
  expect(show(press(refunder, presses))).toEqual(expected);
});

const choose = (kinds: RefundKind[], creditsAmount?: string, tabAmount?: string): RefundChoice => ({
  selectedOption: { tab: kinds.includes('tab'), perso: kinds.includes('perso'), pro: kinds.includes('pro') },
  creditsAmount,
  tabAmount,
  forResource: ['room'],
  reportCredits: true,
});

test.each<[RefundChoice, { isTooMuch: boolean; isValid: boolean }]>([
  [choose([]), { isTooMuch: false, isValid: true }],
  [choose(['pro'], '13.33'), { isTooMuch: false, isValid: true }],
  [choose(['pro'], '13.335'), { isTooMuch: true, isValid: true }],
  [choose(['perso'], '10.01'), { isTooMuch: true, isValid: true }],
  [choose(['perso'], '0.00'), { isTooMuch: false, isValid: false }],
  [choose(['perso'], '.'), { isTooMuch: false, isValid: false }],
  [
    { ...choose(['perso'], '1'), forResource: [] },
    { isTooMuch: false, isValid: false },
  ],
  [choose(['tab'], undefined, '0'), { isTooMuch: false, isValid: true }],
  [choose(['tab'], undefined, '.'), { isTooMuch: false, isValid: false }],
  [choose(['tab'], undefined, '15.01'), { isTooMuch: true, isValid: true }],
  [choose(['tab', 'pro'], '3.33', '15'), { isTooMuch: false, isValid: true }],
  [choose(['tab', 'pro'], '3.34', '15'), { isTooMuch: true, isValid: true }],
  [choose(['tab', 'perso'], undefined, '15'), { isTooMuch: false, isValid: false }],
])('%j', (choice, { isTooMuch, isValid }) => {
  expect([checkError(offer, choice), isFormValid(choice)]).toEqual([isTooMuch, isValid]);
});

test('an amount takes digits and one point, for which a comma does too', () => {
  expect(['12,5', '12.', '1.2.3', '-1', '', '.'].map((typed) => changeAmount('7', typed))).toEqual([
    '12.5',
    '12.',
    '7',
    '7',
    undefined,
    '.',
  ]);
  expect(['12.', '.5', '1.005', '.', undefined].map(completeAmount)).toEqual([
    '12.00',
    '0.50',
    '1.01',
    undefined,
    undefined,
  ]);
});

const now = new Date(0);
const withEligible = (...ids: string[]): Refunder => ({
  ...occupant,
  reservation: {
    resourceId: 'room',
    __resource: { _id: 'room', condoId: '', refundConfig: { eligibleResources: ids.map((id) => ({ id })) } },
  },
});

test.each<[string, Refunder, string[], string[]]>([
  ['a manager decides', manager, ['all', 'all_mp', 'desk'], ['desk', 'all_mp']],
  ['else they are good for the booked resource', withEligible(), ['room'], ['room']],
  ['and for those that its refunds allow', withEligible('hall'), ['room'], ['room', 'hall']],
  ['all resources hold the single ones', withEligible('hall', 'all_resource'), ['room'], ['all_resource']],
])('what credits are good for: %s', (_, refunder, forResource, expected) => {
  const data = getRefundData(refunder, { ...choose(['pro'], '3'), forResource }, now);
  expect(data?.credits?.[0]?.forResources.map(({ id }) => id)).toEqual(expected);
});

test('only what was chosen is sent', () => {
  expect(getRefundData(manager, choose([], '3', '4'), now)).toBeUndefined();
  expect(getRefundData(manager, choose(['tab'], '3', '4'), now)).toEqual({ isPerso: false, tab: { amount: '4' } });
  expect(getRefundData(manager, choose(['perso'], '3', '4'), now)).toEqual({
    isPerso: true,
    credits: [
      {
        amount: '3',
        active: true,
        amountUnit: 'month',
        cumulateCredits: true,
        forResources: [{ id: 'room' }],
        startDate: null,
        endDate: now,
      },
    ],
  });
});
