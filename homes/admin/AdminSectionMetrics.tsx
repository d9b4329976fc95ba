/*
 * Lets the user pick a metric and ranks the sections by it. Achievement and attendance are ranked
 * from the figures the dashboard has already asked for. Grades need a further choice, the
 * assessment type, and only then is a separate query made for that type. All paths end in the same
 * Ranking, which also hands the active filters on for the detail screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useAssessmentTypes } from '../../features/assessments/queries';
import { useAdminSectionsOverview } from '../../features/reports/queries';
import type { AdminSectionsOverview, FigurePeriod } from '../../features/reports/records';
import { ChalkSwitch, EmptyNote, Text, theme } from '../../ui';
import { Loaded, type Reading } from '../../ui/lists';
import type { SectionMetric } from './dashboard';
import { RankedSections } from './RankedSections';

const METRICS: { value: SectionMetric; label: string }[] = [
  { value: 'achievement', label: 'التحصيل' },
  { value: 'attendance', label: 'الحضور' },
  { value: 'grades', label: 'الدرجات' },
];

/**
 * The name travels with the id so that the detail screen can title its board without looking the
 * type up again.
 */
type ChosenType = { id: string; name: string };

interface Props {
  period: FigurePeriod;
  /** The dashboard's figures for the same period. */
  overview: Reading<AdminSectionsOverview>;
}

/** Ranks the sections by a chosen metric. */
export function AdminSectionMetrics({ period, overview }: Props) {
  const [metric, setMetric] = useState<SectionMetric>('achievement');
  const [type, setType] = useState<ChosenType>();
  // Leaving 'grades' forgets the chosen type, so coming back starts with the prompt to choose one.
  // Pressing 'grades' while already there keeps it.
  const choose = (next: SectionMetric) => {
    setMetric(next);
    if (next !== 'grades') setType(undefined);
  };
  return (
    <View style={styles.column}>
      <ChalkSwitch options={METRICS} value={metric} onChange={choose} testID="section-metric" />
      {metric === 'grades' && <TypeStrip chosen={type} onChoose={setType} />}
      {metric !== 'grades' && <Ranking query={overview} metric={metric} period={period} />}
      {metric === 'grades' && type && <TypeRanking type={type} period={period} />}
    </View>
  );
}

/**
 * Offers the assessment types once they have loaded. The switch deals in ids only, so the chosen
 * id is looked up in the loaded list to recover the name; an id that is not found would clear the
 * choice.
 */
function TypeStrip({ chosen, onChoose }: { chosen?: ChosenType; onChoose: (type?: ChosenType) => void }) {
  const { ink3, line } = theme();
  const hint = [styles.hint, { color: ink3 }];
  return (
    <Loaded query={useAssessmentTypes()} waiting={<Text style={hint}>...جارٍ تحميل الأنواع</Text>}>
      {(types) => (
        <>
          <View style={[styles.strip, { borderColor: line }]}>
            <Text style={hint}>نوع التقييم:</Text>
            <ChalkSwitch
              options={types.map(({ id, name }) => ({ value: id, label: name }))}
              value={chosen?.id ?? ''}
              onChange={(id) => onChoose(types.find((type) => type.id === id))}
              testID="section-type"
            />
          </View>
          {!chosen && <EmptyNote icon="clipboard" text="اختر نوع التقييم أعلاه لعرض ترتيب الشعب." />}
        </>
      )}
    </Loaded>
  );
}

/**
 * A component of its own so that its hook runs only once a type exists. Called in
 * AdminSectionMetrics, the query would run for the other metrics as well.
 */
function TypeRanking({ type, period }: { type: ChosenType; period: FigurePeriod }) {
  const query = useAdminSectionsOverview({ period, assessmentTypeId: type.id });
  return <Ranking query={query} metric="grades" period={period} type={type} />;
}

interface RankingProps {
  query: Reading<AdminSectionsOverview>;
  metric: SectionMetric;
  period: FigurePeriod;
  /**
   * Given only when ranking by grades. For the other metrics the id passed on is undefined and the
   * name null.
   */
  type?: ChosenType;
}

/**
 * An empty section list gets a note in place of a ranking. The shown object holds the filters
 * behind these figures, so a pressed row opens a detail screen with the same period and type.
 */
const Ranking = ({ query, metric, period, type }: RankingProps) => (
  <Loaded query={query} failureTitle="تعذّر تحميل ترتيب الشعب">
    {({ sections }) =>
      sections.length ? (
        <RankedSections
          sections={sections}
          metric={metric}
          shown={{ period, assessmentTypeId: type?.id, typeName: type?.name ?? null }}
        />
      ) : (
        <EmptyNote icon="grid" text="لا توجد شعب بعد." />
      )
    }
  </Loaded>
);

const styles = StyleSheet.create({
  column: { gap: 12 },
  strip: { gap: 6, paddingTop: 10, borderTopWidth: 1, borderStyle: 'dashed' },
  hint: { fontSize: 12 },
});
