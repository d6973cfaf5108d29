import type { ReactNode } from 'react';
import { View } from 'react-native';
import { StackLayout } from '~/components/designSystem/Stack';

/** Rows in one block, as high as they are: in a page of several, a `Stack` would share the height with the others. */
export const Group = ({ children }: { children: ReactNode }) => <View style={StackLayout}>{children}</View>;
