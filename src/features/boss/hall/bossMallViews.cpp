/*
 * Drives the boss halls: keeps the boss chosen in the list, shows its drops or its looks, and
 * updates the counters around them. A choice arrives in OnSelectedChanged, which stores it and
 * calls Refresh; this returns to the page of the drops through InitView, tells the main view its
 * boss and then updates the counters. The halls differ mainly in what they count: rewarded hunts,
 * anger or daily entries. Those that override OnEnable subscribe to their events and player
 * properties first and call the base last, because it ends with a Refresh.
 */
#include "features/boss/hall/bossMallViews.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/time/TessikTimeUtil.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "features/boss/overlays/BossKilledPanel.h"
#include "features/dungeon/CopyData.h"
#include "items/BagData.h"
#include "items/itemTypes.h"
#include "kernel/Method.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/item/item_helper.h"
#include "tables/shop/vipHelpers.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/hud/hudBasics.h"
#include "ui/hud/popups/itemOffers.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"

namespace ModuleBoss {

DESCRIBE(BossMall, CountedBossMall, BossMallView, PeopledBossMall, BossFamilyMallView, PersionalBossMallView,
         GhostdomBossMallView, AncientBossMallView)

using GameData::ChapterType;
using GameData::global_params_helper;

// ---- what they share

void BossMall::OnCreate() {
  // An emptied list leaves no valid choice. After forget the refresh passes on no boss, which
  // hides the main view and skips the counters.
  list().emptied.AddListener([this] {
    forget();
    Refresh();
  });
}

void BossMall::OnEnable() {
  // Comes before Refresh, which would otherwise show the boss that the previous character had
  // chosen.
  if (character_.hasChanged()) forget();
  keepCurrent(this, {"level", "fight_force", "vip_right_level"}, &BossMall::onGrown);
  Refresh();
}

// Whether the boss is too strong for him, still rewards him, or costs an entry.
void BossMall::onGrown() { main().RefreshContent(); }

// Each page shows the button that leads to the other. Switching a page on doesn't fill it: the
// caller must tell the view its boss afterwards.
void BossMall::showPage(bool ofDrops) {
  infoButton_.show(ofDrops);
  dropsButton_.show(!ofDrops);
  info().node().active(!ofDrops);
  main().node().active(ofDrops);
}

// A view forgets its boss when it is hidden.
void BossMall::InitView() {
  SCRIPTED(InitView);
  // The order matters without a boss too: showPage switches the main view on, and showBoss,
  // passing 0, switches it off again.
  showPage(true);
  showBoss();
}

void BossMall::JumpToBossId(int32_t bossId) {
  SCRIPTED(JumpToBossId, bossId);
  // _bossId isn't touched here; the hall learns of a choice through OnSelectedChanged, the
  // callback its list is built with.
  list().JumpToBossId(bossId);
}

void BossMall::OnSelectedChanged(int32_t bossId) {
  SCRIPTED(OnSelectedChanged, bossId);
  _bossId = bossId;
  Refresh();
}

void BossMall::Refresh() {
  SCRIPTED(Refresh);
  InitView();
  if (_bossId != 0) refreshCounters();
}

void BossMall::OnClickInfo() {
  SCRIPTED(OnClickInfo);
  if (_bossId == 0) return;
  showPage(false);
  info().SetBossId(_bossId);
}

void BossMall::OnClickDrop() {
  SCRIPTED(OnClickDrop);
  showPage(true);
  showBoss();
}

void BossMall::OnClickKill() {
  SCRIPTED(OnClickKill);
  if (_bossId == 0) return;
  const auto asked = make<BossKillWrapper>();
  asked->boss_id = _bossId;
  // Asked through the virtual method because the world hall looks up its kills under another type
  // during a season.
  asked->map_type = typeOfKills();
  ExtensionUtil::Show(PanelName::BossKilled, asked);
}

void BossMall::OnClickTip() {
  SCRIPTED(OnClickTip);
  showRules(&rules_.node(), ExtensionUtil::ToLanguage(kind_.rulesText), tipDirection_);
}

void BossMall::watchEntries() {
  // The line has two sources: the entries reported by the server event and the maximum, which
  // grows with the VIP level. Each is watched, and both lead to the same refresh.
  listen(CopyEvents::ACTION_CLIENT_GET_MISSION_TYPE_INFOS, &BossMall::refreshEntries);
  watchPlayer(*this, "vip_right_level", bind(this, &BossMall::refreshEntries));
}

void BossMall::refreshEntries() {
  constexpr int32_t kEntries = 17783;
  // While the panel isn't showing the label keeps its old text, until a later event or Refresh.
  if (!PanelManager::Instance()->IsPanelShowingAndCanvasEnabled(kind_.panel)) return;
  // The maximum is the daily number of the chapter type plus what the VIP level adds: 2 and 1 give
  // 3.
  const int32_t most =
      GameData::inst_type_operate_helper::GetDailyTimes(kind_.chapterType) +
      GameData::vip_sys_helper::GetInstanceAddNum(PlayerAvatar::Player()->vip_right_level(), kind_.chapterType);
  hunted_->text(
      ExtensionUtil::ToLanguage(kEntries, ofPlayer<CopyData>()->GetInstanceTimesByType(kind_.chapterType), most));
}

void PeopledBossMall::forget() {
  BossMall::forget();
  // Refresh doesn't touch this count, which comes only with an event, so the number of another
  // floor or character would stay if it weren't cleared here.
  people_->text("");
}

void PeopledBossMall::RefreshPeopleNum(const Ref<PbAllBossInfosResp>& answer) {
  SCRIPTED(RefreshPeopleNum, answer);
  constexpr int32_t kPeople = 18023;
  people_->text(ExtensionUtil::ToLanguage(kPeople, int32_t(answer->people_count)));
}

// ---- counted hunts

void CountedBossMall::OnEnable() {
  // The property is watched by its name but read through the member pointer hunts_.left, so both
  // must mean the same field; otherwise the count would miss its changes.
  watchPlayer(*this, hunts_.property, bind(this, &CountedBossMall::RefreshBossHuntedNum));
  BossMall::OnEnable();
}

void CountedBossMall::RefreshBossHuntedNum() {
  SCRIPTED(RefreshBossHuntedNum);
  hunted_->text(ExtensionUtil::ToLanguage(hunts_.text, int32_t((*PlayerAvatar::Player()).*hunts_.left),
                                          GameData::ParamCells::text(hunts_.most)) +
                GetExtraHuntedInfo());
  CheckShowAddParticle();
}

std::string CountedBossMall::GetExtraHuntedInfo() const {
  SCRIPTED(GetExtraHuntedInfo);
  constexpr int32_t kAlone = 1, kAloneText = 17792, kTogetherText = 17793;
  using GameData::instance_helper;
  // A boss the kind doesn't know gives instance 0. Without a config the team type isn't asked for,
  // and the text for hunting together is used.
  const int32_t instance = kind_.knows(_bossId) ? kind_.instance(_bossId) : 0;
  const bool isAlone = instance_helper::GetInstanceCfg(instance) && instance_helper::GetTeamTypeInt(instance) == kAlone;
  return ExtensionUtil::ToLanguage(isAlone ? kAloneText : kTogetherText);
}

void CountedBossMall::CheckShowAddParticle() {
  SCRIPTED(CheckShowAddParticle);
  // The effect plays only when an item could be of use: with 3 of 5 hunts left and one item it
  // plays, with 5 of 5 or no item it stops.
  const bool hasRoom = int32_t((*PlayerAvatar::Player()).*hunts_.left) < GameData::ParamCells::number(hunts_.most);
  if (!hasRoom || GameData::item_helper::GetMyMoneyCountByItemId(hunts_.item) < 1) return hint_->Stop();
  hint_->Position({-3, 3, 0});
  hint_->Play(true, true);
}

void CountedBossMall::AddHuntTimes() {
  SCRIPTED(AddHuntTimes);
  constexpr int32_t kHasNone = 17811;
  const auto stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfoByItemId(hunts_.item);
  // Without the item there is only a tip that names it. Otherwise the popup opens beside the add
  // button, and using the item is left to that popup.
  if (!stack) return TessikUtils::FloatTips(kHasNone, GameData::item_helper::GetItemName(hunts_.item));
  const auto offer = make<ModuleMainUI::ItemUseWrapper>();
  offer->itemInfo = stack;
  offer->Rect = &add_.node();
  offer->Direction = TipsDirection::Right;
  ExtensionUtil::Show(PanelName::ItemUse, offer);
}

// ---- world bosses

static constexpr int32_t kHunted = 17766;

BossMallView::BossMallView()
    : HallOf(BossKind::world, {.property = "tired_value",
                               .left = &PlayerAvatar::tired_value,
                               .most = GlobalParamId::world_boss_num_i,
                               .text = kHunted,
                               .item = USED_ITEM_ID}) {}

int32_t BossMallView::typeOfKills() const {
  return GameOfTheSeasonManager::IsInSeason() ? ChapterType::SeasonWorldBoss : ChapterType::WorldBoss;
}

// ---- of the home

void BossFamilyMallView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateBossInfoByInstance, &PeopledBossMall::RefreshPeopleNum);
  // The anger bar follows its property; the number of people comes separately, with the event
  // above.
  watchPlayer(*this, "home_tired", bind(this, &BossFamilyMallView::RefreshAnger));
  BossMall::OnEnable();
}

void BossFamilyMallView::refreshCounters() { RefreshAnger(); }

// The next of the clock times such as 1830; after the last one, tomorrow's first. None without any.
static std::optional<int32_t> nextClockTime(const std::vector<int32_t>& times, int32_t now) {
  // Needs the times in ascending order and takes the first one strictly later than now. Of 1000,
  // 1430 and 2000, at 1430 the next is 2000; at 2015 none is left, so it falls back to 1000.
  const auto next = std::ranges::find_if(times, [&](int32_t time) { return time > now; });
  if (next != times.end()) return *next;
  return times.empty() ? std::nullopt : std::optional(times.front());
}

void BossFamilyMallView::RefreshAnger() {
  SCRIPTED(RefreshAnger);
  constexpr int32_t kResetText = 17825;
  anger_->Value(hud::fraction(PlayerAvatar::Player()->home_tired(), global_params_helper::GetBossAngerLimit()));
  const Date now = TessikTimeUtil::GetServerDateTime();
  // Puts the time of day into the form of the table: 18:05 becomes 1805. The way back splits it
  // again, so 930 is shown as 09:30. An empty table blanks the label.
  const auto reset = nextClockTime(global_params_helper::GetAngerRefreshTime()->items, now.hour() * 100 + now.minute());
  resetTime_->text(reset ? ExtensionUtil::ToLanguage(kResetText, fmt("{0:00}:{1:00}", *reset / 100, *reset % 100))
                         : "");
}

// ---- personal ones, and those of the ghosts' domain

void PersionalBossMallView::OnEnable() {
  watchEntries();
  BossMall::OnEnable();
}

void GhostdomBossMallView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateGhostdomBossInfoByInstance, &PeopledBossMall::RefreshPeopleNum);
  watchEntries();
  BossMall::OnEnable();
}

// ---- ancient ones

void AncientBossMallView::OnEnable() {
  listen(BossEvent::BossEvent_UpdateAncientBossInfoByInstance, &PeopledBossMall::RefreshPeopleNum);
  watchEntries();
  watchPlayer(*this, "ancient_tired", bind(this, &AncientBossMallView::refreshCounters));
  BossMall::OnEnable();
}

void AncientBossMallView::forget() {
  PeopledBossMall::forget();
  // showBoss passes _data and not _bossId, so clearing the id alone would keep the old boss or
  // guard on display.
  _data = nullptr;
}

void AncientBossMallView::InitView() {
  SCRIPTED(InitView);
  BossMall::InitView();
  const bool isGuard = _data && _data->isLawEnforce;
  // Must follow the base InitView, whose showPage has just switched this button on.
  if (isGuard) infoButton_.show(false);
  kills_.show(!isGuard);
  tiredness_.show(isGuard);
}

void AncientBossMallView::OnSelectedChanged(int32_t bossId) {
  SCRIPTED(OnSelectedChanged, bossId);
  _data = list_->selected();
  // The choice itself lives in _data. An id of 0 replaces _data but leaves _bossId at the boss
  // chosen before.
  if (bossId != 0) _bossId = bossId;
  Refresh();
}

void AncientBossMallView::Refresh() {
  SCRIPTED(Refresh);
  InitView();
  // Tests _data where the base tests _bossId, so that the counters are also updated for a guard,
  // even if no boss was chosen before him.
  if (_data) refreshCounters();
}

void AncientBossMallView::refreshCounters() {
  refreshEntries();
  // Filled for bosses too, though InitView shows it only for the guard, for whom the main view
  // blanks its own tiredness label.
  tiredness_->text(
      ExtensionUtil::ToLanguage(kHunted, int32_t(PlayerAvatar::Player()->ancient_tired), ancientBossesADay()));
}

}  // namespace ModuleBoss
