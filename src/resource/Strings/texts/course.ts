import type {TextGroup} from '../TextGroup';

export const course = {
  course_list_description: {zh: '单元详情', en: 'About this unit'},
  units: {zh: '课程单元', en: 'Units'},
  course_stage_content: {zh: '学习内容', en: 'What you learn'},
  continueLevel: {zh: '继续学习{0}', en: 'Continue {0}'},
  switchTo: {zh: '切换到{0}', en: 'Switch to {0}'},
  applicable: {zh: '适合年龄', en: 'Best for'},
  learningOutcomes: {zh: '学习目标', en: 'You will learn'},
  applicableRecommend: {zh: '推荐给', en: 'Best for'},
  levelChooseUnit: {zh: '单元', en: 'Unit'},
  levelChooseContent: {zh: '学习内容', en: 'Content'},
  levelChooseLessonCount: {zh: '课时', en: 'Lessons'},
  toast_finish_previous_lesson: {zh: '请先完成前面的课', en: 'Please finish the earlier lesson first'},
  completeAllLessons: {zh: '先学完“{0}”，再来看报告吧', en: 'Finish “{0}” first, then see the report'},
  day_review: {zh: '章节复习', en: 'Chapter review'},
} satisfies TextGroup;
