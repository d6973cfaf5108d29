import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { VmVisitListTab } from './components/VmVisitListTab';
import { VmVisitorListTab } from './components/VmVisitorListTab';
import { useVMContext } from './context/VMContext';

interface VisitorManagementScreenProps extends Pick<ScreenProps, 'setButtons'> {
  /** The first day of the visits, as a moment or as "YYYY-MM-DD"; today without it. */
  selectedDay?: number | string;
}

/** Who comes to the building, and whom it knows as visitors. */
const VisitorManagementScreen = ({ setButtons }: VisitorManagementScreenProps) => {
  const { activeTab, setActiveTab } = useVMContext();
  usePictureButtons(setButtons, [
    {
      value: 'add',
      'aria-label': t('VM__NEW_VISIT'),
      onPress: () => showModal({ screen: 'visitorManagement.visitorList' }),
    },
  ]);
  return (
    <PvScrollableTabBarView locked setPage={activeTab} onChangeTab={({ i }) => setActiveTab(i)}>
      <VmVisitListTab tabLabel={t('VISITS')} />
      <VmVisitorListTab tabLabel={t('VM__SAVED_VISITORS')} emptyStateWithButton />
    </PvScrollableTabBarView>
  );
};
export default VisitorManagementScreen;
export { VMProvider as contextProvider } from './context/VMProvider';
