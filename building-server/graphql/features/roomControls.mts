import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const spaces = ['Barge', 'Lighthouse', 'Quiet room'].map((label) => ({ _id: label, label, hasTargetedDevice: true }));

const point = (type: string, value: string) => ({ id: type, name: type, type, value, isWritable: true });
const devices = [
  {
    id: 'light',
    ontologyType: 'lighting',
    measurements: [point('lighting_command', '1'), point('lighting_lum_setpoint', '75')],
  },
  { id: 'air', ontologyType: 'ac', measurements: [point('ac_temp_setpoint', '21')] },
  {
    id: 'blind',
    ontologyType: 'blind',
    measurements: [point('blind_position_setpoint', '40'), point('blind_angle_setpoint', '0')],
  },
  { id: 'fan', ontologyType: 'fan', measurements: [point('fan_command', '0')] },
];

interface Spaces {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: { text?: string | null };
}

const feature: Feature = {
  getScSubBuildings: answer(() => [{ _id: 'east', label: 'East wing', hasTargetedDevice: true }]),
  getScFloors: answer(() => [{ _id: 'first', label: 'First floor', hasTargetedDevice: true }]),
  scSpaceList: answer(({ condoId, searchBy, ...page }: Spaces) => {
    const text = searchBy.text?.toLowerCase() ?? '';
    const found = spaces.filter(({ label }) => label.toLowerCase().includes(text));
    return pageOf(['rooms', condoId, searchBy], found, page);
  }),
  getScSpaceMeasuredDevices: answer(() => devices),
  getScAcConfig: answer(() => ({ range: [17, 26], offset: 1 })),
};
export default feature;
