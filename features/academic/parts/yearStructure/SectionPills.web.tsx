/*
 * Draws the section pills for the web as plain buttons and spans instead of React Native views.
 * `SectionPills` works out the three looks once and passes them to each `Pill`, which measures
 * itself to draw its chalk frame and handles its own presses. The metro-style `.web` ending makes
 * bundlers pick this module in browsers, so its props and behaviour must stay in step with the
 * native one.
 */
import type { PointerEvent } from 'react';
import { StyleSheet } from 'react-native';

import { useLook } from '../../../../core/platform/useLook';
import { font, typeset } from '../../../../core/text/fonts';
import { theme } from '../../../../ui';
import { pressIn } from '../../../../ui/board/pressing';
import { ChalkFrame, useLayoutSize } from '../../../../ui/chalk';
import type { Section } from '../../records';
import { framedWord } from '../FramedPress';
import { describeSection, NAME_TEXT, type SectionPillsProps, STUDENTS_TEXT } from './sectionPillParts';

interface PillProps extends Pick<SectionPillsProps, 'onOpen' | 'onEdit'> {
  section: Section;
  /**
   * What `useLook` returned for each element, ready to be spread onto it.
   */
  looks: Record<'pill' | 'name' | 'students', ReturnType<typeof useLook>>;
}

/** A school has dozens of them: as plain elements that share their looks, they don't hold up a cheap phone's browser. */
export function SectionPills({ sections, ...open }: SectionPillsProps) {
  const { ink, ink3 } = theme();
  // These hooks run once per list and not once per pill, so dozens of sections add no further
  // style work.
  const looks = {
    pill: useLook([styles.pill, framedWord]),
    name: useLook([styles.name, typeset(NAME_TEXT), font(700), { color: ink }]),
    students: useLook([typeset(STUDENTS_TEXT), { color: ink3 }]),
  };
  return (
    <div {...useLook(styles.pills)}>
      {sections.map((section) => (
        <Pill key={section.id} section={section} looks={looks} {...open} />
      ))}
    </div>
  );
}

function Pill({ section, looks, onOpen, onEdit }: PillProps) {
  const testId = `structure-section-${section.id}`;
  // There is no size until the button has been measured, and the frame is drawn only from then on.
  const [size, measured] = useLayoutSize(testId);
  const { primary, primarySoft } = theme();
  // Sets the background on the element itself, so pressing doesn't render the pill again. An empty
  // string removes the inline colour and the transparent one of the look returns.
  const press = (event: PointerEvent<HTMLElement>) => {
    // Read during the event because `currentTarget` is cleared once the handler has finished,
    // while the callback may run later.
    const { style } = event.currentTarget;
    pressIn(
      event,
      (pressed) => (style.backgroundColor = pressed ? primarySoft : ''),
      () => onEdit(section),
    );
  };
  return (
    <button
      {...measured}
      {...looks.pill}
      aria-label={describeSection(section)}
      data-testid={testId}
      onClick={() => onOpen(section)}
      onPointerDown={press}
    >
      {size && <ChalkFrame w={size.w} h={size.h} radius={12} color={primary} />}
      <span {...looks.name} dir="auto">
        {section.name}
      </span>
      <span {...looks.students}>{section.studentCount ?? 0}</span>
    </button>
  );
}

/**
 * `position` and `zIndex` give each pill its own stacking context, which keeps its layers from
 * mixing with its neighbours'. The name needs `overflow`, `textOverflow` and `whiteSpace` together
 * to end in an ellipsis. The cast admits CSS values that React Native's style types don't have.
 */
const styles = StyleSheet.create({
  pills: { display: 'flex', flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  pill: {
    position: 'relative',
    zIndex: 0,
    display: 'flex',
    flexDirection: 'column',
    boxSizing: 'border-box',
    borderWidth: 0,
    backgroundColor: 'transparent',
    cursor: 'pointer',
    touchAction: 'manipulation',
    userSelect: 'none',
  },
  name: { maxWidth: '100%', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' },
} as Record<string, object>);
