import { StyleSheet, View } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSwitch } from '~/components/PvSwitch';
import { openSelectList } from '~/components/selectOptions';
import { dayjs, resaTimeToDate } from '~/core/dates';
import { capitalize } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import {
  changeEnd,
  changeStart,
  chooseHalfDay,
  findOnlyLockedSlot,
  getDayOptions,
  getMinimumEnd,
  getMinimumStart,
  getPastChecks,
  hasOwnEnd,
  switchWholeDay,
} from '../bookingFormDates';
import { getSelectedHalfDayOption } from '../reservationFormRules';
import type { BookingFormState } from '../useBookingForm';

interface BookingDatesProps {
  state: BookingFormState;
  disabled: boolean;
}

const getEndText = (date: Date) =>
  capitalize(dayjs(date).format(`${t('DATE_FORMAT_DETAIL_TXT_FULL')}, ${t('DATE_FORMAT_HOUR')}`));

/** From when to when: at times of one's own, for the whole day, or for half of it. */
export const BookingDates = ({ state, disabled }: BookingDatesProps) => {
  const { form, resource, permissions, datesContext, dateErrors, updateForm, vaubanHasEnoughIdentifiers } = state;
  const { canEditDates, canSelectAllDay } = permissions;
  const { now } = datesContext;
  const [start, end] = [resaTimeToDate(form.startTime), resaTimeToDate(form.endTime)];
  const canBeAllDay = canEditDates && canSelectAllDay && Boolean(resource.allowWholeDayBook) && hasOwnEnd(resource);
  const hasEndField = !form.isAllDay && hasOwnEnd(resource);
  const isLocked = disabled || !canEditDates;
  const pastChecks = getPastChecks(form, datesContext);
  const halfDays = getDayOptions(form, datesContext);
  const halfDay = getSelectedHalfDayOption(form, halfDays);
  const badgeError = vaubanHasEnoughIdentifiers ? undefined : t('RESA_NOT_ENOUGH_BADGES');

  const openHalfDaySelectionModal = () =>
    openSelectList({
      title: t('SELECT'),
      options: halfDays,
      selected: halfDay?._id,
      deactivatedOptions: halfDays.filter(({ isDisabled }) => isDisabled),
      onSelect: (id) => updateForm(chooseHalfDay(form, id, datesContext)),
    });

  return (
    <>
      {canBeAllDay && (
        <PvSwitch
          title={t('RESERVATION__BOOK_ALL_DAY')}
          value={form.isAllDay}
          disabled={disabled || Boolean(findOnlyLockedSlot(resource, start))}
          onValueChange={(isAllDay) => updateForm(switchWholeDay(form, isAllDay, datesContext))}
          borderBottom
        />
      )}
      <PvDatePicker
        title={t('START')}
        isRequired
        mode={form.isAllDay ? 'date' : 'datetime'}
        displayHours={!form.isAllDay}
        minuteInterval={15}
        date={start}
        minimumDate={getMinimumStart(form, datesContext)}
        now={now}
        disabled={isLocked || form.isHalfDay}
        showPastDateError={pastChecks.start}
        customError={badgeError ?? dateErrors.start ?? (hasEndField ? undefined : dateErrors.end)}
        onDateChange={(date) => updateForm(changeStart(form, date, canBeAllDay, datesContext))}
      />
      {form.isAllDay && (
        <PvRowButton title={t('END')} rightText={getEndText(end)} hideArrow borderBottom style={styles.end} />
      )}
      {hasEndField && (
        <PvDatePicker
          title={t('END')}
          isRequired
          mode="datetime"
          displayHours
          minuteInterval={15}
          date={end}
          minimumDate={getMinimumEnd(form, resource)}
          now={now}
          disabled={isLocked || form.isHalfDay}
          showPastDateError={pastChecks.end}
          customError={dateErrors.end}
          onDateChange={(date) => updateForm(changeEnd(form, date, datesContext))}
        />
      )}
      {halfDays.length > 0 && (
        <View style={!canEditDates && gStyles.utils.halfOpacity}>
          <PvRowButton
            title={t('RESERVATION__BOOK_HALF_DAY')}
            rightText={halfDay?.selectedLabel ?? halfDay?.label ?? t('ON_PRESS_SELECT')}
            rightTextStyle={!halfDay && styles.empty}
            disabled={isLocked}
            onPress={openHalfDaySelectionModal}
            borderBottom
          />
        </View>
      )}
    </>
  );
};

const styles = StyleSheet.create({
  end: { paddingRight: wx(16) },
  empty: { color: color.text.lightGray },
});
