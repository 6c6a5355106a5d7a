/*
 * Places the items of a list by their own sizes. InitListLayoutInfo copies the measures of the
 * list; RecalculateItemPosition then walks the items in order and hands a running extent from one
 * CalculateItemPosition to the next. RecalculateItemSize makes the same walk but moves nothing.
 */
#include "ui/widgets/lists/ListLayoutComponent.h"

#include "common/nodes/rectangleOf.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

DESCRIBE(ListLayoutComponent)

void ListLayoutComponent::wake() {
  if (!node().get<KList>()) LoggerHelper::Error("This component must add to exist KList component game object!!");
}

// These are copies, so a later change of gaps, padding or counts needs another call.
void ListLayoutComponent::InitListLayoutInfo(KList::KListDirection direction) {
  SCRIPTED(InitListLayoutInfo, direction);
  layout_ = {direction, list().LeftToRightCount(), list().TopToDownCount()};
  start_ = {float(list().Padding().left), float(list().Padding().top)};
  gap_ = {float(list().LeftToRightGap()), float(list().TopToDownGap())};
  itemSize_ = list().ItemSize();
}

Vec2 ListLayoutComponent::CalculateItemPosition(int32_t index, eng::Node* itemRect, Vec2& curTotalSizeDelta) {
  SCRIPTED(CalculateItemPosition, index, itemRect, curTotalSizeDelta);
  const bool byRows = layout_.direction == KList::LeftToRight;
  float Vec2::*along = byRows ? &Vec2::x : &Vec2::y, Vec2::*across = byRows ? &Vec2::y : &Vec2::x;
  // The product is taken in 64 bits, as two large counts would overflow 32.
  const int64_t inBlock = index % (int64_t(layout_.leftToRightCount) * layout_.topToDownCount);
  const int32_t perLine = byRows ? layout_.leftToRightCount : layout_.topToDownCount;
  const Vec2 size = rectangleOf(*itemRect).size();
  Vec2 position;
  // With a padding of 10, a gap of 5 and widths of 100 and 40, the items start at 10 and 115.
  position.*along = inBlock % perLine == 0 ? start_.*along : curTotalSizeDelta.*along + gap_.*along;
  // Across the lines the pitch is the common item size, whatever the items measure.
  position.*across = (itemSize_.*across + gap_.*across) * float(inBlock / perLine) + start_.*across;
  curTotalSizeDelta.*along = position.*along + size.*along;
  curTotalSizeDelta.*across = start_.*across + size.*across;
  return position;
}

void ListLayoutComponent::RecalculateItemPosition() {
  SCRIPTED(RecalculateItemPosition);
  Vec2 extent;
  for (int32_t i = 0; i < list().Count(); i++) {
    const Handle item = list().Item(i);
    // Positions count downwards, while y in the node grows upwards.
    item->node().makeRect().at(CalculateItemPosition(i, &item->node(), extent) * Vec2(1, -1));
    // Just the items whose index changed are renamed, as those behind a removed one.
    if (std::exchange(item->Index, i) != i) item->node().name = GenerateItemName(i);
  }
}

Vec2 ListLayoutComponent::RecalculateItemSize(int32_t index, int32_t count) {
  SCRIPTED(RecalculateItemSize, index, count);
  Vec2 extent;
  for (int32_t i = index; i < std::min<int64_t>(int64_t(index) + count, list().Count()); i++)
    CalculateItemPosition(i, &Handle(list().Item(i))->node(), extent);
  return extent;
}

std::string ListLayoutComponent::GenerateItemName(int32_t index) const {
  SCRIPTED(GenerateItemName, index);
  return KList::ITEM_PREFIX + toText(index);
}
