/*
 * Turns the state held by useNewYear into four wizard steps: year, grades, sections and students.
 * The steps are rebuilt on each render, so their labels and readiness follow what has been created
 * so far. useWizardSteps holds the current step, the busy label and the error. Submitting hands
 * the step's action to advance; the last step has no action and calls finish, which opens the
 * structure of the new year.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useUnsavedForm } from '../../../core/unsavedForms';
import { FormScreen, type StepAction, Steps, useWizardSteps } from '../../../ui/formkit';
import { useStrayTapGuard } from '../../../ui/overlays';
import { includedRows, pendingSections } from '../parts/newYear/newYear';
import { GradesStep } from '../parts/newYear/GradesStep';
import { SectionsStep } from '../parts/newYear/SectionsStep';
import { StudentsStep } from '../parts/newYear/StudentsStep';
import { useNewYear } from '../parts/newYear/useNewYear';
import { YearStep } from '../parts/newYear/YearStep';
import type { AcademicAdminRoutes } from '../routes';

type Step = {
  label: string;
  body: ReactElement;
  submitLabel: string;
  ready: boolean;
  /** Undefined for the last step, which closes the wizard. */
  action?: StepAction;
};

/** A wizard that creates a school year with its grades, their sections and, if wanted, their students. */
export function CreateYearWithGradesScreen({
  navigation,
}: NativeStackScreenProps<AcademicAdminRoutes, 'CreateYearWithGrades'>) {
  const newYear = useNewYear();
  const { year, rows } = newYear;
  const { step, setStep, reached, busyLabel, error, advance } = useWizardSteps();
  const [isDone, setDone] = useState(false);
  // The flag is true from the moment a year exists until finish has run. A draft year that is
  // typed but not yet created does not set it.
  useUnsavedForm(!!year && !isDone);
  const finish = () => {
    setDone(true);
    navigation.navigate('YearStructure', { yearId: year?.id });
  };

  const opening = includedRows(rows);
  const pending = pendingSections(rows);
  // A step that can be returned to must stay ready after its work is done: the year step accepts
  // an existing year as well as a ready draft. The sections step is ready with sections still to
  // create, or with one included grade whose sections are done. With pending at 3 its button
  // offers to create 3 sections; at 0 it only leads on to the students.
  const steps: Step[] = [
    {
      label: 'السنة',
      body: <YearStep {...newYear} />,
      submitLabel: year ? 'التالي: الصفوف' : 'إنشاء السنة ← التالي',
      ready: !!year || newYear.isDraftReady,
      action: { busyLabel: 'إنشاء السنة…', run: newYear.saveYear },
    },
    {
      label: 'الصفوف',
      body: <GradesStep newYear={newYear} />,
      submitLabel: 'التالي: الشعب',
      ready: newYear.isBuilt && opening.length > 0,
      action: { busyLabel: 'إنشاء الصفوف…', run: newYear.saveGrades },
    },
    {
      label: 'الشعب',
      body: <SectionsStep {...newYear} />,
      submitLabel: pending > 0 ? `إنشاء ${pending} شعبة ← التالي` : 'التالي: الطلاب',
      ready: pending > 0 || opening.some(({ sectionsDone }) => sectionsDone),
      action: { busyLabel: 'إنشاء الشعب…', run: newYear.saveSections },
    },
    {
      label: 'الطلاب',
      body: <StudentsStep yearId={year?.id ?? ''} sections={newYear.newSections} />,
      submitLabel: 'إنهاء — فتح هيكل السنة',
      ready: true,
    },
  ];

  // Steps count from 1, so step 1 reads steps[0]. The non-null assertion holds only while step
  // stays between 1 and 4.
  const { body, submitLabel, ready, action } = steps[step - 1]!;
  return (
    <View {...useStrayTapGuard(step)} style={styles.fill}>
      <FormScreen
        submitLabel={busyLabel ?? submitLabel}
        disabled={!ready || !!busyLabel}
        error={error}
        onSubmit={() => (action ? void advance(action) : finish())}
      >
        <Steps labels={steps.map(({ label }) => label)} step={step} reached={reached} onChange={setStep} />
        {body}
      </FormScreen>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
