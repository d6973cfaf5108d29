import { useRef } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { ManagerIncidentDetail } from './managers/ManagerIncidentDetail';
import { IncidentDetailsScreen } from './occupants/IncidentDetailsScreen';

interface IncidentDetailProps extends Pick<ScreenProps, 'setButtons' | 'setNavTitle'> {
  /** A link may come without it. */
  incidentId?: string;
  /** Opened from a conversation, which needn't be offered again. */
  fromMessenger?: boolean;
}

/** Follows an incident, and shows it as the user's role may see it. */
const IncidentDetailScreenSelector = ({ incidentId = '', fromMessenger, ...chrome }: IncidentDetailProps) => {
  const { role } = useUser();
  const publication = usePublication('manager-incident-details', incidentId);
  const incident = useOneFromCollection('incidents', incidentId);
  const hasOpened = useRef(false);
  if (!publication.isLoading) hasOpened.current = true;
  // Lists bring a part of it. Once whole it stays, with what is typed here, while a new connection reads it again.
  const data = hasOpened.current ? incident : undefined;
  return (
    <Loaded from={{ ...publication, data }} empty={<Pv404NotFound setButtons={chrome.setButtons} />}>
      {(known) => {
        if (role === 'manager') return <ManagerIncidentDetail incident={known} setNavTitle={chrome.setNavTitle} />;
        if (role !== 'occupant') return <PvSpinner visible />;
        return <IncidentDetailsScreen incident={known} fromMessenger={fromMessenger} setButtons={chrome.setButtons} />;
      }}
    </Loaded>
  );
};
export default IncidentDetailScreenSelector;
