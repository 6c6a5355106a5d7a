/*
 * Redraws the cells of the depot and of the bag whenever the canvas is enabled, after the base
 * class's own part.
 */
#include "items/bag/DepotPanel.h"

#include "kernel/Method.h"

namespace ModuleBag {

DESCRIBE(DepotButtonView, DepotPanel)

void DepotPanel::OnCreate() { close_->setFeature(kInventoryFunction); }

void DepotPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  depot_->RefreshGrid(true);
  bag_->RefreshGrid(true);
}

}  // namespace ModuleBag
