/*
 * Draws controls of the design system in fixed states, grouped into named cases, so that their
 * looks can be compared on one page. Most handlers do nothing, so pressing a control leaves the
 * page as it was. The exception is the pair of radio rows, North and South, which read and write
 * the only state the page keeps. Everything else comes from literal props or from the constants
 * above the component.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Badge } from '~/components/designSystem/Badge';
import { IconButton } from '~/components/designSystem/IconButton';
import { Input } from '~/components/designSystem/Input';
import { InputSearch } from '~/components/designSystem/InputSearch';
import { Label } from '~/components/designSystem/Label';
import { ListItemButton } from '~/components/designSystem/ListItemButton';
import { PageContainer } from '~/components/designSystem/PageContainer';
import { PlayButton } from '~/components/designSystem/PlayButton';
import { Stack } from '~/components/designSystem/Stack';
import { UserAvatar } from '~/components/designSystem/UserAvatar';
import { Case } from './Case';

/**
 * Shared by the controls that are only looked at. Their selected and disabled props are fixed, so
 * a press on "Newsletter", for example, leaves it ticked.
 */
const noop = () => {};
/**
 * Without "as const" the values would widen to string, and the style prop, which accepts only
 * certain words for flexDirection, would refuse them. The wrap moves controls to a next line on a
 * narrow window instead of squeezing them.
 */
const row = { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 12 } as const;
/**
 * 'Ada Lovelace' becomes ['Ada', 'Lovelace']. The cast promises exactly two words, which split
 * itself can't prove, so a name added here needs one space. The last names also serve as React
 * keys below and must differ from each other.
 */
const people = ['Ada Lovelace', 'Grace Hopper', 'Alan Turing'].map((name) => name.split(' ') as [string, string]);

/**
 * Several controls appear at both ends of their range: a badge with 3 and one with 150, a row with
 * a bare label and one whose sub-label is long enough to wrap. Keep such extremes when you change
 * the sample texts.
 */
export const DesignSystem = () => {
  // Holds the label of the selected wing, which is also the row's id. Once 'South' is stored, the
  // comparison in the loop is true for South and false for North, so one choice replaces the
  // other. The handler gives its parameter a default because the state accepts only a string.
  const [chosen, setChosen] = useState('North');
  return (
    <PageContainer disableScroll>
      <Case name="labels">
        <Label size="xl" weight="bold" color="text-dark">
          Good morning
        </Label>
        <Label required>Company</Label>
        <Label size="xs" color="text-dimmed">
          Seen by everybody in the building
        </Label>
      </Case>
      <Case name="rows">
        <Stack>
          <ListItemButton
            appearance="plain"
            variant="chevron"
            iconStart="module-messaging"
            label="Messages"
            onPress={noop}
          />
          <ListItemButton
            appearance="plain"
            variant="select"
            iconStart="building"
            label="Building"
            subLabel="Where your rooms and desks are, and whose news you read every morning on the way to work"
            value="North tower"
            onPress={noop}
          />
          <ListItemButton appearance="plain" variant="select" label="Not now" value="None" disabled onPress={noop} />
          {['North', 'South'].map((wing) => (
            <ListItemButton
              key={wing}
              appearance="plain"
              label={wing}
              id={wing}
              variant="radio"
              selected={chosen === wing}
              onPress={(id = '') => setChosen(id)}
            />
          ))}
          <ListItemButton appearance="plain" label="Chosen" variant="radioCheckmark" selected onPress={noop} />
          <ListItemButton appearance="plain" label="Newsletter" variant="checkbox" selected onPress={noop} />
          <ListItemButton appearance="plain" label="Reminders" variant="checkbox" onPress={noop} />
          <ListItemButton appearance="plain" label="Fixed" variant="checkbox" disabled onPress={noop} />
          <ListItemButton label="On the page's colour" iconEnd="edit" onPress={noop} />
        </Stack>
      </Case>
      <Case name="buttons">
        <View style={{ gap: 8 }}>
          <View style={row}>
            <PlayButton label="Default" onPress={noop} />
            <PlayButton label="Dimmed" tone="dimmed" onPress={noop} />
            <PlayButton label="Danger" tone="danger" onPress={noop} />
          </View>
          <View style={row}>
            <PlayButton label="Primary" appearance="primary" onPress={noop} />
            <PlayButton label="Danger" appearance="primary" tone="danger" onPress={noop} />
            <PlayButton label="Text" appearance="text" onPress={noop} />
            <PlayButton label="Off" disabled onPress={noop} />
          </View>
          <View style={row}>
            <IconButton name="phone" aria-label="Call" onPress={noop} />
            <IconButton name="report" tone="danger" aria-label="Report" onPress={noop} />
            <Badge count={3} />
            <Badge count={150} />
          </View>
        </View>
      </Case>
      <Case name="avatars">
        <View style={row}>
          {people.map(([firstname, lastname]) => (
            <UserAvatar key={lastname} firstname={firstname} lastname={lastname} size="l" />
          ))}
          <UserAvatar firstname="Ada" lastname="Lovelace" size="s" />
          <UserAvatar firstname="Ada" lastname="Lovelace" size="xl" onEdit={noop} />
        </View>
      </Case>
      <Case name="inputs">
        <View style={{ gap: 8 }}>
          <InputSearch appearance="plain" placeholder="Search" value="desk" />
          <Input appearance="plain" placeholder="Floor" iconStart="building" />
        </View>
      </Case>
    </PageContainer>
  );
};
