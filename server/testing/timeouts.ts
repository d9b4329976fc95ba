import { configure } from '@testing-library/react-native';

// In a full run the tests share the machine with other steps, and can be many times slower.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);
