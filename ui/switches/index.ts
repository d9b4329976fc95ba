export { ChalkSwitch } from './ChalkSwitch';
export { hiddenView } from './hiddenView';
export { SelectionBar } from './SelectionBar';
export { SelectionCheckbox } from './SelectionCheckbox';
export { SwitchBoard, type BoardView } from './SwitchBoard';
export { useSwitchSlot } from './switchSlot';
export { useSelection, type Selection } from './useSelection';
