/*
 * Counts game time in milliseconds and starts further actions when it is up. OnStart draws the
 * duration and activates the timer, which clears the passed time and opens the count; update then
 * adds each frame until the duration is reached, and finishing starts the next actions and exits.
 * An alter action doesn't touch the timer itself but sends a ChangeTimer event, whose strings
 * CheckIsTarget reads.
 */
#include "world/space/actions/timerActions.h"

#include "core/random/TessikMathUtils.h"
#include "engine/time.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "world/space/actionNotices.h"
#include "world/space/SpaceNoticeActionManager.h"

DESCRIBE(BHEntityTimerAction, BHEntityTimerAlterAction)

void BHEntityTimerAction::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}

void BHEntityTimerAction::OnStart() {
  SCRIPTED(OnStart);
  // The duration is drawn before Active, because OnActive may show it in a notice.
  m_currTime = GetCurrTime();
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_ChangeTimer, bind(this, &Self::CheckIsTarget));
  Active();
}

int32_t BHEntityTimerAction::GetCurrTime() const {
  SCRIPTED(GetCurrTime);
  enum { kFixed, kAlsoFixed, kBetween, kOneOf };
  const List<std::string> times(split(data()->time_type_args_l.view(), ","));
  const auto time = [&](size_t i) { return parse<int32_t>(times[i]); };
  switch (data()->time_type_i) {
    case kFixed:
    case kAlsoFixed: return time(0);
    // Random leaves out its upper bound, so 1 is added: "3000,5000" can draw 5000 too. The sum is
    // made in 64 bits, where it can't overflow.
    case kBetween: return TessikMathUtils::Random(time(0), narrow<int32_t>(int64_t(time(1)) + 1));
    case kOneOf: return time(TessikMathUtils::Random(0, int32_t(times.size())));
  }
  // With an unknown type the duration is 0, and the timer ends at its first counted update.
  return 0;
}

void BHEntityTimerAction::OnActive() {
  SCRIPTED(OnActive);
  if (data()->is_can_trigger_notice_i == ShowNoticeType::SHOW_NOTICE) ShowNotice();
  DeleteActionTimeClick();
  m_end = false;
}

void BHEntityTimerAction::update() { ActionTimeClock(); }

void BHEntityTimerAction::ActionTimeClock() {
  SCRIPTED(ActionTimeClock);
  if (m_end) return;
  m_actionTime += eng::delta() * 1000;
  if (float(m_currTime) - m_actionTime > 0) return;
  // This is set before Finish, so that a further update can't finish the timer twice.
  m_end = true;
  DeleteActionTimeClick();
  Finish();
}

void BHEntityTimerAction::OnFinish() {
  SCRIPTED(OnFinish);
  TriggerNextActions();
  Exit();
}

void BHEntityTimerAction::OnExit() {
  SCRIPTED(OnExit);
  DeleteActionTimeClick();
}
void BHEntityTimerAction::DeleteActionTimeClick() {
  SCRIPTED(DeleteActionTimeClick);
  m_actionTime = 0;
}
void BHEntityTimerAction::ResetTime(int32_t time) {
  SCRIPTED(ResetTime, time);
  m_currTime = time;
}

void BHEntityTimerAction::CheckIsTarget(const Ref<List<std::string>>& str) {
  SCRIPTED(CheckIsTarget, str);
  const List<std::string>& change = *str;
  if (parse<int32_t>(change[0]) != data()->id_i) return;
  // With 4000 of 10000 passed, "0" and 5000 start over with 5000 to go, while "1" and 5000 leave
  // 11000 to go. A negative number with "1" shortens the wait.
  if (change[1] == "0") {
    DeleteActionTimeClick();
    m_currTime = parse<int32_t>(change[2]);
  }
  if (change[1] == "1") m_actionTime -= float(parse<int32_t>(change[2]));
  if (data()->is_can_trigger_notice_i == ShowNoticeType::SHOW_NOTICE) ShowNotice();
}

void BHEntityTimerAction::ShowNotice() const {
  SCRIPTED(ShowNotice);
  SpaceNoticeActionManager::Instance()->AddSystemNotice(countDownNotice(*data(), m_currTime));
}

void BHEntityTimerAlterAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  const bool hasTimer = _owner->ExistAction(record->target_id_i);
  if (hasTimer) {
    const std::vector change{toText(record->target_id_i), toText(record->change_type_i), toText(record->delay_time_i)};
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_ChangeTimer, make<List<std::string>>(change));
  }
  // The choice depends only on whether the owner has an action with the target id.
  startActions(hasTimer ? record->success_actions_l : record->fail_actions_l);
  Finish();
}
