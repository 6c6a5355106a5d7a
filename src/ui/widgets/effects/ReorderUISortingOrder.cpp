/*
 * Gives a node its own canvas, hit tester and sorting agent when it wakes, and has the drawing
 * order rebuilt whenever it is enabled.
 */
#include "ui/widgets/effects/ReorderUISortingOrder.h"

#include "engine/Node.h"
#include "engine/ui/HitTester.h"
#include "kernel/Method.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "ui/panels/UIManager.h"

namespace ExtendComponent {

DESCRIBE(ReorderUISortingOrder)

void ReorderUISortingOrder::wake() {
  node().layer = UIManager::UI_LAYER;
  // A canvas that the node already has is kept.
  canvas_ = node().getOrAdd<eng::Canvas>();
  node().getOrAdd<eng::HitTester>();
  node().getOrAdd<SortOrderedRenderAgent>();
}

void ReorderUISortingOrder::enable() { SortOrderedRenderAgent::RebuildAll(); }

void ReorderUISortingOrder::Destory() {
  SCRIPTED(Destory);
  canvas_ = nullptr;
}

}  // namespace ExtendComponent
