import type { SelectOption } from '~/components/selectOptions';
import { PlaceSelect } from '~/screens/ManagerList';
import { t } from '~/translations';
import type { OccupantPlace } from '../invitation';

interface OccupantPlaceFieldsProps {
  place: OccupantPlace;
  onChange: (part: Partial<OccupantPlace>) => void;
  parts: readonly SelectOption<string>[];
  roles: readonly SelectOption<string>[];
  companies: readonly SelectOption<string>[];
}

/** What a building asks of an occupant, as far as it has something to choose from. What is chosen can't be unchosen. */
export const OccupantPlaceFields = ({ place, onChange, parts, roles, companies }: OccupantPlaceFieldsProps) => (
  <>
    {parts.length > 0 && (
      <PlaceSelect
        label={t('SUB_BUILDING')}
        placeholder={t('OCCUPANTS__SELECT_SUB_BUILDING')}
        options={parts}
        selected={place.building}
        onSelect={(building) => building && onChange({ building })}
      />
    )}
    {roles.length > 0 && (
      <PlaceSelect
        label={t('ROLE')}
        placeholder={t('SELECT_ROLE')}
        options={roles}
        selected={place.role}
        onSelect={(role) => role && onChange({ role })}
      />
    )}
    {companies.length > 0 && (
      <PlaceSelect
        label={t('COMPANY')}
        placeholder={t('OCCUPANTS__SELECT_COMPANY')}
        options={companies}
        selected={place.company}
        onSelect={(company) => company && onChange({ company })}
      />
    )}
  </>
);
