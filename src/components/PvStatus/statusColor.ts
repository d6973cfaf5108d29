import { color } from '~/theme';

const { green, red, yellow, unknown } = color.status;

const colors: Readonly<Record<string, string>> = {
  TRANSAC_AUTHORISED: green,
  TRANSAC_PAID: green,
  'tag-blue': green,
  COMPLETE: green,
  paid: green,
  deduct: green,
  booked: green,
  TRANSAC_ERROR: red,
  TRANSAC_REFUSED: red,
  TRANSAC_CANCELED_REFUNDED: red,
  'tag-red': red,
  CANCELLED: red,
  canceled: red,
  due: yellow,
  to_deduct: yellow,
  TRANSAC_UNPAID: yellow,
};

/** The colour of a status as the servers name it. */
export const getStatusColorByText = (status?: string) => colors[status ?? ''] ?? unknown;
