/*
 * Checks the rules for combining means of payment: what a press switches on and off, when a single
 * means needs no choice, and when the tab isn't needed.
 */
import { findOnlyMeans, isTabSpare, type Means, toggleMeans } from './paymentChoice';

/**
 * Builds a full choice in which whatever isn't listed is false, so `toEqual` also notices a means
 * that wrongly stayed on.
 */
const choose = (...chosen: Means[]) => ({
  credit: chosen.includes('credit'),
  tab: chosen.includes('tab'),
  persoCredits: chosen.includes('persoCredits'),
});

test.each<[string, Means[], Means, Means[]]>([
  ['the tab joins company credits', ['credit'], 'tab', ['credit', 'tab']],
  ['one of both can be left out again', ['credit', 'tab'], 'credit', ['tab']],
  ['own credits exclude what the company pays', ['credit', 'tab'], 'persoCredits', ['persoCredits']],
  ['what the company pays excludes own credits', ['persoCredits'], 'tab', ['tab']],
  ['own credits can be left out again', ['persoCredits'], 'persoCredits', []],
])('%s', (_, before, pressed, after) => {
  expect(toggleMeans(choose(...before), pressed)).toEqual(choose(...after));
});

test.each<[string, boolean, Means[], Means | undefined]>([
  ['a single means', false, ['persoCredits'], 'persoCredits'],
  ['a choice of means', false, ['credit', 'tab'], undefined],
  ['a single means beside the card', true, ['credit'], undefined],
  ['no means at all', false, [], undefined],
])('%s is chosen by itself only if there is nothing else', (_, canUseCard, offered, only) => {
  // With the card allowed, even a single offered means leaves something to choose, hence
  // undefined.
  expect(findOnlyMeans({ canUseCard, offered })).toBe(only);
});

test.each([
  ['credits cover the price', { creditsUsed: 500, tabUsed: 0 }, true],
  ['the tab pays the rest', { creditsUsed: 500, tabUsed: 200 }, false],
  ['there are no credits', { creditsUsed: 0, tabUsed: 0 }, false],
])('whether the tab is needed when %s', (_, used, isSpare) => {
  expect(isTabSpare(choose('credit', 'tab'), used)).toBe(isSpare);
  // A tab that wasn't chosen can't be spare, whatever the credits have covered.
  expect(isTabSpare(choose('credit'), used)).toBe(false);
});
