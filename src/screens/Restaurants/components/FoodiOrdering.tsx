import { buildSettings } from '~/core/config';
import { PvAppIntegrationHandler } from '~/screens/PartnerLinks';

/** Where meals are ordered in an application of their own. */
export const FoodiOrdering = () => {
  const { foodiOrderLink, foodiStorePage } = buildSettings();
  return (
    <PvAppIntegrationHandler
      canSee
      openInstantly={false}
      urlApp={foodiOrderLink}
      urlDownload={foodiStorePage}
      openAppContent={{
        title: 'OPEN_FOODI_TITLE',
        subtitle: 'OPEN_FOODI_SUBTITLE',
        icon: 'food',
        buttonText: 'OPEN_FOODI_BUTTON_TEXT',
      }}
      downloadAppContent={{
        title: 'DOWNLOAD_FOODI_TITLE',
        subtitle: 'DOWNLOAD_FOODI_SUBTITLE',
        icon: 'food',
        buttonText: 'DOWNLOAD_FOODI_BUTTON_TEXT',
      }}
    />
  );
};
