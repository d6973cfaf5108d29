import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import type { CalendarDay } from '~/components/PvCalendar';
import { PvCalendarModal } from '~/components/PvCalendarModal';
import { PvHeader } from '~/components/PvHeader';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSelect } from '~/components/PvSelect';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { getLocalHour, readText, toISOShortDate } from '~/core/dates';
import { useLoadable } from '~/core/hooks';
import { capitalize } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { orderDayPattern } from '../../recurSentence';
import type { MarketService } from '../../service';
import { toCalendarDay, toOrderDay } from '../orderRules';
import { getClosedDates, getSlotsForDay } from '../orderService';
import { getCheckAfter, getClosedWeekdays, getWeekday } from '../recurrenceRules';
import type { OrderForm } from '../useOrderForm';
import { fieldStyles } from './fieldStyles';
import { SeriesFields } from './SeriesFields';

interface OrderDayProps {
  form: OrderForm;
  service: MarketService;
  disabled: boolean;
}

interface DayCalendarProps {
  service: MarketService;
  day: string;
  onChoose: (day: CalendarDay) => void;
  onClose: () => void;
}

/** The days on which a service is open. */
const DayCalendar = ({ service, day, onChoose, onClose }: DayCalendarProps) => {
  const today = toISOShortDate(new Date());
  const [month, setMonth] = useState(toCalendarDay(day) || today);
  const closed = useLoadable(() => getClosedDates(service._id, month), [service._id, month.slice(0, 7)]);
  return (
    <PvCalendarModal
      visible
      selectedDate={toCalendarDay(day)}
      defaultIsToday={false}
      hideExtraDays
      minDate={today}
      disabledDays={[...getClosedWeekdays(service.openedDays), ...(closed.data ?? [])]}
      isLoading={closed.isLoading}
      onMonthChange={({ dateString }) => setMonth(dateString)}
      onDateChange={onChoose}
      onClose={onClose}
    />
  );
};

/** For when something is ordered: a day, one of its slots, and whether it repeats. */
export const OrderDay = ({ form, service, disabled }: OrderDayProps) => {
  const { draft, change, series } = form;
  const { day_selected: day, time_slot: slot } = draft;
  const [isCalendarOpen, setCalendarOpen] = useState(false);
  const slots = useLoadable(async () => (day ? getSlotsForDay(service._id, day) : []), [service._id, day]);
  const options = (slots.data ?? []).map(({ slot: _id, restricted }) => ({
    _id,
    label: getLocalHour(_id),
    restricted,
  }));

  const chooseDay = ({ dateString }: CalendarDay) => {
    const chosen = toOrderDay(dateString);
    if (chosen === day) return setCalendarOpen(false);
    const isOpen = !getClosedWeekdays(service.openedDays).includes(getWeekday(chosen));
    series.cancel();
    change({ day_selected: isOpen ? chosen : '', time_slot: '', use_recurring_service: false });
    form.setError(isOpen ? '' : t('ERROR_SELECTED_DATE'));
    setCalendarOpen(false);
  };
  const chooseSlot = (chosen: string) => {
    change({ time_slot: chosen });
    if (!chosen || !service.allow_recurring_service) return;
    series.check(draft.use_recurring_service ? getCheckAfter(draft, {}, series.isCounted) : { count: 1 });
  };

  const date = day ? readText(day, orderDayPattern).format(t('DATE_FORMAT_DETAIL_TXT_FULL')) : undefined;
  return (
    <>
      <PvHeader title={t('TIME_SLOT')} containerStyle={styles.header} />
      <PvRowButton
        title={t('DATE')}
        required
        rightText={date ? capitalize(date) : t('ON_PRESS_SELECT')}
        rightTextStyle={!date && styles.empty}
        disabled={disabled}
        onPress={() => setCalendarOpen(true)}
        arrowColor={color.outline.iconSecondaryGray}
        borderBottom
      />
      {isCalendarOpen && (
        <DayCalendar service={service} day={day} onChoose={chooseDay} onClose={() => setCalendarOpen(false)} />
      )}
      {day && slots.hasFailed ? <LoadFailure isFooter onRetry={slots.retry} /> : null}
      {day && !slots.hasFailed && (slots.isLoading || options.length > 0) ? (
        <View>
          <PvSelect
            label={t('SELECT_AVAILABLE_TIME')}
            required
            title={t('SELECT_TIME')}
            placeholder={t('SELECT_TIME')}
            options={options}
            deactivatedOptions={options.filter(({ restricted }) => restricted)}
            selected={slot}
            displayValue={slot && getLocalHour(slot)}
            disabled={disabled || slots.isLoading}
            displayArrow
            isEmptyChoiceAllowed={false}
            onSelect={chooseSlot}
            style={fieldStyles.select}
          />
          <PvSpinner visible={slots.isLoading} size="small" />
        </View>
      ) : null}
      {day && slots.data?.length === 0 && !slots.isLoading ? (
        <PvText role="alert" title={t('NO_SLOTS_AVAILABLE')} style={styles.none} />
      ) : null}
      {day && slot && service.allow_recurring_service ? (
        <>
          <PvSwitch
            title={t('RECURRING_SERVICE')}
            value={draft.use_recurring_service}
            disabled={disabled}
            onValueChange={form.switchSeries}
            borderBottom
          />
          {draft.use_recurring_service && <SeriesFields form={form} service={service} disabled={disabled} />}
        </>
      ) : null}
    </>
  );
};

const styles = StyleSheet.create({
  header: { paddingTop: wx(24) },
  empty: { color: color.text.lightGray },
  none: { ...gStyles.text.regular14, color: color.status.red, padding: wx(16) },
});
