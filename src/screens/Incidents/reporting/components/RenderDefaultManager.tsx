import type { IncidentForm } from '../incidentFormData';
import { usePrioritiesAndAreas } from '../useOffers';
import { FilesField, LocationField, MessageField, TitleField } from './fields';
import { PrioritySection, ZoneSection } from './PriorityAndZone';
import { RenderManagerFooter } from './RenderManagerFooter';
import { SectionWrapper } from './SectionWrapper';

/** What a manager says of an incident. */
const RenderDefaultManagerSection = ({ form }: { form: IncidentForm }) => {
  const offers = usePrioritiesAndAreas(form.condoId);
  return (
    <>
      <PrioritySection form={form} from={offers} />
      {form.priorityId && <ZoneSection form={form} from={offers} />}
    </>
  );
};

const RenderDefaultManagerFooter = ({ form }: { form: IncidentForm }) => (
  <>
    <SectionWrapper form={form}>
      <LocationField form={form} />
      <TitleField form={form} />
      <MessageField form={form} />
      <FilesField form={form} />
    </SectionWrapper>
    <RenderManagerFooter form={form} />
  </>
);

export default { RenderSections: RenderDefaultManagerSection, RenderFooter: RenderDefaultManagerFooter };
