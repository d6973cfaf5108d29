import { useRef } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { IncidentDetailsScreen } from './IncidentDetailsScreen';
import { ManagerIncidentDetail } from './ManagerIncidentDetail';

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

  const draw = () => {
    if (!incident) return <Pv404NotFound setButtons={chrome.setButtons} />;
    if (role === 'manager') return <ManagerIncidentDetail incident={incident} setNavTitle={chrome.setNavTitle} />;
    if (role !== 'occupant') return <PvSpinner visible />;
    return <IncidentDetailsScreen incident={incident} fromMessenger={fromMessenger} setButtons={chrome.setButtons} />;
  };
  // A connection that comes back reads the incident again: what stands here stays, and so does what is being typed.
  if (incident && hasOpened.current) return draw();
  return <Loaded from={publication}>{draw}</Loaded>;
};
export default IncidentDetailScreenSelector;
