import type {TextGroup} from '../TextGroup';

export const grade = {
  grade_tips_title: {zh: '确认修改年级？', en: 'Change the grade?'},
  grade_tips_content: {zh: '选择年级后，练习内容会随之更新', en: 'Practice follows the grade you choose'},
  grade_tips_content1: {zh: '练习和视频将换成新年级的内容', en: 'Practice and videos will follow the new grade'},
  grade_tips_content2: {zh: '之后可以在个人信息里修改', en: 'You can change it later in the profile'},
  grade_tips_button_left: {zh: '取消', en: 'Cancel'},
  grade_tips_button_right: {zh: '确定', en: 'OK'},
  give_up_title: {zh: '现在就放弃吗？', en: 'Give up now?'},
  give_up_text_1: {zh: '还有奖励等着你', en: 'Rewards are waiting'},
  give_up_text_2: {zh: '只差一点点了', en: 'You are almost there'},
  give_up_text_3: {zh: '坚持一下就能学会', en: 'Just a little more to learn it'},
  give_up_text_4: {zh: '学习记录不会保存', en: 'Your progress will not be saved'},
  give_up_think_again: {zh: '再想想', en: 'Keep going'},
} satisfies TextGroup;
