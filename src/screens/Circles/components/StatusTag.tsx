import { PvTag } from '~/components/PvTag';
import { t } from '~/translations';
import { getStatusColor } from '../circlesRules';
import type { OrderStatus } from '../circlesService';

/** How far an order has come. */
export const StatusTag = ({ status }: { status?: OrderStatus }) =>
  status ? (
    <PvTag
      persistent
      compact
      label={t(`CIRCLES__STATUS_${status.toUpperCase()}`).toUpperCase()}
      color={getStatusColor(status)}
    />
  ) : null;
