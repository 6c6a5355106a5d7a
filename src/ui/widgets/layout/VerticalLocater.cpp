/*
 * Stacks a tree of blocks downwards and measures nodes by their content. Locate works depth first:
 * a block places its inner blocks, then has its own size recalculated, and answers its height, by
 * which its parent moves on to the next block.
 */
#include "ui/widgets/layout/VerticalLocater.h"

#include "common/nodes/ExtendTools.h"
#include "core/ExtensionUtil.h"
#include "engine/ui/Text.h"
#include "kernel/Method.h"
#include "ui/kit/lists/KList.h"
#include "ui/kit/placing.h"

DESCRIBE(SizeRecalculator, VerticalLocater)

static Vec2 extentOfItems(const KList& list) {
  Vec2 extent;
  for (const auto& item : list.ItemList()) {
    const Vec3 corner = item->node().localPos();
    const Vec2 size = item->node().makeRect().size();
    // The farthest edges count. An item at y -100 that is 40 high, with a bottom padding of 5,
    // needs 145; y falls downwards, hence the absolute value.
    extent.x = std::max(extent.x, corner.x + size.x + float(list.Padding().right));
    extent.y = std::max(extent.y, std::abs(corner.y) + size.y + float(list.Padding().bottom));
  }
  return extent;
}

void SizeRecalculator::Recalculate() {
  SCRIPTED(Recalculate);
  if (const auto text = node().get<eng::Text>())
    ExtendTools::RecalculateStateHeight(text);
  else if (const auto list = node().get<KList>())
    ExtensionUtil::SetSize(&node(), extentOfItems(*list));
  else if (const auto container = node().get<KContainer>())
    container->RecalculateSize();
}

void VerticalLocater::AddLocater(VerticalLocater* locater) {
  SCRIPTED(AddLocater, locater);
  // Covers the block itself and every depth below it. In a ring Locate would never come to an end.
  if (locater->holds(this)) throw Error("a block can't lie in itself");
  blocks_.push_back(locater);
}

bool VerticalLocater::holds(const VerticalLocater* locater) const {
  return locater == this || std::ranges::any_of(blocks_, [&](auto& block) { return block && block->holds(locater); });
}

void VerticalLocater::Remove(VerticalLocater* locater) {
  SCRIPTED(Remove, locater);
  if (const auto found = std::find(blocks_.begin(), blocks_.end(), locater); found != blocks_.end())
    blocks_.erase(found);
}

void VerticalLocater::RemoveAll() {
  SCRIPTED(RemoveAll);
  for (const auto& block : std::exchange(blocks_, {}))
    if (block) block->RemoveAll();
}

void VerticalLocater::Sort() {
  SCRIPTED(Sort);
  // Dead handles go first, since the sort reads each block's Priority. Being stable, it leaves
  // equal ones in the order they were added.
  std::erase_if(blocks_, [](const auto& block) { return !block; });
  std::ranges::stable_sort(blocks_, std::greater(), [](const auto& block) { return block->Priority; });
}

int32_t VerticalLocater::SortByPriority(VerticalLocater* x, VerticalLocater* y) {
  SCRIPTED_STATIC(VerticalLocater, SortByPriority, x, y);
  return x->Priority > y->Priority ? -1 : 1;
}

float VerticalLocater::Locate(float y, const Ref<List<int32_t>>& gapList, int32_t depth) {
  SCRIPTED(Locate, y, gapList, depth);
  // As a float INT32_MAX rounds to 2147483648, the field's initial value.
  const bool hasStart = StartY != float(INT32_MAX);
  const int32_t usualGap = gapList && size_t(depth) < gapList->size() ? (*gapList)[depth] : 0;
  float cursor = hasStart ? StartY : 0;
  // Goes over a copy, so that changes to blocks_ on the way do not disturb the loop. Starting at 0
  // with a gap of 10, blocks 100 and 50 high come to 0 and -110.
  for (const auto& block : std::vector(blocks_))
    if (block)
      cursor -= block->Locate(cursor, gapList, depth + 1) + float(block->Gap == INT32_MAX ? usualGap : block->Gap);
  // After the inner blocks are placed, as their places may decide the size.
  if (NeedRecalculateSize) node().getOrAdd<SizeRecalculator>()->Recalculate();
  const auto locater = node().getOrAdd<Locater>();
  locater->Y(hasStart ? StartY : y);
  return locater->Height();
}
