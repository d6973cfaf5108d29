import { useState } from 'react';
import { ActivityIndicator, Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { canSlide } from '~/platform/motion';
import { Wheel } from '~/platform/wheel';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { RequiredMark } from '../RequiredMark';
import type { OptionId } from '../selectOptions';
import type { PickerFaceProps } from './types';

/** The wheel lies in a panel under the row, which opens and closes it. */
export const WheelFace = <Id extends OptionId>({
  title,
  required,
  isEditable = true,
  hideBorder,
  textStyle,
  placeHolderTextStyle,
  pickerStyle,
  containerStyle,
  closeOnSelect,
  onOpen,
  onLayout,
  parentRef,
  list,
  selected,
  value,
  isBusy,
  choose,
}: PickerFaceProps<Id>) => {
  const { primary } = useCondoColors();
  const [isOpen, setOpen] = useState(false);
  const [height] = useState(() => new Animated.Value(0));

  const toggle = () => {
    setOpen(!isOpen);
    onOpen?.(!isOpen);
    const movement = isOpen ? { toValue: 0, duration: 100 } : { toValue: wx(200), duration: 250, easing: Easing.exp };
    Animated.timing(height, { ...movement, useNativeDriver: false }).start();
  };
  const turn = (_: string, index: number) => {
    choose(list[index]);
    if (closeOnSelect && isOpen) toggle();
  };
  const showWheel = () => isOpen && parentRef?.current?.scrollToEnd({ animated: canSlide() });
  const placeholder = list.length > 0 ? t('SELECT') : t('NO_BREAK_RESULT');

  return (
    <View style={containerStyle} onLayout={onLayout ?? showWheel}>
      <PvTouchable
        disabled={!isEditable}
        onPress={toggle}
        aria-expanded={isOpen}
        aria-busy={isBusy}
        style={[styles.row, !hideBorder && gStyles.border.bottom]}
      >
        <Text style={[gStyles.text.regular16, textStyle]}>
          {title}
          {required && <RequiredMark />}
        </Text>
        <View style={styles.value}>
          {isBusy ? (
            <ActivityIndicator size="small" color={primary} />
          ) : (
            <PvText
              title={value || placeholder}
              style={[gStyles.text.regular16, textStyle, placeHolderTextStyle, !value && styles.placeholder]}
            />
          )}
        </View>
      </PvTouchable>
      <Animated.View aria-hidden={!isOpen} style={[gStyles.utils.overflowHidden, { height }]}>
        <Wheel
          aria-label={title}
          options={list.map(({ _id, label }) => ({ label, value: String(_id ?? '') }))}
          selected={String(selected ?? '')}
          onChange={turn}
          style={[styles.wheel, pickerStyle]}
        />
      </Animated.View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: 44,
    padding: wx(16),
    backgroundColor: color.background.white,
  },
  value: { flex: 1, alignItems: 'flex-end' },
  placeholder: { color: color.text.lightGray },
  wheel: { padding: wx(4), backgroundColor: color.background.white },
});
