import { memo, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type FloorEntity, translateFloor, useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvTouchable, touchArea } from '../PvTouchable';

const pageSize = 3;

interface RoundButtonProps {
  title: string;
  label: string;
  fill: string;
  textColor?: string;
  isTurned?: boolean;
  isFaded?: boolean;
  isSelected?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

const RoundButton = ({ title, label, fill, textColor, isTurned, isFaded, isSelected, ...button }: RoundButtonProps) => (
  <PvTouchable {...button} aria-label={label} aria-selected={isSelected} style={touchArea(size)}>
    <View style={[styles.disc, { backgroundColor: fill }, isFaded && styles.faded]}>
      <PvText title={title} style={[gStyles.text.bold16, { color: textColor }, isTurned && styles.turned]} />
    </View>
  </PvTouchable>
);

interface FloorButtonsProps {
  floors: readonly FloorEntity[];
  currentFloor?: FloorEntity;
  /** The owner keeps the floor, and gives it back as `currentFloor`. */
  onChange: (floor: FloorEntity) => void;
  disabled?: boolean;
}

/** Chooses a floor: three at a time, the lowest at the bottom. */
export const FloorButtons = memo(({ floors, currentFloor, onChange, disabled = false }: FloorButtonsProps) => {
  const { primary } = useCondoColors();
  const sorted = useMemo(() => [...floors].sort((one, other) => one.key - other.key), [floors]);
  const place = sorted.findIndex(({ key }) => key === currentFloor?.key);
  const pageOfCurrent = Math.max(place - (place % pageSize), 0);
  const [first, setFirst] = useState(pageOfCurrent);
  useEffect(() => setFirst(pageOfCurrent), [pageOfCurrent, currentFloor, floors]);

  const isLowest = first === 0;
  const isHighest = first + pageSize >= sorted.length;
  const arrow = { fill: color.outline.iconsBlueGray, textColor: color.text.whiteText, isTurned: true };
  return (
    <View style={styles.column}>
      <RoundButton
        {...arrow}
        title="<"
        label={t('HIGHER_FLOORS')}
        isFaded={isHighest}
        disabled={isHighest}
        onPress={() => setFirst(first + pageSize)}
      />
      {sorted
        .slice(first, first + pageSize)
        .reverse()
        .map((floor) => {
          const isCurrent = floor.key === currentFloor?.key;
          return (
            <RoundButton
              key={floor.key}
              title={`${floor.key}`}
              label={translateFloor(floor.key)}
              fill={isCurrent ? primary : color.background.white}
              textColor={isCurrent ? getToneOn(primary) : color.text.primary}
              isSelected={isCurrent}
              disabled={disabled}
              onPress={() => onChange(floor)}
            />
          );
        })}
      <RoundButton
        {...arrow}
        title=">"
        label={t('LOWER_FLOORS')}
        isFaded={isLowest}
        disabled={isLowest || disabled}
        onPress={() => setFirst(first - pageSize)}
      />
    </View>
  );
});

const size = wx(40);

const styles = StyleSheet.create({
  column: { gap: wx(8) },
  disc: {
    ...gStyles.border.roundBorderWithShadow,
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  faded: { opacity: 0.3 },
  turned: { transform: [{ rotate: '90deg' }] },
});
