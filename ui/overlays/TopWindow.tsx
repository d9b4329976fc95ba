export { Modal as TopWindow } from 'react-native';
