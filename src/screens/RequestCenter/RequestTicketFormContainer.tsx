import { useEffect, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { NewTicketForm } from './components/NewTicketForm';
import { TicketDetailsForm } from './components/TicketDetailsForm';
import type { RequestCenterTicket } from './ticketRules';
import { useTicket } from './useTicket';
import { useTicketConfig } from './useTicketConfig';

interface RequestTicketFormProps extends Partial<Pick<ScreenProps, 'componentId' | 'setNavTitle'>> {
  /** The ticket to show and to change; without it a new one is written. */
  ticketId?: string;
  /** Together they are the place of a scanned code. */
  buildingId?: string | null;
  floorId?: string | null;
  spaceId?: string | null;
}

const TicketDetails = ({ ticket }: { ticket: RequestCenterTicket }) => {
  const query = useTicketConfig(ticket.condoId ?? '');
  return <Loaded from={query}>{(config) => <TicketDetailsForm ticket={ticket} config={config} />}</Loaded>;
};

const ExistingTicket = ({ ticketId }: { ticketId: string }) => {
  const { ticket, isMissing, error, refetch } = useTicket(ticketId);
  if (isMissing) return <Pv404NotFound />;
  return (
    <Loaded from={{ data: ticket, error, refetch }}>
      {(known) => <TicketDetails key={known._id} ticket={known} />}
    </Loaded>
  );
};

const NewTicket = ({ componentId, setNavTitle, buildingId, floorId, spaceId }: RequestTicketFormProps) => {
  const condoId = useCondo().id ?? '';
  const [scannedPlace] = useState(buildingId && floorId && spaceId ? { buildingId, floorId, spaceId } : undefined);
  const query = useTicketConfig(condoId);
  useEffect(() => setNavTitle?.(t('NEW_REQUEST')), []);
  return (
    <Loaded from={query}>
      {(config) => (
        // Another building has other categories.
        <NewTicketForm key={condoId} {...{ componentId, condoId, config, scannedPlace }} />
      )}
    </Loaded>
  );
};

/** The form of a new ticket, or the details of one that is there. */
const RequestTicketFormContainer = ({ ticketId, ...newTicket }: RequestTicketFormProps) =>
  ticketId ? <ExistingTicket ticketId={ticketId} /> : <NewTicket {...newTicket} />;
export default RequestTicketFormContainer;
