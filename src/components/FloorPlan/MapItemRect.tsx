import { memo } from 'react';
import { Line, Polygon, Rect, Text } from 'react-native-svg';
import { PressableShape } from '~/platform/vectorShapes';
import { color as colors, font } from '~/theme';
import { getAvailabilityLook } from '../AvailabilitySheet';
import { fitName } from './planRules';
import type { PlanItem } from './types';

interface MapItemRectProps {
  resource: PlanItem;
  /** The accent of spaces and of the selected item. */
  color: string;
  isSelected: boolean;
  onItemPress: (id: string) => void;
}

const away = { fill: colors.lightGray, stroke: colors.text.secondary, strokeDasharray: '4 3' };
const looks = {
  available: { fill: colors.lightGreen, stroke: colors.status.green },
  booked: { fill: colors.lightRed, stroke: colors.status.red },
  closed: away,
  unavailable: away,
};
type Status = keyof typeof looks;

const isStatus = (status?: string | null): status is Status => Boolean(status && status in looks);

/** Only a sensor is judged by who is there now; in a space nobody can be. */
const getStatus = ({ type, status, occupied }: PlanItem) => {
  if (type === 'space') return undefined;
  if (isStatus(status)) return status;
  return occupied ? 'booked' : 'available';
};

/** A resource, a sensor or a space on the plan, in the plan's own units. */
export const MapItemRect = memo(({ resource, color, isSelected, onItemPress }: MapItemRectProps) => {
  const { _id, name, mapLocation, userInfo } = resource;
  if (!mapLocation) return null;
  const { points, rotation } = mapLocation;
  const [x, y, width, height] = [
    mapLocation.x ?? 0,
    mapLocation.y ?? 0,
    mapLocation.width ?? 0,
    mapLocation.height ?? 0,
  ];
  const status = getStatus(resource);
  const isOccupied = !isStatus(resource.status) && resource.occupied;
  const spoken = status && getAvailabilityLook(isOccupied ? { isOccupied } : { status }).text;
  const look = status ? looks[status] : { fill: color, fillOpacity: 0.06, stroke: color, strokeOpacity: 0.3 };
  const line = { ...look, strokeWidth: 1.5, ...(isSelected && { stroke: color, strokeOpacity: 1, strokeWidth: 4 }) };
  const label = name && !(status === 'booked' && userInfo) ? fitName(name, mapLocation) : undefined;
  return (
    <PressableShape
      transform={rotation ? `rotate(${rotation} ${x} ${y})` : undefined}
      onPress={() => onItemPress(_id)}
      aria-label={[name, spoken].filter(Boolean).join(', ')}
      aria-selected={isSelected}
    >
      {points?.length ? (
        <Polygon points={points.map((point) => `${point.x ?? 0},${point.y ?? 0}`).join(' ')} {...line} />
      ) : (
        <Rect x={x - width / 2} y={y - height / 2} width={width} height={height} rx={4} {...line} />
      )}
      {status === 'booked' && (
        <Line
          x1={x - width / 2 + 4}
          y1={y + height / 2 - 4}
          x2={x + width / 2 - 4}
          y2={y - height / 2 + 4}
          stroke={colors.status.red}
          strokeOpacity={0.35}
        />
      )}
      {label && (
        <Text
          x={x}
          y={y + label.fontSize * 0.35}
          fontSize={label.fontSize}
          fontFamily={font.other.bold}
          fill={colors.text.primary}
          textAnchor="middle"
        >
          {label.text}
        </Text>
      )}
    </PressableShape>
  );
});
