import type { RefObject } from 'react';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvProgressBar } from '~/components/PvProgressBar';
import { PvSpinner } from '~/components/PvSpinner';
import type { NavigationObject } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { wx } from '~/theme';
import { t } from '~/translations';
import { type AccessCredential, StidAuthentificationScreen } from '../../AccessControl';
import { hasServerCard } from '../stidRules';

interface Props extends Pick<NavigationObject, 'setButtons'> {
  isStarting: boolean;
  error?: string;
  prompt: RefObject<PvAlertInputHandle | null>;
  connectState: number;
  cards: readonly AccessCredential[];
  /** How a card's number is read from what its kit says. */
  readId?: (card: AccessCredential) => string;
  isBusy: boolean;
  isDownloading: boolean;
  /** Brings the building's cards. */
  refresh: () => unknown;
}

/** The cards on the phone, or the door that it opens. */
export const BadgePage = ({
  setButtons,
  isStarting,
  error,
  prompt,
  connectState,
  cards,
  readId,
  isBusy,
  isDownloading,
  refresh,
}: Props) => {
  const hasBadge = hasServerCard(cards);
  usePictureButtons(setButtons, [
    hasBadge && { value: 'refresh', 'aria-label': t('REFRESH'), disabled: isBusy, onPress: refresh },
  ]);
  if (isStarting) return <PvSpinner visible />;
  return (
    <PvPageContent>
      <PvProgressBar isRelative />
      <PvErrorBox text={error} />
      <StidAuthentificationScreen connectState={connectState} mobileIdCards={cards} readId={readId} />
      {!hasBadge && !isDownloading && (
        <PvButton
          title={t('ACCESS_BADGE_DOWNLOAD')}
          style={{ margin: wx(10) }}
          useDisabledStyle
          disabled={isBusy}
          isLoading={isBusy}
          onPress={refresh}
        />
      )}
      <PvAlertInput ref={prompt} />
    </PvPageContent>
  );
};
