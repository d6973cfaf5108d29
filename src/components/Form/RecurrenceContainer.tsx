import { createDovraDate } from '~/core/dates';
import type { RecurrenceInput } from '~/core/recurrence';
import { capitalize } from '~/core/texts';
import { popScreen, pushScreen } from '~/navigation/operations';
import { t } from '~/translations';
import { FieldFrame } from '../FieldFrame';
import { PvRowButton, type PvRowButtonProps } from '../PvRowButton';
import type { RecurringContainerProps } from '../RecurringContainer';
import { type FieldConfig, useField, useFormContext } from './FormContext';

interface RecurrenceContainerProps extends Pick<PvRowButtonProps, 'title' | 'style' | 'rightText'> {
  config: FieldConfig & {
    /** Where the form keeps the first day; it is today without one. */
    startDatePath?: string;
  };
  /** The screen of the editor: each module has one, so that its rights count. */
  editor?: 'visitorManagement.formRecurrence' | 'guest.formRecurrence';
  /** The open modal in which the editor opens. */
  forModal?: string;
  isEdit?: RecurringContainerProps['isEdit'];
}

/** The row of a form that says how something repeats, and opens the editor for it. */
export const RecurrenceContainer = ({
  config,
  title,
  style,
  rightText,
  editor = 'visitorManagement.formRecurrence',
  forModal,
  ...editorProps
}: RecurrenceContainerProps) => {
  const { form } = useFormContext();
  const { value, onChange, error } = useField(config);
  const recurrence: RecurrenceInput | null | undefined = value;

  const openEditor = () => {
    const startDay = config.startDatePath && form.getValues(config.startDatePath);
    const startDate = createDovraDate(startDay || undefined).toDate();
    const visit: RecurringContainerProps = {
      ...editorProps,
      recurrenceInput: recurrence,
      startDate,
      onConfirmPress(edited) {
        onChange(edited);
        popScreen('active');
      },
    };
    pushScreen({ screen: editor, forModal, passProps: { ...visit } });
  };
  return (
    <FieldFrame error={error}>
      <PvRowButton
        title={title}
        style={style}
        rightText={rightText ?? capitalize(t(recurrence?.frequency ?? 'NO'))}
        onPress={openEditor}
      />
    </FieldFrame>
  );
};
