import { getErrorMessage } from '../../../../core/http/errors';
import { useSections, useStudentsOfYear } from '../../queries';
import { assignCandidates } from '../../../students/studentPicks';
import { useViewedYearId } from '../../viewedYear';

/**
 * Who is in a section and who can join it: the students of the viewed year and, while that isn't the active one, those
 * of the active year too, who move up into the viewed one.
 */
export function useJoiningStudents(sectionId: string | undefined, search: string) {
  const viewedYearId = useViewedYearId();
  const chosen = !!sectionId;
  const sections = useSections();
  const roster = useStudentsOfYear({ sectionId, academicYearId: viewedYearId }, { enabled: chosen });
  const ownPool = useStudentsOfYear({ search, academicYearId: viewedYearId }, { enabled: chosen });
  const activePool = useStudentsOfYear({ search }, { enabled: chosen && !!viewedYearId });

  const lists = [sections, roster, ownPool, ...(viewedYearId ? [activePool] : [])];
  const failed = lists.find(({ isError }) => isError);
  return {
    section: sections.data?.find(({ id }) => id === sectionId),
    roster: roster.data,
    candidates: sectionId ? assignCandidates([ownPool.data ?? [], activePool.data ?? []], sectionId) : [],
    loading: lists.some(({ isLoading }) => isLoading),
    error: failed && getErrorMessage(failed.error),
    refetch: () => void Promise.all(lists.map((list) => list.refetch())),
  };
}
