/** The server's error body; a list is for validation failures. */
export type ApiErrorBody = { message: string | string[] };

/** A server may send fewer records a page than it was asked for; `limit` then says how many. */
export type PagedList<T> = { data: T[]; total: number; page?: number; limit?: number };
