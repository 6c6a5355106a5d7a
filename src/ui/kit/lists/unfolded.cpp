/*
 * Stacks active rows downward at negative y, slips the details in and sizes the list to the sum.
 */
#include "ui/kit/lists/unfolded.h"

void layOutUnfolded(KList& list, int32_t unfoldedIndex, eng::Node& details) {
  float height = 0;
  const auto stack = [&](eng::Node& part, int32_t gap) {
    eng::Rectangle& rect = part.makeRect();
    rect.at({rect.at().x, -height});
    height += rect.height() + float(gap);
  };
  for (KListItemBase* row : list.Items<KListItemBase>()) {
    if (row->node().activeSelf()) stack(row->node(), list.TopToDownGap());
    // This doesn't ask whether the row itself is active.
    if (row->Index == unfoldedIndex) stack(details, 0);
  }
  list.node().makeRect().setHeight(height);
}
