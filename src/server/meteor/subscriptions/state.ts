import type { Reducer, UnknownAction } from '@reduxjs/toolkit';

const UPDATE = 'METEOR_UPDATE_SUBSCRIPTION';

/** What a publication last reported, for the developers. */
interface SubscriptionReport {
  subscription: string;
  /** `time` is how long it took to get ready, in milliseconds. */
  state: { name: string; time: number; error?: string };
}
type UpdateAction = UnknownAction & { payload: SubscriptionReport };

const isUpdate = (action: UnknownAction): action is UpdateAction => action.type === UPDATE;

export const reportSubscription = (payload: SubscriptionReport): UpdateAction => ({ type: UPDATE, payload });

export const subscription: Reducer<Record<string, SubscriptionReport['state']>> = (state = {}, action) =>
  isUpdate(action) ? { ...state, [action.payload.subscription]: action.payload.state } : state;
