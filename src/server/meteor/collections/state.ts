import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import type { Documents } from './Documents';

const UPDATE = 'METEOR_UPDATE_COLLECTIONS';

type CollectionState = Record<string, { items: Documents }>;
type UpdateAction = UnknownAction & { collections: CollectionState };

const isUpdate = (action: UnknownAction): action is UpdateAction => action.type === UPDATE;

export const updateCollections = (collections: CollectionState): UpdateAction => ({ type: UPDATE, collections });

export const collection: Reducer<CollectionState> = (state = {}, action) =>
  isUpdate(action) ? { ...state, ...action.collections } : state;
