import { useCondo, usePermission } from '~/core/buildings';
import { buildSettings } from '~/core/config';
import { IS_ANDROID } from '~/theme';
import { PvAppIntegrationHandler } from './components/PvAppIntegrationHandler';

const openCard = {
  title: 'ZENPARK_OPEN_TITLE',
  subtitle: 'ZENPARK_OPEN_SUBTITLE',
  buttonText: 'ZENPARK_OPEN_BUTTON_TEXT',
  buttonSecondText: 'ZENPARK_OPEN_BUTTON_TEXT2',
  icon: 'logo',
};
const downloadCard = {
  title: 'ZENPARK_DOWNLOAD_TITLE',
  subtitle: 'ZENPARK_DOWNLOAD_SUBTITLE',
  buttonText: 'ZENPARK_DOWNLOAD_BUTTON_TEXT',
  icon: 'zenparkIcon',
};

/** Leads to the application in which a parking of Zenpark is booked. */
const ZenparkScreen = () => {
  const { id, name } = useCondo();
  const canSee = usePermission('zenpark.see');
  return (
    <PvAppIntegrationHandler
      key={id}
      canSee={canSee}
      urlApp="zenpark://search/reservation"
      secondUrlApp="zenpark://search/subscription"
      urlDownload={IS_ANDROID ? 'market://details?id=com.zenpark.mobile' : buildSettings().zenparkStorePage}
      openInstantly={false}
      buildingName={name ?? ''}
      openAppContent={openCard}
      downloadAppContent={downloadCard}
    />
  );
};
export default ZenparkScreen;
