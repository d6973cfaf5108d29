export {
  convertToDovraFrequency,
  convertToDovraWeekDays,
  convertToRRuleFrequency,
  convertToRRuleWeekdays,
} from './conversions';
export { getOccurrenceDays, getRepeatText } from './occurrences';
export * from './options';
export { getRecurrenceInput, type Recurrence, type RecurrenceInput, readRecurrence } from './recurrenceInput';
export { RRuleToText, weekdayInText } from './ruleText';
