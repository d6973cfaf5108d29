import { StyleSheet, View } from 'react-native';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvSwitch } from '~/components/PvSwitch';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type InterventionDraft, isInterventionPast } from '../interventionRules';

interface InterventionFieldsProps {
  /** Of the building. */
  timezone?: string;
  draft: InterventionDraft;
  onChange: (changes: Partial<InterventionDraft>) => void;
}

/** Who comes, and by the building's clocks when. */
export const InterventionFields = ({ timezone, draft, onChange }: InterventionFieldsProps) => {
  const { hasDate, interventionDate, undefinedHour, selectOtherIntervenant } = draft;
  const isPast = hasDate && isInterventionPast(draft, Date.now(), timezone);
  return (
    <>
      <PvErrorBox text={isPast ? t('DATE_ERROR') : undefined} />
      <PvHeader title={t('SELECT_INTERVENENTS')} required />
      <PvCheckboxRow
        label={t('KEEPER')}
        checked={draft.selectBuildingSupervisor}
        onSelect={(selectBuildingSupervisor) => onChange({ selectBuildingSupervisor })}
      />
      <PvCheckboxRow
        label={t('INCIDENTS__INTERN_INTERVENTION')}
        checked={draft.selectInternalTechnician}
        onSelect={(selectInternalTechnician) => onChange({ selectInternalTechnician })}
      />
      <PvCheckboxRow
        label={t('OTHER_INTERVENENT')}
        checked={selectOtherIntervenant}
        onSelect={(isSelected) => onChange({ selectOtherIntervenant: isSelected })}
      />
      {selectOtherIntervenant && (
        <PvManagerInput
          required
          label={t('ADD_NAME_INTERVENENT')}
          placeholder={t('FULL_NAME')}
          value={draft.nameIntervenant}
          onChangeText={(nameIntervenant) => onChange({ nameIntervenant })}
          containerStyle={styles.name}
        />
      )}
      <View style={styles.date}>
        <PvSwitch
          title={`${t('INTERVENTION_DATE')} ${t('OPTIONAL')}`}
          value={hasDate}
          onValueChange={(isOn) => onChange({ hasDate: isOn })}
        />
        {hasDate && (
          <>
            <PvDatePicker
              noBorder
              displayHours={!undefinedHour}
              mode={undefinedHour ? 'date' : 'datetime'}
              title={t(interventionDate ? 'CHANGE_DATE' : 'CHOOSE_DATE')}
              placeholder="" // the title says it
              timezone={timezone}
              date={interventionDate}
              onDateChange={(date) => onChange({ interventionDate: date })}
            />
            <PvSwitch
              title={t('HOUR_UNDETERMINATED')}
              value={undefinedHour}
              onValueChange={(isOn) => onChange({ undefinedHour: isOn })}
            />
          </>
        )}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  name: { marginHorizontal: wx(16) },
  date: { ...gStyles.border.top, ...gStyles.border.bottom, marginVertical: wx(8) },
});
