import { Linking } from 'react-native';

/** Opens a sign-in page whose way back is a link to the application. The system brings that, so nothing is given here. */
export const openLinkedSignIn = async (address: string, _returnAddress: string): Promise<string | undefined> => {
  await Linking.openURL(address);
  return undefined;
};
