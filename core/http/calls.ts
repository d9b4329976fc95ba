import type { AxiosResponse } from 'axios';

import { inTurn } from './inTurn';
import { apiClient } from './client';
import type { PagedList } from './records';
import { transfer } from './transfer';

const PAGE_SIZE = 100;

/** All records of a paginated list, fetched one page after the other. */
export async function everyPage<Row>(
  fetchPage: (paging: { page: number; limit: number }) => Promise<PagedList<Row>>,
  mostPages = Infinity,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (let page = 1; page <= mostPages; page += 1) {
    const { data = [], total, limit = PAGE_SIZE } = await fetchPage({ page, limit: PAGE_SIZE });
    rows.push(...data);
    if (data.length < limit || rows.length >= total) break;
  }
  return rows;
}

interface ListOptions {
  signal?: AbortSignal;
  /** Whether a reply without the list stands for an empty one. Otherwise it is a failure. */
  mayBeMissing?: boolean;
}

/** As many connections as phones open to one server. Further requests would wait while their time limit runs. */
const PAGES_AT_ONCE = 5;

/**
 * All records of a paginated list. The first page tells how many there are, and the others are then fetched together: on
 * a poor line each takes half a second, however small.
 */
export async function list<Row>(url: string, filter?: object, options: ListOptions = {}): Promise<Row[]> {
  const { signal, mayBeMissing } = options;
  const fetchPage = async (paging: { page: number; limit: number }) => {
    const page = (await apiClient.get<PagedList<Row>>(url, { params: { ...filter, ...paging }, signal })).data;
    if (!page.data && !mayBeMissing) throw new Error(`The reply to ${url} has no list.`);
    return { ...page, data: page.data ?? [] };
  };
  const first = await fetchPage({ page: 1, limit: PAGE_SIZE });
  const pages = [first];
  const waiting = pagesAfterFirst(first);
  const fetchWaiting = async () => {
    // A failure leaves the loop, which closes the generator for the others too.
    for (const page of waiting) pages[page - 1] = await fetchPage({ page, limit: PAGE_SIZE });
  };
  await Promise.all(Array.from({ length: PAGES_AT_ONCE }, fetchWaiting));
  // A record added or removed meanwhile has shifted others, perhaps onto a page that was fetched before.
  const isShifted = pages.some(({ total }) => total !== first.total);
  return isShifted ? everyPage(fetchPage) : pages.flatMap(({ data }) => data);
}

function* pagesAfterFirst({ total, limit = PAGE_SIZE }: PagedList<unknown>) {
  for (let page = 2; page <= Math.ceil(total / limit); page += 1) yield page;
}

function contentOf<Answer>({ data, config }: AxiosResponse<Answer>): Answer {
  if (!data) throw new Error(`Nothing came from ${config.url}`);
  return data;
}

/** Fails if the server answers with nothing, as some do for a record that they don't have. */
export const read = async <Answer>(url: string, params?: object) =>
  contentOf(await apiClient.get<Answer>(url, { params }));

/** For a record that the form goes on with. An empty answer counts as a lost one, and the next press finds the record. */
export const create = async <Created>(url: string, body: object) => contentOf(await apiClient.post<Created>(url, body));

export const post = async <Created>(url: string, body?: object) => (await apiClient.post<Created>(url, body)).data;

/** Multipart upload. The Content-Type header isn't set here, because it has to carry the generated boundary. */
export const upload = async <Stored>(url: string, form: FormData) =>
  transfer(
    async (signal, onUploadProgress) =>
      (await apiClient.post<Stored>(url, form, { timeout: 0, signal, onUploadProgress })).data,
  );

/** Changes of one address are sent one after the other, as are those of `put`. */
export const update = <Updated>(url: string, body?: object) =>
  inTurn(url, async () => (await apiClient.patch<Updated>(url, body)).data);

/** Waits for the changes of the same address that were sent before. */
export const put = <Stored>(url: string, body: object) =>
  inTurn(url, async () => (await apiClient.put<Stored>(url, body)).data);

export const remove = async (url: string) => (await apiClient.delete<unknown>(url)).data;
