/*
 * Lists the letters the building holds as one HTML page, each with the address of its user, a link
 * built from its kind and id, and its text. A letter whose sentAt still lies ahead stays out of
 * the list until that time has come.
 */
import { letterPaths, letters } from '../building/letters.mts';
import { users } from '../building/people.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf } from './html.mts';

const subjects = {
  invitation: 'Choose your password',
  reset: 'Reset your password',
  validation: 'Confirm your email address',
  confirmation: 'Nobody was seen at your booking: are you there?',
  acceptance: 'A manager has let you in',
  conciergeRequest: 'The concierge has got your request',
};

/** Everybody's mail, the newest first. */
export const mailRoutes: Record<string, Route> = {
  'GET /': (building, { url }) => {
    const rows = building
      .list(letters)
      .filter(({ sentAt }) => sentAt <= new Date())
      .reverse()
      .map(({ _id, kind, userId, text = '' }) => {
        // A letter whose user is gone or has no email still gets its row, with nothing before the
        // colon.
        const address = building.get(users, userId)?.emails[0]?.address ?? '';
        const link = `http://brightlane.localhost:${url.port}${letterPaths[kind]}${_id}`;
        return `<li>${escapeHtml(address)}: <a href="${link}">${subjects[kind]}</a> ${escapeHtml(text)}</li>`;
      });
    return pageOf('Mail', `<ul>${rows.join('')}</ul>`);
  },
};
