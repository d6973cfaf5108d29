import { type ReactNode, useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, wx } from '~/theme';

interface OptionsContainerProps {
  title: string;
  /** Whether it is open at first. */
  isExpanded?: boolean;
  children: ReactNode;
}

/** A heading that shows and hides what belongs to it. */
export const OptionsContainer = ({ title, isExpanded = false, children }: OptionsContainerProps) => {
  const [isOpen, setOpen] = useState(isExpanded);
  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.create(150, 'easeInEaseOut', 'scaleY'));
    setOpen(!isOpen);
  };
  return (
    <View>
      <PvTouchable aria-expanded={isOpen} onPress={toggle} style={styles.header}>
        <PvText title={title} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
        <PvImage name={isOpen ? 'chevronUp' : 'chevronDown'} size={wx(20)} />
      </PvTouchable>
      {isOpen && children}
    </View>
  );
};

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44, paddingHorizontal: wx(16) },
});
