import { type RefObject, useRef, useState } from 'react';
import { Keyboard, type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { getUserTimezone } from '~/core/dates';
import { DatePickers, type PickerBounds, type PickerMode, pickerHeight } from '~/platform/datePickers';
import { canSlide } from '~/platform/motion';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { FieldFrame } from '../FieldFrame';
import { DateRow, type DateRowLook } from './DateRow';
import { getDateText, getPastError, getStartingDate } from './datePickerRules';
import { PickerPanel } from './PickerPanel';

export interface PvDatePickerProps extends PickerBounds, DateRowLook {
  date?: Date | null;
  onDateChange: (date: Date) => void;
  mode?: PickerMode;
  /** Shows the time beside the day. */
  displayHours?: boolean;
  /** Whose clocks count, by the zone's name; the device's without one. */
  timezone?: string;
  customError?: string;
  /** Tells that the date has passed, in place of `customError`. */
  showPastDateError?: boolean;
  /** Looking at the open picker chooses nothing yet. */
  needsChange?: boolean;
  /** What is past is judged by; for dates that read a building's clock, what that reads now. */
  now?: Date;
  noBorder?: boolean;
  /** Only the picker, always open, where it lies in the page. */
  screenHeightModal?: boolean;
  /** What scrolls so that the open picker can be seen. */
  scroll?: RefObject<ScrollViewInstance | null>;
}

/** A labelled row with a date, a time or both, which the phone's own picker changes. */
export const PvDatePicker = (props: PvDatePickerProps) => {
  const { date, onDateChange, mode = 'date', timezone, disabled, needsChange, scroll } = props;
  const [isOpen, setOpen] = useState(false);
  const getStart = () => getStartingDate(props, props.now?.getTime());
  const [start, setStart] = useState(getStart);
  const block = useRef<ViewInstance>(null);
  if (disabled && isOpen) setOpen(false);

  const liesInPage = pickerHeight > 0;
  const toggle = () => {
    const value = date ?? getStart();
    setStart(value);
    setOpen(!isOpen);
    Keyboard.dismiss(); // it would cover the picker
    // What an open picker shows counts, even if it is left as it is.
    if (!isOpen && liesInPage && !needsChange) onDateChange(value);
  };
  const showPicker = () => {
    const page = scroll?.current?.getInnerViewRef();
    if (page) block.current?.measureLayout(page, (_x, y) => scroll?.current?.scrollTo({ y, animated: canSlide() }));
  };

  const picker = (
    <DatePickers
      value={date ?? start}
      mode={mode}
      minimumDate={props.minimumDate}
      maximumDate={props.maximumDate}
      minuteInterval={props.minuteInterval}
      timeZone={timezone || getUserTimezone()}
      locale={t('LANG')}
      onChange={onDateChange}
      onClose={() => setOpen(false)}
      aria-label={props.title}
    />
  );
  if (props.screenHeightModal && liesInPage) return picker;

  const error = (date && props.showPastDateError && getPastError(date, props.now?.getTime())) || props.customError;
  return (
    <FieldFrame ref={block} error={error}>
      <DateRow
        {...props}
        value={date ? getDateText(date, { ...props, mode }) : undefined}
        isOpen={liesInPage ? isOpen : undefined}
        onPress={toggle}
      />
      {liesInPage ? (
        <PickerPanel isOpen={isOpen} height={pickerHeight} onOpened={showPicker}>
          {picker}
        </PickerPanel>
      ) : (
        isOpen && picker
      )}
      {!props.noBorder && <View style={styles.line} />}
    </FieldFrame>
  );
};

const styles = StyleSheet.create({
  line: { ...gStyles.border.bottom, marginLeft: wx(16) },
});
