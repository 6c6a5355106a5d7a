#include "features/dungeon/hall/CopyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/hall/HallFunction.h"
#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleCopy {

using GameData::function_helper;

DESCRIBE(CopyTypeOptionItem, CopyPanel)

// ---- A tab

void CopyTypeOptionItem::OnCreate() {
  FunctionTab::OnCreate();
  rule_.show(false);
}

// A page that was opened for one dungeon has brought the hall, and stays as it is.
bool CopyTypeOptionItem::opensItsPage() const {
  return CopyData::ComeFrom == CopyData::COME_FROM_TAB ||
         !PanelManager::Instance()->IsPanelCanvasEnable(record()->panel());
}

void CopyTypeOptionItem::OnClickRule() { SCRIPTED(OnClickRule); }

// ---- The hall

void CopyPanel::OnCreate() {
  if (const auto family = function_helper::GetTabList(HallFunction::kRoot, true)) family_ = family->items;
  close_->SetFunctionList(std::vector<Value>(family_.begin(), family_.end()));
}

void CopyPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(CopyEvents::CLOSE_COPY_PANEL, &CopyPanel::OnCloseCopyPanel);
  giveWayToSiblings(*this, HallFunction::kRoot);
  keepCurrent(this, {"level"}, &CopyPanel::showNewTabs);
  SetData(data);
  BasePanel::OnShow(data);
}

void CopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto hall = cast<GameData::function>(data.object())) {
    hall_ = hall->id();
    tabs_ = openTabsOf(hall_);
    if (!strip_.choose(hall)) CopyData::ComeFrom = CopyData::COME_FROM_TAB;
  }
  strip_.show<CopyTypeOptionItem>(tabs_);
  BasePanel::SetData(data);
}

void CopyPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  startTimer(0, 0, &CopyPanel::showNewTabs);
}

// His new level may have opened one. The page that he looks at stays as it is, and while it is covered nothing changes.
void CopyPanel::showNewTabs() {
  if (hall_ == 0 || !PanelManager::Instance()->IsPanelCanvasEnable(ID())) return;
  const auto open = openTabsOf(hall_);
  if (open.size() == tabs_.size()) return;
  tabs_ = open;
  CopyData::ComeFrom = CopyData::COME_FROM_INST;
  strip_.show<CopyTypeOptionItem>(tabs_);
}

void CopyPanel::OnCloseCopyPanel() {
  SCRIPTED(OnCloseCopyPanel);
  for (const auto& member : family_) ExtensionUtil::Close(member->panel());
}

}  // namespace ModuleCopy
