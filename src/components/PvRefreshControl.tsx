import { RefreshControl, type RefreshControlProps } from 'react-native';
import { useCondoColors } from '~/core/buildings';

/** Lets a list be pulled down to read it again, in the building's colour. */
export const PvRefreshControl = (props: RefreshControlProps) => {
  const { primary } = useCondoColors();
  return <RefreshControl tintColor={primary} colors={[primary]} {...props} />;
};
