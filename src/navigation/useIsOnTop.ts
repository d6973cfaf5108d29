/** Whether no other screen lies over this one. */
export { useIsFocused as useIsOnTop } from '@react-navigation/native';
