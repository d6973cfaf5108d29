import { FieldGroup } from '~/components/Form/FieldGroup';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { t } from '~/translations';
import { FUEL_OPTIONS, longestPlate, VEHICLE_OPTIONS } from '../vehicles';
import { SelectRow } from './SelectRow';

/** What the user says of a vehicle; what was never chosen is missing. */
export interface VehicleValues {
  plate: string;
  fuelSource?: string | null;
  type?: string | null;
}

interface VehicleFieldsProps<Values> {
  values: Values;
  onChange: (values: Values) => void;
  /** The plate of a vehicle that exists stays. */
  isKnown?: boolean;
}

export const VehicleFields = <Values extends VehicleValues>({
  values,
  onChange,
  isKnown,
}: VehicleFieldsProps<Values>) => (
  <FieldGroup>
    <PvInputRowLabel
      required
      label={t('WAYLEADR__VEHICLE_PLATE')}
      placeholder="ex: 84 NVT 75"
      keyboardType="default"
      maxLength={longestPlate}
      disabled={isKnown}
      value={values.plate}
      onChangeText={(plate) => onChange({ ...values, plate })}
    />
    <SelectRow
      title={t('WAYLEADR__FUEL_SOURCE')}
      options={FUEL_OPTIONS}
      value={values.fuelSource}
      onChange={(fuelSource) => onChange({ ...values, fuelSource })}
    />
    <SelectRow
      title={t('WAYLEADR__VEHICLE_TYPE')}
      options={VEHICLE_OPTIONS}
      value={values.type}
      onChange={(type) => onChange({ ...values, type })}
    />
  </FieldGroup>
);
