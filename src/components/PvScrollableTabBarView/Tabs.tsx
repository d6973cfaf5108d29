import { useMemo, useState } from 'react';
import { Animated, View } from 'react-native';
import { TabBar } from './TabBar';

interface TabsProps {
  titles: string[];
  activePage: number;
  onChange: (page: number) => void;
}

/** The tabs alone, for pages that scroll together with what stands above them. The caller draws the active one. */
export const Tabs = ({ titles, activePage, onChange }: TabsProps) => {
  const [width, setWidth] = useState(0);
  const position = useMemo(() => new Animated.Value(activePage), [activePage]);
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <TabBar {...{ titles, activePage, position, width }} onPress={onChange} />
    </View>
  );
};
