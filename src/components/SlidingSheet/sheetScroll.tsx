import { type ComponentProps, createContext, useContext, useEffect } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, ScrollView } from 'react-native';

/** Tells the sheet whether what scrolls in it stands at its top; nothing once it is gone. */
export const SheetScroll = createContext<((isAtTop?: boolean) => void) | undefined>(undefined);

/**
 * For whatever scrolls in a sheet: give it the handler as `onScroll`. A finger on it then moves the sheet where it can't
 * scroll any further up. Does nothing outside a sheet.
 */
export const useSheetScroll = (startsAtTop = true) => {
  const tellSheet = useContext(SheetScroll);
  useEffect(() => {
    tellSheet?.(startsAtTop);
    return () => tellSheet?.();
  }, [tellSheet, startsAtTop]);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => tellSheet?.(nativeEvent.contentOffset.y <= 0);
};

/** Scrolls by itself in a sheet; lists that aren't made for sheets take it as their `renderScrollComponent`. */
export const SheetScrollView = (props: ComponentProps<typeof ScrollView>) => {
  const tellSheet = useSheetScroll();
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      {...props}
      onScroll={(event) => {
        tellSheet(event);
        props.onScroll?.(event);
      }}
    />
  );
};
