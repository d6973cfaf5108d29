import type { ResourceFilterOptions } from '~/server/resourcesService';

type ResourceTypeOption = ResourceFilterOptions['typeOptions'][number];

/** The kinds of resources in the order of the catalogue, each with its picture. */
const pictures: Readonly<Record<string, string>> = {
  workstation: 'flex_workstation',
  meeting: 'flex_meeting',
  office: 'flex_office',
  coworking: 'flex_coworking',
  auditorium: 'flex_auditorium',
  restaurant: 'flex_restaurant',
  equipment: 'flex_equipment',
  housing: 'flex_housing',
  edl: 'flex_moving_in_out',
  counselling: 'flex_counselling',
  parking: 'flex_parking',
  other: 'flex_other',
};

const order = Object.keys(pictures);

/** What isn't known here comes last, with the picture for everything else. */
export const formatResourceTypeCardData = (option: ResourceTypeOption) => {
  const place = order.indexOf(option.key);
  return { ...option, image: pictures[option.key] ?? 'flex_other', order: place < 0 ? order.length : place };
};

export const sortTypeOptions = (options: readonly ResourceTypeOption[]) =>
  options.map(formatResourceTypeCardData).sort((one, other) => one.order - other.order);
