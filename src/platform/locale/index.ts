import { getLocales } from 'expo-localization';
import { I18nManager } from 'react-native';

/** The tag of the language that the user prefers, as in "fr-CA". */
export const deviceLanguage = () => getLocales()[0]?.languageTag ?? '';

/** A browser's screen readers and translators ask the page for its language; a phone's know the device's. */
export const declareLanguage = (_language: string) => undefined;

/** Keeps the layout left to right whatever the device's language. */
export const forbidRightToLeft = () => I18nManager.allowRTL(false);
