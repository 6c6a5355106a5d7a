/*
 * Ties the parts of the battle overlay to the life of its panel and passes system notices on to
 * their displayers. Showing the panel lets the creature bars update, shows the notices and opens
 * the health panel; closing it stops the updates. A notice arrives as an event, is taken off the
 * manager's list and goes to the displayer for its type. Several methods do no work of their own
 * and only offer themselves to scripts.
 */
#include "ui/hud/battle/BattleElementPanel.h"

#include "core/ExtensionUtil.h"
#include "events/BattleUIEvents.h"
#include "kernel/Method.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/input/pointerRelays.h"
#include "world/space/SpaceNoticeActionManager.h"

namespace ModuleMainUI {

DESCRIBE(InformationView, BattleElementView, BattleElementPanel)

void BattleElementPanel::OnCreate() {
  node().add<RaycastComponent>();
  // Registered at creation and not on each show, so reopening the panel does not add a second
  // handler.
  EventDispatcher::AddEventListener(BattleUIEvents::GM_CLOSE_HUD, bind(this, &BattleElementPanel::GMCloseHud));
  EventDispatcher::AddEventListener(BattleUIEvents::GM_CLOSE_DAMAGE, bind(this, &BattleElementPanel::GMCloseDamage));
}

void BattleElementPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Set back in OnClose, so the bars update only between the two.
  CreatureInfoManager::Instance()->IsUpdate = true;
  RefresheBattleElementVisibility();
  notices_->OnShow();
  ExtensionUtil::Show(PanelName::HPPanel);
  SetData(data);
  hud::keepBelowMainUI(Id());
  BasePanel::OnShow(data);
}

void BattleElementPanel::OnClose() {
  SCRIPTED(OnClose);
  CreatureInfoManager::Instance()->IsUpdate = false;
  BasePanel::OnClose();
}

void BattleElementPanel::OnLeaveMap(int32_t mapId) {
  SCRIPTED(OnLeaveMap, mapId);
  CreatureInfoManager::Instance()->LeaveMap();
}

void BattleElementPanel::OnEnterMap(int32_t mapId) {
  SCRIPTED(OnEnterMap, mapId);
  RefresheBattleElementVisibility();
}

void BattleElementPanel::GMCloseHud(int32_t type) {
  SCRIPTED(GMCloseHud, type);
  bars_.show(type != 0);
  // Type 0 hides the bars and any other shows them. The flag changes along with the container, so
  // both tell the same.
  ModuleBattle::CreatureHpList::IS_OK = type != 0;
}

void BattleElementPanel::CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer) {
  SCRIPTED(CreateDamageNumber, position, damage, type, isPlayer);
  DamageManager::Instance()->CreateDamageNumber(position, damage, type, isPlayer);
}

void BattleElementPanel::InitListView() { SCRIPTED(InitListView); }
void BattleElementPanel::RefresheBattleElementVisibility() { SCRIPTED(RefresheBattleElementVisibility); }
void BattleElementPanel::GMCloseDamage(int32_t type) { SCRIPTED(GMCloseDamage, type); }
void BattleElementPanel::ShowBattleFloatTip(int32_t type, int32_t value) { SCRIPTED(ShowBattleFloatTip, type, value); }
void BattleElementView::OnShow() { SCRIPTED(OnShow); }
void BattleElementView::AddEventListener() { SCRIPTED(AddEventListener); }
void BattleElementView::RemoveEventListener() { SCRIPTED(RemoveEventListener); }

// ---- Notices

void InformationView::OnCreate() {
  // Remembered before anything moves the float, and put back by OnEnable.
  floatPlace_ = float_.node().localPos();
  for (eng::Node* part :
       {&float_.node(), &warning_.node(), &spareWarning_.node(), &killTip_.node(), &unusedTip_.node()})
    part->active(false);
}

void InformationView::OnEnable() {
  float_.node().localPos(floatPlace_);
  listen(BattleUIEvents::SHOW_INFOMATION, &InformationView::OnShowSystemNotice);
  listen(BattleUIEvents::HIDE_SYSTEM_NOTICE_DISPLAY, &InformationView::takeBack);
  listen("test_content", &InformationView::ShowContent);
  // Comes after the listeners, so that a notice this call sends out at once finds its handler.
  SpaceNoticeActionManager::Instance()->ShowSystemNotice();
}

void InformationView::ShowContent(const std::string& content) {
  SCRIPTED(ShowContent, content);
  float_->ShowContent(content);
}

void InformationView::OnShowSystemNotice(const Ref<SystemNoticeData>& notice) {
  SCRIPTED(OnShowSystemNotice, notice);
  constexpr int32_t kCounter = 4, kScore = 5;
  // Leaves before the removal below, so these two types stay on the manager's list.
  if (notice->type == kCounter || notice->type == kScore) return;  // other panels show them
  // Taken off the list even if no displayer is found for it, in which case it is dropped.
  SpaceNoticeActionManager::Instance()->RemoveSystemNotice(notice);
  // A notice that is no display data gives null here and is not shown.
  const auto text = cast<SystemNoticeDisplayData>(notice);
  SystemNoticeDisplayer* displayer = displayerOf(notice->type);
  if (text && displayer) displayer->Show(text);
}

// Types 0, 1 and 8 have a displayer. For others the result is null, which callers have to check.
SystemNoticeDisplayer* InformationView::displayerOf(int32_t noticeType) const {
  constexpr int32_t kFloat = 0, kWarning = 1, kKill = 8;
  if (noticeType == kFloat) return float_.get();
  if (noticeType == kWarning) return warning_.get();
  return noticeType == kKill ? killTip_.get() : nullptr;
}

void InformationView::takeBack(int32_t noticeType, int32_t content) {
  // Uses the same choice by type as showing does, so a notice is withdrawn from the displayer that
  // received it.
  if (SystemNoticeDisplayer* displayer = displayerOf(noticeType)) displayer->RemoveNotice(content);
}

}  // namespace ModuleMainUI
