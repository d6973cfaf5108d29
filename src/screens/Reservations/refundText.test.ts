import { refundText } from './refundText';

test.each([
  [{ operation: 'lt', limit: 24, unit: 'hour', refundValue: 50, refundType: 'percentage' }, 'before 24h => refund 50%'],
  [{ operation: 'gt', limit: 2, unit: 'day', refundValue: 10, refundType: 'fixed' }, 'after 2d => refund 10 EUR'],
])('%j', (rule, expected) => {
  expect(refundText(rule, 'EUR')).toBe(`Cancel ${expected}`);
});
