export { createStack } from './createStack';
export { createTabs } from './createTabs';
