import { type Building, type Row, table } from '../building.mts';
import { condosWith, moduleSettings } from '../condos.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import { isGuest, nameOf, peopleIn } from '../people.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';

/** Which service keeps a card; devices ask for those of each in a way of its own. */
export type CardKeeper = 'payzen' | 'stripe';

/** Somebody's card or bank account that can be used again in a building. */
interface SavedCard extends Row {
  keeper: CardKeeper;
  userId: string;
  condoId: string;
  cardType: string;
  cardName: string;
  /** Without most of its digits, which nobody here knows. */
  displayableNumber: string;
  paymentToken: string;
  /** The rent is paid with it. */
  paysRent?: boolean;
}

const examples: Pick<SavedCard, 'keeper' | 'cardType' | 'displayableNumber' | 'paysRent'>[] = [
  { keeper: 'payzen', cardType: 'VISA', displayableNumber: '4242 XXXX XXXX 4242' },
  { keeper: 'payzen', cardType: 'CB', displayableNumber: '4970 XXXX XXXX 0055' },
  { keeper: 'payzen', cardType: 'SDD', displayableNumber: 'GB29 XXXX 0268 19', paysRent: true },
  { keeper: 'stripe', cardType: 'mastercard', displayableNumber: '•••• 4444' },
  { keeper: 'stripe', cardType: 'american_express', displayableNumber: '•••• 0005' },
];

const paysRentIn = (building: Building, condoId: string) =>
  building.get(moduleSettings, condoId)?.profile.rentalPayment ?? false;

const savedCards = table<SavedCard>((building) =>
  condosWith(building, 'digitalWallet').flatMap((condoId) =>
    peopleIn(building, condoId)
      .filter((user) => user.role === 'occupant' && isGuest(user))
      .flatMap((user) =>
        examples
          .filter(({ paysRent }) => !paysRent || paysRentIn(building, condoId))
          .map((example) => {
            const _id = idOf(`${example.cardType} of ${user._id} in ${condoId}`);
            const paymentToken = idOf(`token of ${_id}`);
            return { ...example, _id, userId: user._id, condoId, cardName: nameOf(user), paymentToken };
          }),
      ),
  ),
);

export const listCards = ({ building, user }: Asker, condoId: string, keeper: CardKeeper) =>
  building
    .list(savedCards)
    .filter((card) => card.userId === user._id && card.condoId === condoId && card.keeper === keeper);

/** Forgets one of the asker's cards. */
export const removeCard = ({ building, user }: Asker, keeper: CardKeeper, paymentToken: string) => {
  const card = building.find(
    savedCards,
    (one) => one.userId === user._id && one.keeper === keeper && one.paymentToken === paymentToken,
  );
  if (!card) throw new Refusal('NOT_FOUND', 'No such card');
  if (card.paysRent) {
    const reason = wordsFor(building, card.condoId, {
      en: 'Your rent is paid from this account. Ask the managers for another way to pay it first.',
      fr: 'Votre loyer est prélevé sur ce compte. Demandez d’abord un autre moyen de paiement aux gestionnaires.',
    });
    throw new Refusal('BAD_REQUEST', reason);
  }
  building.remove(savedCards, card._id);
};

/** A card from the time before the payment services, which is known without its number. */
interface FormerCard extends Row {
  userId: string;
  name: string;
  /** The last digits. */
  displayableNumber: string;
  type: string;
  /** It is billed to the building; else to the address here. */
  sameBillingAddress: boolean;
  street?: string;
  code_city?: string;
  country?: string;
}

const formerAddress = { street: '7 Orchard Row', code_city: 'SE1 2QH London', country: 'United Kingdom' };

export const formerCards = table<FormerCard>((building) => {
  const people = new Map(
    condosWith(building, 'digitalWallet').flatMap((id) => peopleIn(building, id).map((user) => [user._id, user])),
  );
  return [...people.values()]
    .filter((user) => user.role === 'occupant' && isGuest(user))
    .flatMap((user) =>
      [true, false].map((sameBillingAddress) => ({
        _id: idOf(`former card ${sameBillingAddress} of ${user._id}`),
        userId: user._id,
        name: nameOf(user),
        displayableNumber: sameBillingAddress ? '1881' : '5100',
        type: sameBillingAddress ? 'visa' : 'mastercard',
        sameBillingAddress,
        ...(!sameBillingAddress && formerAddress),
      })),
    );
});
