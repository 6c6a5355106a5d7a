/*
 * Leads the player to a boss and tells him what speaks against it. CheckShowTipAndCheckIn is the
 * start of the way: it first lets a shown boss display have its say, then compares his strength,
 * and at last runs the given action or RequestEnterMission. That one remembers the chosen boss,
 * and either selects it on the present map or asks for the entry, with a tip when he is tired. The
 * warnings advise only; none of them refuses the entry. The strength and tiredness checks go by
 * chapter type, so a new type needs its place in several switches and tables here.
 */
#include "features/boss/CommonBossUtils.h"

#include "core/EntityPropertyDefine.h"
#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "events/CrossManorEvents.h"
#include "events/EventDispatcher.h"
#include "events/ManorEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/MissionManager.h"
#include "items/BagData.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/ToolTipsManager.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(CommonBossUtils, InstanceCount)

using namespace GameData;

// ---- the way there

void CommonBossUtils::leaveBossFor(const Step& step) {
  const auto& heard = BossEvent::BossEvent_RefreshBossHpTips;
  if (PanelManager::Instance()->IsPanelShowing(PanelName::BossHp) &&
      EventDispatcher::ContainsEvent(std::string(heard.name.text)))
    EventDispatcher::TriggerEvent(heard, step);
  else
    step.callIfAlive();
}

// Asks before a fight that is too hard, and runs the step only on agreement. A player who is
// strong enough goes on without a question.
static void warnTheWeak(int32_t instId, int32_t bossId, const CommonBossUtils::Step& step) {
  constexpr int32_t kTooWeak = 17796, kGo = 53005, kStay = 53004;
  // Filled by CheckFightForceNew and then shown in the text of the question.
  int64_t demanded = 0;
  if (!CommonBossUtils::CheckFightForceNew(instance_helper::GetChapterType(instId), bossId, demanded))
    return step.callIfAlive();
  ask({.text = ExtensionUtil::ToLanguage(kTooWeak, demanded),
       .sure = kGo,
       .onSure = step,
       .cancel = kStay,
       .onCancel = &CommonBossUtils::CancleAction});
}

void CommonBossUtils::CheckShowTipAndCheckIn(int32_t instId, int32_t bossId, const Step& action) {
  SCRIPTED_STATIC(CommonBossUtils, CheckShowTipAndCheckIn, instId, bossId, action);
  // Captures by value, because the step may run long after this function has returned, when a
  // listener or a dialog answers.
  const Step enter = [=] { RequestEnterMission(instId, bossId, instance_helper::GetChapterType(instId)); };
  // An empty action means the usual entry. A caller's own action replaces it, so CurBossId is then
  // not set here.
  const Step step = action ? action : enter;
  leaveBossFor([=] { warnTheWeak(instId, bossId, step); });
}

void CommonBossUtils::RequestEnterMission(int32_t instId, int32_t bossId, int32_t chapterType) {
  SCRIPTED_STATIC(CommonBossUtils, RequestEnterMission, instId, bossId, chapterType);
  constexpr int32_t kTiring[] = {ChapterType::WorldBoss,        ChapterType::HomeOfBoss,
                                 ChapterType::MythAnimalIsland, ChapterType::AncientForbidField,
                                 ChapterType::MythAnimalCave,   ChapterType::SeasonWorldBoss};
  // Set before both branches: the listeners of BossEvent_SelectBoss can read it at once, and after
  // a change of map chosenBossHere still finds it.
  ofPlayer<BossDataManager>()->CurBossId = bossId;
  // He is already there, so the boss is selected and the page closed, without a request to enter.
  if (instId == GameSceneManager::GetInstance()->curInstanceID()) {
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_SelectBoss, true);
    return ClosePanel(instId);
  }
  // The tip does not hold him back; the request follows in any case.
  if (std::ranges::count(kTiring, chapterType) > 0) CheckShowTiredTip(instId, chapterType);
  MissionManager::Instance()->RequsetEnterMission(instId, false);
}

void CommonBossUtils::ClosePanel(int32_t instId) {
  SCRIPTED_STATIC(CommonBossUtils, ClosePanel, instId);
  const auto close = [](int32_t panel) { UIManager::Instance()->ClosePanel(panel, true); };
  // Chapter types that are not listed leave the panels as they are.
  switch (instance_helper::GetChapterType(instId)) {
    case ChapterType::WorldBoss:
    case ChapterType::SeasonWorldBoss: return close(PanelName::WorldBoss);
    case ChapterType::HomeOfBoss: return close(PanelName::BossFamily);
    case ChapterType::GhostdomForbidField: return close(PanelName::GhostdomBoss);
    case ChapterType::MythAnimalIsland: return close(PanelName::MythAnimalIsland);
    case ChapterType::AncientForbidField: return close(PanelName::AncientBoss);
    case ChapterType::ManorBoss:
      // Manor pages are closed by an event that carries the panel number, not through the
      // UIManager.
      return EventDispatcher::TriggerEvent(ManorEvents::CLOSE_MANOR_PANEL, int32_t(PanelName::ManorBoss));
    case ChapterType::CrossManorBoss:
      EventDispatcher::TriggerEvent(CrossManorEvents::CLOSE_CROSS_MANOR_PANEL, int32_t(PanelName::CrossManorBoss));
      for (int32_t panel : {PanelName::CrossManorBossInfo, PanelName::CrossManorInfo})
        UIManager::Instance()->ClosePanel(panel);
  }
}

// ---- his strength

static int64_t demandedForce(int32_t chapterType, int32_t bossId) {
  switch (chapterType) {
    case ChapterType::WorldBoss:
    case ChapterType::SeasonWorldBoss: return world_boss_helper::GetRecommendForceValNew(bossId);
    case ChapterType::HomeOfBoss: return home_boss_helper::GetRecommendForceValNew(bossId);
    case ChapterType::GhostdomForbidField: return ghostdom_boss_helper::GetRecommendForceValNew(bossId);
    case ChapterType::MythAnimalIsland: return myth_boss_helper::GetRecommendForceValNew(bossId);
    case ChapterType::AncientForbidField: return ancient_boss_helper::GetRecommendForceValNew(bossId);
    case ChapterType::MythAnimalCave: return myth_season_boss_helper::GetRecommendForce(bossId);
    // No demand for other types. A strength is never below 0, so they raise no warning.
    default: return 0;
  }
}

// The same choice for CheckFightForce, with values of 32 bits. The cave has a single function for
// both.
static int32_t demandedOldForce(int32_t chapterType, int32_t bossId) {
  switch (chapterType) {
    case ChapterType::WorldBoss:
    case ChapterType::SeasonWorldBoss: return world_boss_helper::GetRecommendForceVal(bossId);
    case ChapterType::HomeOfBoss: return home_boss_helper::GetRecommendForceVal(bossId);
    case ChapterType::GhostdomForbidField: return ghostdom_boss_helper::GetRecommendForceVal(bossId);
    case ChapterType::MythAnimalIsland: return myth_boss_helper::GetRecommendForceVal(bossId);
    case ChapterType::AncientForbidField: return ancient_boss_helper::GetRecommendForceVal(bossId);
    case ChapterType::MythAnimalCave: return myth_season_boss_helper::GetRecommendForce(bossId);
    default: return 0;
  }
}

// True means too weak. With 1000 demanded, 999 gives true and 1000 gives false. The demand is
// written out in both cases, so the caller can show it.
bool CommonBossUtils::CheckFightForceNew(int32_t instType, int32_t bossId, int64_t& recommned_force) {
  SCRIPTED_STATIC(CommonBossUtils, CheckFightForceNew, instType, bossId, recommned_force);
  recommned_force = demandedForce(instType, bossId);
  return playersFightForce() < uint64_t(recommned_force);
}

bool CommonBossUtils::CheckFightForce(int32_t instType, int32_t bossId, int32_t& recommned_force) {
  SCRIPTED_STATIC(CommonBossUtils, CheckFightForce, instType, bossId, recommned_force);
  recommned_force = demandedOldForce(instType, bossId);
  // Compares with the fight_force of the avatar, where CheckFightForceNew takes
  // playersFightForce().
  return PlayerAvatar::Player()->fight_force < uint32_t(recommned_force);
}

// Staying needs no further action, but the question gets a named handler for it.
void CommonBossUtils::CancleAction() { SCRIPTED_STATIC(CommonBossUtils, CancleAction); }

// ---- his tiredness

namespace {
// One row says when a player counts as tired in a chapter type, and which text tells him.
struct Tiredness {
  int32_t chapterType;
  bool (*isTired)(const PlayerAvatar& player);
  int32_t tip;
};
bool isTiredOfWorldBosses(const PlayerAvatar& player) { return player.tired_value == 0; }
// The values run in different directions. Most rows mean tired when the value has come down to 0,
// while the cross manor one counts up: with a limit of 100, 99 is still fresh and 100 is tired.
constexpr Tiredness kTiredness[] = {
    {ChapterType::WorldBoss, isTiredOfWorldBosses, 17795},
    {ChapterType::SeasonWorldBoss, isTiredOfWorldBosses, 17795},
    {ChapterType::HomeOfBoss, [](auto&) { return home_boss_helper::IsBossFullAnger(); }, 17823},
    {ChapterType::MythAnimalIsland, [](auto& player) { return player.animal_tired_value == 0; }, 34033},
    {ChapterType::CrossManorBoss,
     [](auto& player) { return player.cross_domain_tired >= global_params_helper::GetCrossServerBossEnergy(); }, 57402},
    {ChapterType::AncientForbidField, [](auto& player) { return player.ancient_tired == 0; }, 42528},
    {ChapterType::MythAnimalCave,
     [](auto& player) { return player.scriptNumber(EntityPropertyDefine::animal_nest_tired_value) <= 0; }, 79521},
};
}  // namespace

// Shows the tip for a tired player and then offers him the item for this instance. A chapter type
// without a rule gets no tip, but still reaches the offer.
void CommonBossUtils::CheckShowTiredTip(int32_t instId, int32_t chapterType) {
  SCRIPTED_STATIC(CommonBossUtils, CheckShowTiredTip, instId, chapterType);
  constexpr int32_t kAlone = 1;
  const auto player = PlayerAvatar::Player();
  const auto rule = std::ranges::find(kTiredness, chapterType, &Tiredness::chapterType);
  const bool hasRule = rule != std::end(kTiredness);
  if (hasRule && !rule->isTired(*player)) return;
  // Instances of this team type get neither tip nor offer, except in the cave.
  if (chapterType != ChapterType::MythAnimalCave && instance_helper::GetTeamTypeInt(instId) == kAlone) return;
  const auto levels = instance_helper::GetLevelLimit(instId);
  // The first limit is taken as the lowest level. Below it the tip is left out, but the offer
  // still follows; with no limits given there is no tip either.
  if (hasRule && levels && levels->size() > 0 && player->level() >= (*levels)[0])
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, ExtensionUtil::ToLanguageNew(rule->tip));
  CheckShowUseTip(instId);
}

void CommonBossUtils::CheckShowUseTip(int32_t inst_id) {
  SCRIPTED_STATIC(CommonBossUtils, CheckShowUseTip, inst_id);
  const int32_t ticket = GlobalParams::GetBossItemId(inst_id);
  // 0 means that this instance has no such item.
  if (ticket == 0) return;
  // Opens the panel only if he carries the item; otherwise nothing is shown.
  if (const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(ticket))
    ExtensionUtil::Show(PanelName::ItemUse, stack);
}

// ---- his first visits

// He is told at the second one.
void CommonBossUtils::CheckShowMessabeBoxByCount() {
  SCRIPTED_STATIC(CommonBossUtils, CheckShowMessabeBoxByCount);
  constexpr int32_t kSecondVisit = 2, kNotice = 17800;
  auto visits = LocalCache::Read<InstanceCount>(LocalName::BossEnterNum);
  if (!visits) visits = make<InstanceCount>();
  // Ends the counting. A stored 1 becomes 2 and brings the notice, a stored 2 becomes 3 in
  // silence, and from 3 on nothing is written any more.
  if (visits->enter_num > kSecondVisit) return;
  visits->bossInstance = ChapterType::WorldBoss;
  visits->enter_num++;
  // Saved before the notice opens, so the visit counts however the notice is closed.
  LocalCache::Write(LocalName::BossEnterNum, visits, 0);
  if (visits->enter_num == kSecondVisit) tell({.text = kNotice});
}
