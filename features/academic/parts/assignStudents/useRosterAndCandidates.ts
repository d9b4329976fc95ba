import { assignCandidates } from '../../studentPicks';
import { useAcademicYears, useSections, useStudentsOfYear } from '../../queries';
import { isAfterActiveYear } from '../../rules';
import { useViewedYearId } from '../../viewedYear';

/** The section chosen on the screen, and its grade. */
export type ChosenSection = { sectionId?: string; gradeId?: string };

/**
 * The students of a section, and the candidates who can be assigned to it. Those are the students of the viewed year
 * and, if that year is yet to come, also those of the active year, who move up into it.
 */
export function useRosterAndCandidates({ sectionId, gradeId }: ChosenSection, search: string) {
  const viewedYearId = useViewedYearId();
  const years = useAcademicYears();
  const takesActive = isAfterActiveYear(years.data, viewedYearId);
  const chosen = !!sectionId;
  const sections = useSections(gradeId);
  const roster = useStudentsOfYear({ sectionId, academicYearId: viewedYearId }, { enabled: chosen });
  const ownPool = useStudentsOfYear({ search, academicYearId: viewedYearId }, { enabled: chosen });
  const activePool = useStudentsOfYear({ search }, { enabled: chosen && takesActive });

  const pools = [ownPool, ...(takesActive ? [activePool] : [])];
  const lists = [sections, roster, ...pools, ...(viewedYearId ? [years] : [])];
  const section = sections.data?.find(({ id }) => id === sectionId);
  return {
    section,
    takesActive,
    roster,
    candidates: sectionId
      ? assignCandidates(
          pools.map(({ data = [] }) => data),
          sectionId,
        )
      : [],
    loading: lists.some(({ isLoading }) => isLoading),
    /** Doesn't wait for the candidates, which are fetched anew for each search. */
    query: {
      data: section && roster.data,
      error: lists.find(({ error }) => error)?.error ?? null,
      refetch: () => Promise.all(lists.map((list) => list.refetch())),
    },
  };
}
