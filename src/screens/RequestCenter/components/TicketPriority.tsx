import { PvImage } from '~/components/PvImage';
import type { Condo } from '~/core/buildings';
import type { RequestCenterPriorityFragment } from '~/graphql';
import { wx } from '~/theme';
import { getRequestTicketPriorityIcon } from '../ticketRules';
import { translateLabel } from '../ticketTexts';

interface TicketPriorityProps {
  priority?: Pick<RequestCenterPriorityFragment, 'value' | 'labels'> | null;
  /** The building's. */
  info: Condo['info'];
  size: number;
}

export const TicketPriority = ({ priority, info, size }: TicketPriorityProps) => (
  <PvImage
    name={getRequestTicketPriorityIcon(priority)}
    size={wx(size)}
    aria-label={translateLabel(priority?.labels, info) || undefined}
  />
);
