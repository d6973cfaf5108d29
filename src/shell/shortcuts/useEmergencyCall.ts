import { Alerts } from '~/components/alerts';
import { useCondo } from '~/core/buildings';
import { useGetBuildingEmergencyContactQuery } from '~/graphql';
import { openAddress } from '~/platform/linking';
import { t } from '~/translations';

const confirmCall = (number: string) =>
  Alerts.confirm(
    t('FEED_SOS_CONFIRMATION_TITLE'),
    t('FEED_SOS_CONFIRMATION_SUBTITLE'),
    () => openAddress(`tel:${number}`),
    t('FEED_SOS_CONFIRM'),
  );

/** Calls the emergency number of the selected building after a question; nothing where it has none. */
export const useEmergencyCall = () => {
  const { id } = useCondo();
  const { data } = useGetBuildingEmergencyContactQuery({ variables: { condoId: id ?? '' }, skip: !id });
  const { phoneCode, phoneNumber } = data?.getBuildingEmergencyContact ?? {};
  if (!phoneCode || !phoneNumber) return undefined;
  // The code comes with or without its plus, and a phone only understands it with one.
  return () => confirmCall(`+${phoneCode.replace('+', '')}${phoneNumber}`.replace(/\s/g, ''));
};
