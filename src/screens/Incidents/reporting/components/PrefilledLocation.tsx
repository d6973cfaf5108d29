import { PvManagerInput } from '~/components/PvManagerInput';
import { PvWarning } from '~/components/PvWarning';
import { t } from '~/translations';
import { splitLocation } from '../placeChoices';

interface PrefilledLocationProps {
  location?: string;
  placeId?: string;
}

/** Where the declarer's own place is, as the building knows it. */
export const PrefilledLocation = ({ location, placeId }: PrefilledLocationProps) => {
  const { floor, room } = splitLocation(location);
  const renderField = (label: string, value: string) => (
    <PvManagerInput
      required
      multiline
      isEditable={false}
      label={label}
      placeholder={t('INCIDENT__LOCATION_PH')}
      value={value}
      isValid={value !== ''}
    />
  );
  return (
    <>
      <PvWarning text={t('INCIDENTS_LOCATION_WARNING')} />
      {renderField(t(placeId === 'room' ? 'ROOM' : 'OFFICE'), room)}
      {renderField(t('FLOOR'), floor)}
    </>
  );
};
