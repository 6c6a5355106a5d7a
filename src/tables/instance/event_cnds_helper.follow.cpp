// Leads the player to where he can do what an event asks.
#include "combat/buffs/BufferManager.h"
#include "core/texts/TessikLanguageUtil.h"
#include "tables/instance/event_cnds_helper.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/PlayerAvatar.h"

#include "core/ExtensionUtil.h"
#include "engine/system/Console.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/quest/TaskManager.h"
#include "items/BagData.h"
#include "tables/instance/fieldcopy_refresh_monster_helper.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/scenes/GameSceneManager.h"

namespace GameData {

// In IsAutoFollow a 1 in the column switches the automatic following off, and any other value
// leaves it on. An unknown event answers false.
BY_ROW(event_cnds_helper, GetEventFollow, GetEvent, row->follow(), nullptr)
BY_ROW(event_cnds_helper, IsAutoFollow, GetEvent, row->is_auto_follow() != 1, false)

event_cnds_helper::Texts event_cnds_helper::GetFollowParam(int32_t eventId, int32_t followId) {
  SCRIPTED_STATIC(event_cnds_helper, GetFollowParam, eventId, followId);
  const auto actions = GetEventFollow(eventId);
  if (!actions) return nullptr;
  // The actions are keyed by text, so the id is turned into text for the comparison.
  for (const auto& [action, args] : *actions)
    if (action == toText(followId)) return args;
  return nullptr;
}

bool event_cnds_helper::ContainFollowId(int32_t eventId, int32_t followId) {
  SCRIPTED_STATIC(event_cnds_helper, ContainFollowId, eventId, followId);
  return bool(GetFollowParam(eventId, followId));
}

static void goToFunction(const std::string& functionId, std::vector<std::string> args) {
  const auto row = function_helper::GetFunction(parse<int32_t>(functionId));
  // A function that is unknown or not open for the player ends the attempt here, before the main
  // screen is brought up.
  if (!row || !function_helper::IsOpen(row, true, false)) return;
  if (TaskData::IsAutoFixTask) UIManager::Instance()->ShowMainUI();
  function_helper::Navigate(row, make<List<std::string>>(std::move(args)));
}

static void offerToUse(int32_t itemId) {
  // Without the item in the bag there is no stack to show, and nothing opens.
  if (const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(itemId))
    UIManager::Instance()->ShowPanel(PanelName::ItemUse, stack);
}

// Carries out only the first action of the event; further ones can be found through GetFollowParam
// but are not run here. The arguments are checked for number in the single actions, as each needs
// its own.
void event_cnds_helper::Follow(int32_t eventId) {
  SCRIPTED_STATIC(event_cnds_helper, Follow, eventId);
  const auto actions = GetEventFollow(eventId);
  if (!actions || actions->Count() == 0) return eng::error(fmt("没有事件追踪 eventId:{0}", eventId));
  const auto [key, args] = *actions->begin();
  const auto action = parse<int32_t>(key);
  // This holds for every action, so even the boss guide, which reads no argument, needs one in the
  // row to be started.
  if (args->size() == 0) return;
  // The type of the instance where the player is now has to permit being led away, or no action
  // starts.
  if (!global_params_helper::IsEventAutoGotoInst(GameSceneManager::GetInstance()->chapterType())) return;

  switch (action) {
    case FollowId::OPEN_FUNCTION:
      // The first argument is the function, the second is left out and the rest is passed on:
      // "12", "x", "7" opens function 12 with "7". The minimum keeps the start within the list
      // when there is only one argument.
      return goToFunction((*args)[0], {args->begin() + std::min<size_t>(args->size(), 2), args->end()});
    case FollowId::GOTO_MISSION:
      return MissionManager::Instance()->RequsetEnterMission(parse<int32_t>((*args)[0]), false);
    case FollowId::USE_ITEM: return offerToUse(parse<int32_t>((*args)[0]));
    case FollowId::GOTO_MONSTER: return GotoMonsterPosition(args);
    case FollowId::RUN_FILDCOPY_MONSTER: return RunFieldCopyMonster(eventId, args);
    case FollowId::FLY_FILDCOPY_MONSTER: return FlyFieldCopyMonster(args);
    case FollowId::SHOW_GUIDE: return ShowGuide(args);
    case FollowId::EQUIP_WEAR_SHOW_GUIDE: return ShowEquipWearGuide(args);
    case FollowId::CHALLENGE_BOSS_GUIDE: return ShowChallengeBossGuide(args);
    case FollowId::RUN_FILDCOPY_MONSTER_ADD_BUFFER: return RunFieldCopyMonsterAddBuffer(eventId, args);
  }
}

// ---- going there

void event_cnds_helper::GotoMonsterPosition(const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, GotoMonsterPosition, args);
  if (args->size() < 4) return;
  // The table holds hundredths, so "1250" becomes 12.5.
  const auto metres = [&](size_t i) { return parse<float>((*args)[i]) * 0.01f; };
  MissionManager::Instance()->GotoPosition(parse<int32_t>((*args)[0]), {metres(1), metres(2), metres(3)}, false);
}

void event_cnds_helper::RunFieldCopyMonster(int32_t eventId, const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, RunFieldCopyMonster, eventId, args);
  if (args->size() < 2) return;
  using Points = fieldcopy_refresh_monster_helper;
  // The second argument is not a position but the id of a refresh entry, whose position is looked
  // up.
  const Vec3 place = Points::GetVector3PositionByArray(Points::GetPosition(parse<int32_t>((*args)[1])));
  // The event is needed only for this last flag, which tells whether the task is to kill a
  // monster. GotoMonsterPosition has no event and passes false.
  MissionManager::Instance()->GotoPosition(parse<int32_t>((*args)[0]), place, IsTaskKillMonster(eventId));
}

void event_cnds_helper::RunFieldCopyMonsterAddBuffer(int32_t eventId, const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, RunFieldCopyMonsterAddBuffer, eventId, args);
  RunFieldCopyMonster(eventId, args);
  // Runs over a copy of the list, so it stays whole even if giving a buff should touch the
  // original.
  for (const int32_t buff : std::vector(global_params_helper::GetTaskBuffList()->items))
    PlayerAvatar::Player()->bufferManager->give(buff);
}

// Checks whether the player may go to the instance, asks him where he would have to leave his
// present one, and leaves the rest to ConfirmAction.
void event_cnds_helper::FlyFieldCopyMonster(const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, FlyFieldCopyMonster, args);
  constexpr int32_t kNotFromHere = 33212;
  if (args->size() < 2) return;
  // Stored before any question is asked, because ConfirmAction takes no arguments and finds the
  // target only here. A later call overwrites it.
  _flyToInstId = parse<int32_t>((*args)[0]);
  const GameSceneManager* scene = GameSceneManager::GetInstance();
  // Judged by the types of the two instances; the refusal message gets their ids.
  if (!inst_type_operate_helper::CanGoInst(scene->chapterType(), instance_helper::GetChapterType(_flyToInstId)))
    return SystemInfoManager::Instance()->Show(kNotFromHere, {scene->curInstanceID(), _flyToInstId});
  // No question where the present instance shows no quit button, or where the player is already on
  // his way out.
  if (!inst_type_operate_helper::IsShowQuitBtn(scene->chapterType()) || MissionManager::Instance()->isLeaving())
    return ConfirmAction();
  askToLeaveInstance(&ConfirmAction);
}

void event_cnds_helper::ConfirmAction() {
  SCRIPTED_STATIC(event_cnds_helper, ConfirmAction);
  constexpr int32_t kNotWhileDead = 18024;
  // Checked here and not before the question, since the player can die while the question is open.
  if (PlayerAvatar::Player()->IsDeath())
    return ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, TessikLanguageUtil::GetContent(kNotWhileDead), 0);
  // Set before the request goes out, so that it already holds when the answer arrives.
  IsFlyToSameMap = GameSceneManager::GetInstance()->curInstanceID() == _flyToInstId;
  // The request names the current task and not the stored instance; without a current task none is
  // sent.
  if (TaskData::curTaskInfo) TaskManager::Instance()->TaskTeleportReq(TaskData::curTaskInfo->id());
}

// ---- guides

void event_cnds_helper::ShowGuide(const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, ShowGuide, args);
  // The number says which guide to show; FinishTaskBroadCast sends 0 through the same event to end
  // it.
  if (args->size() > 0) EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, parse<int32_t>((*args)[0]));
}

void event_cnds_helper::ShowEquipWearGuide(const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, ShowEquipWearGuide, args);
  // With the panel already open the guide can start at once and the arguments are not needed.
  // Otherwise the first one is the function to open.
  if (PanelManager::Instance()->IsPanelShowing(PanelName::EquipWear))
    return EventDispatcher::TriggerEvent(MainUIEvents::SHOW_EQUIP_WEAR_GUIDE, true);
  if (args->size() > 0) goToFunction((*args)[0], {});
}

void event_cnds_helper::ShowChallengeBossGuide(const Texts& args) {
  SCRIPTED_STATIC(event_cnds_helper, ShowChallengeBossGuide, args);
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_CHALLENGE_BOSS_GUIDE, true);
}

void event_cnds_helper::FinishTaskBroadCast(int32_t eventId) {
  SCRIPTED_STATIC(event_cnds_helper, FinishTaskBroadCast, eventId);
  const auto actions = GetEventFollow(eventId);
  if (!actions || actions->Count() == 0) return;
  // Takes the same first action as Follow, so that what is closed matches what was shown. The type
  // of the instance is not asked here, so a guide can be closed wherever the player has gone
  // since.
  const auto [key, args] = *actions->begin();
  if (args->size() == 0) return;
  // Only the three guides have something to close; for the other actions nothing happens.
  switch (parse<int32_t>(key)) {
    case FollowId::SHOW_GUIDE: return EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 0);
    case FollowId::EQUIP_WEAR_SHOW_GUIDE:
      return EventDispatcher::TriggerEvent(MainUIEvents::SHOW_EQUIP_WEAR_GUIDE, false);
    case FollowId::CHALLENGE_BOSS_GUIDE:
      return EventDispatcher::TriggerEvent(MainUIEvents::SHOW_CHALLENGE_BOSS_GUIDE, false);
  }
}

}  // namespace GameData
