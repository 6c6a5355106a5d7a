#include "items/bag/DepotPanel.h"

#include "kernel/Method.h"
#include "tables/function/function_helper.h"

namespace ModuleBag {

DESCRIBE(DepotButtonView, DepotPanel)

void DepotPanel::OnCreate() {
  close_->SetFunctionList(GameData::function_helper::GetTabList(kInventoryFunction, true));
}

void DepotPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  depot_->RefreshGrid(true);
  bag_->RefreshGrid(true);
}

}  // namespace ModuleBag
