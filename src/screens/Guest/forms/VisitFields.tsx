import { type UseFormReturn, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { Cmp } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { useField } from '~/components/Form/FormContext';
import { PvHeader } from '~/components/PvHeader';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { getUserCompanyId } from '~/core/people';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { needsPlate, type VisitSettings, type VisitValues } from './visitValues';

interface PartProps {
  form: UseFormReturn<VisitValues>;
  settings: VisitSettings;
}

/** What the building offers the guest. */
export const ExtraFields = ({ form, settings }: PartProps) => {
  const parking = useWatch({ control: form.control, name: 'parking' });
  const { lunch, parking: parkingField, licensePlate } = settings ?? {};
  if (!lunch?.isEnabled && !parkingField?.isEnabled) return null;
  return (
    <>
      <PvHeader title={t('EXTRAS')} />
      <FieldGroup>
        {lunch?.isEnabled && (
          <Cmp.Switch config={{ name: 'lunch' }} title={t('RESTAURANT')} isRequired={lunch.isMandatory ?? false} />
        )}
        {parkingField?.isEnabled && (
          <Cmp.Switch
            config={{ name: 'parking' }}
            title={t('INTEGRATION_TITLE__PARKING')}
            isRequired={parkingField.isMandatory ?? false}
          />
        )}
      </FieldGroup>
      {needsPlate({ parking }, settings) && (
        <Cmp.ManagerInput
          config={{ name: 'licensePlate' }}
          placeholder={licensePlate?.isMandatory ? `${t('LICENSE_PLATE')} *` : t('LICENSE_PLATE')}
          aria-label={t('LICENSE_PLATE')}
          aria-required={licensePlate?.isMandatory ?? false}
          autoCapitalize="characters"
          containerStyle={gStyles.mh16}
        />
      )}
    </>
  );
};

export const CommentField = ({ name, label }: { name: keyof VisitValues; label: string }) => {
  const { value, onChange } = useField({ name });
  return (
    <PvTextInputBlock
      label={label}
      titleScreen={t('GUEST__FORM_OTHER')}
      markdownText={value}
      onDone={onChange}
      containerStyle={gStyles.mh16}
    />
  );
};

/** Who invites; only some may name somebody else. */
export const HostField = () => {
  const { id: condoId } = useCondo();
  const companyId = getUserCompanyId(useUser()._id, condoId);
  const canChangeHost = usePermission('guest.modifyInvitedBy');
  return (
    <FieldGroup style={!canChangeHost && styles.fixed}>
      <Cmp.UserPicker
        config={{ name: 'invitedBy' }}
        title={t('GUEST__FORM_INVITED_BY')}
        disabled={!canChangeHost}
        pickerProps={{
          condoId,
          type: 'condo-company-users-guest-referer',
          filterCriteria: companyId ? { companyId } : {},
          onlyOne: true,
          requiredParticipant: true,
        }}
      />
    </FieldGroup>
  );
};

const styles = StyleSheet.create({ fixed: { opacity: 0.5 } });
