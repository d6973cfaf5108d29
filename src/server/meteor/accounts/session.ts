/*
 * Keeps the login session as reducer state. A login writes the server's answer into it, a set
 * merges the given fields, and a clean puts the logged-out state back. Readers get the token
 * through a check of the stored expiry, so a token that has run out counts as none.
 */
import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import type { MeteorLoginResult, MeteorSession } from '../types';

const LOGIN = 'METEOR_LOGIN';
const SET_SESSION = 'METEOR_SET_SESSION';
const CLEAN_SESSION = 'METEOR_CLEAN_SESSION';

type LoginAction = UnknownAction & { payload: MeteorLoginResult & { rememberMe?: boolean } };
type SetAction = UnknownAction & { payload: MeteorSession };

const isLogin = (action: UnknownAction): action is LoginAction => action.type === LOGIN;
const isSet = (action: UnknownAction): action is SetAction => action.type === SET_SESSION;

export const startSession = (payload: LoginAction['payload']): LoginAction => ({ type: LOGIN, payload });
export const setSession = (payload: MeteorSession): SetAction => ({ type: SET_SESSION, payload });
export const cleanSession = () => ({ type: CLEAN_SESSION });

const loggedOut: MeteorSession = { token: null, expirationDate: null };

export const session: Reducer<MeteorSession> = (state = loggedOut, action) => {
  if (isLogin(action)) {
    const { id, token, type, rememberMe, tokenExpires } = action.payload;
    // A token without a date is good until the server refuses it; the session is stored as JSON, which has no Infinity.
    const expiry = tokenExpires?.getTime() ?? Number.MAX_SAFE_INTEGER;
    // The offset starts again at 0, since one kept from before would shift the new expiry: 10,000
    // with an offset of 2,000 would end at 8,000.
    return { ...state, id, token, type, rememberMe, tokenExpires: expiry, tokenExpiresOffset: 0 };
  }
  if (isSet(action)) return { ...state, ...action.payload };
  // Cleaning replaces instead of merging, so the id and rememberMe go as well.
  return action.type === CLEAN_SESSION ? loggedOut : state;
};

/** The login token while it is valid. */
export const getValidToken = ({ token, tokenExpires = 0, tokenExpiresOffset = 0 }: MeteorSession, now = Date.now()) =>
  token && tokenExpires - tokenExpiresOffset > now ? token : undefined;
