/*
 * Holds the props, text sizes and spoken label of the section pills.
 */
import type { Section } from '../../records';

export interface SectionPillsProps {
  sections: Section[];
  onOpen: (section: Section) => void;
  onEdit: (section: Section) => void;
}

export const NAME_TEXT = { fontSize: 15 };
export const STUDENTS_TEXT = { fontSize: 11.5 };

/**
 * An undefined `studentCount` is read out as 0.
 */
export const describeSection = ({ name, studentCount = 0 }: Section) => `الشعبة ${name}، ${studentCount} طالباً`;
