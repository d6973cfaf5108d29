import { PvEmptyData } from '~/components/PvEmptyData';
import { t } from '~/translations';

/** The application lacks the kit of the building's readers on this phone. */
export const MissingKit = () => <PvEmptyData imageName="ble_no_connection" title={t('BADGE_KIT_MISSING')} />;
