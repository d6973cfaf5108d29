/*
 * Draws the booking form's rows for repetition, a Teams link, a direction, the quantity, the
 * title, the participants and a message. The rows keep no state here: values are read from
 * `state.form`, and a change is handed to `updateForm` with just the fields it touches. Which rows
 * appear depends on the resource's type and settings, on whether the form has a price, and on the
 * slots already taken. A row that is not drawn leaves its field in the form as it was.
 */
import { StyleSheet } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvSelect } from '~/components/PvSelect';
import { PvSwitch } from '~/components/PvSwitch';
import { createDateObject, resaTimeToDate } from '~/core/dates';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { getResourceQuantityOptions } from '../reservationFormRules';
import type { BookingFormState } from '../useBookingForm';
import { TextRow } from './TextRow';

interface BookingOptionsProps {
  state: BookingFormState;
  /**
   * Locks every row at once, those of the repetition included; the rows stay visible with their
   * values.
   */
  disabled: boolean;
}

/**
 * The switch and, while it is on, the two fields that a repetition needs. Switching either way
 * empties frequency and end, so a repetition turned off and on again starts without the earlier
 * answers.
 */
const Repetition = ({ state, disabled }: BookingOptionsProps) => {
  const { form, resource, updateForm, datesContext } = state;
  // The form keeps `recurringEnd` in its own date shape while the picker works with a Date. It is
  // therefore converted by `resaTimeToDate` on the way in and by `createDateObject` on the way
  // out; storing the picker's Date directly would break that round trip.
  const { isRecurring, recurringFrequency, recurringEnd } = form;
  // Frequencies come from the resource, and their labels are found by upper-casing the id: an id
  // "weekly" is looked up as "WEEKLY", so a new frequency needs a translation under that key. An
  // emptied selection is stored as undefined, not as an empty string. The picker's earliest date
  // is the booking's own start, so the end moves its limit when the start changes.
  return (
    <>
      <PvSwitch
        title={t('REPETITION')}
        value={isRecurring}
        disabled={disabled}
        onValueChange={(isOn) =>
          updateForm({ isRecurring: isOn, recurringFrequency: undefined, recurringEnd: undefined })
        }
        borderBottom
      />
      {isRecurring && (
        <>
          <PvSelect
            label={t('RESERVATION__FREQUENCY')}
            required
            displayArrow
            placeholder={t('ON_PRESS_SELECT')}
            options={(resource.recurringPeriod ?? []).map((id) => ({ _id: id, label: t(id.toUpperCase()) }))}
            selected={recurringFrequency}
            disabled={disabled}
            onSelect={(id) => updateForm({ recurringFrequency: id || undefined })}
            style={styles.select}
          />
          <PvDatePicker
            title={t('RESERVATION__STOP_RECURRING')}
            isRequired
            date={recurringEnd && resaTimeToDate(recurringEnd)}
            minimumDate={resaTimeToDate(form.startTime)}
            now={datesContext.now}
            disabled={disabled}
            showPastDateError
            onDateChange={(date) => updateForm({ recurringEnd: createDateObject(date) })}
          />
        </>
      )}
    </>
  );
};

/** How often and how many, and what the booking is called. */
export const BookingOptions = ({ state, disabled }: BookingOptionsProps) => {
  const { form, resource, reservation, priceDatas, updateForm, slotsTaken } = state;
  const { type } = resource;
  // False as long as there is no summary, and also for a total of 0. Repetition is offered only in
  // that case, so its rows disappear once a price above 0 comes in.
  const isPriced = Boolean(priceDatas.summary?.totalWOReduc);
  // Worked out from the slots taken and the current form on each render. An empty list hides the
  // quantity row even when the resource has several units.
  const quantities = getResourceQuantityOptions(slotsTaken, resource, form, reservation);
  // Text from the inputs is turned into numbers with a fallback. A quantity "3" gives 3, while an
  // empty choice gives 0 and so becomes 1. A participants text "12" gives 12, while "" gives NaN
  // and is stored as 0, which the row shows as an empty field again. The quantity of an existing
  // reservation can be read but not changed, whatever `disabled` says.
  return (
    <>
      {!isPriced && type !== 'edl' && Boolean(resource.recurringPeriod?.length) && (
        <Repetition state={state} disabled={disabled} />
      )}
      {resource.allowGenerateTeamsLink && (
        <PvSwitch
          title={t('TEAMS_MEETING')}
          iconName="teams"
          value={form.generateTeamsLink}
          disabled={disabled}
          onValueChange={(generateTeamsLink) => updateForm({ generateTeamsLink })}
          borderBottom
        />
      )}
      {type === 'edl' && (
        <PvSelect
          label={t('CONCIERGERIE_SERVICE')}
          required
          displayArrow
          placeholder={t('SELECT')}
          options={[
            { _id: 'in' as const, label: t('EDL_DIRECTION_IN') },
            { _id: 'out' as const, label: t('EDL_DIRECTION_OUT') },
          ]}
          selected={form.edlDirection}
          disabled={disabled}
          onSelect={(direction) => updateForm({ edlDirection: direction || undefined })}
          style={styles.select}
        />
      )}
      {(resource.quantity ?? 0) > 1 && type !== 'edl' && quantities.length > 0 && (
        <PvSelect
          label={t('QUANTITY')}
          displayArrow
          options={quantities}
          selected={String(form.quantity)}
          // Another day may have fewer, and what is sent stays until it is changed.
          displayValue={String(form.quantity)}
          disabled={disabled || Boolean(reservation)}
          isEmptyChoiceAllowed={false}
          onPress={state.refreshQuantityOptions}
          onSelect={(quantity) => updateForm({ quantity: Number(quantity) || 1 })}
          style={[styles.select, reservation && styles.fixed]}
        />
      )}
      {type !== 'workstation' && (
        <TextRow
          title={t('TITLE')}
          placeholder={t('RESERVATION__BOOKING_TITLE')}
          value={form.title}
          maxLength={64}
          disabled={disabled}
          onChange={(title) => updateForm({ title })}
        />
      )}
      {type === 'meeting' && (
        <TextRow
          title={t('RESERVATION__NUMBER_PARTICIPANTS')}
          placeholder={t('RESERVATION__PARTICIPANTS_PLACEHOLDER')}
          value={form.participantsCount > 0 ? String(form.participantsCount) : ''}
          maxLength={64}
          isNumber
          disabled={disabled}
          onChange={(text) => updateForm({ participantsCount: Number.parseInt(text, 10) || 0 })}
        />
      )}
      {resource.allowMessage && (
        <TextRow
          title={t('RESERVATION__COMPOSE_MESSAGE')}
          placeholder={t('RESERVATION__WRITE_MESSAGE')}
          value={form.message ?? ''}
          maxLength={300}
          lines={6}
          disabled={disabled}
          onChange={(message) => updateForm({ message })}
        />
      )}
    </>
  );
};

/**
 * `fixed` greys the quantity of an existing reservation, in line with the lock on that select.
 */
const styles = StyleSheet.create({
  select: { marginLeft: wx(16), paddingRight: wx(8) },
  fixed: { backgroundColor: color.background.gray },
});
