/*
 * Gives the pages about one student a common frame. StudentPage resolves the student id, draws the
 * hero and hands the id to a render function, and NotLinked takes the place of the content when no
 * id resolves. ReadPage goes inside that frame, or stands alone, and passes the data of one query
 * to its children.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useShownStudent } from '../../features/students/familyQueries';
import { StudentHero } from '../../features/students/StudentHero';
import { useResolvedStudentId } from '../../features/students/studentScope';
import { Screen } from '../../ui';
import type { HelpEntry } from '../../ui/chrome';
import { Loaded, type Reading } from '../../ui/lists';
import { StateView } from '../../ui/student';

interface Props {
  title: string;
  info: HelpEntry;
  children: (studentId: string) => ReactNode;
}

/** A page about the current student, with their name in the header. */
export function StudentPage({ title, info, children }: Props) {
  // The id can be undefined. The hero still renders then, but children is not called, so the
  // components it returns can take a plain string and start their queries with it.
  const studentId = useResolvedStudentId();
  return (
    <View style={styles.page}>
      <StudentHero title={title} student={useShownStudent(studentId).data} info={info} />
      {studentId ? children(studentId) : <NotLinked />}
    </View>
  );
}

export const NotLinked = () => (
  <StateView
    tone="error"
    title="حسابك غير مربوط ببيانات الطالب"
    message="تعذّر ربط حسابك ببيانات الطالب. تواصل مع إدارة المعهد."
  />
);

interface ReadPageProps<Data> {
  query: Reading<Data>;
  failureTitle: string;
  children: (data: Data) => ReactNode;
}

/** A scrolling page for one query, with pull-to-refresh. */
export function ReadPage<Data>({ query, failureTitle, children }: ReadPageProps<Data>) {
  return (
    <Screen scroll edges={['left', 'right']} onRefresh={query.refetch}>
      <Loaded query={query} failureTitle={failureTitle}>
        {children}
      </Loaded>
    </Screen>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
