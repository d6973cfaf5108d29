import { showToast } from '~/components/alerts';
import type { VmVisitorFragment } from '~/graphql';
import { showActionModal } from '~/navigation/operations';
import { t } from '~/translations';
import { useVMContext } from '../context/VMContext';

/** Plans another visit of a visitor; the action follows once it was accepted. */
export const useOpenVisitForm = (visitor: VmVisitorFragment, onCreated?: () => void) => {
  const { refetchVisitsList } = useVMContext();
  return async () => {
    const passProps = { visitor, disableVisitorEdit: true };
    await showActionModal({ screen: 'visitorManagement.visitForm', passProps }).result;
    onCreated?.();
    showToast({ type: 'success', text: t('VM__SUCCESS_CREATE_VISIT') });
    refetchVisitsList();
  };
};
