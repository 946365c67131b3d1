import type {TextGroup} from '../TextGroup';

/** The user's public id. Screens use two names for it. */
const publicId = {zh: 'Korin ID：', en: 'Korin ID: '};

export const family = {
  verify_grown_ups: {zh: '家长验证', en: 'For grown-ups only'},
  verify_enter_birth: {zh: '请输入您的出生年份', en: 'Enter the year you were born'},
  myChild: {zh: '我的孩子', en: 'My children'},
  currentChild: {zh: '当前孩子', en: 'Current child'},
  currentSelected: {zh: '当前使用', en: 'Selected'},
  roleSwitchSuccessful: {zh: '切换成功', en: 'Switched'},
  roleEditSuccessful: {zh: '修改成功', en: 'Saved'},
  "what'sYourChild'sName": {zh: '孩子叫什么名字？', en: "What's your child's name?"},
  "pleaseInputYourChild'sName": {zh: '请输入孩子的名字', en: "Your child's name"},
  deleteKidDialogTips: {
    zh: '确定删除“{0}”吗？学习记录无法恢复',
    en: 'Delete {0}’s profile? Learning records cannot be restored',
  },
  successfullyDeleted: {zh: '删除成功', en: 'Deleted'},
  theCurrentRoleCannotBeDeleted: {zh: '不能删除正在使用的孩子', en: 'The current child’s profile cannot be deleted'},
  theFirstRoleCannotBeDeleted: {zh: '不能删除第一个孩子', en: 'The first child’s profile cannot be deleted'},
  person_info: {zh: '个人信息', en: 'Profile'},
  person_my_name: {zh: '名字', en: 'Name'},
  grade: {zh: '年级', en: 'Grade'},
  semester: {zh: '学期', en: 'Semester'},
  info_login_user: {zh: '去登录', en: 'Log in'},
  personal_doduva_id: publicId,
  personal_korin_id: publicId,
  personal_copy: {zh: '复制', en: 'Copy'},
  person_change_name: {zh: '修改名字', en: 'Change name'},
  person_write_name: {zh: '请输入名字', en: 'Name'},
  person_save: {zh: '保存', en: 'Save'},
  person_save_success: {zh: '保存成功', en: 'Saved'},
  person_save_fail: {zh: '保存失败', en: 'Could not save'},
  person_warn_tip1: {zh: '最多10个字', en: 'Up to 10 characters'},
  person_warn_tip2: {zh: '名字不合适，请换一个', en: 'Please choose another name'},
  person_warn_tip3: {zh: '名字不能为空', en: 'Enter a name'},
} satisfies TextGroup;
