import { useState } from 'react';
import { type UseFormReturn, useWatch } from 'react-hook-form';
import { StyleSheet } from 'react-native';
import { Cmp } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { PvButton } from '~/components/PvButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { VisitFormValues } from './visitValues';

interface HostFieldsProps {
  form: UseFormReturn<VisitFormValues>;
  condoId?: string | null;
  canChangeHost: boolean;
  canChangeAltHost: boolean;
}

/** Who receives the visitor, and who does if that person can't. */
export const HostFields = ({ form, condoId, canChangeHost, canChangeAltHost }: HostFieldsProps) => {
  const { control } = form;
  const [hosts, possibleHosts] = useWatch({ control, name: ['invitedByData', 'possibleHostData'] });
  const [hasOther, setHasOther] = useState(possibleHosts.length > 0);
  const getPicker = (others: VisitFormValues['invitedByData']) => ({
    condoId,
    type: 'condo-company-users-guest-referer',
    onlyOne: true,
    requiredParticipant: true,
    filterCriteria: { excludedUsers: others.map(({ _id }) => _id) },
  });
  const toggleOther = () => {
    if (hasOther) form.setValue('possibleHostData', [], { shouldDirty: true, shouldValidate: true });
    setHasOther(!hasOther);
  };
  return (
    <>
      <FieldGroup style={!canChangeHost && styles.fixed}>
        <Cmp.UserPicker
          required
          config={{ name: 'invitedByData' }}
          title={t('HOST')}
          disabled={!canChangeHost}
          pickerProps={getPicker(possibleHosts)}
        />
      </FieldGroup>
      {hasOther && (
        <FieldGroup style={!canChangeAltHost && styles.fixed}>
          <Cmp.UserPicker
            config={{ name: 'possibleHostData' }}
            title={t('VM__ALT_HOST')}
            disabled={!canChangeAltHost}
            pickerProps={getPicker(hosts)}
          />
        </FieldGroup>
      )}
      {canChangeAltHost && (
        <PvButton
          borderFlat
          isDestructive={hasOther}
          title={t(hasOther ? 'VM__ALT_HOST_REMOVE' : 'VM__ALT_HOST_ADD')}
          onPress={toggleOther}
          style={gStyles.mh16}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({ fixed: { opacity: 0.5 } });
