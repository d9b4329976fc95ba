/** The server's error body; a list is for validation failures. */
export type ApiErrorBody = { message: string | string[] };

export type PagedList<T> = { data: T[]; total: number; page: number; limit: number };
