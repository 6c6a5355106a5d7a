/*
 * Drives the panels shown during a boss fight: a list of bosses with their return times, the
 * player's tiredness or anger, and the countdowns before he is removed. Answers and player changes
 * arrive as events; the panels refill the list from BossDataManager, and each BossItem redraws
 * itself from its record. CurBossId in that manager is the shared choice: a tap on a row writes it
 * and SelectBoss reads it to find the row again, so the list must be filled first. BossMainPanel
 * adds anger and eviction, CrossManorBattlePanel a second tab with the damage ranking.
 */
#include "features/boss/overlays/bossOverlays.h"

#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/public_config.h"
#include "core/texts/ColorDefine.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "features/boss/BossDataManager.h"
#include "features/boss/CommonBossUtils.h"
#include "features/boss/hall/bossCards.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "protocol/TessikProtoUtils.h"
#include "script/callOn.h"
#include "tables/boss/boss_helper.h"
#include "tables/boss/floorBossHelpers.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/boss/territoryBossHelpers.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/fightForce.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleBoss {

DESCRIBE(BossItem, BossDamageItem, BossOverlay, BossMainPanel, CrossManorBattlePanel)

using GameData::boss_helper;
using GameData::ChapterType;
using GameData::global_params_helper;
using GameData::instance_helper;

static const GameSceneManager& scene() { return *GameSceneManager::GetInstance(); }

// So tired of the bosses that all servers share that they don't reward him any more.
static int32_t crossTirednessLimit() {
  // Outside a season there is one limit; in a season the call fills a pair, and only the second
  // number counts here.
  if (!GameOfTheSeasonManager::IsInSeason()) return global_params_helper::GetCrossServerBossEnergy();
  int32_t since = 0, limit = 0;
  global_params_helper::GetSeasonCrossServerBossEnergy(since, limit);
  return limit;
}

static bool isTiredHere() {
  const auto player = PlayerAvatar::Player();
  // A tiredness of 0 is never enough, even with a limit of 0; otherwise 100 of 100 is tired and 99
  // is not.
  const auto reaches = [](int64_t tiredness, int32_t limit) { return tiredness != 0 && tiredness >= limit; };
  if (scene().IsInHomeOfBoss()) return reaches(player->home_tired(), global_params_helper::GetBossAngerLimit());
  if (scene().IsInCrossServerManor())
    return reaches(player->cross_domain_tired, global_params_helper::GetCrossServerBossEnergy());
  // The same counter as in the manor, but with the limit that changes with the season. In other
  // scenes he is never tired.
  return scene().IsInCrossServerCamp() && int64_t(player->cross_domain_tired) >= crossTirednessLimit();
}

// ---- a boss

void BossItem::OnEnable() {
  listen(BossEvent::BossEvent_UpdateBossListItem, &BossItem::copyTime);
  // Tiredness changes the state text and force the colour of the name, so a change in any of them
  // redraws the item.
  keepCurrent(this, {"home_tired", "cross_domain_tired", "fight_force"}, &BossItem::onPlayerChanged);
}

void BossItem::onPlayerChanged() {
  // An item that has no boss yet has nothing to redraw.
  if (record()) DoRefreshData();
}

void BossItem::copyTime(const Ref<PbBossInfo>& news) {
  // Every listening item hears the event; only the one with this boss takes the time.
  if (!record() || news->boss_id != record()->boss_id) return;
  // Written into the record, so that later redraws count to the new time as well.
  record()->revive_time = news->revive_time;
  DoRefreshData();
}

// The list was folded away, and the time went on.
void BossItem::Show() {
  SCRIPTED(Show);
  if (record()) DoRefreshData();
}

void BossItem::Refresh() {
  // Only ever hides: a chosen item keeps its mark through a redraw, and ShowSelected sets it.
  if (!IsSelected()) selection_.show(false);
  showName();
  showTime();
}

// On him who has chosen it.
static void markTheHunter() {
  PlayerAvatar::Player()->bufferManager->give(global_params_helper::GetHitBOSSBuffId(), BufferManager::kEndless);
}

void BossItem::ShowSelected(bool selected) {
  selection_.show(selected);
  // Losing the choice clears the mark alone; the buff is not taken off here.
  if (selected) markTheHunter();
}

void BossItem::showName() {
  constexpr int32_t kInReach = 65, kTooStrong = 66;
  const auto id = int32_t(record()->boss_id);
  name_->text("");
  level_->text("");
  // Without a row the lookups below have nothing to read, so both labels stay blank.
  if (!boss_helper::isKnown(id)) return;
  const bool demandsNothing = scene().IsInOtherWorldBefall() || scene().IsInTreasureHouse();
  // A boss with a recommended force of 50000 is in reach at 50000 and too strong at 49999. The two
  // scenes above skip the test.
  const bool isInReach = demandsNothing || playersFightForce() >= uint64_t(boss_helper::GetRecommendForceValNew(id));
  // In the camp the title shows only for a boss in reach; a stronger one shows its level, such as
  // LV.80.
  const bool hasTitle = demandsNothing || scene().IsInManorBoss() || scene().IsInCrossServerManor() ||
                        (isInReach && scene().IsInCrossServerCamp());
  const std::string level = hasTitle ? boss_helper::GetBossTitle(id) : fmt("LV.{0}", boss_helper::GetBossLevel(id));
  const auto monster = GameData::monster_helper::GetMonster(boss_helper::GetMonsterId(id));
  // Monsters of this type keep the label's own colour; a boss whose monster isn't found is
  // coloured like the rest.
  const bool isPlain = monster && monster->type() == public_config::MONSTER_TYPE_SEASON_WILD;
  const auto coloured = [&](const std::string& text) {
    return isPlain ? text : ColorDefine::GetColorHtmlStringByColorId(isInReach ? kInReach : kTooStrong, text);
  };
  name_->text(coloured(boss_helper::GetBossName(id)));
  level_->text(coloured(level));
}

void BossItem::showTime() {
  constexpr int32_t kTired = 17826, kIsHere = 17773, kTreasureIsHere = 72025, kComesLater = 72024, kHour = 3600;
  const auto say = [this](int32_t text) {
    // Stopped first, or the running countdown would soon write over the text.
    untilBack_.stop();
    state_->text(ExtensionUtil::ToLanguage(text));
  };
  const int32_t seconds = secondsUntilBack(*record());
  // Tested before the time, so a tired player reads that he is tired even when the boss is
  // present, which is what 0 seconds means.
  if (isTiredHere()) return say(kTired);
  if (scene().IsInTreasureHouse()) return say(seconds == 0 ? kTreasureIsHere : kComesLater);
  // 3600 seconds or more get the text, 3599 a countdown.
  if (scene().IsDevilInvade() && seconds >= kHour) return say(kComesLater);
  if (seconds == 0) return say(kIsHere);
  // say is captured by copy, since this function has long returned when the clock runs out.
  untilBack_.startUntil(
      record()->revive_time, [this](int32_t left) { state_->text(TessikTimeUtil::ToUniversalTime(left, "hh:mm:ss")); },
      [say] { say(kIsHere); });
}

void BossDamageItem::Refresh() {
  constexpr int32_t kPlayer = 57379, kShare = 57380;
  player_->text(
      ExtensionUtil::ToLanguage(kPlayer, record()->ranking, TessikProtoUtils::ParseByteArrToString(record()->name)));
  share_->text(ExtensionUtil::ToLanguage(kShare, record()->damage_per));
}

// ---- what the overlays share

void BossOverlay::OnCreate() { list_->onItemClicked.AddListener(bind(this, &BossOverlay::OnBossClick)); }

void BossOverlay::OnEnable() {
  listen(BossEvent::BossEvent_InitBossListInBattle, &BossOverlay::RefreshBossList);
  listen(BossEvent::BossEvent_SelectBoss, &BossOverlay::onSelectBoss);
}

// It comes after each answer about this map.
void BossOverlay::onSelectBoss(bool isGoToBoss) {
  // Refilled first, for SelectBoss looks among the items of the list.
  RefreshBossList();
  SelectBoss(isGoToBoss);
}

void BossOverlay::ShowBossList() {
  SCRIPTED(ShowBossList);
  folded_.show(true);
  fold_.show(true);
  unfold_.show(false);
}

void BossOverlay::HideBossList() {
  SCRIPTED(HideBossList);
  folded_.show(false);
  fold_.show(false);
  unfold_.show(true);
}

Ref<BossOverlay::Bosses> BossOverlay::bosses() const {
  // The result is never null: before the first answer it is an empty list, which callers can show
  // or filter without a check.
  const auto answer = ofPlayer<BossDataManager>()->pbAllBossInfosResp();
  return answer ? make<Bosses>(answer->all_boss) : make<Bosses>();
}

void BossOverlay::RefreshBossList() {
  SCRIPTED(RefreshBossList);
  list_->Fill<BossItem>(bosses());
}

void BossOverlay::SelectBoss(bool isGoToBoss) {
  SCRIPTED(SelectBoss, isGoToBoss);
  const auto wanted = uint32_t(ofPlayer<BossDataManager>()->CurBossId);
  const auto items = list_->Items<BossItem>();
  const auto item = std::ranges::find_if(items, [&](BossItem* one) { return one->record()->boss_id == wanted; });
  // The boss may not be in this list; then the selection and the scroll stay as they are.
  if (item == items.end()) return;
  const int32_t index = (*item)->Index;
  // A click goes on to OnBossClick and sends him to the boss; setting the index only marks the
  // row.
  if (isGoToBoss)
    (*item)->Click();
  else
    list_->SelectedIndex(index);
  view_->JumpToSelectedIndex(index);
}

// Without words the bar alone tells the value, as in the home of bosses.
void BossOverlay::showTiredness(int64_t value, int32_t limit, bool inWords) {
  tirednessText_->text(inWords ? fmt("{0}/{1}", value, limit) : "");
  tirednessBar_->Value(hud::fraction(value, limit));
}

// ---- the usual one

void BossMainPanel::OnCreate() {
  BossOverlay::OnCreate();
  secondsLeft_->Init("Container_shuzi", "Image_daojishi", 10);
  specialSelection_.show(false);
}

void BossMainPanel::OnEnable() {
  BossOverlay::OnEnable();
  listen(BossEvent::BossEvent_FullOfAnger, &BossMainPanel::RefreshFullOfAngerVisible);
  listen(BossEvent::BossEvent_FullOfAnger_With_Time, &BossMainPanel::RefreshFullOfAngerVisibleWithTime);
  listen(BossEvent::BossEvent_RefreshAngerValue, &BossMainPanel::RefreshAngerValue);
  listen(CopyEvents::REFRESH_Ancient_ForbidField_Num, &BossMainPanel::RefreshAncientForbidFieldNum);
  hud::watchPlayer(this, {"home_tired", "cross_domain_tired"}, &BossMainPanel::RefreshAngerValue);
}

void BossMainPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  RefreshVisible();
  ShowBossList();
  RefreshAngerVisible();
  RefreshBossList();
  // false, so that opening the panel marks the current boss without setting off for it.
  SelectBoss(false);
  RefreshAncientForbidFieldNum();
  BasePanel::OnShow(data);
}

// Back to the state before eviction: without it, a panel shown again could still carry the
// countdown boxes.
void BossMainPanel::RefreshVisible() {
  SCRIPTED(RefreshVisible);
  block_.show(true);
  fullAnger_.show(false);
  eviction_.show(false);
}

static bool isSpecial(const PbBossInfo& boss) { return boss_helper::IsSpecialBoss(int32_t(boss.boss_id)); }

Ref<BossOverlay::Bosses> BossMainPanel::bosses() const {
  const auto all = BossOverlay::bosses();
  // In a season the special bosses have no row; RefreshBossList announces them by an event of
  // their own.
  if (GameOfTheSeasonManager::IsInSeason())
    std::erase_if(all->items, [](const auto& boss) { return isSpecial(*boss); });
  return all;
}

void BossMainPanel::RefreshBossList() {
  SCRIPTED(RefreshBossList);
  BossOverlay::RefreshBossList();
  if (GameOfTheSeasonManager::IsInSeason()) EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateSpecialBossInfo);
}

void BossMainPanel::SelectBoss(bool isGoToBoss) {
  SCRIPTED(SelectBoss, isGoToBoss);
  // Tested by id rather than looked for in the list, where it may have no row. isGoToBoss has no
  // effect on this path.
  if (boss_helper::IsSpecialBoss(ofPlayer<BossDataManager>()->CurBossId)) return OnClickSpecialBoss();
  BossOverlay::SelectBoss(isGoToBoss);
}

void BossMainPanel::OnClickSpecialBoss() {
  SCRIPTED(OnClickSpecialBoss);
  callOn(newScriptObject("LuaBossMainPanel"), "S_OnClickSpecialBoss");
  // -1 takes the choice from the list, so a row and the special boss are not marked together.
  list_->SelectedIndex(-1);
  specialSelection_.show(true);
}

void BossMainPanel::OnBossClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnBossClick, list, item);
  constexpr int32_t kTiring[] = {ChapterType::WorldBoss, ChapterType::SeasonWorldBoss, ChapterType::MythAnimalIsland,
                                 ChapterType::HomeOfBoss, ChapterType::AncientForbidField};
  const auto* tapped = cast<BossItem>(item);
  if (!tapped) return;
  specialSelection_.show(false);
  const auto boss = int32_t(tapped->record()->boss_id);
  const int32_t instance = scene().curInstanceID();
  // Only in these kinds does a tap bring up the check for tiredness.
  if (std::ranges::count(kTiring, hud::chapterType()) > 0)
    CommonBossUtils::CheckShowTiredTip(instance, hud::chapterType());
  // The rest waits for the check to let him in, perhaps after a question. Boss and instance are
  // copied as numbers, because the row may hold another boss by then.
  CommonBossUtils::CheckShowTipAndCheckIn(instance, boss, [boss, instance] {
    if (scene().curInstanceID() != instance) return;  // he was asked, and has left
    markTheHunter();
    ofPlayer<BossDataManager>()->CurBossId = boss;
    MissionManager::Instance()->GotoPosition(instance, boss_helper::GetBossPos(boss), false);
  });
}

// ---- his anger

void BossMainPanel::RefreshAngerVisible() {
  SCRIPTED(RefreshAngerVisible);
  // The ancient field has a bar and text of its own and the other three scenes share one set;
  // elsewhere both are hidden.
  ancientAnger_.show(scene().IsInAncientForbidField());
  tiredness_.show(scene().IsInGhostdomForbidField() || scene().IsInHomeOfBoss() || scene().IsInCrossServerManor());
  RefreshAngerValue();
}

static int32_t angerThatEndsTheStay() { return instance_helper::GetEndValue(scene().curInstanceID()); }

// The ghostdom and ancient fields measure anger against the instance's end value, the home and the
// manor a tiredness of the player against a global limit.
void BossMainPanel::RefreshAngerValue() {
  SCRIPTED(RefreshAngerValue);
  const auto player = PlayerAvatar::Player();
  const int32_t anger = ofPlayer<BossDataManager>()->curAnger();
  if (scene().IsInGhostdomForbidField()) return showTiredness(anger, angerThatEndsTheStay());
  if (scene().IsInHomeOfBoss())
    return showTiredness(player->home_tired(), global_params_helper::GetBossAngerLimit(), false);
  if (scene().IsInAncientForbidField()) {
    const int32_t limit = angerThatEndsTheStay();
    ancientText_->text(fmt("{0}/{1}", anger, limit));
    ancientBar_->Value(hud::fraction(anger, limit));
  } else if (scene().IsInCrossServerManor()) {
    showTiredness(player->cross_domain_tired, global_params_helper::GetCrossServerBossEnergy());
  }
}

void BossMainPanel::RefreshAncientForbidFieldNum() {
  SCRIPTED(RefreshAncientForbidFieldNum);
  constexpr int32_t kGuards = 42513;
  if (scene().IsInAncientForbidField())
    guards_->text(ExtensionUtil::ToLanguage(kGuards, ofPlayer<CopyData>()->ancientForbidFieldNum()));
}

// 0 is shown for a second, too.
static void countDown(SecondsLeft& clock, int32_t seconds, const Callback<void(int32_t)>& show,
                      const Callback<void()>& onEnd) {
  // With 10 seconds the clock starts at 11: 11 shows 10, 1 shows 0, and then onEnd runs.
  clock.start(
      seconds + 1,
      [show](int32_t left) {
        if (left > 0) show(left - 1);
      },
      onEnd);
}

void BossMainPanel::countAnger(int32_t seconds, const Callback<void()>& onEnd) {
  PanelManager::Instance()->SwapPanel(Id(), PanelName::MainUIField);
  const bool isInGhostdom = scene().IsInGhostdomForbidField();
  fullAnger_.show(true);
  ghostdomTitle_.show(isInGhostdom);
  ancientTitle_.show(!isInGhostdom);
  countDown(
      untilEviction_, seconds, [this](int32_t left) { secondsLeft_->Refresh(left); }, onEnd);
}

void BossMainPanel::RefreshFullOfAngerVisible() {
  SCRIPTED(RefreshFullOfAngerVisible);
  // First of two stages: the full-anger box counts down and gives way to the eviction box, and
  // only when that one ends is the panel closed.
  countAnger(instance_helper::GetEndWait(scene().curInstanceID()), [this] {
    fullAnger_.show(false);
    EnterEvictCountDown();
  });
}

void BossMainPanel::RefreshFullOfAngerVisibleWithTime(int32_t time) {
  SCRIPTED(RefreshFullOfAngerVisibleWithTime, time);
  // No second stage here: the end of the count closes the panel.
  countAnger(time, [this] { OnSureClick(); });
}

void BossMainPanel::EnterEvictCountDown() {
  SCRIPTED(EnterEvictCountDown);
  constexpr int32_t kLeave = 17782;
  block_.show(false);
  eviction_.show(true);
  countDown(
      untilLeaving_, global_params_helper::GetGhostdomTipsEndTime(),
      [this](int32_t left) { leaveLabel_->text(ExtensionUtil::ToLanguage(kLeave, left)); }, [this] { OnSureClick(); });
}

void BossMainPanel::OnSureClick() {
  SCRIPTED(OnSureClick);
  ClosePanel();
}

void BossMainPanel::DecideToClose() {
  SCRIPTED(DecideToClose);
  // Stays open while either countdown is on show.
  if (!fullAnger_->activeSelf() && !eviction_->activeSelf()) ClosePanel();
}

// ---- where servers meet

void CrossManorBattlePanel::OnCreate() {
  BossOverlay::OnCreate();
  for (const auto* digits : {&minutes_, &seconds_}) (*digits)->Init("Container_shuzi", "Image_daojishi", 10);
}

void CrossManorBattlePanel::OnEnable() {
  BossOverlay::OnEnable();
  listen(BossEvent::BossEvent_UpdateCrossManorDamageListInBattle, &CrossManorBattlePanel::refreshDamage);
  listen(BossEvent::BossEvent_RefreshKickOut, &CrossManorBattlePanel::countDownToRemoval);
  watchPlayer(*this, "cross_domain_tired", bind(this, &CrossManorBattlePanel::refreshTiredness));
}

void CrossManorBattlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  tabs_->SelectIndex(kBossTab);
  // Takes away a removal countdown left from the last showing.
  countDownToRemoval(false);
  // Fills the list as well, which SelectBoss below needs.
  onTab(kBossTab);
  ShowBossList();
  refreshTiredness();
  SelectBoss(false);
  BasePanel::OnShow(data);
}

// Fills only the page it shows. refreshDamage checks the toggle, so the tab must already be
// selected when this is called for the damage page.
void CrossManorBattlePanel::onTab(int32_t index) {
  bossPage_.show(index == kBossTab);
  damagePage_.show(index != kBossTab);
  refreshDamageTab();
  if (index == kBossTab)
    RefreshBossList();
  else
    refreshDamage();
}

void CrossManorBattlePanel::refreshDamageTab() {
  const auto ranking = ofPlayer<CopyData>()->crossManorDamageDataList();
  // With no ranking yet, or an empty one, the tab can't be tapped.
  damageTab_->interactable(ranking && !ranking->rank.empty());
}

void CrossManorBattlePanel::refreshDamage() {
  refreshDamageTab();
  const auto ranking = ofPlayer<CopyData>()->crossManorDamageDataList();
  // While the boss tab is open an answer only updates the tab button; onTab comes back here to
  // fill the list.
  if (tabs_->SelectIndex() != kDamageTab || !ranking) return;
  damage_->Fill<BossDamageItem>(ranking->rank);
  showDamageOf(int32_t(ranking->boss_id));
}

// How many of the best share a reward; 0 for a boss without a row.
static int32_t winnersAgainst(int32_t bossId, bool isOfSeason) {
  using GameData::cross_lingdi_boss_helper;
  using GameData::cross_territory_season_boss_helper;
  // Season and ordinary bosses have separate tables; the row is looked up first, so a missing one
  // gives 0.
  if (isOfSeason)
    return cross_territory_season_boss_helper::GetBossConfig(bossId)
               ? cross_territory_season_boss_helper::GetRankPersonal(bossId)
               : 0;
  return cross_lingdi_boss_helper::GetBossConfig(bossId) ? cross_lingdi_boss_helper::GetRankPersonal(bossId) : 0;
}

void CrossManorBattlePanel::showDamageOf(int32_t bossId) {
  constexpr int32_t kName = 57378, kPrize = 57381, kOtherWorldPrize = 72064, kTreasurePrize = 72065;
  const int32_t chapterType = hud::chapterType();
  damagedBoss_.show(chapterType != ChapterType::PriesthoodBoss);
  prize_.show(chapterType != ChapterType::PriesthoodBoss);
  damagedBoss_->text(boss_helper::isKnown(bossId) ? ExtensionUtil::ToLanguage(kName, boss_helper::GetBossName(bossId))
                                                  : "");
  // The scene goes before the kind: these two have fixed texts and name no number of winners.
  if (scene().IsInOtherWorldBefall())
    prize_->text(ExtensionUtil::ToLanguage(kOtherWorldPrize));
  else if (scene().IsInTreasureHouse())
    prize_->text(ExtensionUtil::ToLanguage(kTreasurePrize));
  else if (chapterType != ChapterType::PriesthoodBoss)
    prize_->text(
        ExtensionUtil::ToLanguage(kPrize, winnersAgainst(bossId, chapterType == ChapterType::SeasonCrossManorCamp)));
}

void CrossManorBattlePanel::refreshTiredness() {
  const int64_t tiredness = PlayerAvatar::Player()->cross_domain_tired;
  const int32_t limit = crossTirednessLimit();
  showTiredness(tiredness, limit);
  // Only on the boss tab, because onTab would otherwise swap the damage page away under its tab.
  if (tiredness >= limit && tabs_->SelectIndex() == kBossTab) onTab(kBossTab);  // no boss rewards him now
}

void CrossManorBattlePanel::OnBossClick(KList* list, KListItemBase* item) {
  SCRIPTED(OnBossClick, list, item);
  constexpr int32_t kTooTired = 57402, kAlone = 1;
  const auto* tapped = cast<BossItem>(item);
  if (!tapped) return;
  const int32_t instance = scene().curInstanceID(), chapterType = hud::chapterType();
  const auto player = PlayerAvatar::Player();
  if (chapterType == ChapterType::CrossManorBoss) CommonBossUtils::CheckShowTiredTip(instance, chapterType);
  // The tip needs all of it: a camp, the limit reached, an instance whose team type is not 1, and
  // a level at or above the first limit. A lower player gets no tip, but still sets off.
  if ((chapterType == ChapterType::CrossManorCamp || chapterType == ChapterType::SeasonCrossManorCamp) &&
      int64_t(player->cross_domain_tired) >= global_params_helper::GetCrossServerBossEnergy() &&
      instance_helper::GetTeamTypeInt(instance) != kAlone) {
    const auto levels = instance_helper::GetLevelLimit(instance);
    if (levels && levels->size() > 0 && player->level() >= (*levels)[0]) TessikUtils::FloatTips(kTooTired);
  }
  const auto boss = int32_t(tapped->record()->boss_id);
  // Chosen and walked to at once, with no check between, unlike in BossMainPanel.
  ofPlayer<BossDataManager>()->CurBossId = boss;
  // Without a move manager the boss is still chosen, but nobody moves.
  if (const auto moves = player->moveManager)
    moves->Move(boss_helper::GetBossPos(boss), moves->curMoveSpeed(), {}, true, false, 0);
}

void CrossManorBattlePanel::countDownToRemoval(bool isToLeave) {
  removal_.show(isToLeave);
  if (!isToLeave) return untilRemoval_.stop();
  // A leave time of 90 starts at 89, shown as 1 and 29.
  untilRemoval_.start(
      global_params_helper::GetCrossServerLeaveTime() - 1,
      [this](int32_t left) {
        minutes_->Refresh(left / 60, true, false);
        seconds_->Refresh(left % 60, true, false);
      },
      [this] { removal_.show(false); });
}

}  // namespace ModuleBoss
