import { memo, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg from 'react-native-svg';
import { useLoadable } from '~/core/hooks';
import { RemoteImage } from '~/platform/image';
import { VectorDocument } from '~/platform/vectorShapes';
import { color, IS_IOS } from '~/theme';
import { PvSpinner } from '../PvSpinner';
import { MapItemRect } from './MapItemRect';
import { sortByArea } from './planRules';
import type { PlanItem } from './types';

interface SvgCanvasProps {
  printableObjects: readonly PlanItem[];
  imageSourceUrl: string;
  svgSourceUrl?: string;
  /** The space in which the objects are placed. */
  width: number;
  height: number;
  accentColor?: string;
  selectedId?: string | null;
  onItemPress: (id: string) => void;
}

/** How many shapes each frame of the screen adds. */
const batch = 10;

/** Gives more of a list with every frame, until it is whole. What has been drawn stays when the list is renewed. */
const useGradually = <Item,>(list: readonly Item[]) => {
  const [count, setCount] = useState(batch);
  const wanted = Math.max(list.length, batch);
  useEffect(() => {
    if (count === wanted) return;
    const frame = requestAnimationFrame(() => setCount(Math.min(count + batch, wanted)));
    return () => cancelAnimationFrame(frame);
  }, [count, wanted]);
  return list.slice(0, count);
};

const readVectorPlan = async (address: string) => {
  const text = await (await fetch(address)).text();
  if (!text.includes('<svg')) throw new Error(`${address} is no vector drawing`);
  return text;
};

/** A plan with the things on it. */
export const SvgCanvas = memo(
  ({
    printableObjects,
    imageSourceUrl,
    svgSourceUrl,
    width,
    height,
    accentColor = color.customColor.brand,
    selectedId,
    onItemPress,
  }: SvgCanvasProps) => {
    const vectorAddress = IS_IOS ? undefined : svgSourceUrl;
    const vector = useLoadable(async () => vectorAddress && readVectorPlan(vectorAddress), [vectorAddress]);
    const [loadedPicture, setLoadedPicture] = useState<string>();
    const isPicture = !vectorAddress || vector.hasFailed;
    const isLoaded = isPicture ? loadedPicture === imageSourceUrl : Boolean(vector.data) && !vector.isOutdated;

    const sorted = useMemo(() => sortByArea(printableObjects), [printableObjects]);
    const drawn = useGradually(sorted);

    return (
      <View style={StyleSheet.absoluteFill}>
        <View style={styles.plan}>
          {isPicture ? (
            <RemoteImage
              source={{ uri: imageSourceUrl }}
              cachePolicy="disk"
              contentFit="contain"
              style={StyleSheet.absoluteFill}
              onLoadEnd={() => setLoadedPicture(imageSourceUrl)}
            />
          ) : (
            vector.data && <VectorDocument text={vector.data} />
          )}
        </View>
        <PvSpinner visible={!isLoaded} color={accentColor} />
        {isLoaded && (
          <View style={StyleSheet.absoluteFill}>
            <Svg width="100%" height="100%" viewBox={`0 0 ${width} ${height}`}>
              {drawn.map((item) => (
                <MapItemRect
                  key={item._id}
                  resource={item}
                  color={accentColor}
                  isSelected={item._id === selectedId}
                  onItemPress={onItemPress}
                />
              ))}
            </Svg>
          </View>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({ plan: { ...StyleSheet.absoluteFill, pointerEvents: 'none' } });
