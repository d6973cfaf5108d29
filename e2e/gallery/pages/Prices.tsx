/*
 * Shows the reservation summary and the card of an extra service with fixed amounts. The first
 * summary and two of the cards are plain props, while Basket and Order hold the state that their
 * component reports back, so ticking the conditions or changing a quantity is seen on the page.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ExtraServiceCard, type ServiceChoice } from '~/components/ExtraServiceCard';
import { ReservationSummary } from '~/components/ReservationSummary';
import { Case } from './Case';

/**
 * The amounts have to agree with the quantity of 1.5 below: 2000 x 1.5 = 3000 without VAT.
 */
const hour = { period: 'hour', unitPriceInclVat: 2400, unitPriceExclVat: 2000, priceExclVat: 3000 };
const items = [
  { name: 'The large meeting room on the second floor, with the terrace behind it', quantity: 1.5, price: hour },
];
const groupedItems = [{ name: 'Catering', services: [{ name: 'Coffee and tea', quantity: 12 }], totalNoVat: 3818 }];
/**
 * The sums fit together: 3000 + 3818 = 6818 without VAT, and 382 + 600 = 982 of VAT make the 7800
 * given as the total before deductions. From that go 800 for the code, 4875 for the credits and
 * 2125 for the tab, which leaves the total of 0. Change one amount and the others must follow.
 */
const details = { items, groupedItems, allVat: [['10', 382] as const, ['20', 600] as const], currency: 'EUR' };

/**
 * The button stays disabled until the conditions are accepted; the summary gets both the value and
 * its setter, and this state is what ties them together.
 */
const Basket = () => {
  const [acceptedCGV, setAcceptedCGV] = useState(false);
  return (
    <ReservationSummary
      total={7800}
      currency="EUR"
      showCGVSection
      {...{ acceptedCGV, setAcceptedCGV }}
      showCGV={() => {}}
      buttonText="Pay"
      disabled={!acceptedCGV}
      onPress={() => {}}
    />
  );
};

/**
 * Has no quantity of its own: each card adds what its case needs, 3 or 0 as quantity, or 4 as
 * amount.
 */
const coffee = { _id: 'coffee', name: 'Coffee and tea', description: 'A pot for each guest.', priceInclVat: 350 };

const Order = () => {
  // Starts with 2 chosen, apart from the 3 that the service itself carries. Every change replaces
  // the whole choice, so the card must hand back quantity and note together.
  const [choice, setChoice] = useState<ServiceChoice>({
    quantity: 2,
    note: 'Oat milk, and a few cups without handles',
  });
  return (
    <ExtraServiceCard
      service={{ ...coffee, quantity: 3 }}
      currency="EUR"
      {...choice}
      isQuantityEditable
      isNoteEditable
      onChange={(_, changed) => setChoice(changed)}
    />
  );
};

export const Prices = () => (
  <>
    <Case name="summary with deductions">
      <View style={{ height: 8 }} />
      <ReservationSummary
        {...details}
        total={0}
        totalNoReduc={7800}
        promoCode={{ code: 'SPRING', valid: true, reduc: 800 }}
        credits={{ credits: 3250, euro: 4875 }}
        tabReduc={2125}
        buttonText="Confirm"
        isLoading
        onPress={() => {}}
      />
    </Case>
    <Case name="summary of a basket">
      <View style={{ height: 8 }} />
      <Basket />
    </Case>
    <Case name="service to order">
      <Order />
    </Case>
    <Case name="service that is gone">
      <ExtraServiceCard service={{ ...coffee, quantity: 0 }} currency="EUR" isQuantityEditable isNoteEditable />
    </Case>
    <Case name="service that was booked">
      <ExtraServiceCard service={{ ...coffee, amount: 4 }} quantity={4} note="Oat milk" currency="EUR" />
    </Case>
  </>
);
