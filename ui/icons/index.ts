export { Icon } from './Icon';
export { Ionicon, type IoniconName } from './Ionicon';
export { ICON_PATHS, type IconName } from './paths';
