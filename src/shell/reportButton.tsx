import { StoreTestBuildings } from '~/core/config';
import { showModal } from '~/navigation/operations';
import { t } from '~/translations';
import { NavigationButton } from './NavigationButton';

/** The screens that show what somebody wrote, and the module under which it is reported. */
const reportedModules: Partial<Record<string, string>> = {
  'forum.details': 'forum',
  'classifieds.details': 'ads',
  'messenger.conversation': 'messenger',
  'screen.userDetails': 'users',
  'events.detail': 'event',
  'informations.detail': 'information',
};

/** The stores ask for a way to report what people write; their buildings alone offer it in the top bar. */
export const getReportButtons = (
  idScreen: string,
  condoId: string | null | undefined,
  screenProps: Record<string, unknown>,
) => {
  const module = reportedModules[idScreen];
  if (!module || !condoId || !StoreTestBuildings.includes(condoId)) return [];
  const report = () => showModal({ screen: 'modal.reportContent', passProps: { screenProps, module } });
  return [
    <NavigationButton
      key="report"
      type="pvimage"
      value="reportIcon"
      aria-label={t('REPORT_CONTENT')}
      onPress={report}
    />,
  ];
};
