/*
 * Fills the document collections of two sample institutes. The short samples go to addDocument,
 * which completes each with the active year, an uploader, a creation time counted back from the
 * institute's clock and a small PDF. One set is written out by hand, the other is generated from a
 * seeded random source. The active year and an archivist account have to exist before either
 * function runs, and the generated set also draws on existing sections and students.
 */
import type { Institute } from '../institute';
import { activeYearOf } from '../academic/years';
import { seededRandom } from '../sample/seededRandom';
import { daysBefore } from '../sample/times';
import type { DocumentRecord } from './records';
import { smallPdf } from './smallPdf';

type Sample = Pick<DocumentRecord, 'id' | 'title' | 'scope'> &
  Partial<Pick<DocumentRecord, 'description' | 'sectionId' | 'studentIds'>> & { daysAgo: number; hour: number };

function addDocument(institute: Institute, { daysAgo, hour, ...document }: Sample): void {
  // Values before the spread are defaults that a sample may replace. Those after it win over the
  // sample.
  institute.documents.add({
    sectionId: null,
    studentIds: [],
    ...document,
    academicYearId: activeYearOf(institute)!.id,
    uploadedBy: institute.accounts.where('role', 'ARCHIVIST')[0]!.id,
    createdAt: daysBefore(institute.clock, daysAgo, hour),
    file: { originalName: `${document.id}.pdf`, bytes: smallPdf(document.id) },
  });
}

/** One for everybody, one for a section and one for chosen students. */
export function addAlnoorDocuments(alnoor: Institute): void {
  const documents: Sample[] = [
    {
      id: 'document-1',
      title: 'تعليمات الدوام',
      description: 'مواعيد الحصص وما يلزم عند التأخر أو الغياب.',
      scope: 'ALL_STUDENTS',
      daysAgo: 30,
      hour: 10,
    },
    { id: 'document-2', title: 'برنامج المذاكرات', scope: 'SECTION', sectionId: 'ninth-a', daysAgo: 12, hour: 9 },
    {
      id: 'document-3',
      title: 'استمارة الرحلة العلمية',
      description: 'تُعاد موقّعة من ولي الأمر قبل الخميس.',
      scope: 'STUDENTS',
      studentIds: ['student-1', 'student-5'],
      daysAgo: 3,
      hour: 11,
    },
  ];
  documents.forEach((document) => addDocument(alnoor, document));
}

const titles = ['برنامج المذاكرات', 'نشرة الأسبوع', 'استمارة الرحلة', 'قائمة الكتب', 'تعليمات الامتحان'];

export function addManaraDocuments(manara: Institute): void {
  const { oneOf } = seededRandom('documents');
  const sections = manara.sections.where('academicYearId', activeYearOf(manara)!.id);
  // Counts down, so that the oldest document, from 30 days ago, is added first.
  for (let number = 30; number > 0; number -= 1) {
    const { id: sectionId } = oneOf(sections);
    // 30 % 3 = 0 gives ALL_STUDENTS, 29 gives 2 and so STUDENTS, 28 gives 1 and so SECTION. A
    // document for chosen students takes at most as many as its number: document 2 reaches no more
    // than two.
    const scope = (['ALL_STUDENTS', 'SECTION', 'STUDENTS'] as const)[number % 3]!;
    addDocument(manara, {
      id: `manara-document-${number}`,
      title: `${titles[number % titles.length]} ${number}`,
      scope,
      ...(scope === 'SECTION' && { sectionId }),
      ...(scope === 'STUDENTS' && {
        studentIds: manara.students
          .where('sectionId', sectionId)
          .slice(0, number)
          .map(({ id }) => id),
      }),
      daysAgo: number,
      hour: 10,
    });
  }
}
