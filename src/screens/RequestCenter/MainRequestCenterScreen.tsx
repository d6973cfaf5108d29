import { useEffect } from 'react';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { RequestCenterScreen } from './RequestCenterScreen';

type MainRequestCenterScreenProps = Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'>;

/** The tickets of the selected building, and the way to a new one. */
const MainRequestCenterScreen = ({ componentId, setButtons, setNavTitle }: MainRequestCenterScreenProps) => {
  const { id: condoId } = useCondo();
  const { role } = useUser();
  const canCreate = usePermission('requestCenter.create');
  useEffect(() => {
    if (role) setNavTitle(t(role === 'occupant' ? 'REQUEST_CENTER_OCCUPANT' : 'REQUEST_CENTER_MANAGER'));
  }, [role, setNavTitle]);
  usePictureButtons(setButtons, [
    canCreate && {
      value: 'add',
      'aria-label': t('NEW_REQUEST'),
      onPress: () => pushScreen({ screen: 'requestCenter.form' }),
    },
  ]);
  // Without a building, the chrome asks for one in place of the screen.
  return condoId ? <RequestCenterScreen condoId={condoId} componentId={componentId} /> : null;
};
export default MainRequestCenterScreen;
