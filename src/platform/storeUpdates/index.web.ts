// Pages come from no store.
export const hasStoreUpdate = async () => false;
export const startStoreUpdate = async () => undefined;
