import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { FieldLabel } from '~/components/FieldLabel';
import { PvTextInput } from '~/components/PvTextInput';
import { PaleSkeleton } from '~/components/Skeleton';
import { useUser } from '~/core/buildings';
import type { RequestCenterLocationInput } from '~/graphql/generated/schema';
import { t } from '~/translations';
import {
  canClear,
  changeLocation,
  checkIsLocationFilled,
  getFloorLabel,
  type LocationCategory,
  type PlaceField,
  type TicketLocation,
} from '../places';
import { useTicketPlaces } from '../useTicketPlaces';
import { fieldSkeleton, getTicketField } from './ticketField';

interface LocationContainerProps {
  condoId: string;
  location?: TicketLocation | null;
  /** Where the building has no sub-buildings, the place is typed. */
  locationText?: string | null;
  /** What the category asks about the place; the block is empty unless it asks something. */
  locationCategory: LocationCategory;
  categoryGmaoId?: string | null;
  /** The ticket is there already. */
  isEditionMode?: boolean;
  canManage?: boolean;
  displayFieldTitle?: boolean;
  /** Changes what the form holds. */
  updateForm: (change: {
    location?: RequestCenterLocationInput;
    locationText?: string;
    isLocationFilled?: boolean;
  }) => void;
  /** Saves a place as soon as it is complete. Without it, somebody else does later. */
  updateField?: (change: { location: RequestCenterLocationInput }) => void;
}

const nameOption = (value: string | null | undefined, label: string | null | undefined) =>
  value && label ? [{ value, label }] : [];

/** Where in the building the ticket is about: a sub-building, a floor and a space, or a text. */
export const LocationContainer = ({
  condoId,
  location,
  locationText,
  locationCategory,
  categoryGmaoId,
  isEditionMode = false,
  canManage = false,
  displayFieldTitle = true,
  updateForm,
  updateField,
}: LocationContainerProps) => {
  const isManager = useUser().role === 'manager';
  const isActive = Boolean(locationCategory?.active);
  const isRequired = Boolean(locationCategory?.required);
  const { isLoading, sites, floors, spaces, onlyFloor } = useTicketPlaces({
    condoId,
    gmaoId: categoryGmaoId,
    location,
    takesOnlyFloor: isRequired && updateField !== undefined,
    skip: !isActive,
  });
  const { buildingId, floorId: chosenFloorId, spaceId } = location ?? {};
  const floorId = onlyFloor?._id ?? chosenFloorId;
  const hasSites = sites.length > 0;

  const isLocationFilled = checkIsLocationFilled(locationCategory, { location, locationText, hasSites, floors });
  const tellFilled = useEffectEvent(() => updateForm({ isLocationFilled }));
  useEffect(() => tellFilled(), [isLocationFilled]);

  const move = (next: RequestCenterLocationInput) => {
    updateForm({ location: next });
    if (!isRequired || next.floorId) updateField?.({ location: next });
  };
  /** The user has just chosen it: it goes along with its only floor, or by itself where it has none. */
  const newSite = useRef<string>(undefined);
  const onLocationChange = (field: PlaceField, value?: string) => {
    if (!value && !canClear(field, { siteCount: sites.length, isRequired, isEditionMode })) return;
    newSite.current = field === 'buildingId' ? value : undefined;
    move(changeLocation({ buildingId, floorId }, field, value));
  };
  const onlyFloorId = onlyFloor?._id;
  const hasNoFloor = isRequired && floors?.length === 0;
  const completeSite = useEffectEvent(() => {
    if (!(onlyFloorId || hasNoFloor) || !buildingId || newSite.current !== buildingId) return;
    newSite.current = undefined;
    if (onlyFloorId) move({ buildingId, floorId: onlyFloorId });
    else updateField?.({ location: changeLocation({}, 'buildingId', buildingId) });
  });
  useEffect(() => completeSite(), [onlyFloorId, hasNoFloor, buildingId]);

  if (!isActive) return null;
  if (isLoading && !buildingId) return <PaleSkeleton style={fieldSkeleton} />;
  if (!isLoading && !hasSites) {
    // Only new tickets take a text.
    if (isEditionMode && !locationText) return null;
    return (
      <PvTextInput
        multiline
        label={displayFieldTitle ? t('LOCATION') : undefined}
        aria-label={t('LOCATION')}
        required={isRequired && !isEditionMode}
        disabled={isEditionMode}
        maxLength={300}
        placeholder={isEditionMode ? undefined : t('TYPE_LOCATION')}
        value={locationText ?? ''}
        onChangeText={(text) => updateForm({ locationText: text.trim() ? text : undefined })}
      />
    );
  }

  const isReadOnly = isEditionMode && !canManage;
  const isLocked = isLoading || isReadOnly;
  const isInnerLocked = isLocked || (isEditionMode && !isManager);
  const isFloorLocked = isInnerLocked || !buildingId;
  const look = { ...getTicketField(isReadOnly), isSortable: true };
  return (
    <View>
      {displayFieldTitle && <FieldLabel label={t('LOCATION')} />}
      <BottomSelectInput
        {...look}
        modalTitle={t('SUB_BUILDING')}
        required={isRequired && !isReadOnly}
        disabled={isLocked}
        searchable={sites.length > 5}
        options={sites.map(({ _id, label }) => ({ value: _id, label: label ?? '' }))}
        extendedOptions={nameOption(buildingId, location?.building?.label)}
        value={buildingId}
        onChange={(value) => onLocationChange('buildingId', value)}
      />
      {floors?.length !== 0 && (
        <BottomSelectInput
          {...look}
          modalTitle={t('FLOOR')}
          required={isRequired && !isReadOnly}
          disabled={isFloorLocked || Boolean(onlyFloor)}
          disabledStyle={isFloorLocked && !isReadOnly}
          searchable={(floors?.length ?? 0) > 5}
          options={floors?.map((floor) => ({ value: floor._id, label: getFloorLabel(floor) }))}
          extendedOptions={nameOption(floorId, location?.floor && getFloorLabel(location.floor))}
          value={floorId}
          onChange={(value) => onLocationChange('floorId', value)}
        />
      )}
      {spaces?.length !== 0 && (
        <BottomSelectInput
          {...look}
          modalTitle={t('LOCATION_DETAIL')}
          disabled={isInnerLocked || !floorId}
          searchable={(spaces?.length ?? 0) > 5}
          options={spaces?.map(({ _id, label }) => ({ value: _id, label: label ?? '' }))}
          extendedOptions={nameOption(spaceId, location?.space?.label)}
          value={spaceId}
          onChange={(value) => onLocationChange('spaceId', value)}
        />
      )}
    </View>
  );
};
