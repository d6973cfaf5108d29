import type { ReactNode } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWarning } from '~/components/PvWarning';
import { useCurrentCompany } from '~/server/companyService';
import { t } from '~/translations';

/** Lets those through who belong to a company in the selected building: attendance goes by its rules. */
export const CompanyChecker = ({ children }: { children: ReactNode }) => {
  const [companyId] = useCurrentCompany();
  if (companyId) return children;
  return companyId === null ? <PvWarning text={t('ATTENDANCE__NO_COMPANY_MESSAGE')} /> : <PvSpinner visible />;
};
