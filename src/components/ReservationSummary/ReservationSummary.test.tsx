/*
 * Checks the texts of the summary card and of its details, in the order in which they are drawn,
 * and what a press on the checkbox reports.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ReservationSummary, ReservationSummaryDetails } from './index';

/**
 * Everything is optional, so a case names only what differs from the props set in the test.
 */
type Summary = Partial<Parameters<typeof ReservationSummary>[0]>;

/**
 * Amounts are in cents: 500 is shown as £5.00.
 */
const promoCode = { code: 'SPRING', valid: true, reduc: 500 };
/**
 * Credits are counted in hundredths too, so 1250 reads 12.5.
 */
const credits = { credits: 1250, euro: 1000 };

// A total of 0 reads "-" when nothing was taken off, but £0.00 as a balance after deductions.
test.each<[string, Summary, string[]]>([
  ['a price', { total: 3000 }, ['Total', '£30.00']],
  ['no price', { total: 0 }, ['Total', '-']],
  ['a code that took nothing off', { total: 3000, totalNoReduc: 3000, promoCode }, ['Total', '£30.00']],
  [
    'all deductions, in their order',
    { total: 500, totalNoReduc: 4000, tabReduc: 1000, persoCredits: credits, credits, promoCode, service: 'Catering' },
    [
      ...['Total Catering', '£40.00', 'Promo code (SPRING)', '- £5.00', 'Credits: 12.5', '- £10.00'],
      ...['Credits: 12.5', '- £10.00', 'Company tab', '- £10.00', 'Balance to pay Catering', '£5.00'],
    ],
  ],
  [
    'a price that is covered, with a refused code and credits that were not used',
    {
      total: 0,
      totalNoReduc: 3000,
      tabReduc: 3000,
      promoCode: { ...promoCode, valid: false },
      credits: { credits: 0, euro: 900 },
    },
    ['Total', '£30.00', 'Company tab', '- £30.00', 'Balance to pay', '£0.00'],
  ],
])('the card shows %s', async (_, summary, texts) => {
  // Details and the tax note are off, which leaves only the rows. The case is spread last so that
  // its total replaces the 0.
  await render(<ReservationSummary total={0} currency="GBP" showDetails={false} showTaxesText={false} {...summary} />);
  // The pattern finds each text that isn't empty, so an extra, missing or misplaced row fails the
  // test.
  expect(screen.getAllByText(/./).map((text) => text.props.children.join(''))).toEqual(texts);
});

test('the details label each line by its quantity, and leave out what costs nothing', async () => {
  // The fraction of a cent is there to be rounded away: 1500.4 becomes £15.00.
  const price = { period: 'hour', unitPriceInclVat: 1200, unitPriceExclVat: 1000, priceExclVat: 1500.4 };
  const free = { period: 'unit', unitPriceInclVat: 0, unitPriceExclVat: 0, priceExclVat: 0 };
  // The quantities cover one decimal (1.25 reads 1.3), a whole number, none at all, and pieces.
  await render(
    <ReservationSummaryDetails
      currency="GBP"
      items={[
        { name: 'Barge', quantity: 1.25, price },
        { name: 'Barge', quantity: 2, price: { ...price, period: 'day' } },
        { name: 'Barge', price },
        { name: 'Chairs', quantity: 3, price: free },
      ]}
      groupedItems={[{ name: 'Catering', services: [{ name: 'Coffee', quantity: 2 }], totalNoVat: 700 }]}
      allVat={[
        ['10', 70],
        ['20', 300],
      ]}
    />,
  );
  expect(screen.getAllByText(/./).map((text) => text.props.children.join(''))).toEqual([
    ...['Summary', 'Barge (1.3 h)', '£ 10.00 /h', '£15.00', 'Barge (2 d)', '£ 10.00 /day', '£15.00'],
    ...['Barge', '£ 10.00 /h', '£15.00', 'Chairs x3', '-'],
    ...['Catering', 'Coffee x2', '£7.00', 'VAT 10%', '£0.70', 'VAT 20%', '£3.00'],
  ]);
});

test('the privacy policy is acknowledged, and taken back', async () => {
  const setAcceptedCGV = jest.fn();
  const draw = (acceptedCGV: boolean) => (
    <ReservationSummary total={1} showCGVSection showCGV={() => {}} {...{ acceptedCGV, setAcceptedCGV }} />
  );
  const { rerender } = await render(draw(false));
  await fireEvent.press(screen.getByRole('checkbox'));
  // The first press alone ticks nothing. Only after drawing with true does the second press report
  // false.
  await rerender(draw(true));
  await fireEvent.press(screen.getByRole('checkbox'));
  expect(setAcceptedCGV.mock.calls).toEqual([[true], [false]]);
});
