import type { HhmmTime, YmdDate } from '../../core/dates';
import type { YearMonth } from '../../core/money';
import type { Subject } from '../academic/records';

/** Null or missing if there is nothing to calculate it from. */
export type Percent = number | null | undefined;

export type SubjectOption = Pick<Subject, 'id' | 'name'>;

/** Without a section or grade, it covers the whole institute. Without a date, the period is open at that end. */
export type AcademicReportParams = {
  sectionId?: string;
  gradeId?: string;
  fromDate?: YmdDate | null;
  toDate?: YmdDate | null;
};

export type AttendanceReportParams = { sectionId: string; fromDate?: YmdDate | null; toDate?: YmdDate | null };

export type AcademicReportData = {
  subjectSummary?: { subjectId: string; subjectName: string; averagePercent: number; gradesCount: number }[];
  studentSummary?: {
    studentId: string;
    studentName: string;
    weightedAveragePercent: Percent;
    /** Also counts marks without a weight in the average. Some servers don't send it. */
    gradesCount?: number;
    /** Only if the report covers several sections. */
    sectionLabel?: string | null;
  }[];
};

export type StatusCounts = { present: number; late: number; absent: number; excused: number };

export type AttendanceReportData = {
  studentSummary?: ({ studentId: string; studentName: string; ratePercent: Percent } & StatusCounts)[];
};

/** One point for each mark. */
export type PerformanceTrendData = { points: { date: string; subjectId: string; percent: number }[] };

export type TeacherOverview = {
  kpis: {
    sectionAttendanceRatePercent: Percent;
    /** The change from the days before, in percentage points. */
    attendanceRateDeltaPercent?: number | null;
    studentCount: number;
    sectionCount?: number | null;
    todayClassCount: number;
  };
  today: {
    classes: {
      id: string;
      isNow: boolean;
      startTime: HhmmTime;
      endTime: HhmmTime;
      subjectName: string;
      sectionId: string;
      sectionName: string;
      gradeName?: string | null;
      studentCount?: number | null;
    }[];
    serverTime?: HhmmTime | null;
  };
  upcomingEvents?: { id: string; title: string; type: string; startDate: string }[] | null;
};

export type AtRiskStudent = {
  studentId: string;
  fullName: string;
  gradeName?: string | null;
  sectionName?: string | null;
  flags: ('LOW_AVG' | 'LOW_ATTENDANCE')[];
  weightedAveragePercent: Percent;
  attendanceRatePercent: Percent;
};

export type SectionGradeTrends = {
  sections: {
    sectionId: string;
    sectionName: string;
    gradeName?: string | null;
    points: { period: YearMonth; avgPercent: Percent }[];
  }[];
};

type AttendanceDay = { date: YmdDate } & Omit<StatusCounts, 'excused'>;

/** The latest days with records, the oldest first. */
export type SectionAttendanceTrend = { points: AttendanceDay[] };

export type AdminOverview = {
  headline: {
    enrolledStudents: number;
    /** From the attendance in lessons. */
    todayAttendanceRatePercent: Percent;
    /** From the gate readings. */
    todayDailyAttendanceRatePercent: Percent;
    schoolWeightedAveragePercent: Percent;
  };
  /**
   * Counts records of lessons. `students` is the number of students who had a lesson. It may be missing, as long as
   * there is no record.
   */
  todayAttendance: StatusCounts & { students?: number | null };
  todayDailyAttendance: StatusCounts;
  weeklyAttendance: AttendanceDay[];
  nowClasses: {
    id: string;
    startTime: HhmmTime;
    endTime: HhmmTime;
    subjectName: string;
    sectionName: string;
    teacherName?: string | null;
  }[];
  /** The `points` of each subject have the same order as `periods`. */
  performanceTrend: { periods: YearMonth[]; series: { points: Percent[] }[] };
};

export type FigurePeriod = 'today' | 'week' | 'month' | 'all';

export type FigureParams = { period?: FigurePeriod; assessmentTypeId?: string };

/** The server calculates `achievementPercent` from the other two. */
export type Achievement = { attendancePercent: Percent; gradesPercent: Percent; achievementPercent: Percent };

export type AdminSectionsOverview = {
  summary?:
    (Achievement & { sectionCount: number; subjectCount: number; teacherCount: number; alertCount: number }) | null;
  sections: ({
    sectionId: string;
    sectionName: string;
    gradeName?: string | null;
    teacherName?: string | null;
    studentCount: number;
  } & Achievement)[];
};

export type AdminSectionSubjects = {
  studentCount?: number | null;
  subjects: ({ subjectId: string; subjectName: string; teacherName?: string | null } & Achievement)[];
};

export type AdminSectionAssessments = {
  rosterCount?: number | null;
  assessments: {
    id: string;
    title: string;
    subjectName: string;
    teacherName?: string | null;
    date: string;
    gradedCount: number;
    rosterCount: number;
    maxScore: number;
    avgPercent: Percent;
  }[];
};

export type YearReportSummary = { academicYearId: string; generatedAt: string };

type YearAttendance = StatusCounts & { ratePercent: Percent };

/** A snapshot that the server has saved. Later changes don't affect it. */
export type YearReport = {
  generatedAt: string;
  data: {
    year: { name: string; startDate: string; endDate: string };
    totals: Record<
      | 'grades'
      | 'sections'
      | 'students'
      | 'teachers'
      | 'subjects'
      | 'lessons'
      | 'assessments'
      | 'assessmentGrades'
      | 'attendanceRecords',
      number
    >;
    attendance: YearAttendance;
    averagePercent: Percent;
    subjects: { id: string; name: string; assessmentsCount: number; gradesCount: number; averagePercent: Percent }[];
    /** Missing in older reports. */
    teachers?: {
      id: string;
      fullName: string;
      assignments: { sectionLabel: string; subjectName: string }[];
      lessonsCount: number;
    }[];
    sections: {
      id: string;
      gradeName: string;
      name: string;
      studentCount: number;
      attendance: YearAttendance;
      averagePercent: Percent;
      teachers: { fullName: string; subjects: string[] }[];
      students: {
        id: string;
        fullName: string;
        academicNumber: string;
        attendance: { ratePercent: Percent };
        averagePercent: Percent;
      }[];
    }[];
  };
};
