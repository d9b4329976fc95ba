import { InteractionManager } from 'react-native';

/**
 * Lists leave their further rows to the browser's idle time, which doesn't come for seconds while somebody scrolls: a
 * list would seem to end after its first rows. Work with a deadline isn't left to it.
 */
export const growListsWhileScrolling = () => InteractionManager.setDeadline(50);
