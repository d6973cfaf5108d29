import { useEffect } from 'react';
import { PvPhoneInput } from '~/components/PvPhoneInput';
import { getUsualCode } from '~/components/PvPhoneInput/phoneRules';
import { useCondo, useUser } from '~/core/buildings';
import { t } from '~/translations';
import type { IncidentForm } from '../incidentFormData';
import { getProfilePhone } from '../incidentFormHelpers';
import { choosePlace, isUserZone } from '../placeChoices';
import { usePlaces, usePrioritiesAndAreas } from '../useOffers';
import { AskConsent } from './AskConsent';
import { FilesField, LocationField, MessageField, TitleField } from './fields';
import { PlaceSection } from './PlaceSection';
import { PrefilledLocation } from './PrefilledLocation';
import { PrioritySection, ZoneSection } from './PriorityAndZone';
import { SectionWrapper } from './SectionWrapper';

/** What an occupant says of an incident. */
export const RenderDefaultOccupantSection = ({ form }: { form: IncidentForm }) => {
  const { condoId, condoType, integrationId, priorityId, placeId } = form;
  const offers = usePrioritiesAndAreas(condoId);
  const places = usePlaces(condoId, condoType, integrationId);
  return (
    <>
      <PrioritySection form={form} from={offers} />
      {priorityId && (
        <PlaceSection form={form} from={places} isOffered={(id) => id !== 'spacenum'} choose={choosePlace} />
      )}
      {placeId && !isUserZone(placeId) && <ZoneSection form={form} from={offers} />}
    </>
  );
};

const PhoneField = ({ form }: { form: IncidentForm }) => {
  const { info } = useCondo(form.condoId);
  const { profile } = useUser();
  const code = getUsualCode(info);
  if (form.isPhoneOptional && (profile?.tel || profile?.tel2)) return null;
  return (
    <PvPhoneInput
      required={!form.isPhoneOptional}
      label={t('TELEPHONE_PLACEHOLDER')}
      placeholder={t('PHONE_PH')}
      selectedCode={form.telCode ?? code}
      prefixPlaceholder={code}
      value={form.phone}
      onChange={(telCode, phone, isPhoneValid) => form.setFormObject({ telCode, phone, isPhoneValid })}
    />
  );
};

const RenderDefaultOccupantFooter = ({ form }: { form: IncidentForm }) => {
  const { profile } = useUser();
  useEffect(() => {
    const known = form.phone === undefined && getProfilePhone(profile ?? {});
    if (known) form.setFormObject({ telCode: `+${known.code}`, phone: known.number, isPhoneValid: true });
  }, []);
  return (
    <SectionWrapper form={form}>
      <PhoneField form={form} />
      {form.hasPrefilledLocation ? <PrefilledLocation {...form} /> : <LocationField form={form} />}
      <TitleField form={form} />
      <MessageField form={form} />
      {form.condoType === 'etudiante' && !form.integrationId && (
        <AskConsent
          consentToAsk={t('INCIDENTS__INTERVENTION_CONSENT_OCCUPANT')}
          selected={form.interventionConsent}
          onSelect={(interventionConsent) => form.setFormObject({ interventionConsent })}
        />
      )}
      <FilesField form={form} />
    </SectionWrapper>
  );
};

export default { RenderSections: RenderDefaultOccupantSection, RenderFooter: RenderDefaultOccupantFooter };
