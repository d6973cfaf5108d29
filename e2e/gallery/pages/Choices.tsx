import { useState } from 'react';
import { BottomSelectInput } from '~/components/BottomSelectInput';
import { type Civility, CivilityFormBtns } from '~/components/CivilityFormBtns';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvPicker } from '~/components/PvPicker';
import { PvRowButton } from '~/components/PvRowButton';
import { PvSelect } from '~/components/PvSelect';
import { PvSimpleSelect } from '~/components/PvSimpleSelect';
import { PvSwitch } from '~/components/PvSwitch';
import { SelectWithArrow } from '~/components/SelectWithArrow';
import { Case } from './Case';
import { ModalHost } from './ModalHost';

const floors = ['Ground floor', 'First floor', 'Second floor, with the terrace and the large meeting rooms'];
const options = floors.map((label, place) => ({ _id: `${place}`, label }));
const sheetOptions = floors.map((label, place) => ({ value: `${place}`, label, unselectable: place === 2 }));

export const Choices = () => {
  const [one, setOne] = useState('1');
  const [none, setNone] = useState('');
  const [several, setSeveral] = useState(['0', '1']);
  const [isOn, setOn] = useState(true);
  const [civility, setCivility] = useState<Civility>('mme');
  const [sheetValue, setSheetValue] = useState<string>();
  const [sheetValues, setSheetValues] = useState(['0', '1']);
  const single = { options, selected: one, onSelect: setOne, placeholder: 'Choose a floor' };
  const empty = { ...single, selected: none, onSelect: setNone };
  const multiple = { ...single, multiple: true, selected: several, onSelect: setSeveral } as const;
  return (
    <ModalHost>
      <Case name="select: labelled, empty, several, counted, off">
        <PvSelect {...single} label="Floor" required displayArrow />
        <PvSelect {...empty} label="Second choice" displayArrow />
        <PvSelect {...empty} />
        <PvSelect {...multiple} label="Floors" />
        <PvSelect {...multiple} label="Floors" displayCount />
        <PvSelect {...single} label="Fixed floor" disabled />
      </Case>
      <Case name="simple select: underlined, pill, several">
        <PvSimpleSelect {...single} label="Floor" required showArrow />
        <PvSimpleSelect {...empty} roundedContainer showArrow arrowType="chevronDown" />
        <PvSimpleSelect {...multiple} label="Floors" />
      </Case>
      <Case name="select with arrow, picker">
        <SelectWithArrow {...empty} label="Language" required />
        <PvPicker
          title="Location"
          required
          options={options.map(({ _id, label }) => ({ id: _id, label }))}
          selected={none}
          onValueChange={(id = '') => setNone(id)}
        />
      </Case>
      <Case name="from a sheet: one, several, chips, off">
        <BottomSelectInput
          modalTitle="Space"
          placeholder="Choose"
          required
          searchable
          isChevronEnabled
          options={sheetOptions}
          value={sheetValue}
          onChange={setSheetValue}
        />
        <BottomSelectInput
          isMultiple
          modalTitle="Status"
          variant="rounded"
          options={sheetOptions}
          value={sheetValues}
          onChange={setSheetValues}
          rightActionEnabled
        />
        <BottomSelectInput modalTitle="Zone" placeholder="All" disabled isChevronEnabled />
      </Case>
      <Case name="sheets: loading, empty, only to look at">
        <BottomSelectInput modalTitle="Rooms" placeholder="None" isLoading />
        <BottomSelectInput modalTitle="Desks" placeholder="None" searchable />
        <BottomSelectInput
          isMultiple
          locked
          modalTitle="Days"
          options={sheetOptions.map((option) => ({ ...option, icon: 'calendar' }))}
          value={sheetValues}
        />
      </Case>
      <Case name="on, off, can't be changed">
        <PvSwitch title="Tell me about news" value={isOn} onValueChange={setOn} isRequired />
        <PvSwitch title="Repeat" value={!isOn} onValueChange={() => setOn(!isOn)} borderBottom iconName="calendar" />
        <PvSwitch title="Public" value disabled onValueChange={setOn} />
        <PvSwitch value={isOn} onValueChange={setOn} aria-label="Without a title" />
      </Case>
      <Case name="rows that open something, or hold what does">
        <PvRowButton title="Host" required rightText="Ada Lindqvist" borderBottom onPress={() => {}} />
        <PvRowButton
          title="Title"
          rightText="An answer that is much too long for its row is cut, and not the name of the row"
          hideArrow
          borderBottom
        />
        <PvRowButton title="A long title that has the row for itself, and still doesn't fit into it" hideArrow />
        <PvRowButton title="State" hideArrow onPress={() => setOn(false)}>
          <BottomSelectInput
            modalTitle="State"
            variant="rounded"
            options={sheetOptions}
            value={sheetValue}
            onChange={setSheetValue}
          />
        </PvRowButton>
      </Case>
      <Case name="civility">
        <CivilityFormBtns civility={civility} onSelect={setCivility} />
      </Case>
      <Case name="filters above a list">
        <PvFilterLine
          placeholder="Search"
          icons={[{ name: 'filter', 'aria-label': 'Filter', badge: true, onPress: () => {} }, null]}
          options={[
            { id: 'mine', label: 'Mine', selected: isOn, onPress: () => setOn(!isOn) },
            { id: 'old', label: 'Past', disabled: true },
          ]}
        />
      </Case>
    </ModalHost>
  );
};
