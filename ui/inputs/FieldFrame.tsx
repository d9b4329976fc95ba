import { createContext, type ReactNode, useContext, useId } from 'react';
import { View, type TextStyle } from 'react-native';

import { Text } from '../../core/text/Text';
import { theme, type ThemeColors } from '../../core/theme/engine';

export type FieldNotes = { label?: string; hint?: string; error?: string };

type Props = FieldNotes & {
  /** What stands under the label: a text, a phone number, a button that opens a picker, or a control of a plain form. */
  kind: keyof typeof LOOKS;
  children: ReactNode;
};

interface Look {
  gap: number;
  label: TextStyle;
  labelInk: keyof ThemeColors;
  note: TextStyle;
  hintInk: keyof ThemeColors;
  errorWeight: TextStyle['fontWeight'];
}

const onBoard = { gap: 6, labelInk: 'ink2', note: { fontSize: 12 }, hintInk: 'ink3' } as const;
const onForm = { gap: 4, note: { fontSize: 13 }, hintInk: 'ink2', errorWeight: '400' } as const;

const LOOKS = {
  typed: { ...onBoard, label: { fontSize: 13, fontWeight: '600' }, errorWeight: '600' },
  picked: { ...onBoard, label: { fontSize: 13.5, fontWeight: '600' }, errorWeight: '400' },
  form: { ...onForm, label: { fontSize: 15, fontWeight: '600' }, labelInk: 'ink' },
  phone: { ...onForm, label: { fontSize: 13 }, labelInk: 'ink2' },
} satisfies Record<string, Look>;

const ErrorId = createContext<string | undefined>(undefined);

/** The id of the surrounding field's error message while it has one, for the input's `aria-describedby`. */
export const useErrorId = () => useContext(ErrorId);

/** The frame of every field: the label, the control, and below it the error or else the hint. */
export function FieldFrame({ kind, label, hint, error, children }: Props) {
  const look: Look = LOOKS[kind];
  const colors = theme();
  const errorId = useId();
  return (
    <View style={{ gap: look.gap }}>
      {!!label && <Text style={[look.label, { color: colors[look.labelInk] }]}>{label}</Text>}
      <ErrorId value={error ? errorId : undefined}>{children}</ErrorId>
      {error ? (
        <Text
          id={errorId}
          aria-live="polite"
          style={[look.note, { fontWeight: look.errorWeight, color: colors.danger }]}
        >
          {error}
        </Text>
      ) : (
        !!hint && <Text style={[look.note, { color: colors[look.hintInk] }]}>{hint}</Text>
      )}
    </View>
  );
}

export function underline(state: 'resting' | 'focused' | 'wrong') {
  const { danger, primaryText, glassLine } = theme();
  return { borderBottomWidth: 1.5, borderColor: { resting: glassLine, focused: primaryText, wrong: danger }[state] };
}
