/*
 * Runs the boss hunt's pages from opening to closing. Opening a panel sends its requests and, if
 * the function that opened it names a boss, passes the id through the middle view to the hall's
 * list. The middle view shows either the hall or the records, and returns to the hall whenever it
 * is set up. What differs by kind comes from kind_ and from the request hooks that some panels
 * override.
 */
#include "features/boss/hall/bossPages.h"

#include "core/ExtensionUtil.h"
#include "events/BossEvent.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleBoss {

DESCRIBE(BossMiddle, BossHuntMiddle, WorldBossMiddleView, BossFamilyMiddleView, PersionalBossMiddleView,
         GhostdomBossMiddleView, AncientBossMiddleView, BossPage, WorldBossPanel, BossFamilyPanel, PersionalBossPanel,
         GhostdomBossPanel, AncientBossPanel)

using GameData::function_helper;

// ---- the two tabs

static constexpr int32_t kHallTab = 0, kRecordsTab = 1;

void BossMiddle::InitView() {
  SCRIPTED(InitView);
  constexpr int32_t kHallName = 17756, kRecordsName = 17757;
  tabs_->SetLabels({ExtensionUtil::ToLanguage(kHallName), ExtensionUtil::ToLanguage(kRecordsName)});
  tabs_->SelectIndex(kHallTab);
  // Called by hand, so the two nodes match the tab even if SelectIndex reports no change.
  OnToggleIndexChanged(tabs_.get(), kHallTab);
  mall().InitView();
}

void BossMiddle::OnToggleIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnToggleIndexChanged, group, index);
  // Any other index would hide both nodes at once.
  if (index != kHallTab && index != kRecordsTab) return;
  mall().node().active(index == kHallTab);
  records().node().active(index == kRecordsTab);
}

void BossMiddle::JumpToBoss(int32_t bossId) {
  SCRIPTED(JumpToBoss, bossId);
  // The hall comes first: from the records tab its node would still be inactive when the list is
  // told to jump.
  tabs_->SelectIndex(kHallTab);
  OnToggleIndexChanged(tabs_.get(), kHallTab);
  mall().JumpToBossId(bossId);
}

// The list asks for its floor again.
void AncientBossMiddleView::InitView() {
  SCRIPTED(InitView);
  BossHuntMiddle::InitView();
  eng::Node& list = mall().list().node();
  list.active(false);
  list.active(true);
}

// ---- the panels

// With the pages beside it, which may not name this one.
void BossPage::OnCreate() {
  std::vector<int32_t> panels{kind_.panel};
  // A tab list that does name this panel puts its id here twice; without a list it stands alone.
  if (const auto tabs = function_helper::GetTabList(kind_.function, true))
    for (const auto& tab : *tabs) panels.push_back(tab->panel());
  close_->setPanels(panels);
}

void BossPage::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Before the requests below, so that the listeners are there when the answers come.
  AddEventListener();
  SetData(data);
  RequestData();
  BasePanel::OnShow(data);
}

void BossPage::OnClose() {
  SCRIPTED(OnClose);
  RemoveEventListener();
  BasePanel::OnClose();
}

void BossPage::AddEventListener() { SCRIPTED(AddEventListener); }
void BossPage::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

void BossPage::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  requestEachTime();
  if (const auto function = cast<GameData::function>(data.object())) {
    const auto arguments = function_helper::GetFunctionArgs(function);
    // No argument, or one that is not a number, gives 0, which means no boss: "1203" jumps to
    // 1203, an empty list jumps nowhere.
    const int32_t bossId = arguments->size() > 0 ? parseOrZero<int32_t>((*arguments)[0]) : 0;
    // Left in place, they would send the next opening to the same boss.
    function_helper::ClearFunctionArgs(function);
    if (bossId != 0) middle().JumpToBoss(bossId);
  }
  BasePanel::SetData(data);
}

void BossPage::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_ClearUIModel);
  BasePanel::DisableCanvas();
}

void BossPage::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  // So a page that was left on its records comes back on the hall.
  middle().InitView();
}

// A red dot that shows once after each login.
static void dismiss(bool& isNews, int32_t function) {
  // The reference must be to the manager's own flag: exchange clears it there, and the next call
  // finds false and does nothing.
  if (std::exchange(isNews, false)) GameData::Function::CheckNotice(function);
}

void WorldBossPanel::RequestData() {
  SCRIPTED(RequestData);
  MissionManager::Instance()->RequestBossInfoByType(kind_.chapterType);
}

void PersionalBossPanel::RequestData() {
  SCRIPTED(RequestData);
  MissionManager::Instance()->RequestBossInfoByType(kind_.chapterType);
}

void PersionalBossPanel::requestEachTime() {
  dismiss(ofPlayer<BossDataManager>()->personalFirstShow, FunctionIdEnum::PersonBoss);
  MissionManager::Instance()->MissionInfosReq(kind_.chapterType);
}

void GhostdomBossPanel::requestEachTime() {
  dismiss(ofPlayer<BossDataManager>()->firstShow, FunctionIdEnum::GhostBoss);
  MissionManager::Instance()->MissionInfosReq(kind_.chapterType);
}

void AncientBossPanel::requestEachTime() { MissionManager::Instance()->MissionInfosReq(kind_.chapterType); }

}  // namespace ModuleBoss
