import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

interface FrameProps {
  testID?: string;
  children: ReactNode;
}

/**
 * Draws its content anew only while it is in sight. Under another screen a browser gives the rows no height, and a list
 * that measures them then loses its place.
 */
export const Frame = ({ testID, children }: FrameProps) => {
  const [isHidden, setHidden] = useState(false);
  const drawn = useRef(children);
  if (!isHidden) drawn.current = children;
  return (
    <View
      testID={testID}
      style={styles.frame}
      onLayout={({ nativeEvent: { layout } }) => setHidden(layout.height === 0)}
    >
      {drawn.current}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1, overflow: 'hidden' } });
