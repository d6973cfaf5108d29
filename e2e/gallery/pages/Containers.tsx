import { useRef, useState } from 'react';
import { TextInput, View } from 'react-native';
import { BottomSheetComponent, type BottomSheetHandle } from '~/components/BottomSheetComponent';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { PvButton } from '~/components/PvButton';
import { PvQuickAccessMenu } from '~/components/PvQuickAccessMenu';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSlider } from '~/components/PvSlider';
import { PvText } from '~/components/PvText';
import { TypeResourceCard, TypeResourceCardSkeleton } from '~/components/TypeResourceCard';
import { Case } from './Case';

const noop = () => {};
const kinds = [
  { key: 'meeting', image: 'resource0', 'value-en': 'Meeting rooms' },
  { key: 'desk', image: 'resource1', 'value-en': 'Desks' },
  { key: 'lounge', image: 'resource2', 'value-en': 'Lounges' },
];

const Slider = ({ start, ...props }: { start: number[] } & Partial<Parameters<typeof PvSlider>[0]>) => {
  const [interval, setInterval] = useState(start);
  return (
    <View>
      <PvText title={interval.join(' to ')} />
      <PvSlider
        aria-label={interval.length > 1 ? ['From', 'To'] : 'Brightness'}
        min={0}
        max={100}
        circleSize={28}
        barSize={8}
        interval={interval}
        onChange={setInterval}
        {...props}
      />
    </View>
  );
};

const Tabs = ({ titles, locked }: { titles: string[]; locked?: boolean }) => (
  <View style={{ height: 100 }}>
    <PvScrollableTabBarView badgesCounter={[0, 3]} locked={locked}>
      {titles.map((title) => (
        <TabPage key={title} tabLabel={title}>
          <PvText title={`What is ${title.toLowerCase()}`} />
        </TabPage>
      ))}
    </PvScrollableTabBarView>
  </View>
);

const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];

/** The owner keeps the page, and the title of one counts what is typed there. */
const ControlledTabs = () => {
  const [page, setPage] = useState(0);
  const [visited, setVisited] = useState<number[]>([]);
  const [note, setNote] = useState('');
  return (
    <View style={{ height: 160 }}>
      <PvText title={`Visited: ${visited.join(', ')}`} />
      <PvButton title="To Friday" onPress={() => setPage(4)} />
      <PvScrollableTabBarView
        setPage={page}
        onChangeTab={({ i }) => {
          setPage(i);
          setVisited([...visited, i]);
        }}
      >
        {days.map((day, place) => (
          <TabPage key={day} tabLabel={place === 4 && note ? `${day} (${note.length})` : day}>
            <TextInput aria-label={`Note for ${day}`} style={{ height: 44 }} onChangeText={setNote} />
          </TabPage>
        ))}
      </PvScrollableTabBarView>
    </View>
  );
};

export const Containers = () => {
  const sheet = useRef<BottomSheetHandle>(null);
  return (
    <>
      <Case name="sliders">
        <Slider start={[40]} />
        <Slider start={[20, 80]} step={10} />
        <Slider start={[50]} isDisabled />
      </Case>
      <Case name="tabs">
        <Tabs titles={['Coming', 'Asked for', 'Past']} />
        <Tabs titles={days} locked />
        <ControlledTabs />
      </Case>
      <Case name="bubbles">
        <PvQuickAccessMenu
          bubbleObjects={[
            { image: 'light', label: 'Light', isSelected: true, onPress: noop },
            { image: 'blinds', label: 'Blinds', onPress: noop },
            { label: '21°', onPress: noop },
          ]}
        />
      </Case>
      <Case name="cards in a titled list">
        <View style={{ height: 150 }}>
          <DovraFlatlist
            horizontal
            title="Book again"
            data={kinds}
            renderItem={({ item }) => <TypeResourceCard item={item} onPress={noop} />}
          />
        </View>
        <TypeResourceCardSkeleton />
      </Case>
      <Case name="bottom sheet">
        <View style={{ height: 160, backgroundColor: '#f1f1f1' }}>
          <PvButton title="Open" onPress={() => sheet.current?.open()} />
          <BottomSheetComponent ref={sheet} blurredBackground onTouchOutside={() => sheet.current?.close()}>
            <PvText title="Desk 12, by the window" />
          </BottomSheetComponent>
        </View>
      </Case>
    </>
  );
};
