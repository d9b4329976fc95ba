import { latinDigits } from '../../core/text/arabic';
import type { AssessmentType } from './records';
import { readScore } from './rules';

/** A weight as people read it: in percent, with at most one decimal. */
export const percentOfWeight = (weight: number) => Math.round(weight * 1000) / 10;

export const weightOfPercent = (percent: number) => Math.round(percent * 10) / 1000;

export const totalPercent = (types: readonly AssessmentType[] = []) =>
  percentOfWeight(types.reduce((sum, { weight }) => sum + (weight ?? 0), 0));

/** Parses a typed number, also with Arabic digits or a decimal comma. Returns `NaN` for anything else. */
export const readNumber = (text: string) => readScore(latinDigits(text).replace(/[,٫،]/g, '.'));

export const isPercent = (value: number) => value >= 0 && value <= 100;

/** Hours in which a mark can still be changed, two months at most. */
export const isEditWindow = (hours: number) => Number.isInteger(hours) && hours >= 0 && hours <= 1440;
