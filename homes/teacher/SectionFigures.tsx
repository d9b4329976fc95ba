import type { AtRiskStudent, SectionGradeTrends } from '../../features/reports/records';
import type { Reading } from '../../ui/lists';
import { AtRiskStudents } from './AtRiskStudents';
import { GradeTrends } from './GradeTrends';

interface Props {
  atRisk: Reading<AtRiskStudent[]>;
  trends: Reading<SectionGradeTrends>;
}

/** The lower part of the teacher's home: students at risk and the sections' grade trends. */
export const SectionFigures = ({ atRisk, trends }: Props) => (
  <>
    <AtRiskStudents query={atRisk} />
    <GradeTrends query={trends} />
  </>
);
