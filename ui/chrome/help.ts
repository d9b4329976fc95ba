import type { ParamListBase, TypedNavigator } from '@react-navigation/native';
import type {
  createNativeStackNavigator,
  NativeStackNavigationOptions,
  NativeStackTypeBag,
} from '@react-navigation/native-stack';

/** One point, or several. */
export type HelpText = string | readonly string[];

export interface HelpGuide {
  title: string;
  steps: readonly { title: string; body: HelpText }[];
}

export interface HelpEntry {
  title: string;
  body: HelpText;
  guide?: HelpGuide;
}

/** The help of nearly every screen: one point, or several. */
export const helpOf = (...body: string[]): HelpEntry => ({ title: 'كيف تُستخدم هذه الشاشة؟', body });

export interface HelpOptions {
  help?: HelpEntry;
}

type StackWithHelp<ParamList extends ParamListBase> = TypedNavigator<
  Omit<NativeStackTypeBag<ParamList>, 'ScreenOptions'> & { ScreenOptions: NativeStackNavigationOptions & HelpOptions }
>;

/** Adds `help` to the type of a stack's screen options. */
export const allowHelp = <ParamList extends ParamListBase>(
  stack: ReturnType<typeof createNativeStackNavigator<ParamList>>,
) => stack as unknown as StackWithHelp<ParamList>;

export const readHelp = (options: object) => (options as HelpOptions).help;
