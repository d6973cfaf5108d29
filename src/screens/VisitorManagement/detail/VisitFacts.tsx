import { ScrollView, StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvText } from '~/components/PvText';
import { createDovraDate, getLocalHour } from '~/core/dates';
import { getRepeatText } from '~/core/recurrence';
import { capitalize, getPunctuationRule } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { DayStatus } from '../components/DayStatus';
import { UserPreviewCard } from '../components/UserPreviewCard';
import { useVMContext } from '../context/VMContext';
import { getFieldLabel, getFieldText } from '../fieldTexts';
import type { VisitOccurrence } from '../visitOccurrences';

/** How a visit stands on its day, who receives the visitor, and what was agreed. */
export const VisitFacts = ({ occurrence }: { occurrence: VisitOccurrence }) => {
  const { config } = useVMContext();
  const { date, visit, host, possibleHost } = occurrence;
  const repeats = getRepeatText(visit?.recurrence);
  const answers = (visit?.fields ?? []).flatMap(({ fieldId, value }) => {
    const field = config.visitsFields?.find(({ _id }) => _id === fieldId);
    if (!field) return [];
    const label = `${capitalize(getFieldLabel(field))}${getPunctuationRule(':')}`;
    return [{ fieldId, text: `${label} ${capitalize(getFieldText(field, value))}` }];
  });
  return (
    <ScrollView style={gStyles.utils.flex1} contentContainerStyle={styles.page}>
      <PvRowButton title={t('STATUS')} hideArrow style={styles.status}>
        <DayStatus visit={occurrence} />
      </PvRowButton>
      <PvHeader title={t('HOST')} />
      {host && <UserPreviewCard user={host} style={styles.card} />}
      {possibleHost && (
        <>
          <PvHeader title={t('VM__ALT_HOST')} />
          <UserPreviewCard user={possibleHost} style={styles.card} />
        </>
      )}
      <PvHeader title={t('RESERVATION__DATE_TIME')} />
      <View style={styles.lines}>
        <IconLine icon="calendar" text={createDovraDate(date).format(t('DATE_FORMAT_NUMERIC'))} />
        <IconLine icon="clock" text={[visit?.startTime, visit?.endTime].map(getLocalHour).join(' - ')} />
        {repeats ? <IconLine icon="recurring" text={repeats} /> : null}
        {visit?.groupVisitId ? <IconLine icon="group" text={t('VM__PART_OF_GROUP_VISIT')} /> : null}
      </View>
      {answers.length > 0 && (
        <>
          <PvHeader title={t('VM__OTHER_INFORMATION')} />
          <View style={styles.lines}>
            {answers.map(({ fieldId, text }) => (
              <PvText key={fieldId} title={text} style={gStyles.text.regular14} />
            ))}
          </View>
        </>
      )}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  page: { paddingBottom: wx(16) },
  status: { minHeight: wx(50), paddingRight: wx(16) },
  card: { marginHorizontal: wx(16), marginBottom: wx(8) },
  lines: { gap: wx(8), paddingHorizontal: wx(16), paddingBottom: wx(8) },
});
