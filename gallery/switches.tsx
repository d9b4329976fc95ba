/*
 * Shows the chalk switch, the selection controls and the switch board, both live and in fixed
 * states. State sits in the smallest component that needs it: the year in the page, the selected
 * count in SelectionBars and the search text in Search. Board builds the same two views for both
 * placements, and the hero placement adds a header to the pupils' list but not to the search.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { Row } from '../ui/board';
import { ScreenHero } from '../ui/chrome';
import { TextField } from '../ui/inputs';
import { ChalkSwitch, SelectionBar, SelectionCheckbox, SwitchBoard } from '../ui/switches';
import { Shown } from './Shown';
import { SignedIn } from './SignedIn';

/**
 * The second switch takes slice(0, 2), so it offers the first two years and stays on 'last'.
 */
const YEARS = [
  { value: 'this', label: 'هذه السنة' },
  { value: 'last', label: 'السنة الماضية' },
  { value: 'all', label: 'كل السنوات' },
];

/**
 * Used as row titles and React keys, so the names must be distinct; the length, 6, is also the
 * count for the selection bars.
 */
const PUPILS = ['سلمى الخطيب', 'يزن حداد', 'ليان درويش', 'كريم الأحمد', 'نور العلي', 'ماهر صباغ'];

export default function SwitchesPage() {
  const [year, setYear] = useState('this');
  return (
    <>
      <Shown name="ChalkSwitch">
        <ChalkSwitch options={YEARS} value={year} onChange={setYear} testID="year" />
        <ChalkSwitch options={YEARS.slice(0, 2)} value="last" onChange={() => {}} />
      </Shown>
      <Shown name="SelectionCheckbox" row>
        <SelectionCheckbox checked />
        <SelectionCheckbox checked={false} />
        <SelectionCheckbox checked small />
        <SelectionCheckbox checked={false} small />
      </Shown>
      <SelectionBars />
      <Shown name="SwitchBoard">
        <Board placement="top" />
      </Shown>
      <Shown name="SwitchBoard lending its switch to a hero; the second view has none">
        <SignedIn>
          <Board placement="hero" />
        </SignedIn>
      </Shown>
    </>
  );
}

/**
 * The three bars share their callbacks, but just the first reads the state. Pressing a button in a
 * bar with a fixed count therefore changes the first bar and not the one pressed.
 */
function SelectionBars() {
  // A count is enough here, as no single row can be picked: selecting all takes it from 0 to 6,
  // and the other three callbacks set it back to 0.
  const [selected, setSelected] = useState(0);
  const bar = {
    visibleCount: PUPILS.length,
    onSelectAll: () => setSelected(PUPILS.length),
    onClear: () => setSelected(0),
    onExit: () => setSelected(0),
    onAction: () => setSelected(0),
    actionLabel: 'حذف',
  };
  return (
    <Shown name="SelectionBar: live, some, busy">
      <SelectionBar {...bar} selectedCount={selected} />
      <SelectionBar {...bar} selectedCount={3} />
      <SelectionBar {...bar} selectedCount={PUPILS.length} busy />
    </Shown>
  );
}

/**
 * The fixed height gives the board, whose list fills its parent with flex: 1, a bounded area
 * within the page. The placement also ends the testID, as in board-hero, which keeps the two
 * boards apart.
 */
function Board({ placement }: { placement: 'top' | 'hero' }) {
  return (
    <View style={{ height: 280 }}>
      <SwitchBoard
        placement={placement}
        testID={`board-${placement}`}
        views={[
          { value: 'students', label: 'الطلاب', render: () => <Pupils hero={placement === 'hero'} /> },
          { value: 'accounts', label: 'الحسابات', render: () => <Search /> },
        ]}
      />
    </View>
  );
}

function Pupils({ hero }: { hero: boolean }) {
  return (
    <ScrollView style={{ flex: 1 }} testID="pupils">
      {hero && <ScreenHero title="المستخدمون" subtitle="" />}
      {PUPILS.map((name) => (
        <Row key={name} title={name} />
      ))}
    </ScrollView>
  );
}

function Search() {
  // The text lives in this component, so it lasts as long as the component stays mounted. The
  // sentence under the field holds only while the board keeps its hidden view mounted.
  const [text, setText] = useState('');
  return (
    <View style={{ padding: 16 }}>
      <TextField label="بحث" value={text} onChangeText={setText} />
      <Text style={{ color: theme().ink2 }}>يبقى ما كُتب هنا حين يظهر العرض الآخر.</Text>
    </View>
  );
}
