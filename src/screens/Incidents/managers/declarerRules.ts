import { withLabel } from '~/core/texts';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import { namePlace } from '../incidentDisplayHelpers';
import type { DeclarerBuildingInfo } from '../incidentService';

/** Where somebody can be found; `place` is that of the incident. */
export const describePlace = ({ building, floor, room }: DeclarerBuildingInfo, place?: string) =>
  [
    building?.label && withLabel(t('SUB_BUILDING'), building.label),
    namePlace(t('FLOOR'), floor?.name),
    namePlace(t(place === 'office' ? 'OFFICE' : 'DOOR'), room?.name),
  ]
    .filter(Boolean)
    .join(' - ');

/** The numbers of the profile, or else the one that was left with the report. */
export const getPhoneNumbers = ({ tel, telCode, tel2, tel2Code }: UserDocument['profile'] & {}, phone?: string) => {
  const numbers = [
    ...(tel2 && tel2Code ? [{ image: 'phone', number: `+${tel2Code} ${tel2}` }] : []),
    ...(tel && telCode ? [{ image: 'mobile', number: `+${telCode} ${tel}` }] : []),
  ];
  return numbers.length === 0 && phone ? [{ image: 'mobile', number: phone }] : numbers;
};
