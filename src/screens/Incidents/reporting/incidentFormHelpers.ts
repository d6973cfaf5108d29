import { getTextForLang } from '~/core/texts';
import { removeDuplicates } from '~/core/values';
import type { UserDocument } from '~/server/meteor/documents';
import { getServerPictoValue, getServerStringValue } from '~/server/serverStrings';
import type { IncidentPlace } from '../incident';
import type { DeclarerBuildingInfo, PlaceKind } from '../incidentService';
import type { ShareData } from '../telling/shareData';
import type { IncidentComposeResult } from './incidentCreation';
import type { IncidentFormData } from './incidentFormData';
import { IncidentRendererKeyType } from './incidentKeyType';
import { checkPlaceAvailable, getPlaceLists, isMaintainedPlaceChosen, isUserZone, splitLocation } from './placeChoices';

/** One choice, drawn as a bubble. */
export interface BubbleOption {
  _id: string;
  label: string;
  /** The address or the name of a picture. */
  img: string;
  /** How the building's maintenance system calls it. */
  externalId?: string;
  isDisabled?: boolean;
}

interface Offer {
  _id: string;
  'external-id'?: string;
}

/** A building's own types, details, priorities or areas, whose labels stand in one of the server's tables. */
export const getBubbleData = (table: string, offers: readonly Offer[]) =>
  removeDuplicates(
    offers.map(
      ({ _id, 'external-id': externalId }): BubbleOption => ({
        _id,
        label: getServerStringValue(table, _id) ?? '',
        img: getServerPictoValue(table, _id) ?? '',
        externalId,
      }),
    ),
  );

export const getIncidentPlaceLabel = (place: PlaceKind) => getTextForLang({ ...place }, 'value-') ?? '';

interface Places {
  places: readonly PlaceKind[];
  declarer?: DeclarerBuildingInfo;
}

export const getPlaceOptions = (
  { places, declarer }: Places,
  circumstances: { integrationId?: string; isManager: boolean },
) =>
  removeDuplicates(
    places.map(
      (place): BubbleOption => ({
        _id: place.defaultPlace,
        label: getIncidentPlaceLabel(place),
        img: place.picto ?? '',
        isDisabled: checkPlaceAvailable(place, declarer, circumstances),
      }),
    ),
  );

export const isFilled = (text?: string) => Boolean(text?.trim());

/** Whether the choices and fields that have been shown are followed by the button. */
export const showValidateButton = (form: IncidentFormData, kind: IncidentRendererKeyType) => {
  if (kind === IncidentRendererKeyType.OTHER) return Boolean(form.declarationDetailId);
  const isPlaceChosen = kind !== IncidentRendererKeyType.INCIDENT_CUSTOM || isMaintainedPlaceChosen(form);
  return Boolean(form.showFooter) && isPlaceChosen;
};

interface Sender {
  isManager: boolean;
  /** Managers say who is told. */
  hasRecipients: boolean;
}

const hasLocation = ({ hasPrefilledLocation, location }: IncidentFormData) => {
  if (!hasPrefilledLocation) return isFilled(location);
  const { floor, room } = splitLocation(location);
  return Boolean(floor && room);
};

export const isFormCompleted = (
  form: IncidentFormData,
  kind: IncidentRendererKeyType,
  { isManager, hasRecipients }: Sender,
) => {
  if (!form.condoId || !form.typeId || !form.priorityId || !isFilled(form.message)) return false;
  if (kind === IncidentRendererKeyType.OTHER) return Boolean(form.declarationDetailId);
  if (!form.detailId || !isFilled(form.title) || (isManager && !hasRecipients)) return false;
  const hasZone = isUserZone(form.placeId) || Boolean(form.areaId);
  if (kind === IncidentRendererKeyType.INCIDENT_CUSTOM) {
    const isWritten = !form.hasPrefilledLocation && !getPlaceLists(form.placeId).hasFloors;
    return hasZone && isMaintainedPlaceChosen(form) && (!isWritten || isFilled(form.location));
  }
  const hasPhone = isManager || form.isPhoneOptional || Boolean(form.isPhoneValid);
  return hasZone && hasPhone && hasLocation(form);
};

const getPhone = ({ telCode, phone }: IncidentFormData) => (telCode && phone ? `${telCode} ${phone}` : '');

/** The first complete number; its code has no plus sign. */
export const getProfilePhone = ({ tel, telCode, tel2, tel2Code }: NonNullable<UserDocument['profile']>) => {
  if (tel && telCode) return { code: telCode, number: tel };
  return tel2 && tel2Code ? { code: tel2Code, number: tel2 } : undefined;
};

/** A place as it is sent: the servers put a date of their own on it. */
const readPlace = (place?: Partial<IncidentPlace>) => {
  const { updatedAt: _, ...sent } = { updatedAt: undefined, ...place };
  return place && sent;
};

/** What the form gives in the end. */
export const formDataBasedOnIncidentKeyType = (
  form: IncidentFormData,
  kind: IncidentRendererKeyType,
  { profile, share }: Pick<UserDocument, 'profile'> & { share?: ShareData },
): IncidentComposeResult => {
  const { condoId, typeId = '', priorityId = '', message = '', files, floor, room } = form;
  const common = { condoId, typeId, priorityId, message, files };
  if (kind === IncidentRendererKeyType.OTHER) {
    return { ...common, isIncident: false, forGmao: false, declarationDetailId: form.declarationDetailId };
  }
  const own = splitLocation(form.location);
  const incident = {
    ...common,
    isIncident: true,
    detailId: form.detailId,
    areaId: form.areaId,
    title: form.title,
    // Managers can't decide on an own place whose floor or room isn't named.
    place: isUserZone(form.placeId) && !(own.floor && own.room) ? 'other' : form.placeId,
    floor: readPlace(floor),
    room: readPlace(room),
    assignees: form.assignedTo,
  };
  if (kind === IncidentRendererKeyType.INCIDENT_CUSTOM) {
    const known = getProfilePhone(profile ?? {});
    return {
      ...incident,
      forGmao: true,
      share: share ?? {},
      location: form.location || [floor?.name, room?.name].filter(Boolean).join(' - '),
      phone: getPhone(form) || (known ? `${known.code} ${known.number}` : ''),
      interventionConsent: false,
    };
  }
  const isAsked = kind === IncidentRendererKeyType.INCIDENT_DEFAULT_MANAGER || !form.integrationId;
  return {
    ...incident,
    forGmao: false,
    share,
    location: form.location,
    phone: getPhone(form),
    interventionConsent: isAsked ? form.interventionConsent : null,
  };
};
