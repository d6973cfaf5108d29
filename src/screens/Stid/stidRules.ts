import type { AccessCredential } from '../AccessControl';

/** Only these tell that the building's own cards are on the phone. */
export const hasServerCard = (cards: readonly AccessCredential[]) => cards.some(({ type }) => type === 3);

/** By their type; those of one type keep the kit's order. */
export const sortCards = (cards: readonly AccessCredential[]) => [...cards].sort((one, other) => one.type - other.type);

/** The key with which a kit names how a download went, when that is an error. */
export const getDownloadError = (outcome: string | undefined) =>
  outcome === 'STID_DL_SUCCESS' || outcome === 'STID_DL_UPGRADE_SUCCESS' ? undefined : outcome;
