/** GraphQL documents that screens, games and web pages send by themselves, with the types that they declare. */
export const operations = `
fragment Lenovo on Login {
  user { user_code user_token create_timestamp }
  user_info { nickname headimgurl doduva_id semester_id age child_grade level subid }
  account { is_registered email phone lenovo_openid is_account_existed }
}
mutation LoginLenovo { loginLenovo(token: "lenovo-1") { ...Lenovo is_first_login } }
mutation BindLenovo { bindLenovoToPhone(phone: "10000000001", code: "1234") { ...Lenovo } }
query LessonStatus($lesson_id_list: [Int]!) {
  courseOverview { lesson_overview(lesson_id_list: $lesson_id_list) { lesson_id info } }
}
query LevelPlace($level_ids: [Int]!) {
  courseOverview { current_course_data(level_ids: $level_ids) { level_id course_node_id max_course_node_id update_ts } }
}
mutation AddSectionLog(
  $course_id: Int, $lesson_id: Int, $level_id: Int, $to_course_node_id: Int, $section_logs: [GenericScalar]!
) {
  addCourseLessonSectionLog(
    course_id: $course_id, lesson_id: $lesson_id, level_id: $level_id
    to_course_node_id: $to_course_node_id, section_logs: $section_logs
  ) { status }
}
mutation SkipUnitTest(
  $level_id: Int, $from_course_node_id: Int, $to_course_node_id: Int, $is_parent: Boolean, $client_timestamp: Int
) {
  startCourseSkipUnitTest(
    level_id: $level_id, from_course_node_id: $from_course_node_id, to_course_node_id: $to_course_node_id
    is_parent: $is_parent, client_timestamp: $client_timestamp
  ) { resource_info config is_skip }
}
query LessonReports {
  courseLessonStudyReport(course_id: 12, lesson_id: 345) { user_data }
  courseLessonStudyReport2(lesson_id: 345) { rating }
}
query ReportLists {
  recentStudyReport(type: 2) { type stage_id course_id lesson_id icon label is_within_30_days }
  recentStudyReport2(type: course) {
    type stage_id course_id lesson_id report_id icon label is_within_30_days parent_label create_timestamp
  }
  recentStudyReport3 {
    label icon type parent_label course_id lesson_id report_id stage_id rating duration accuracy
    core_knowledge_num create_timestamp location is_within_30_days
  }
}
mutation MarkReportRead($lesson_id_list: [Int]) { markReportRead(lesson_id_list: $lesson_id_list) { update_count } }

query Recommended { recommendModule { module_name is_finished is_closed closed_reason } }
query WrongProblemsSequential($level_id: Int!, $batch_size: Int!, $cursor: Int!) {
  wrongProblemsSequential(level_id: $level_id, batch_size: $batch_size, cursor: $cursor) {
    cursor wrong_problems { ps_id problem_id level_id img_url thumb_img_url backup_img_url create_time }
  }
}
query ResourceInfoByIds { resourceInfoList(resource_id_list: "6,9") { resource_id version dependencies } }

fragment Popup on Popup { id image popup_type popup_priority extra }
query Popups { popupList { ...Popup } specifiedPopup(popup_id: 4) { ...Popup } }
query Greetings { greetPopup { popups { id choice_index } read_today } showEncouragePopup { value } }
mutation ViewGreetings($items: [GreetPopupInput!]!) { viewGreetPopup(items: $items) { status } }
mutation SetEncouragePopup($value: Int!) { setShowEncouragePopup(value: $value) { status } }
query Offers {
  marketingAppEntry { data }
  bannerList { id image banner_type url position }
  bottomBanner2 { id image url }
  appOpenAd { data }
  appOpenAdResource { id_list }
}
mutation ViewBottomBanner($id: Int) { viewBottomBanner2(id: $id) { status } }
mutation TapBottomBanner($id: Int) { tapBottomBanner(id: $id) { status } }
query Messages {
  pushMessageList { is_alert messages }
  appAlert { is_signup is_show_extend_course_guide is_discover }
  ukResearchInfo { is_researched is_rewarded popup_id popup_image banner_id banner_image }
  wecomFollowUsInfo { is_followed }
  wecomFollowUsUrl { qrcode_url miniprogram_url }
  bindOffiaccountQrCode { qr_code_url }
}
mutation ViewPushMessage($message_type: Int!) { viewPushMessage(message_type: $message_type) { status is_alert } }
mutation SetAppAlert($alert_name: String) { setAppAlert(alert_name: $alert_name) { status } }
query TeammateNotification($client_sync_time: Int) {
  summerArena {
    player {
      teammateNotification(client_sync_time: $client_sync_time) {
        srcUid srcSubid srcNickname srcHeadimgurl messageType messageText iconUrl pageUrl
      }
    }
    game { serverTimestamp }
  }
}

query Things {
  userCash { coin }
  dressList { id cost state type part is_alerted available_user acquired_method acquired_timestamp }
  furniturePurchaseState { id state is_alerted acquired_timestamp acquired_method }
  furnitureInUse { id_list }
  userGetAllBadges {
    badge_id badge_claimed badge_name first_acquire_time last_acquire_time badge_count badge_expired
    badge_progress badge_progress_cap poped expire_at
  }
  taskCenter {
    special_task { task_name title description status label }
    begin_task { task_name title description status coins }
    daily_task { task_name title description status coins }
  }
}
mutation BuyDress { buyDress(dress_id: 1012) { state } }
mutation SetDressAlerted($id_list: [Int!]!) { setDressAlerted(id_list: $id_list) { state } }
mutation BuyFurniture { buyFurniture(furniture_id: 5) { status remaining_coins } }
mutation UseFurniture($id_list: [Int!]!) { useFurniture(id_list: $id_list) { status message } }
mutation SetFurnitureAlerted($id_list: [Int!]!) { setFurnitureAlerted(id_list: $id_list) { status } }
mutation BadgeClaim($badge_id: Int) { badgeClaim(badge_id: $badge_id) { status } }
mutation SetBadgePoped($badge_id: Int) { setBadgePoped(badge_id: $badge_id) { status } }
mutation ReceiveTaskReward { receiveTaskReward(task_name: "daily") { coins } }
mutation GiftList {
  myTabGiftList {
    gift_list {
      goods_no goods_name transaction_id receiver_name receiver_mobile receiver_address logistics_no status
    }
  }
}

query GiftTower($year: Int!, $month: Int!) {
  giftTower(year: $year, month: $month) {
    dailyCheckin
    bluePrint {
      id year month day giftType giftPart giftId giftCount isSsr isAcquired isClaimed iconUrl isBlindbox
    }
  }
  checkInRecords(year: $year, month: $month) { records { date lessonTitle } }
  checkInDays(year: $year, month_list: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]) { month checkInDays }
}
mutation AcquireGift($giftIds: [Int]!, $year: Int!, $month: Int!) {
  acquireGiftFromTower(gift_ids: $giftIds, year: $year, month: $month) { success }
}
query Leaderboard($challenge_id: String) {
  marketingChallengeLeaderboard(challenge_id: $challenge_id) {
    leaderboard { user_code rank score nickname headimgurl like_count is_liked interest_type }
    user_rank {
      user_code head_score back_score rank score nickname headimgurl like_count is_liked interest_type
    }
    current_time challenge_start_time challenge_end_time reward_end_time user_count
  }
}
mutation ToggleLike($challenge_id: String, $user_code: String) {
  marketingChallengeToggleLike(challenge_id: $challenge_id, user_code: $user_code) { status }
}
query CampaignItem($campaign_name: String) {
  campaignItem(campaign_name: $campaign_name) { respawn ticket share signin reward achievement }
}
mutation SetCampaignItem($campaign_name: String, $action: String, $action_id: Int) {
  setCampaignItem(campaign_name: $campaign_name, action: $action, action_id: $action_id) { status }
}
query Lecture($grade: String!, $category: String!) {
  lecture(grade: $grade, category: $category) { topic texts { text is_view is_favorite } }
}
query FavoriteLecture { favorite_lecture { text_list } }
mutation ToggleFavorite($text: String!) { toggleFavoriteLecture(text: $text) { is_favorite } }
mutation ViewLecture($text: String!) { setViewLecture(text: $text) { status } }
`;
