import { ActionButton } from '~/components/ActionButton';
import { PvPageContent } from '~/components/PvPageContent';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';

/** Where a holder of mobile keys begins. */
const ProfileMobileAccess = ({ push }: Pick<ScreenProps, 'push'>) => (
  <PvPageContent border>
    <ActionButton
      icon="accessKey"
      title={t('KEYS_LIST')}
      paddingHorizontal={16}
      onPress={() => push({ screen: 'assaAbloy.mobileAccessKeyList' })}
    />
  </PvPageContent>
);
export default ProfileMobileAccess;
