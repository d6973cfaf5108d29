import { BottomSelectInput, type SheetOption } from '~/components/BottomSelectInput';
import { t } from '~/translations';

interface FilterChipProps<Value> {
  title: string;
  options: readonly SheetOption<Value>[];
  value?: readonly NoInfer<Value>[] | null;
  onChange: (values: NoInfer<Value>[]) => void;
  /** Has a search, and lists first what is chosen. */
  isLong?: boolean;
}

/** A filter that lets through several values, or all while none is chosen. */
export const FilterChip = <Value extends string | number>({ title, isLong, ...choice }: FilterChipProps<Value>) => (
  <BottomSelectInput<Value>
    {...choice}
    isMultiple
    variant="rounded"
    modalTitle={title}
    placeholder={t('ALL')}
    searchable={isLong}
    isSortable={isLong}
  />
);
