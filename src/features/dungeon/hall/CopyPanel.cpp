#include "features/dungeon/hall/CopyPanel.h"

#include "core/ExtensionUtil.h"
#include "events/CopyEvents.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/hall/HallFunction.h"
#include "kernel/Method.h"

namespace ModuleCopy {

using GameData::function_helper;

DESCRIBE(CopyTypeOptionItem, CopyPanel)

// ---- A tab

void CopyTypeOptionItem::OnCreate() {
  FunctionTab::OnCreate();
  rule_.show(false);
}

bool CopyTypeOptionItem::opensItsPage() const { return CopyData::ComeFrom == CopyData::COME_FROM_TAB; }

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
  SetData(data);
  BasePanel::OnShow(data);
}

void CopyPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  if (const auto hall = cast<GameData::function>(data.object())) {
    tabs_ = openTabsOf(hall->id());
    if (!strip_.choose(hall)) CopyData::ComeFrom = CopyData::COME_FROM_TAB;
  }
  strip_.show<CopyTypeOptionItem>(tabs_);
  BasePanel::SetData(data);
}

void CopyPanel::OnCloseCopyPanel() {
  SCRIPTED(OnCloseCopyPanel);
  for (const auto& member : family_) ExtensionUtil::Close(member->panel());
}

}  // namespace ModuleCopy
