import { memo, useCallback, useMemo, useRef } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type FloorEntity, getFloorIndex, type PlanSize } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { gStyles, wx } from '~/theme';
import { LoadFailure } from '../LoadFailure';
import { PvUserAvatar } from '../PvUserAvatar';
import { FloorButtons } from './FloorButtons';
import { Pincher } from './Pincher';
import { getIconSize, isOnFloor, scaleDown } from './planRules';
import { SvgCanvas } from './SvgCanvas';
import type { CanvaProps, MapMarker, PlanItem } from './types';

export const AVATAR_SIZE = wx(30);

/** How far the plan can be pulled from the edge: no place on it stays under the buttons of the floors. */
const margin = wx(60);

const none: readonly PlanItem[] = [];

const readPictureSize = (address: string) =>
  new Promise<PlanSize>((resolve, reject) => {
    Image.getSize(address, (width, height) => resolve({ width, height }), reject);
  });

/** A floor that says nothing of its size has that of its picture, and until that is known, the former floor's. */
const usePlanSize = (floor?: FloorEntity) => {
  const { image, displaySize } = floor ?? {};
  const read = useLoadable(async () => image && !displaySize && readPictureSize(image), [image, !displaySize]);
  const latest = useRef<PlanSize>(undefined);
  latest.current = displaySize ?? (read.data || latest.current);
  return { size: latest.current, hasFailed: read.hasFailed, retry: read.retry };
};

/** The plan of a floor with what stands on it, to be moved and zoomed, and the buttons of the floors over it. */
export const Canva = memo(
  ({
    floors,
    selectedFloorKey,
    resources = none,
    spaces = none,
    isLoading = false,
    selectedId,
    onSelect,
    onFloorChange,
  }: CanvaProps) => {
    const { width: windowWidth, height: windowHeight } = useWindowDimensions();
    const floor = floors[getFloorIndex(floors, selectedFloorKey)];
    const { size, hasFailed, retry } = usePlanSize(floor);

    // The shapes aren't made anew for another function that does the same.
    const latest = useRef({ onSelect, onFloorChange });
    latest.current = { onSelect, onFloorChange };
    const select = useCallback((id: string) => latest.current.onSelect(id), []);
    const changeFloor = useCallback(({ key }: FloorEntity) => latest.current.onFloorChange(key), []);

    const items = useMemo(
      () => (isLoading ? [] : [...resources, ...spaces].filter((item) => isOnFloor(item, floor?.key))),
      [resources, spaces, isLoading, floor?.key],
    );
    const plan = size && size.width >= 1 ? scaleDown(size) : undefined;
    const scale = plan?.scale ?? 1;
    const markers = useMemo(
      () =>
        items.flatMap(({ status, userInfo, mapLocation }): MapMarker[] => {
          if (status !== 'booked' || !userInfo || !mapLocation) return [];
          const avatar = getIconSize(mapLocation, scale);
          const { userFirstName: firstName, userLastName: lastName, avatarId: fileId } = userInfo;
          return [
            {
              position: {
                x: (mapLocation.x ?? 0) * scale - avatar.iconSize / 2,
                y: (mapLocation.y ?? 0) * scale - avatar.iconSize / 2,
              },
              componant: (
                <View style={styles.avatar} aria-hidden>
                  <PvUserAvatar
                    user={{ firstName, lastName, avatar: { fileId } }}
                    section="users"
                    size={avatar}
                    disableContactBtn
                  />
                </View>
              ),
            },
          ];
        }),
      [items, scale],
    );
    if (!floor) return null;

    const defaultScale = plan && windowWidth / plan.width;
    return (
      <View style={gStyles.utils.flex1}>
        {size && plan && defaultScale && (
          <Pincher
            key={`floor-map-${floor.key}`}
            markers={markers}
            defaultScale={defaultScale}
            minScale={defaultScale}
            maxScale={defaultScale + 10}
            dragPadding={margin}
            isLoading={isLoading}
          >
            <View style={{ width: plan.width, height: plan.height }}>
              <SvgCanvas
                printableObjects={items}
                imageSourceUrl={floor.image}
                svgSourceUrl={floor.svg}
                width={size.width}
                height={size.height}
                selectedId={selectedId}
                onItemPress={select}
              />
            </View>
          </Pincher>
        )}
        {!plan && hasFailed && <LoadFailure onRetry={retry} />}
        <View style={[styles.floors, { bottom: windowHeight / 4 }]}>
          <FloorButtons floors={floors} currentFloor={floor} onChange={changeFloor} disabled={isLoading} />
        </View>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  avatar: { borderRadius: AVATAR_SIZE, overflow: 'hidden' },
  floors: { position: 'absolute', right: wx(10), marginBottom: wx(10) },
});
