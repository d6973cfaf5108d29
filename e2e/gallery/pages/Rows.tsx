/*
 * Lines up the small parts from which lists and forms are built, grouped by case, each in the
 * variants that look or behave differently. Nearly all handlers do nothing, since the page is
 * there for looks, labels and reactions to a press; the first checkbox row is the exception and
 * keeps its state here. No user is signed in and no server is asked: the people are plain objects.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ActionButton } from '~/components/ActionButton';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvCheckbox } from '~/components/PvCheckbox';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvHeader } from '~/components/PvHeader';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { PvTextLink } from '~/components/PvTextLink';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { SwipeRow } from '~/components/SwipeRow';
import { Case } from './Case';

/**
 * Still worth passing: a component can tell a given handler from a missing one. The arrow row
 * "Leads nowhere" gets none, in contrast to its neighbours.
 */
const noop = () => {};
/**
 * Without "as const" the direction and the wrapping would widen to string, which the style type of
 * View doesn't accept.
 */
const row = { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 12 } as const;
/**
 * The one complete user, with a name and an online status. The avatars also get an empty user, a
 * bare name and a group, to show what is drawn when these details are missing.
 */
const ada = { _id: 'ada', profile: { firstname: 'Ada', lastname: 'Lovelace' }, status: { online: true } };

/**
 * Within a case the order goes from the plain variant to the special ones. The aria-labels on bare
 * checkboxes and icons are their names for a screen reader, as they have no text beside them; a
 * new one needs its own label too.
 */
export const Rows = () => {
  // Starts ticked and follows the row, which reports the new value through onSelect. The second
  // row has a handler that keeps nothing, and no checked value.
  const [isTicked, setTicked] = useState(true);
  // The last avatar of the feed size that is built from ada has the path "data:,", a data URL
  // without content: there is an address but no picture to draw from it. In the swipe case the row
  // and the action behind it both have a handler, so a swipe has to be told from a press.
  return (
    <>
      <Case name="search bar">
        <PvSearchBar placeholder="Search a person or a company" suggestions={['Résidence Sud', 'Résidence Nord']} />
        <PvSearchBar value="desk" onCancel={noop} bottomBorder />
        <PvSearchBar value="desk" onCloseBtn={noop} />
      </Case>
      <Case name="header, arrow rows">
        <PvHeader title="Participants" required icon="user" />
        <PvArrowContainer onPress={noop}>
          <PvUserAvatar user={ada} small showOnlineStatus />
          <PvText title="  Ada Lovelace" />
        </PvArrowContainer>
        <PvArrowContainer onPress={noop} endText={<PvText title="2 hours" />}>
          <PvText title="Duration" />
        </PvArrowContainer>
        <PvArrowContainer onPress={noop} isLoading>
          <PvText title="Loading" />
        </PvArrowContainer>
        <ActionButton icon="document" title="Documents" onPress={noop} />
        <PvArrowContainer hideBorder>
          <PvText title="Leads nowhere" />
        </PvArrowContainer>
      </Case>
      <Case name="row that a swipe opens">
        <SwipeRow icon="trash" label="Delete the coffee" onPress={noop}>
          <PvArrowContainer onPress={noop}>
            <PvText title="Coffee (x2)" />
          </PvArrowContainer>
        </SwipeRow>
      </Case>
      <Case name="checkbox rows">
        <PvCheckboxRow label="Repeat every week" checked={isTicked} onSelect={setTicked} />
        <PvCheckboxRow reverseRow label="Tell the reception" subLabel="They prepare a badge" onSelect={noop} />
        <View style={row}>
          <PvCheckbox checked aria-label="Read" onPress={noop} />
          <PvCheckbox disabled aria-label="Not read" onPress={noop} />
        </View>
      </Case>
      <Case name="tags">
        <View style={row}>
          <PvTag label="Projector" />
          <PvTag label="A very long name of a group of people" persistent invert />
          <PvTag label="Open" compact persistent color="#4cd964" />
          <PvTag label="Busy" dot="#fe0900" color="#f1f1f1" persistent />
        </View>
      </Case>
      <Case name="icons, links">
        <View style={row}>
          <PvImageTouchable name="notifications" badge={1} badgeColor="#fe0900" onPress={noop} aria-label="News" />
          <PvImageTouchable name="calendar" color="primary" onPress={noop} aria-label="Calendar" />
          <PvImageTouchable name="trash" disabled onPress={noop} aria-label="Delete" />
          <PvTextLink text="See https://brightlane.test" />
        </View>
      </Case>
      <Case name="avatars">
        <View style={row}>
          <PvUserAvatar user={ada} medium showOnlineStatus />
          <PvUserAvatar forUser={{ name: 'acme corp' }} feed />
          <PvUserAvatar user={{}} feed />
          <PvUserAvatar forUser="Manager" many feed />
          <PvUserAvatar isChatBot feed />
          <PvUserAvatar user={{ ...ada, avatar: { path: 'data:,' } }} feed />
          <PvUserAvatar user={ada} xsmall />
          <PvUserAvatar user={ada} xlarge />
        </View>
      </Case>
    </>
  );
};
