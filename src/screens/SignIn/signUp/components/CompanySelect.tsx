import { LoadFailure } from '~/components/LoadFailure';
import { PvSelect } from '~/components/PvSelect';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import { getBuildingCompanies } from '../signUpService';

interface CompanySelectProps {
  condoKey: string;
  selected: string;
  onSelect: (companyId: string) => void;
}

/** The companies of a building, once they are known. */
export const CompanySelect = ({ condoKey, selected, onSelect }: CompanySelectProps) => {
  const { data, isOutdated, hasFailed, retry } = useLoadable(() => getBuildingCompanies(condoKey), [condoKey]);
  if (hasFailed) return <LoadFailure isFooter onRetry={retry} />;
  if (!data || isOutdated) return null;
  return (
    <PvSelect
      required
      displayArrow
      label={t('COMPANY')}
      placeholder={t('SELECT_COMPANY')}
      options={data.map(({ key, name }) => ({ _id: key, label: name }))}
      selected={selected}
      onSelect={onSelect}
    />
  );
};
