import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { isModuleAvailable, useCondo, usePermission, useUser } from '~/core/buildings';
import { usePublication, useRawCollection } from '~/server/meteor';
import { t } from '~/translations';
import { BuildingDirectoryListCompany } from './components/BuildingDirectoryListCompany';
import { BuildingDirectoryListManager } from './components/BuildingDirectoryListManager';
import { BuildingDirectoryListOccupant } from './components/BuildingDirectoryListOccupant';

/** Whom the people of a building find there; its managers have other lists of people, and see the companies. */
const BuildingDirectoryScreen = () => {
  const { id: condoId } = useCondo();
  const { role } = useUser();
  useRawCollection('availableModules'); // the companies come and go with their module
  const canSeeCompanies = usePermission('trombi.seeCompany') && isModuleAvailable('companiesDirectory', condoId);
  usePublication(condoId && 'condo-companies', condoId);

  if (role === 'manager') return <BuildingDirectoryListCompany />;
  return (
    <PvScrollableTabBarView>
      <BuildingDirectoryListOccupant tabLabel={t('RESIDENT')} />
      <BuildingDirectoryListManager tabLabel={t('MANAGER')} />
      {canSeeCompanies && <BuildingDirectoryListCompany tabLabel={t('COMPANY')} />}
    </PvScrollableTabBarView>
  );
};
export default BuildingDirectoryScreen;
