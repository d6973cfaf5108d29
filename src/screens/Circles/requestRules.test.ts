import { type Answer, getSubmittedAnswers, isAnswered, type Question } from './requestRules';

const ask = (question: string, required: boolean): Question => ({
  question,
  questionTranslated: question,
  inputType: 'STRING',
  required,
});

test.each<[string, Question[], [string, Answer][], boolean]>([
  ['without questions', [], [], false],
  ['that needs no answer, and has none', [ask('A', false)], [], false],
  ['that needs no answer, and has an empty one', [ask('A', false)], [['A', '']], true],
  ['with the number zero', [ask('A', true)], [['A', '0']], true],
  ['with a needed switch that is off again', [ask('A', true)], [['A', false]], false],
  ['with a choice that was taken back', [ask('A', true)], [['A', undefined]], false],
  ['with one of two needed answers', [ask('A', true), ask('B', true)], [['A', 'yes']], false],
])('a request %s', (_, questions, answers, canBeSent) => {
  expect(isAnswered(questions, new Map(answers))).toBe(canBeSent);
});

test('answers are sent in the order in which they were first given, with the days of this device', () => {
  const answers = new Map<string, Answer>([
    ['Wish', 'Cake'],
    ['12', new Date(2026, 4, 3, 23, 30)],
  ]);
  answers.set('Wish', 'Two cakes');
  expect(getSubmittedAnswers(answers)).toEqual([
    { QuestionLabel: 'Wish', QuestionValue: 'Two cakes' },
    { QuestionLabel: '12', QuestionValue: '2026-05-03' },
  ]);
});
