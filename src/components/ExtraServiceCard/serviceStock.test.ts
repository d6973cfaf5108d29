import { isOutOfStock, keepToStock, type ServiceStock } from './serviceStock';

test.each<[string, ServiceStock, number, number]>([
  ['no more than there is', { quantity: 3 }, 4, 3],
  ['never less than none', { quantity: 3 }, -1, 0],
  ['as many as wanted without a limit', { unlimited: true }, 40, 40],
  ['never less than none without a limit', { unlimited: true, quantity: 0 }, -1, 0],
  ['nothing of what is gone', { quantity: 0 }, 1, 0],
  ['nothing of what nobody counted', {}, 1, 0],
])('%s can be ordered', (_, stock, wanted, ordered) => {
  expect(keepToStock(wanted, stock)).toBe(ordered);
  expect(isOutOfStock(stock)).toBe(!stock.quantity && !stock.unlimited);
});
