/*
 * Shows sliding sheets over the screen, one that stays as part of it, and a plan that is moved and
 * enlarged with the fingers. Sheets holds which sheet is open and the position of the lasting one,
 * and the sheets report back through callbacks. Plan is independent of them: it turns gestures
 * into a place, which it draws as a transform.
 */
import { useRef, useState } from 'react';
import { FlatList, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { SheetScrollView, SlidingSheet } from '~/components/SlidingSheet';
import { GestureArea } from '~/platform/gestures';
import { Case } from './Case';

/**
 * Thirty rows are more than a sheet can show, so the list has to scroll; the number makes each
 * text unique, as the key below requires.
 */
const messages = Array.from({ length: 30 }, (_, place) => `Message ${place + 1}`);

/**
 * All rows are drawn at once instead of in batches, so the full length is there from the start.
 * The scroll view of the sheet replaces the list's own, which lets the sheet and the list share
 * one drag.
 */
const Messages = () => (
  <FlatList
    data={messages}
    initialNumToRender={messages.length}
    keyExtractor={(message) => message}
    renderScrollComponent={(props) => <SheetScrollView {...props} />}
    renderItem={({ item }) => <PvText title={item} style={{ padding: 16 }} />}
  />
);

const Plan = () => {
  const [place, setPlace] = useState({ x: 0, y: 0, scale: 1 });
  // Holds the latest place outside of React's state, so a gesture that begins before the next
  // drawing doesn't start from an old one. The state is there for drawing alone.
  const current = useRef(place);
  const start = useRef(place);
  // Counts from the place at the start of the gesture, not from the last one, because the moves
  // are totals since that start: from x = 10, moves of 5 and then 8 give 15 and 18. Adding them up
  // would give 23. In the same way a scale of 2 pinched by 1.5 gives 3.
  const moveTo = (next: Partial<typeof place>) => {
    current.current = { ...start.current, ...next };
    setPlace(current.current);
  };
  // Has to run at the start of each gesture; otherwise the second one would jump back to where the
  // first began.
  const begin = () => {
    start.current = current.current;
  };
  const { x, y, scale } = place;
  return (
    <GestureArea
      style={{ height: 160, overflow: 'hidden', backgroundColor: '#f1f1f1' }}
      pan={{
        onStart: begin,
        onMove: ({ translationX, translationY }) =>
          moveTo({ x: start.current.x + translationX, y: start.current.y + translationY }),
      }}
      pinch={{ onStart: begin, onMove: (move) => moveTo({ scale: start.current.scale * move.scale }) }}
    >
      <View style={{ padding: 16, transform: [{ translateX: x }, { translateY: y }, { scale }] }}>
        <PvText title={`Floor 1 at ${Math.round(x)}, ${Math.round(y)}, ${scale.toFixed(1)} times`} />
      </View>
    </GestureArea>
  );
};

export const Sheets = () => {
  // One value for both sheets, so opening one closes the other, and undefined means that neither
  // is open.
  const [open, setOpen] = useState<'short' | 'long'>();
  // Written from two sides: "Reply" sets 1, and the sheet reports where it was dragged to. The
  // title above it follows both.
  const [position, setPosition] = useState(0);
  const close = () => setOpen(undefined);
  return (
    <>
      <Case name="over the screen: as high as its content, and with a list">
        <PvButton title="Short" onPress={() => setOpen('short')} />
        <PvButton title="Long" onPress={() => setOpen('long')} />
        <SlidingSheet isOpen={open === 'short'} onClose={close} header={<PvHeader title="Where are you today?" />}>
          <PvButton title="In the building" onPress={close} />
          <PvButton title="At home" onPress={close} />
        </SlidingSheet>
        <SlidingSheet
          isOpen={open === 'long'}
          onClose={close}
          heights={['50%', '90%']}
          header={<PvHeader title="Conversation" />}
        >
          <Messages />
        </SlidingSheet>
      </Case>
      <Case name="a part of the screen that stays">
        <View style={{ height: 400, backgroundColor: '#f1f1f1' }}>
          <PvText title={position ? 'The conversation is read' : 'The ticket is read'} />
          <PvButton title="Reply" onPress={() => setPosition(1)} />
          <SlidingSheet
            isOpen
            isPartOfScreen
            heights={['50%', '100%']}
            position={position}
            onPositionChange={setPosition}
          >
            <Messages />
          </SlidingSheet>
        </View>
      </Case>
      <Case name="a plan that is moved and enlarged">
        <Plan />
      </Case>
    </>
  );
};
