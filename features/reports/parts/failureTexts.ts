/*
 * Turns a failed request into a text for the user: some statuses have a wording of their own, and
 * the rest get the general message.
 */
import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { m10Strings } from '../kit/texts';

const { forbiddenSection, forbiddenStudent, studentNoSection } = m10Strings.errors;

export const explainReport = (error: Error) =>
  getErrorStatus(error) === 403 ? forbiddenSection : getErrorMessage(error);

const TREND_TEXTS: Record<number, string | undefined> = { 403: forbiddenStudent, 404: studentNoSection };

/**
 * An error without a status is looked up as 0, which has no entry.
 */
export const explainTrend = (error: Error) => TREND_TEXTS[getErrorStatus(error) ?? 0] ?? getErrorMessage(error);
