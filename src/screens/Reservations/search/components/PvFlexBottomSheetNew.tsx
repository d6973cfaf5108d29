import { AvailabilitySheet, type ChosenPlace } from '~/components/AvailabilitySheet';
import type { Resource, ResourceFilterCriteria } from '~/screens/Booking';
import { t } from '~/translations';
import { judgeResource } from '../foundResources';
import { FavoriteHeart } from './FavoriteHeart';

interface PvFlexBottomSheetNewProps {
  /** Opens the sheet for as long as there is one. */
  resource?: Resource;
  start: Date;
  /** The search's own start is missing until somebody has chosen one. */
  time: Pick<ResourceFilterCriteria, 'startDate' | 'endDate' | 'wholeDay' | 'halfDaySlot'>;
  canFavorite?: boolean;
  onOpen: (resource: Resource) => void;
  buttonLabel?: string;
  /** Something else that can't be booked, while no resource is chosen. */
  other?: ChosenPlace;
  paddingBottom?: boolean;
}

/** The chosen resource, whether it is free, and the way on. */
export const PvFlexBottomSheetNew = (props: PvFlexBottomSheetNewProps) => {
  const { resource, start, time, canFavorite, onOpen, buttonLabel = t('VIEW_DETAILS'), other, paddingBottom } = props;
  const describe = (chosen: Resource): ChosenPlace => {
    const { name, occupied } = chosen;
    const { status, booker } = judgeResource(chosen, start, time);
    return {
      name,
      // Who is there now says nothing of another time.
      availability: { status, bookerName: booker?.userFirstName, isOccupied: !time.startDate && occupied },
      mark: canFavorite && <FavoriteHeart resource={chosen} />,
      button: { title: buttonLabel, onPress: () => onOpen(chosen) },
    };
  };
  return <AvailabilitySheet place={resource ? describe(resource) : other} paddingBottom={paddingBottom} />;
};
