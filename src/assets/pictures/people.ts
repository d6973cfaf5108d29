/*
 * Maps names to pictures, without any logic of its own. A plain text or a `tinted` entry names a
 * Phosphor glyph, whose outline must be generated before it can be drawn, so a new glyph here
 * calls for `npm run icons`. Cards carry only a brand and a colour, and need no glyph.
 */
import { card, type Pictures, tinted } from './picture.ts';

/**
 * These cards are constants because several keys share each of them. Keys are case-sensitive, so
 * `visa` and `VISA` both have to be listed, and `sdd`, `SDD` and `sepa` all lead to the same card.
 */
const visa = card('VISA', '#1434cb');
const mastercard = card('Mastercard', '#eb001b');
const maestro = card('Maestro', '#0079c1');
const amex = card('AMEX', '#006fcf');
const carteBancaire = card('CB', '#005a9c');
const sepa = card('SEPA', '#10298e');

/** People's work and studies, what they eat, and how they pay. */
export const people: Pictures = {
  profile: 'user-circle',
  company: 'buildings',
  office: 'building-office',
  school: 'graduation-cap',
  studies: 'graduation-cap',
  diploma: 'certificate',
  department: 'tree-structure',
  departmentTrombi: 'tree-structure',
  briefcase: 'briefcase',
  jobTitle: 'briefcase-metal',
  position: 'identification-card',
  wellnessAvatar: 'flower-lotus',

  allergenCellery: 'leaf',
  allergenCorn: 'popcorn',
  allergenEggs: 'egg',
  allergenFish: 'fish',
  allergenGluten: 'grains',
  allergenLupine: 'flower',
  allergenMilk: 'cow',
  allergenMolluscs: 'spiral',
  allergenMustard: 'drop-half',
  allergenNuts: 'acorn',
  allergenPeanuts: 'coffee-bean',
  allergenSesame: 'dots-six',
  allergenShellfish: 'shrimp',
  allergenSoy: 'plant',
  allergenSulphites: 'wine',

  visa,
  VISA: visa,
  mastercard,
  MASTERCARD: mastercard,
  maestro,
  MAESTRO: maestro,
  amex,
  AMEX: amex,
  CB: carteBancaire,
  cb: carteBancaire,
  sdd: sepa,
  SDD: sepa,
  sepa,
  paypal: card('PayPal', '#003087'),
  bitcoin: tinted('currency-btc', 'orange'),
  cash: 'money',
  check: 'signature',
  companyCredits: 'coins',
  companyTab: 'invoice',
  payments: 'credit-card',
  paymentExpected: tinted('credit-card', 'yellow'),
  pending3x: tinted('clock', 'yellow'),
};
