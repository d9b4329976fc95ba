import type { FastifyError, FastifyRequest } from 'fastify';
import { Refusal } from '../refusal';
import type { StoredFile } from './records';

const MB = 1024 * 1024;
const LARGEST_MB = 20;

/** Limits of the multipart plugin. */
export const uploadLimits = { fileSize: LARGEST_MB * MB, files: 1, fields: 20 };

/** The PDF in the form field "file", and the other fields, which aren't validated yet. */
export async function uploadOf(
  request: FastifyRequest,
): Promise<{ file: StoredFile; fields: Record<string, unknown> }> {
  const fields: Record<string, unknown> = {};
  let file: StoredFile | undefined;
  try {
    for await (const part of request.parts()) {
      if (part.type === 'field') fields[part.fieldname] = part.value;
      else file = { originalName: plainName(part.filename), bytes: await part.toBuffer() };
    }
  } catch (failure) {
    const { code, statusCode } = failure as Partial<FastifyError>;
    if (code === 'FST_REQ_FILE_TOO_LARGE') throw new Refusal(413, `الملف أكبر من ${LARGEST_MB} م.ب`);
    // Errors without a status come from the parser: the form is incomplete or isn't one.
    throw statusCode ? failure : new Refusal(400, 'تعذّرت قراءة الملف. أعد رفعه.');
  }
  if (file?.bytes.toString('latin1', 0, 5) !== '%PDF-') throw new Refusal(400, 'الملف المختار ليس ملف PDF');
  return { file, fields };
}

/** Phones send the name URL-encoded, browsers don't. */
function plainName(name: string): string {
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}
