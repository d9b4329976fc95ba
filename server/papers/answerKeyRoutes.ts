import type { Api } from '../api';

export function answerKeyRoutes(_api: Api): void {}
