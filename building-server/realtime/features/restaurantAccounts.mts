/*
 * Serves a person's restaurant account to the app: the badge, the balance, the movements, and the
 * links and papers that go with them. Most answers start from accountOf, which finds the account
 * for the caller, operator and building held in the eater. Amounts stay in whole cents while they
 * are added up and turn into euros as an answer is built. Logging in and topping up happen on
 * partner pages, for which the methods here just hand out an address with a token.
 */
import {
  accountOf,
  balanceAfter,
  findAccount,
  linkBadge,
  openPage,
  priceWithTax,
  type RestaurantMovement,
  type RestaurantTicket,
  siteOf,
  subTotalOf,
  totalOf,
} from '../../building/restaurants/restaurantAccounts.mts';
import { writeInvoice } from '../../building/restaurants/restaurantInvoices.mts';
import type { Feature } from '../feature.mts';
import { type Eater, restaurantMethod } from '../restaurantMethod.mts';
import { ServerError } from '../serverError.mts';
import { anything, number, optional, record, text } from '../shapes.mts';

/**
 * Called last, on finished sums, because euros are fractions: 1240 cents go out as 12.4.
 */
const inEuros = (cents: number) => cents / 100;

const entry = record({ id: text });

/** A purchase of the caller's own, whatever else the device says about it. */
const findPurchase = (eater: Eater, { id }: { id: string }) => {
  // The search stays within the caller's own account, so the id of somebody else's purchase gets
  // the same 404 as an unknown one. A movement without a ticket, such as a top-up, gets it too.
  // The cast on the result tells the compiler what the check has just proved.
  const account = accountOf(eater, eater);
  const movement = account.movements.find((known) => known.id === id);
  if (!movement?.ticket) throw new ServerError(404, 'No such ticket');
  return { account, movement: movement as RestaurantMovement & { ticket: RestaurantTicket } };
};

const pageOf = (eater: Eater, page: 'top-up' | 'login') =>
  `${eater.building.addressOf('partners')}/restaurants/${page}?token=${openPage(eater, eater, page)}`;

const feature: Feature = {
  methods: {
    'RIE-get-user-badge': restaurantMethod([], (eater) => {
      const { badge } = accountOf(eater, eater);
      return badge ? { number: badge } : null;
    }),
    'RIE-set-user-badge': restaurantMethod([text, text], (eater, holder, badge) => {
      if (!linkBadge(eater, eater, holder, badge)) throw new ServerError(20000, 'Unknown badge');
    }),
    'RIE-get-user-balance': restaurantMethod([optional(text)], (eater, token) => {
      const account = accountOf(eater, eater);
      // When no account has this token, the left side is undefined and the comparison false. A
      // token that belongs to another account fails in the same way.
      const isLoggedIn = findAccount(eater.building, token, 'access')?._id === account._id;
      if (token && !isLoggedIn) throw new ServerError(401, 'Not logged in at the operator');
      // A linked badge is enough without a token. Null means that the balance may not be told yet,
      // which differs from a balance of 0.
      return isLoggedIn || account.badge ? inEuros(balanceAfter(account)) : null;
    }),
    'RIE-get-user-balance-history': restaurantMethod([], (eater) => {
      const { badge, movements } = accountOf(eater, eater);
      // The one operator without badges knows people by its own login.
      if (!badge && eater.operator !== 'exalt') return null;
      // Here amounts are text with two decimals, so 1240 cents become "12.40", while the balance
      // methods give numbers. A movement without a ticket has no ticketId, which is how a purchase
      // can be told from the rest.
      return movements.map(({ id, date, label, amount, ticket }) => ({
        id,
        date,
        statusLabel: label,
        amount: inEuros(amount).toFixed(2),
        siteLabel: siteOf(eater.building, eater.condoId),
        ticketId: ticket?.number,
      }));
    }),
    'RIE-get-login-link': restaurantMethod([], (eater) => pageOf(eater, 'login')),
    'RIE-get-recharge-link': restaurantMethod([optional(number), optional(text)], (eater, amount) => {
      const page = pageOf(eater, 'top-up');
      // The address already has a query with the token, so the amount is joined with an ampersand.
      // An amount of null or 0 is left out.
      return amount ? `${page}&amount=${amount}` : page;
    }),
    'RIE-get-ticket-infos': restaurantMethod([entry], (eater, given) => {
      const { account, movement } = findPurchase(eater, given);
      const { ticket, date, amount } = movement;
      // This is the balance just after the purchase, not today's. A purchase has a negative
      // amount, so taking it away gives the balance before: with 500 cents left and an amount of
      // -740, the old balance is 1240, sent as 12.4. Subsidy and participation are negated below
      // so that the subtotal and these two add up to the total.
      const newBalance = balanceAfter(account, movement);
      return {
        siteLabel: siteOf(eater.building, eater.condoId),
        lines: ticket.lines.map((line) => ({
          label: line.label,
          qty: line.quantity,
          price: inEuros(line.price),
          vat: line.vat,
          priceIncVat: inEuros(priceWithTax(line)),
        })),
        admission: inEuros(ticket.admission),
        subTotal: inEuros(subTotalOf(ticket)),
        subsidy: inEuros(-ticket.subsidy),
        participation: inEuros(-ticket.participation),
        totalIncVAT: inEuros(totalOf(ticket)),
        date,
        ticketId: ticket.number,
        clientAccountNumber: account.badge,
        oldBalance: inEuros(newBalance - amount),
        newBalance: inEuros(newBalance),
      };
    }),
    // The one method that doesn't begin with the operator.
    'RIE-get-invoice-PDF': ({ user, ...caller }, [userId, condoId, operator, ...args]) => {
      if (!user || userId !== user._id) throw new ServerError(403, 'Not your invoice');
      // Puts the operator back in front of the building, the order that restaurantMethod reads, so
      // the invoice passes the same checks as the other methods.
      return giveInvoice({ user, ...caller }, [operator, condoId, ...args]);
    },
    'RIE-get-cgu': restaurantMethod(
      [],
      ({ building, condoId }) => `<body style="font: 16px/1.5 sans-serif; margin: 24px">
        <h1>General terms</h1>
        <p>Your badge pays at the tills of ${siteOf(building, condoId)}, and nowhere else.</p>
        <ol><li>What you pay in can be spent for a year.<li>Tell the desk at once when you have lost your badge.
        <li>What is left is paid back when you leave the building.</ol>`,
    ),
  },
};
export default feature;

/**
 * Stands below the feature that uses it, which works because the handler runs after the module has
 * loaded. A language other than 'fr', or none, passes false.
 */
const giveInvoice = restaurantMethod([entry, anything], (eater, given, language) => {
  const { movement } = findPurchase(eater, given);
  return writeInvoice(eater, siteOf(eater.building, eater.condoId), movement, language === 'fr');
});
