import { isAvailableAsync, requestReview } from 'expo-store-review';
import { Linking, Platform } from 'react-native';

/** Lets the user rate the application: on Android on its page in the store, else in the phone's own dialog. */
export const rateApplication = async (androidPackage: string) => {
  if (Platform.OS === 'android') await Linking.openURL(`market://details?id=${androidPackage}`);
  else if (await isAvailableAsync()) await requestReview();
};
