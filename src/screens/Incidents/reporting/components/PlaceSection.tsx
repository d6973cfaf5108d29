import { useUser } from '~/core/buildings';
import { t } from '~/translations';
import type { DeclarerBuildingInfo } from '../../incidentService';
import type { IncidentForm, IncidentFormData } from '../incidentFormData';
import { getPlaceOptions } from '../incidentFormHelpers';
import type { usePlaces } from '../useOffers';
import { ChoiceSection } from './ChoiceSection';

interface PlaceSectionProps {
  form: IncidentForm;
  from: ReturnType<typeof usePlaces>;
  /** Leaves out places that this kind of form has no use for. */
  isOffered: (placeId: string) => boolean;
  /** What the place says of the incident. */
  choose: (placeId: string, declarer?: DeclarerBuildingInfo) => Partial<IncidentFormData>;
}

export const PlaceSection = ({ form, from, isOffered, choose }: PlaceSectionProps) => {
  const { integrationId, placeId, setFormObject } = form;
  const isManager = useUser().role === 'manager';
  return (
    <ChoiceSection
      form={form}
      title={t('PLACE')}
      from={from}
      getOptions={(data) => getPlaceOptions(data, { integrationId, isManager }).filter(({ _id }) => isOffered(_id))}
      selected={placeId}
      onSelect={({ _id }, { declarer }) => setFormObject(choose(_id, declarer))}
    />
  );
};
