import type { Role } from 'react-native';

/** Phones press by touch alone. */
export const activationKeys = (_role: Role, _press: (() => void) | undefined) => ({});
