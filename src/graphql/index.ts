import { type DocumentNode, print } from 'graphql';
import { sources } from './generated/sources';

export * from './generated';

/** The document made from exactly this source text, as the GraphQL printer lays it out; for any other, an empty record. */
export const graphql = (source: string): DocumentNode | Record<string, never> =>
  sources.find((file) => file.map(({ definitions }) => print(definitions[0] as never)).join('\n\n') === source)?.[0] ??
  {};
