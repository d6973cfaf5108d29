import { Loaded } from '~/components/Loaded';
import { useLoadable } from '~/core/hooks';
import { getServerStringValue } from '~/server/serverStrings';
import { t } from '~/translations';
import { incidentOffers } from '../../incidentService';
import type { IncidentForm } from '../incidentFormData';
import { getBubbleData } from '../incidentFormHelpers';
import { ChoiceSection, SectionSpinner } from './ChoiceSection';
import { FilesField, ListField, MessageField } from './fields';
import { SectionWrapper } from './SectionWrapper';

/** A request that is no incident. */
const RenderOtherSection = ({ form }: { form: IncidentForm }) => {
  const { condoId, priorityId, setFormObject } = form;
  const priorities = useLoadable(
    async () => getBubbleData('incidentPriority', await incidentOffers.getPriorities(condoId)),
    [condoId],
  );
  return (
    <ChoiceSection
      form={form}
      title={t('PRIORITY')}
      from={priorities}
      getOptions={(options) => options}
      selected={priorityId}
      onSelect={({ _id }) => setFormObject({ priorityId: _id, showFooter: true })}
    />
  );
};

const RenderOtherFooter = ({ form }: { form: IncidentForm }) => {
  const { condoId, typeId = '', declarationDetailId, setFormObject } = form;
  const details = useLoadable(async () => {
    const ids = await incidentOffers.getDeclarationDetailIds(condoId, typeId);
    return ids.map((id) => ({ id, label: getServerStringValue('declarationDetails', id) ?? '' }));
  }, [condoId, typeId]);
  return (
    <>
      <SectionWrapper form={form} isSectionLoading={details.isLoading}>
        <Loaded from={details} loading={<SectionSpinner />}>
          {(options) => (
            <ListField
              title={t('DETAIL')}
              options={options}
              selected={declarationDetailId}
              onValueChange={(id) => setFormObject({ declarationDetailId: id })}
            />
          )}
        </Loaded>
      </SectionWrapper>
      {declarationDetailId && (
        <SectionWrapper form={form}>
          <MessageField form={form} />
          <FilesField form={form} />
        </SectionWrapper>
      )}
    </>
  );
};

export default { RenderSections: RenderOtherSection, RenderFooter: RenderOtherFooter };
