/*
 * Stands in with empty props, so that components can spread them on every platform without
 * handling keys.
 */
import type { ViewProps } from 'react-native';

/** Phones pick by touch alone. */
export const arrowKeys = (_columns: number, _onMove?: (index: number) => void): ViewProps => ({});

export const tabStop = (_isEntry: boolean): { tabIndex?: 0 | -1 } => ({});

export const useChoiceKeys = (): ViewProps => ({});

export const searchKeys: ViewProps = {};
