import type { Feature } from '../institute';
import { answerKeyRoutes } from './answerKeyRoutes';
import { documentRoutes } from './documentRoutes';
import { paperRecords } from './records';
import { samples } from './sample';

/** The answer keys of assessments, and the general documents for students. */
export const papers: Feature = {
  records: paperRecords,
  routes: [answerKeyRoutes, documentRoutes],
  samples,
};
