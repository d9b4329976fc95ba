import type { AxiosResponse } from 'axios';

import { apiClient } from './client';

const { response } = apiClient.interceptors;
const added: number[] = [];

/** Changes what the server answers, until the test ends. */
export const changeReplies = (change: (reply: AxiosResponse) => AxiosResponse | Promise<AxiosResponse>) =>
  void added.push(response.use(change));

afterEach(() => added.splice(0).forEach((id) => response.eject(id)));
