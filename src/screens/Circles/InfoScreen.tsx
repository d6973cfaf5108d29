import { PvEmptyData } from '~/components/PvEmptyData';
import { t } from '~/translations';

const InfoScreen = () => (
  <PvEmptyData title={t('CIRCLES__INFO_EMPTY_TITLE')} subtitle={t('CIRCLES__INFO_EMPTY_SUBTITLE')} />
);
export default InfoScreen;
