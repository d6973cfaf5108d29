import type { ReactNode } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWarning } from '~/components/PvWarning';
import { useCurrentCompany } from '~/server/companyService';
import { t } from '~/translations';

interface CompanyCheckerProps {
  /** Says why there is nothing to see; a part of a screen just stays away. */
  showMessage?: boolean;
  children: ReactNode;
}

/** Lets those through who belong to a company in the selected building: attendance goes by its rules. */
export const CompanyChecker = ({ showMessage = false, children }: CompanyCheckerProps) => {
  const [companyId] = useCurrentCompany();
  if (companyId) return children;
  if (!showMessage) return null;
  return companyId === null ? <PvWarning text={t('ATTENDANCE__NO_COMPANY_MESSAGE')} /> : <PvSpinner visible />;
};
