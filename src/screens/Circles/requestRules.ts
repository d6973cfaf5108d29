import { toISOShortDate } from '~/core/dates';

/** How a question is answered. Others that the provider may think of are not shown. */
type InputType = 'STRING' | 'TEXTAREA' | 'DATE' | 'PICKLIST' | 'BOOLEAN' | 'DOUBLE';

export interface Question {
  /** Under which the answer is sent. */
  question: string;
  questionTranslated: string;
  inputType: InputType;
  required?: boolean;
  /** To choose from. */
  values?: string[];
}

export interface RequestForm {
  name: string;
  customServiceCode: string;
  formRequest?: Question[];
}

export type Answer = string | boolean | Date | undefined;
/** By question, in the order in which they were first answered: that is how they are sent. */
export type Answers = ReadonlyMap<string, Answer>;

export interface SubmittedAnswer {
  QuestionLabel: string;
  QuestionValue?: string | boolean;
}

/** Whether something was answered, and everything that has to be. */
export const isAnswered = (questions: readonly Question[], answers: Answers) =>
  answers.size > 0 && questions.every(({ question, required }) => !required || Boolean(answers.get(question)));

export const getSubmittedAnswers = (answers: Answers): SubmittedAnswer[] =>
  [...answers].map(([question, answer]) => ({
    QuestionLabel: question,
    QuestionValue: answer instanceof Date ? toISOShortDate(answer) : answer,
  }));
