import type { ReactNode } from 'react';
import { View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface Load {
  data?: unknown;
  isOutdated: boolean;
  isLoading: boolean;
  hasFailed: boolean;
  retry: () => unknown;
}

interface GymSectionProps {
  title: string;
  /** Behind the title, once it is known. */
  count?: number;
  /** What the section can't do without. */
  from: readonly Load[];
  empty: { title: string; subtitle: string };
  /** Nothing when there is nothing to show. */
  children?: ReactNode;
}

/** A titled part of the page that loads, fails and is empty by itself. */
export const GymSection = ({ title, count, from, empty, children }: GymSectionProps) => {
  const missing = from.filter(({ data, isOutdated }) => data === undefined || isOutdated);
  const failed = missing.filter(({ hasFailed }) => hasFailed);
  const getContent = () => {
    if (failed.length > 0) return <LoadFailure isFooter onRetry={() => failed.forEach(({ retry }) => void retry())} />;
    if (missing.some(({ isLoading }) => isLoading)) {
      return (
        <View style={{ height: wx(260) }}>
          <PvSpinner visible isRelative />
        </View>
      );
    }
    return children || <PvEmptyData displayNoDataImage={false} {...empty} />;
  };
  const isCounted = count !== undefined && missing.length === 0;
  return (
    <View>
      <PvText
        role="heading"
        title={isCounted ? `${title} (${count})` : title}
        style={[gStyles.pv8, gStyles.ph16, gStyles.text.bold16]}
      />
      {getContent()}
    </View>
  );
};
