export { loadAsync as loadFaces } from 'expo-font';
