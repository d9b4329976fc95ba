/** Tests run on a phone that somebody holds, not on an emulator. */
export const isDevice = true;
export const modelName = 'Phone';
export const osName = 'Android';
export const osVersion = '14';
