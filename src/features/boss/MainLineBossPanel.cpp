/*
 * Lists the bosses that are beaten in the order of their ids, and sends the player into the
 * mission of the one he picks. Showing the page sends a request; the refresh event then rebuilds
 * the list, giving each table row a state from the player's progress and level, sorting the rows
 * and clicking the first. That click stores the selected record, and the challenge button later
 * acts on the state in it.
 */
#include "features/boss/MainLineBossPanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/BossEvent.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "tables/boss/instanceBossHelpers.h"
#include "tables/instance/instance_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBoss {

DESCRIBE(MainLineBossWrapper, MainLineBossListItem, MainLineBossListView, MainLineBossPanel)

using GameData::mainline_boss;
using GameData::mainline_boss_helper;

// The first entry of the mission's level limits is the lowest level. A missing or empty list gives
// 1, so such a boss holds nobody back by level.
static int32_t demandedLevel(const mainline_boss& boss) {
  const auto levels = GameData::instance_helper::GetLevelLimit(boss.mission_id());
  return levels && levels->size() > 0 ? (*levels)[0] : 1;
}

// Progress is one number, so the ids have to follow each other without gaps. With 4 beaten, bosses
// 1 to 4 are BeKilled, 5 is CanKill once the level suffices, and 6 is Locked at whatever level.
static int32_t stateOf(const mainline_boss& boss) {
  const int32_t beaten = ofPlayer<BossDataManager>()->MainlineBossLevel();
  if (boss.id() <= beaten) return MainLineBossState::BeKilled;
  const bool isNext = boss.id() == beaten + 1;
  return isNext && PlayerAvatar::Player()->level() >= demandedLevel(boss) ? MainLineBossState::CanKill
                                                                          : MainLineBossState::Locked;
}

// ---- a boss

void MainLineBossListItem::Refresh() {
  SCRIPTED(Refresh);
  unused_->text("");
  if (!record()) return;
  const mainline_boss& boss = *record()->cfg;
  head_->SetIcon(mainline_boss_helper::GetBossHeadIcon(boss.id()));
  name_->text(mainline_boss_helper::GetBossName(boss.id()));
  lock_.show(record()->state == MainLineBossState::Locked);
  killed_.show(record()->state == MainLineBossState::BeKilled);
  const auto items = boss.common_drop();
  // Visits all the slots, not just the used ones, so that nothing stays from an earlier record.
  // With two drops, slots 0 and 1 are filled and slot 2 is hidden and cleared; a fourth drop would
  // not be shown.
  for (int32_t i = 0; i < MAX_ITEM_SHOW; i++) {
    const bool isUsed = size_t(i) < items->size();
    rewards_[i].show(isUsed);
    if (isUsed)
      rewards_[i]->SetItemData((*items)[i], 1, nullptr, false);
    else
      rewards_[i]->Clear();
  }
}

// ---- the list. It fills with the answer that follows each opening.

void MainLineBossListView::OnCreate() {
  list_->onItemClicked.AddListener(bind(this, &MainLineBossListView::OnSelectedChanged));
}

void MainLineBossListView::OnEnable() {
  listen(BossEvent::BossEvent_RefreshMainLineBoss, &MainLineBossListView::RefreshList);
  keepCurrent(this, {"level"}, &MainLineBossListView::onNewLevel);
}

// It may open the next boss, who stands first already.
void MainLineBossListView::onNewLevel() {
  // With 4 beaten, boss 5 leads as the lowest locked id and still leads as CanKill, so neither the
  // order nor the selection has to change. The state is written into the shared record, so the
  // challenge button sees it through _curWrapData too.
  for (auto* item : list_->Items<MainLineBossListItem>()) {
    item->record()->state = stateOf(*item->record()->cfg);
    item->Refresh();
  }
}

void MainLineBossListView::RefreshList() {
  SCRIPTED(RefreshList);
  std::vector<Ref<MainLineBossWrapper>> bosses;
  const auto rows = mainline_boss_helper::GetBossList();
  for (const auto& row : *rows) {
    bosses.push_back(make<MainLineBossWrapper>());
    bosses.back()->cfg = row;
    bosses.back()->state = stateOf(*row);
  }
  // Negated, CanKill comes as -2, Locked as -1 and BeKilled as 0, and equal states go by id. With
  // 2 of 4 beaten and a sufficient level the order is 3, 4, 1, 2.
  std::ranges::sort(bosses, {}, [](const auto& boss) { return std::pair(-boss->state, boss->cfg->id()); });
  // The old selection belongs to the rows about to be replaced. If the new list is empty, nothing
  // stays selected.
  _curWrapData = nullptr;
  list_->Fill<MainLineBossListItem>(bosses);
  SelectFirstItem();
}

void MainLineBossListView::SelectFirstItem() {
  SCRIPTED(SelectFirstItem);
  if (list_->Count() == 0) return;
  // Goes the way of a tap, so OnSelectedChanged sets _curWrapData here as well.
  list_->Item(0)->Click();
  view_->JumpToSelectedIndex(0);
}

void MainLineBossListView::OnSelectedChanged(KList* list, KListItemBase* item) {
  SCRIPTED(OnSelectedChanged, list, item);
  const auto* boss = cast<MainLineBossListItem>(item);
  _curWrapData = boss ? boss->record() : nullptr;
}

// Locked has two possible causes. The level is tested first, so a player who lacks both the level
// and the former boss is told only of the level.
void MainLineBossListView::OnClickChallenge() {
  SCRIPTED(OnClickChallenge);
  constexpr int32_t kNeedsLevel = 41201, kNeedsFormerOne = 41202, kIsBeaten = 41108;
  if (!_curWrapData) return LoggerHelper::Error("No main-line boss is selected");
  const mainline_boss& boss = *_curWrapData->cfg;
  const auto say = [](const std::string& text) { SystemInfoManager::Instance()->ShowInfo(1, text); };
  const int32_t level = demandedLevel(boss);
  if (_curWrapData->state == MainLineBossState::CanKill)
    MissionManager::Instance()->RequsetEnterMission(boss.mission_id(), false);
  else if (_curWrapData->state == MainLineBossState::BeKilled)
    TessikUtils::FloatTips(kIsBeaten);
  else if (PlayerAvatar::Player()->level() < level)
    say(ExtensionUtil::ToLanguage(kNeedsLevel, level));
  else
    say(ExtensionUtil::ToLanguage(kNeedsFormerOne));
}

// ---- the page

void MainLineBossPanel::OnCreate() { close_->setFeature(FunctionIdEnum::Boss); }

void MainLineBossPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Asked at each showing rather than once at creation, because the player's progress may have
  // changed in between.
  MissionManager::Instance()->MissionTypeLevelReq(GameData::ChapterType::INSTANCE_TYPE_MAIN_LINE_BOSS);
  BasePanel::OnShow(data);
}

}  // namespace ModuleBoss
