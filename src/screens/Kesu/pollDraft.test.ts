import { isMissing, numberOptions } from './pollDraft';

test.each([
  [
    ['Yes', 'No', ' ', 'Later '],
    ['1 Yes', '2 No', '3 Later '],
  ],
  [['Yes', '', 'Later'], undefined],
  [['  ', 'No'], undefined],
])('the options %j', (texts, accepted) => {
  const options = texts.map((option) => ({ key: '', option }));
  const taken = options.some(isMissing) ? undefined : numberOptions(options);
  expect(taken?.map(({ key, option }) => `${key} ${option}`)).toEqual(accepted);
});
