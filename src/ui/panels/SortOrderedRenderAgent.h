#pragma once
#include "engine/ui/Canvas.h"

// On what draws by itself inside the interface: a panel with its canvas, a model or an effect with its renderers. The
// agents are numbered 0, 10, 20 in the order of the tree, so that what comes later in it is drawn on top.
class SortOrderedRenderAgent : public eng::Component {
  CLASS(SortOrderedRenderAgent, eng::Component);
  FIELD(0, int32_t, order);
  static void RebuildAll();  // at the end of the frame, once for all who ask
  static void DoRebuildAll();
  void Refresh();  // takes the next number

  void wake() override;
  void late() override;

 private:
  Handle<eng::Canvas> canvas_;
};
