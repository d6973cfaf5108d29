import type { Ref } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { PvManagerInput, type PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvSelect } from '~/components/PvSelect';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import type { useLoadable } from '~/core/hooks';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { findSelectedCondo, getAsked, type SignUpEntries, type SignupDomainConfig } from '../signUpRules';
import { AttachmentList } from './AttachmentList';
import { CompanySelect } from './CompanySelect';

interface BuildingFieldsProps {
  domain: ReturnType<typeof useLoadable<SignupDomainConfig>>;
  entries: SignUpEntries;
  onChange: (changes: Partial<SignUpEntries>) => void;
  codeField: Ref<PvManagerInputHandle>;
}

/** For which building, and what that wants to know. */
export const BuildingFields = ({ domain, entries, onChange, codeField }: BuildingFieldsProps) => {
  if (domain.hasFailed) return <LoadFailure isFooter onRetry={domain.retry} />;
  if (!domain.data) return <PvSpinner visible isRelative />;
  const { condos } = domain.data;
  const asked = getAsked(domain.data, entries);
  const condo = findSelectedCondo(domain.data, entries);
  return (
    <>
      {asked.hasSwitch && (
        <PvSwitch
          title={t('SIGNUP_BUILDING_CODE_SWITCH')}
          value={entries.buildingCodeSwitch}
          onValueChange={(isOn) => onChange({ buildingCodeSwitch: isOn })}
          containerStyle={gStyles.ph0}
        />
      )}
      {asked.condo && (
        <PvSelect
          sortAlphabetically
          required
          displayArrow
          label={t('BUILDING')}
          placeholder={t('BUILDING')}
          options={condos.map(({ key, name, address }) => ({
            _id: key,
            label: name,
            icon: 'building',
            subText: address,
          }))}
          selected={entries.condoKey}
          // What was answered for the former building may not exist in this one.
          onSelect={(condoKey) => onChange({ condoKey, companyId: '' })}
        />
      )}
      {asked.code && (
        <PvManagerInput
          ref={codeField}
          label={t('SIGNUP_BUILDING_CODE')}
          placeholder={t('TYPE_BUILDING_CODE')}
          required
          autoCapitalize="none"
          autoCorrect={false}
          value={entries.buildingCode}
          onChangeText={(buildingCode) => onChange({ buildingCode })}
        />
      )}
      {asked.company && condo && (
        <CompanySelect
          condoKey={condo.key}
          selected={entries.companyId}
          onSelect={(companyId) => onChange({ companyId })}
        />
      )}
      {asked.proof && <AttachmentList data={entries.files} onSelect={(files) => onChange({ files })} />}
    </>
  );
};
