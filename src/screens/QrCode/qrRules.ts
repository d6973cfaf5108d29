import type { DataFromQrCodeQuery } from '~/graphql';

const isResourceCode = (text: string) => text.length <= 6 && text.startsWith('R');
const isSpaceCode = (text: string) => text.length <= 7 && text.startsWith('SM');

/** The longest text that somebody types; what is longer is a link. */
export const longestCode = 7;

/** The code that was typed, or that stands in a scanned link; null for anything else. */
export const getResoureceCodeIdFromUrl = (text: string) =>
  isResourceCode(text) || isSpaceCode(text) ? text : (/qr\/(\w+)/.exec(text)?.[1] ?? null);

/** What the server says of a code. */
export type CodeData = NonNullable<DataFromQrCodeQuery['query']>;
export type CodeUse = 'request' | 'booking' | 'comfort';

/** What can be done with what a code stands for. */
export const listCodeUses = ({ spaceId, resourceId, schneiderSpaceId }: CodeData) => {
  const uses: (CodeUse | false)[] = [
    Boolean(spaceId) && 'request',
    Boolean(resourceId) && 'booking',
    Boolean(schneiderSpaceId) && 'comfort',
  ];
  return uses.filter((use) => use !== false);
};
