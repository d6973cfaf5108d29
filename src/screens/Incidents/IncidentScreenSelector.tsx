import { PvSpinner } from '~/components/PvSpinner';
import { useUser } from '~/core/buildings';
import { ManagerIncident, type ManagerIncidentProps } from './managers/ManagerIncident';
import { IncidentScreen } from './occupants/IncidentScreen';

const IncidentScreenSelector = (props: ManagerIncidentProps) => {
  const { role } = useUser();
  // The overview may lead to another column of a board that is open already.
  if (role === 'manager') return <ManagerIncident key={props.page} {...props} />;
  if (role === 'occupant') return <IncidentScreen {...props} />;
  return <PvSpinner visible />;
};
export default IncidentScreenSelector;
