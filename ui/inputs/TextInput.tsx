/*
 * Wraps the platform's text input with the theme, an unsaved-input signal and cleaned-up typing.
 * Typed text goes raw to the unsaved-form hook, then through `readTyped` to the caller. Focus is
 * kept in local state for the chalk line and also broadcast, so that a scrolling page can bring
 * the field into sight.
 */
import { type Ref, useContext, useState } from 'react';
import { TextInput as PlatformTextInput, type TextInputProps as PlatformTextInputProps } from 'react-native';

import { MAX_FONT_SCALE, typeset } from '../../core/text/fonts';
import { useTypedText } from '../../core/unsavedForms';
import { theme } from '../../core/theme/engine';
import { chalkLine } from './chalkLine';
import { useErrorId } from './FieldFrame';
import { notifyInputFocus } from './focusedInput';
import { platformInputStyle, platformSubmit } from './platformInputStyle';
import { readTyped } from './readTyped';
import { platformSelects, selectText } from './selectText';
import { WindowIsShown } from './windowShown';

export type TextInputProps = PlatformTextInputProps & { ref?: Ref<PlatformTextInput>; 'aria-invalid'?: boolean };

export function TextInput({ style, onFocus, onBlur, onChangeText, selectTextOnFocus, ...rest }: TextInputProps) {
  const { ink, ink3, primaryText } = theme();
  const [focused, setFocused] = useState(false);
  const errorId = useErrorId();
  const tellOfTyping = useTypedText(rest.value);
  // `autoFocus` only works on mount, so the `key` below remounts the input once its window is shown.
  const isShown = useContext(WindowIsShown);
  // Order decides here. The caller's props override the submit defaults, while the frame's error
  // and the gated `autoFocus` override the caller. In `style`, the chalk line follows the caller's
  // style because it has to replace that border.
  return (
    <PlatformTextInput
      key={String(!rest.autoFocus || isShown)}
      maxFontSizeMultiplier={MAX_FONT_SCALE}
      placeholderTextColor={ink3}
      selectionColor={primaryText}
      cursorColor={primaryText}
      {...platformSubmit(rest)}
      {...rest}
      {...(errorId && { 'aria-invalid': true, 'aria-describedby': errorId })}
      autoFocus={rest.autoFocus && isShown}
      onChangeText={(text) => {
        // A search term doesn't count as unsaved input.
        if (rest.returnKeyType !== 'search') tellOfTyping(text);
        // With a numeric `keyboardType`, a typed "٫" reaches the caller as a dot, so a controlled
        // value holds the cleaned text.
        onChangeText?.(readTyped(text, rest));
      }}
      selectTextOnFocus={selectTextOnFocus && platformSelects}
      onFocus={(event) => {
        setFocused(true);
        onFocus?.(event);
        if (selectTextOnFocus) selectText(event);
        notifyInputFocus();
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
      style={[
        platformInputStyle(primaryText),
        { color: ink },
        style,
        chalkLine(style, { multiline: rest.multiline, focused, invalid: rest['aria-invalid'] }),
        typeset(style),
      ]}
    />
  );
}
