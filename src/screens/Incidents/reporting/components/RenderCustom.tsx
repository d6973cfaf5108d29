import { useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import type { IncidentPlace } from '../../incident';
import { incidentOffers } from '../../incidentService';
import type { IncidentForm } from '../incidentFormData';
import {
  chooseFloor,
  chooseMaintainedPlace,
  chooseMaintainedZone,
  getPlaceLists,
  isMaintainedPlaceChosen,
  isUserZone,
} from '../placeChoices';
import { usePlaces, usePrioritiesAndAreas } from '../useOffers';
import { SectionSpinner } from './ChoiceSection';
import { FilesField, ListField, LocationField, MessageField, TitleField } from './fields';
import { PlaceSection } from './PlaceSection';
import { PrefilledLocation } from './PrefilledLocation';
import { PrioritySection, ZoneSection } from './PriorityAndZone';
import { RenderManagerFooter } from './RenderManagerFooter';
import { SectionWrapper } from './SectionWrapper';

/** What is said of an incident that the building's maintenance system takes care of. */
const RenderCustomSection = ({ form }: { form: IncidentForm }) => {
  const { condoId, integrationId, priorityId, placeId, setFormObject } = form;
  const isManager = useUser().role === 'manager';
  const offers = usePrioritiesAndAreas(condoId);
  const places = usePlaces(condoId, integrationId, integrationId);
  return (
    <>
      <PrioritySection form={form} from={offers} />
      {priorityId && (
        <PlaceSection
          form={form}
          from={places}
          isOffered={(id) => !isManager || !isUserZone(id)}
          choose={chooseMaintainedPlace}
        />
      )}
      {placeId && !isUserZone(placeId) && (
        <ZoneSection
          form={form}
          from={offers}
          onSelect={({ _id, externalId }) => setFormObject(chooseMaintainedZone(_id, externalId))}
        />
      )}
    </>
  );
};

interface PlacePickerProps {
  form: IncidentForm;
  title: string;
  selected?: Partial<IncidentPlace>;
  load: () => Promise<IncidentPlace[]>;
  onSelect: (place?: IncidentPlace) => void;
}

/** One of the places that the maintenance system knows. A single one needs no choice. */
const PlacePicker = ({ form, title, selected, load, onSelect }: PlacePickerProps) => {
  const places = useLoadable(load);
  useEffect(() => {
    if (places.data?.length === 1) onSelect(places.data[0]);
  }, [places.data]);
  return (
    <SectionWrapper form={form} isSectionLoading={places.isLoading}>
      <Loaded from={places} loading={<SectionSpinner />}>
        {(list) => (
          <ListField
            title={title}
            options={list.map(({ _id, name }) => ({ id: _id, label: name ?? '' }))}
            selected={selected?._id}
            isEditable={list.length > 1}
            onValueChange={(id) => onSelect(list.find(({ _id }) => _id === id))}
          />
        )}
      </Loaded>
    </SectionWrapper>
  );
};

const RenderCustomFooter = ({ form }: { form: IncidentForm }) => {
  const { condoId, integrationId = '', placeId, areaId, areaExternalId = '', floor, room, setFormObject } = form;
  const { hasFloors, hasRooms } = getPlaceLists(placeId);
  return (
    <>
      {hasFloors && (
        <PlacePicker
          key={areaId} // several zones may lie in one part of the building
          form={form}
          title={t('FLOOR')}
          selected={floor}
          load={() => incidentOffers.getFloors(integrationId, condoId, areaExternalId)}
          onSelect={(chosen) => setFormObject(chooseFloor(chosen))}
        />
      )}
      {hasRooms && floor && (
        <PlacePicker
          key={`${areaExternalId} ${floor._id}`}
          form={form}
          title={t('LOCATION')}
          selected={room}
          load={() => incidentOffers.getRooms(integrationId, condoId, floor.externalId ?? '', areaExternalId)}
          onSelect={(chosen) => setFormObject({ room: chosen })}
        />
      )}
      {isMaintainedPlaceChosen(form) && (
        <>
          <SectionWrapper form={form}>
            {form.hasPrefilledLocation && <PrefilledLocation {...form} />}
            {!form.hasPrefilledLocation && !hasFloors && <LocationField form={form} />}
            <TitleField form={form} />
            <MessageField form={form} />
            <FilesField form={form} />
          </SectionWrapper>
          <RenderManagerFooter form={form} />
        </>
      )}
    </>
  );
};

export default { RenderSections: RenderCustomSection, RenderFooter: RenderCustomFooter };
