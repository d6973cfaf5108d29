/*
 * Serves fixed pages of questions and answers. The language in the path is matched but not read,
 * so each language gets the same page.
 */
import type { Route } from '../http/routes.mts';
import { pageOf } from './html.mts';

/**
 * The content is joined once, when the route is made; each request then gets a new Response, whose
 * body can be read only once. Questions and answers go in unescaped, so they must be valid HTML.
 */
const answersTo = (title: string, answers: Record<string, string>): Route => {
  const parts = Object.entries(answers).map(([question, answer]) => `<h2>${question}</h2><p>${answer}</p>`);
  return () => pageOf(title, parts.join(''));
};

const giveManagersAnswers = answersTo('Questions of managers', {
  'How do I let a newcomer in?': 'Whoever signs up waits in the directory until a manager accepts them.',
  'Who sees what I publish?': 'The people of the building, or only the groups that you choose.',
});

/** The help centre, whose pages begin with the reader's language. All of them are in English here. */
export const helpRoutes: Record<string, Route> = {
  'GET /:language/managers': giveManagersAnswers,
  'GET /:language/managers/faq': giveManagersAnswers,
  'GET /:language/occupants/faq': answersTo('Questions of occupants', {
    'How do I cancel a booking?': 'Open it from your bookings, and press “Cancel”.',
    'Why do I get no notifications?': 'Your profile has a page that finds out: “Troubleshooting”.',
  }),
};
