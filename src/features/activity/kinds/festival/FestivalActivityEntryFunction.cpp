/*
 * Ties an entry of the main interface to its festival activity, which it looks up by id on each
 * use. For most of its work it asks the activity whether it is open; a treasure dungeon must also
 * be within a window. IsOpen() does more than answer: it decides about the effect once per
 * character and keeps the dungeon's alarms going. DoActivity() offers the way into the dungeon,
 * and the tip it clears there feeds OnCheckNotice().
 */
#include "features/activity/kinds/festival/FestivalActivityEntryFunction.h"

#include "core/ExtensionUtil.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/festival/FestivalTreasureActivity.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(FestivalActivityEntryFunction)

void FestivalActivityEntryFunction::made() {
  Function::made();
  if (const auto data = ofPlayer<FunctionData>()) data->UpdateFunctionNotice(function->id(), IsNotice());
}

Ref<::Activity> FestivalActivityEntryFunction::Activity() const {
  GETTER(Activity);
  const auto activities = ofPlayer<ActivityDataManager>();
  return activities ? activities->GetActivity(function->activities_id()) : nullptr;
}

bool FestivalActivityEntryFunction::IsOpen(bool isTip) {
  SCRIPTED(IsOpen, isTip);
  const Ref<::Activity> activity = Activity();
  if (!activity) return false;
  const uint64_t character = PlayerAvatar::Player()->dbid();
  // Decided only when the character changes, so that an effect closed by a click isn't switched on
  // again by the next IsOpen(). Finished rewards leave it off.
  if (std::exchange(knownTo_, character) != character) particleVisible = !activity->FinishAllReward();
  const bool isOpen = activity->IsOpen(false);
  const Ref<FestivalTreasureActivity> treasure = cast<FestivalTreasureActivity>(activity);
  if (!treasure) return isOpen;
  // FuncId must be set before CheckInstanceOpen(), which may call showTip() and so check the
  // notice of that very function.
  treasure->FuncId = function->id();
  // Called for a closed activity too, because that is what stops its alarms.
  treasure->CheckInstanceOpen(isOpen);
  return isOpen && treasure->IsInstOpen();
}

void FestivalActivityEntryFunction::DoActivity(bool isNotice) {
  SCRIPTED(DoActivity, isNotice);
  constexpr int32_t kTreasureDungeon = 58503, kGoIn = 58504;
  const Ref<FestivalTreasureActivity> treasure = cast<FestivalTreasureActivity>(Activity());
  const auto today = treasure ? treasure->GetFestivalTreasureData() : nullptr;
  if (!today) return;
  askIfSure({.title = kTreasureDungeon,
             .text = kGoIn,
             .onSure =
                 [=, id = function->id()] {
                   MissionManager::Instance()->RequsetEnterMission(today->instance(), false);
                   // Only entering by way of the notice puts the tip out.
                   if (!isNotice) return;
                   treasure->IsFestivalTreasureOpenTip = false;
                   CheckNotice(id);
                 },
             .onCancel = nullptr});
}

bool FestivalActivityEntryFunction::OnCheckNotice() {
  SCRIPTED(OnCheckNotice);
  const Ref<FestivalTreasureActivity> treasure = cast<FestivalTreasureActivity>(Activity());
  return Function::OnCheckNotice() || (treasure && treasure->IsFestivalTreasureOpenTip);
}

void FestivalActivityEntryFunction::OnClickHandler() {
  SCRIPTED(OnClickHandler);
  // A click doesn't close the notice of a treasure dungeon; its tip lasts until he goes in through
  // the notice or the window ends.
  if (!cast<FestivalTreasureActivity>(Activity())) CloseNotice();
  CloseParticleVisible();
}

}  // namespace GameData
