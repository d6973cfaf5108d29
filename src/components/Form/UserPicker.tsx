import { StyleSheet } from 'react-native';
import { getUserName } from '~/core/people';
import { showModal } from '~/navigation/operations';
import type { UserDocument } from '~/server/meteor/documents';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { FieldFrame } from '../FieldFrame';
import { PvEmptyData } from '../PvEmptyData';
import { PvRowButton, type PvRowButtonProps } from '../PvRowButton';
import type { PeoplePickerProps } from '../peoplePicker';
import { type FieldConfig, useField } from './FormContext';

interface UserPickerProps extends PvRowButtonProps {
  config: FieldConfig;
  /** For the screen on which the people are chosen. */
  pickerProps?: PeoplePickerProps;
}

const renderNoData = () => (
  <PvEmptyData
    imageName="noWorkspace"
    title={t('VM__EMPTY_RESULT_TITLE')}
    subtitle={t('VM__EMPTY_RESULT_SUBTITLE')}
    style={styles.picture}
    titleStyle={styles.text}
    subtitleStyle={styles.text}
  />
);

/** People of the building; the row names the first of them. */
export const UserPicker = ({ config, pickerProps, ...rowProps }: UserPickerProps) => {
  const { value, onChange, error } = useField(config);
  const people: readonly UserDocument[] = value ?? [];
  const openPicker = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('SELECT'),
      passProps: { ...pickerProps, participants: people.map(({ _id }) => _id), onDone: onChange, renderNoData },
    });
  return (
    <FieldFrame error={error}>
      <PvRowButton rightText={people[0] ? getUserName(people[0]) : t('SELECT')} onPress={openPicker} {...rowProps} />
    </FieldFrame>
  );
};

const styles = StyleSheet.create({ picture: { width: wx(186) }, text: { color: color.text.secondary } });
