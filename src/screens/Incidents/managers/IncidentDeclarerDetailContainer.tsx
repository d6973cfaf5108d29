import { useLoadable } from '~/core/hooks';
import { useOneFromCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import type { Incident } from '../incident';
import { incidentOffers } from '../incidentService';
import { DeclarerCard } from './components/DeclarerCard';
import { describePlace, getPhoneNumbers } from './declarerRules';

interface DeclarerDetailProps {
  user: UserDocument;
  incident: Incident;
  /** Left with the report. */
  phone?: string;
}

/** Who somebody in an incident is, where to find them, and how to reach them. */
const IncidentDeclarerDetailContainer = ({ user: given, incident, phone }: DeclarerDetailProps) => {
  const { condoId = '', info } = incident;
  const user = useOneFromCollection('users', given._id) ?? given;
  // Whoever can be called needn't be found first: what isn't known is left out.
  const { data: place = {} } = useLoadable(
    () => incidentOffers.getDeclarerBuildingInfo(condoId, user._id),
    [condoId, user._id],
  );
  const { data: companyName } = useLoadable(
    () => incidentOffers.getCompanyName(condoId, user._id),
    [condoId, user._id],
  );
  return (
    <DeclarerCard
      user={user}
      companyName={companyName}
      zone={describePlace(place, info?.place)}
      phoneNumbers={getPhoneNumbers(user.profile ?? {}, phone)}
    />
  );
};
export default IncidentDeclarerDetailContainer;
