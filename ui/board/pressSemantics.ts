/*
 * Turns a role and selected state into accessibility props, without any key handling.
 */
import type { Role } from 'react-native';

interface Pressed {
  role: Role;
  selected?: boolean;
  press?: () => void;
}

export const pressSemantics = ({ role, selected }: Pressed) => ({ role, 'aria-selected': selected });
