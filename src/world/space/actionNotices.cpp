/*
 * Turns the records of four kinds of action into notices ready for display. The caller picks the
 * builder and supplies what is not taken from the record: a running time, a count, a target or the
 * arguments of a text. Wording and priority come from the record. The builders for the corner
 * start from cornerNotice and add their own values. Each call makes a new notice and keeps
 * nothing, so the calls need no order.
 */
#include "world/space/actionNotices.h"
#include "world/space/InstanceDefine.h"

// A template, since the records declare show_priority_i and notice_content_id_i each for
// themselves. Notices built from one record share its id, however often its value changes.
template<class Record> static Ref<SystemNoticeRightUpData> cornerNotice(const Record& record, int32_t rightUpType) {
  const auto notice = make<SystemNoticeRightUpData>();
  notice->type = InstanceDefine::SYSTEM_NOTICE_ACTION_RIGHTUP_TYPE;
  notice->rightUpType = rightUpType;
  notice->rightUpNoticeId = record.id_i;
  notice->priority = record.show_priority_i;
  notice->content = record.notice_content_id_i;
  return notice;
}

Ref<SystemNoticeRightUpData> countDownNotice(const EntityTimerActionData& timer, int32_t time) {
  const auto notice = cornerNotice(timer, InstanceDefine::SYSTEM_NOTICE_ACTION_RIGHTUP_TIME_TYPE);
  notice->time = low32(time);
  return notice;
}

Ref<SystemNoticeRightUpData> objectiveNotice(const EntityCondTriggerActionData& condition, int32_t count, int32_t total,
                                             int32_t targetId) {
  const auto notice = cornerNotice(condition, InstanceDefine::SYSTEM_NOTICE_ACTION_RIGHTUP_PROGRESSBAR_TYPE);
  notice->killMonsterNum = count;
  notice->monsterTotalNum = total;
  notice->rightUpTargetId = targetId;
  return notice;
}

Ref<SystemNoticeRightUpData> textNotice(const EntitySystemNoticeActionData& action, const Ref<List<Value>>& arguments) {
  const auto notice = cornerNotice(action, InstanceDefine::SYSTEM_NOTICE_ACTION_RIGHTUP_CONTENT_TYPE);
  // Seconds in the record become milliseconds, so 5 gives 5000.
  notice->time = low32(action.notice_countdown_i) * 1000;
  notice->objArr = arguments;
  return notice;
}

Ref<SystemNoticeDisplayData> centreNotice(const EntitySystemNoticeActionData& action,
                                          const Ref<List<Value>>& arguments) {
  const auto notice = make<SystemNoticeDisplayData>();
  // The record picks the type here, whereas a corner notice has a fixed one.
  notice->type = action.notice_mode_type_i;
  notice->time = low32(action.notice_countdown_i) * 1000;
  notice->content = action.notice_content_id_i;
  notice->objArr = arguments;
  notice->priority = action.show_priority_i;
  notice->is_preemption = action.is_preemption_i;
  return notice;
}

Ref<SystemNoticeProgressData> progressNotice(const EntityRegionTriggerActionData& region, int32_t time) {
  const auto notice = make<SystemNoticeProgressData>();
  notice->type = InstanceDefine::SYSTEM_NOTICE_ACTION_PROGRESSBAR_TYPE;
  notice->priority = region.show_priority_i;
  notice->content = region.notice_content_id_i;
  notice->time = low32(time);
  notice->progressbarPlayType = region.is_can_trigger_notice_i;
  return notice;
}
