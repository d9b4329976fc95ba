/*
 * Shows the text inputs in their states: focused, resting, wrong, disabled, hidden and multiline,
 * followed by a keyboard-aware screen with a footer. Only two fields are controlled through page
 * state; the others start from a defaultValue or empty and keep their own text.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { colors } from '../core/theme/tokens';
import { DButton } from '../ui/board';
import { KeyboardAwareScreen, PasswordInput, TextField, TextInput } from '../ui/inputs';
import { Shown } from './Shown';

/**
 * Shared by the three inputs under the chalk caption, which expects a boxed style to turn into a
 * line. The border, radius and padding are therefore the material for that conversion, and
 * removing them would leave the sample nothing to show. The colour comes from the static tokens,
 * not from theme(), so one object built at load time is enough.
 */
const boxed = { borderWidth: 1, borderRadius: 12, borderColor: colors.border, padding: 12, fontSize: 15 };

/**
 * Only the first field asks for autoFocus, since one input at a time can hold the focus. The
 * keyboard-aware screen sits in a box of height 280, which gives its three fields and footer a
 * bounded space.
 */
export default function InputsPage() {
  const [name, setName] = useState('');
  // Starts with text so that the hidden field has something to mask as soon as the page opens.
  const [password, setPassword] = useState('sample');
  return (
    <>
      <Shown name="TextField: focused, resting, wrong, disabled">
        <TextField
          autoFocus
          label="الاسم الكامل"
          icon="user"
          placeholder="كما في الهوية"
          value={name}
          onChangeText={setName}
        />
        <TextField
          label="البريد الإلكتروني"
          icon="mail"
          keyboardType="email-address"
          defaultValue="layla@alnoor.test"
        />
        <TextField label="رقم الهاتف" icon="phone" error="أدخل رقماً صحيحاً" defaultValue="+963 99" />
        <TextField placeholder="بلا عنوان، لا يُعدَّل" editable={false} />
      </Shown>
      <Shown name="TextField: hidden text, with the eye and without">
        <TextField label="كلمة المرور" icon="lock" secureTextEntry value={password} onChangeText={setPassword} />
        <TextField label="كلمة المرور الحالية" secureTextEntry revealToggle={false} defaultValue="sample" />
      </Shown>
      <Shown name="TextField: several lines">
        <TextField label="ملاحظات" icon="note" multiline placeholder="اكتب ما تراه مناسباً" />
        <TextField label="سبب الغياب" multiline error="السبب مطلوب" />
      </Shown>
      <Shown name="TextInput, PasswordInput: a boxed style becomes a line of chalk">
        <TextInput accessibilityLabel="سطر" style={boxed} placeholder="سطر واحد" />
        <TextInput accessibilityLabel="أسطر" style={boxed} placeholder="عدّة أسطر" multiline />
        <PasswordInput accessibilityLabel="كلمة المرور" style={boxed} defaultValue="sample" />
      </Shown>
      <Shown name="KeyboardAwareScreen with its footer">
        <View style={{ height: 280 }}>
          <KeyboardAwareScreen
            contentContainerStyle={{ gap: 16 }}
            footer={<DButton label="حفظ" block style={{ margin: 12 }} />}
          >
            {['الاسم الأول', 'اسم الأب', 'الكنية'].map((label) => (
              <TextField key={label} label={label} />
            ))}
          </KeyboardAwareScreen>
        </View>
      </Shown>
    </>
  );
}
