import { StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvSpinner } from '~/components/PvSpinner';
import type { useLoadable } from '~/core/hooks';
import { wx } from '~/theme';
import type { IncidentForm } from '../incidentFormData';
import type { BubbleOption } from '../incidentFormHelpers';
import { PvBubblePicker } from './PvBubblePicker';
import { SectionWrapper } from './SectionWrapper';

interface ChoiceSectionProps<Data> {
  form?: IncidentForm;
  title: string;
  from: ReturnType<typeof useLoadable<Data>>;
  getOptions: (data: Data) => readonly BubbleOption[];
  selected?: string;
  /** Not called for what is selected already: a choice clears what followed from the former one. */
  onSelect: (option: BubbleOption, data: Data) => void;
}

/** A section with one thing to choose. */
export const ChoiceSection = <Data,>({
  form,
  title,
  from,
  getOptions,
  selected,
  onSelect,
}: ChoiceSectionProps<Data>) => (
  <SectionWrapper form={form} title={title} isSectionLoading={from.isLoading}>
    <Loaded from={from} loading={<SectionSpinner />}>
      {() => {
        const data = from.data as Data;
        return (
          <PvBubblePicker
            label={title}
            options={getOptions(data)}
            selected={selected}
            onSelect={(option) => option._id !== selected && onSelect(option, data)}
          />
        );
      }}
    </Loaded>
  </SectionWrapper>
);

export const SectionSpinner = () => <PvSpinner visible isRelative containerStyle={styles.spinner} />;

const styles = StyleSheet.create({ spinner: { height: wx(100) } });
