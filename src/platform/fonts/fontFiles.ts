/** The faces of the interface by the names under which the theme asks for them. */
export const fontFiles = {
  'ABCMarfa-Regular': require('@expo-google-fonts/figtree/400Regular/Figtree_400Regular.ttf'),
  'ABCMarfa-RegularItalic': require('@expo-google-fonts/figtree/400Regular_Italic/Figtree_400Regular_Italic.ttf'),
  'ABCMarfa-Medium': require('@expo-google-fonts/figtree/500Medium/Figtree_500Medium.ttf'),
  'ABCMarfa-MediumItalic': require('@expo-google-fonts/figtree/500Medium_Italic/Figtree_500Medium_Italic.ttf'),
  'ABCMarfa-Semibold': require('@expo-google-fonts/figtree/600SemiBold/Figtree_600SemiBold.ttf'),
  'ABCMarfa-Bold': require('@expo-google-fonts/figtree/700Bold/Figtree_700Bold.ttf'),
  'ABCMarfa-BoldItalic': require('@expo-google-fonts/figtree/700Bold_Italic/Figtree_700Bold_Italic.ttf'),
};

export type FontName = keyof typeof fontFiles;
