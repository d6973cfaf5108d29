import { combineReducers } from '@reduxjs/toolkit';
import { session } from './accounts/session';
import { collection } from './collections/state';
import { subscription } from './subscriptions/state';

/** The state store's slice `meteor`. */
export const reducer = combineReducers({ session, collection, subscription });
