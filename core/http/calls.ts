import { apiClient, FILE_TRANSFER_TIMEOUT_MS } from './client';
import type { PagedList } from './records';

const PAGE_SIZE = 100;

/** All records of a paginated list, fetched page by page. */
export async function everyPage<Row>(
  fetchPage: (paging: { page: number; limit: number }) => Promise<Pick<PagedList<Row>, 'data' | 'total'>>,
  mostPages = Infinity,
): Promise<Row[]> {
  const rows: Row[] = [];
  for (let page = 1; page <= mostPages; page += 1) {
    const { data = [], total } = await fetchPage({ page, limit: PAGE_SIZE });
    rows.push(...data);
    if (data.length < PAGE_SIZE || rows.length >= total) break;
  }
  return rows;
}

export const list = <Row>(url: string, filter?: object) =>
  everyPage<Row>(
    async (paging) => (await apiClient.get<PagedList<Row>>(url, { params: { ...filter, ...paging } })).data,
  );

export const read = async <Answer>(url: string, params?: object) => (await apiClient.get<Answer>(url, { params })).data;

export const post = async <Created>(url: string, body?: object) => (await apiClient.post<Created>(url, body)).data;

/** Multipart upload. The Content-Type header isn't set here, because it has to carry the generated boundary. */
export const upload = async <Stored>(url: string, form: FormData) =>
  (await apiClient.post<Stored>(url, form, { timeout: FILE_TRANSFER_TIMEOUT_MS })).data;

export const update = async <Updated>(url: string, body?: object) => (await apiClient.patch<Updated>(url, body)).data;

export const remove = async (url: string) => (await apiClient.delete<unknown>(url)).data;
