import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet } from 'react-native';
import { useNativeDriver, wx } from '~/theme';
import type { IncidentForm } from '../incidentFormData';
import { PvFormSectionTitle } from './PvFormSectionTitle';

interface SectionWrapperProps {
  /** Scrolls to the section when it appears. */
  form?: IncidentForm;
  /** Of something that must be chosen. */
  title?: string;
  /** The section still grows. */
  isSectionLoading?: boolean;
  children: ReactNode;
}

/** A part of the form, which appears when the choices before it have been made. It lies in the form's page itself. */
export const SectionWrapper = ({ form, title, isSectionLoading = false, children }: SectionWrapperProps) => {
  const [opacity] = useState(() => new Animated.Value(0));
  const isRevealed = useRef(false);
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 235, useNativeDriver }).start();
  }, [opacity]);
  /** Only until it stands: its fields grow with what is written. */
  const reveal = ({ nativeEvent }: LayoutChangeEvent) => {
    if (isRevealed.current) return;
    isRevealed.current = !isSectionLoading;
    form?.setScrollToLayout(nativeEvent.layout.y);
  };
  return (
    <Animated.View onLayout={reveal} style={[styles.section, { opacity }]}>
      {title && <PvFormSectionTitle required title={title} />}
      {children}
    </Animated.View>
  );
};

const styles = StyleSheet.create({ section: { gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) } });
