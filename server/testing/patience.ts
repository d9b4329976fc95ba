import { configure } from '@testing-library/react-native';

// Beside the other steps of a full run, what takes a moment alone can take seconds.
configure({ asyncUtilTimeout: 10_000 });
jest.setTimeout(30_000);
