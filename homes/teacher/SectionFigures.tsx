import type { AtRiskStudent, SectionGradeTrends } from '../../features/reports/records';
import type { Reading } from '../../ui/lists';
import { AtRiskStudents } from './AtRiskStudents';
import { GradeTrends } from './GradeTrends';

interface Props {
  atRisk: Reading<AtRiskStudent[]>;
  trends: Reading<SectionGradeTrends>;
}

/** How the teacher's sections do, below what one sees of the day at first. */
export const SectionFigures = ({ atRisk, trends }: Props) => (
  <>
    <AtRiskStudents query={atRisk} />
    <GradeTrends query={trends} />
  </>
);
