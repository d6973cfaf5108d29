import { getLocales } from 'expo-localization';
import { I18nManager } from 'react-native';

/** The tag of the language that the user prefers, as in "fr-CA". */
export const deviceLanguage = () => getLocales()[0]?.languageTag ?? '';

/** Keeps the layout left to right whatever the device's language. */
export const forbidRightToLeft = () => I18nManager.allowRTL(false);
