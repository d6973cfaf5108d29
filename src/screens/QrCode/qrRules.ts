import type { DataFromQrCodeQuery } from '~/graphql';
import type { pushScreenFromTab } from '~/navigation/operations';

const isResourceCode = (text: string) => text.length <= 6 && text.startsWith('R');
const isSpaceCode = (text: string) => text.length <= 7 && text.startsWith('SM');

/** The longest text that somebody types; what is longer is a link. */
export const longestCode = 7;

/** The code that was typed, or that stands in a scanned link; null for anything else. */
export const getResoureceCodeIdFromUrl = (text: string) =>
  isResourceCode(text) || isSpaceCode(text) ? text : (/qr\/(\w+)/.exec(text)?.[1] ?? null);

/** What the server says of a code. */
export type CodeData = NonNullable<DataFromQrCodeQuery['query']>;

/** A new request about the place, a booking of it, or the control of its light and air. */
export type CodeUse = 'rc' | 'resa' | 'schneider';

/** What can be done with what a code stands for. */
export const listCodeUses = ({ spaceId, resourceId, schneiderSpaceId }: CodeData) => {
  const uses: [CodeUse, id: unknown][] = [
    ['rc', spaceId],
    ['resa', resourceId],
    ['schneider', schneiderSpaceId],
  ];
  return uses.filter(([, id]) => id).map(([use]) => use);
};

/** What a code opens: for the user whom it has checked in that is their booking. */
type CodeTarget = 'checkIn' | CodeUse;

/** What opens without a question; nothing where the user has to choose. */
export const findCodeTarget = (data: CodeData): CodeTarget | undefined => {
  const uses = listCodeUses(data);
  if (data.reservationId) return data.resourceId ? 'checkIn' : undefined;
  return uses.length === 1 ? uses[0] : undefined;
};

type CodeScreen = Parameters<typeof pushScreenFromTab>[0];

const screens: Record<CodeTarget, (data: CodeData) => CodeScreen> = {
  checkIn: ({ reservationId }) => ({
    tab: 'reservations.index',
    screen: 'reservations.details',
    screenProps: { reservationId: reservationId ?? '', checkedIn: true },
  }),
  resa: ({ resourceId }) => ({
    tab: 'reservations.index',
    screen: 'reservations.form',
    screenProps: { resourceId: resourceId ?? '' },
  }),
  rc: ({ spaceId, buildingId, floorId }) => ({
    tab: 'requestCenter.index',
    screen: 'requestCenter.form',
    screenProps: { spaceId, buildingId, floorId },
  }),
  schneider: ({ schneiderSpaceId, schneiderSpaceLabel }) => ({
    tab: 'schneiderApi.index',
    screen: 'schneiderApi.nav',
    screenProps: { info: { _id: schneiderSpaceId ?? '', label: schneiderSpaceLabel ?? '', hasTargetedDevice: true } },
  }),
};

/** The screen that serves a target, and the tab below it. */
export const getCodeScreen = (target: CodeTarget, data: CodeData) => screens[target](data);
