import { CombinedGraphQLErrors } from '@apollo/client';

/** Anything else may be an answer that was lost, while the server did what it was asked. */
export const isRefusal = (error: unknown) => CombinedGraphQLErrors.is(error);
