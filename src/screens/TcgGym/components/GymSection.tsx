import type { ReactNode } from 'react';
import { View } from 'react-native';
import { type Load, Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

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
  const isCounted = count !== undefined && from.every(({ data, isOutdated }) => data !== undefined && !isOutdated);
  const nothing = <PvEmptyData displayNoDataImage={false} {...empty} />;
  return (
    <View>
      <PvText
        role="heading"
        title={isCounted ? `${title} (${count})` : title}
        style={[gStyles.pv8, gStyles.ph16, gStyles.text.bold16]}
      />
      <Loaded
        isSection
        from={from}
        empty={nothing}
        loading={
          <View style={{ height: wx(260) }}>
            <PvSpinner visible isRelative />
          </View>
        }
      >
        {children || nothing}
      </Loaded>
    </View>
  );
};
