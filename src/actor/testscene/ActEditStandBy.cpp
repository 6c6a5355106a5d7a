/*
 * Plays random actions on a resting actor, driven by two time stamps. Until an action is due,
 * update lets judge look at the actor about once a second and plan a time for it; when that time
 * comes, update plays the action. Nothing happens before Play has set its flag.
 */
#include "actor/testscene/ActEditStandBy.h"

#include "actor/ACTAnimationController.h"
#include "engine/random.h"
#include "engine/time.h"
#include "kernel/Method.h"

DESCRIBE(ActEditStandBy)

static bool showsNoSpeed(const ACTAnimationController& animation) {
  return animation.animator->get("Speed") == 0 && animation.animator->get("SpeedX") == 0;
}

void ActEditStandBy::Play() {
  SCRIPTED(Play);
  _playFlag = true;
}

void ActEditStandBy::update() {
  const auto setting = CustomSettingStandBy;
  if (!_playFlag || !setting || !setting->Actor || setting->ActionIdList.empty()) return;
  const double now = eng::realTimeD();
  if (!_nextPlayActionTimeStamp || now < *_nextPlayActionTimeStamp) return judge(now);

  // The plan is used up even if the actor moves just now; judge then has to find it at rest again.
  _nextPlayActionTimeStamp.reset();
  _startNextAction = false;
  const ACTAnimationController& animation = *setting->Actor->animationController;
  if (animation.IsReady() && showsNoSpeed(animation)) PlayStandByAction();
}

// Once a second: an actor at rest gets its next action planned.
void ActEditStandBy::judge(double now) {
  if (!_nextJudgeTimeStamp) _nextJudgeTimeStamp = now + 1;
  if (now < *_nextJudgeTimeStamp) return;
  _nextJudgeTimeStamp.reset();
  const ACTAnimationController& animation = *CustomSettingStandBy->Actor->animationController;
  if (!animation.IsReady()) return;
  // The flag keeps a plan from being postponed by each later look. Planned at 10 with durations 2
  // to 5, the action is due between 12 and 15, and the look at about 11 changes nothing. Movement
  // clears the flag, so the next rest gets a new time.
  const bool wasPlanned = std::exchange(_startNextAction, showsNoSpeed(animation));
  if (_startNextAction && !wasPlanned)
    _nextPlayActionTimeStamp = now + eng::range(CustomSettingStandBy->MinDuration, CustomSettingStandBy->MaxDuration);
}

void ActEditStandBy::PlayStandByAction() {
  SCRIPTED(PlayStandByAction);
  const auto& actions = CustomSettingStandBy->ActionIdList;
  if (!actions.empty())
    CustomSettingStandBy->Actor->animationController->PlayAction(actions[eng::range(0, int32_t(actions.size()))]);
}

void ActEditStandBy::StopStandByAction() {
  SCRIPTED(StopStandByAction);
  CustomSettingStandBy->Actor->animationController->ReturnReady();
}
