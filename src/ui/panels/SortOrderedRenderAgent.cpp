/*
 * Spreads drawing order over the interface in one pass. RebuildAll only raises a flag; the first
 * agent whose late() then runs lowers it and has the whole tree renumbered. The next number
 * travels from DoRebuildAll to Refresh through the shared Renumbering.
 */
#include "ui/panels/SortOrderedRenderAgent.h"

#include "engine/world/Renderer.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"

DESCRIBE(SortOrderedRenderAgent)

namespace {
struct Renumbering {
  bool isDue = false;
  int32_t next = 0;
};
}  // namespace

void SortOrderedRenderAgent::RebuildAll() {
  SCRIPTED_STATIC(SortOrderedRenderAgent, RebuildAll);
  eng::single<Renumbering>().isDue = true;
}

void SortOrderedRenderAgent::DoRebuildAll() {
  SCRIPTED_STATIC(SortOrderedRenderAgent, DoRebuildAll);
  int32_t& next = eng::single<Renumbering>().next = 0;
  for (SortOrderedRenderAgent* agent : UIManager::Instance()->UIRoot()->below<SortOrderedRenderAgent>()) {
    agent->Refresh();
    next += 10;
  }
}

void SortOrderedRenderAgent::wake() {
  canvas_ = node().get<eng::Canvas>();
  if (canvas_) return;
  if (const auto canvases = node().below<eng::Canvas>(true); !canvases.empty()) canvas_ = canvases[0];
}

void SortOrderedRenderAgent::late() {
  // Lowered before the pass, so that a request made during it isn't lost.
  if (std::exchange(eng::single<Renumbering>().isDue, false)) DoRebuildAll();
}

void SortOrderedRenderAgent::Refresh() {
  SCRIPTED(Refresh);
  // Outside a pass this reads what the last one left, 30 after three agents, and doesn't advance
  // it.
  order = eng::single<Renumbering>().next;
  if (canvas_) {
    canvas_->ownSorting = true;
    canvas_->order = order;
    return;
  }
  for (eng::Renderer* renderer : node().below<eng::Renderer>(true)) renderer->sortOrder = order;
}
