import { t } from '~/translations';
import type { IncidentForm } from '../incidentFormData';
import type { BubbleOption } from '../incidentFormHelpers';
import type { usePrioritiesAndAreas } from '../useOffers';
import { ChoiceSection } from './ChoiceSection';

interface SectionProps {
  form: IncidentForm;
  from: ReturnType<typeof usePrioritiesAndAreas>;
}

export const PrioritySection = ({ form, from }: SectionProps) => (
  <ChoiceSection
    form={form}
    title={t('PRIORITY')}
    from={from}
    getOptions={({ priorities }) => priorities}
    selected={form.priorityId}
    onSelect={({ _id }) => form.setFormObject({ priorityId: _id })}
  />
);

interface ZoneSectionProps extends SectionProps {
  /** In place of keeping the zone, after which the fields follow. */
  onSelect?: (zone: BubbleOption) => void;
}

export const ZoneSection = ({
  form,
  from,
  onSelect = ({ _id }) => form.setFormObject({ areaId: _id, showFooter: true }),
}: ZoneSectionProps) => (
  <ChoiceSection
    form={form}
    title={t('ZONE')}
    from={from}
    getOptions={({ areas }) => areas}
    selected={form.areaId}
    onSelect={onSelect}
  />
);
