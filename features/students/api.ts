import { apiClient } from '../../core/http/client';
import { path } from '../../core/http/path';
import type { GuardianChild } from './records';

export const fetchGuardianChildren = async (guardianId: string) =>
  (await apiClient.get<GuardianChild[]>(path`/guardians/${guardianId}/students`)).data;
