import { t } from '~/translations';
import { RenderManagerFooter } from '../components/recipients/RenderManagerFooter';
import { ChoiceSection } from './ChoiceSection';
import { FilesField, LocationField, MessageField, TitleField } from './fields';
import type { IncidentForm } from './incidentFormData';
import { SectionWrapper } from './SectionWrapper';
import { usePrioritiesAndAreas } from './useOffers';

/** What a manager says of an incident. */
const RenderDefaultManagerSection = ({ form }: { form: IncidentForm }) => {
  const { condoId, priorityId, areaId, setFormObject } = form;
  const offers = usePrioritiesAndAreas(condoId);
  return (
    <>
      <ChoiceSection
        form={form}
        title={t('PRIORITY')}
        from={offers}
        getOptions={({ priorities }) => priorities}
        selected={priorityId}
        onSelect={({ _id }) => setFormObject({ priorityId: _id })}
      />
      {priorityId && (
        <ChoiceSection
          form={form}
          title={t('ZONE')}
          from={offers}
          getOptions={({ areas }) => areas}
          selected={areaId}
          onSelect={({ _id }) => setFormObject({ areaId: _id, showFooter: true })}
        />
      )}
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
