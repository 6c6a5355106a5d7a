/*
 * Keeps a grid of selectable stacks in step with the player's bag. The list holds the stacks and
 * their selection, and the bag is asked again whenever it matters: update drops or renews items by
 * it, and picked answers from it. The view hears of changes through one callback.
 */
#include "ui/widgets/items/StackPicker.h"

#include <set>

#include "items/BagData.h"

DESCRIBE(PickedStackItem)

ItemGrid& PickedStackItem::cell() {
  eng::Node* holder = node().find("Container_wupin");
  return *(holder ? *holder : node()).getOrAdd<ItemGrid>();
}

void PickedStackItem::Refresh() {
  node().isFinal = true;
  ItemGrid& grid = cell();
  grid.IsClickable(false);
  grid.SetItemDataWithBaseItemInfo(record());
  frame_.show(IsSelected());
}

void StackPicker::prepare() {
  // Later calls change nothing, so the listener is added once however often the grid is filled.
  if (std::exchange(isPrepared_, true)) return;
  list_->SetColumns(grid_.columns);
  list_->SetGap(0, grid_.gapRight);
  list_->EnableMultiSelect = true;
  list_->onSelectedIndexChanged.AddListener([changed = onChanged_](KList*, int32_t) { changed.callIfAlive(); });
}

static Ref<BaseItemInfo> stackOf(const KListItemBase& item) { return cast<BaseItemInfo>(item.Data().object()); }

Ref<BaseItemInfo> StackPicker::present(const KListItemBase& item) const {
  const auto stack = stackOf(item);
  // The position finds the stack and the id confirms it. A place now taken by another kind counts
  // as left, and the answer is the bag's current object rather than the one listed.
  const auto now = stack ? BagDataManager::ofPlayer(grid_.bagType)->GetItemInfo(stack->GridPosition()) : nullptr;
  return now && now->Id() == stack->Id() ? now : nullptr;
}

void StackPicker::update(const Type& itemType, const Stacks& stacks, const Test& isWanted) {
  std::set<int32_t> listed;  // cells of the bag
  // From the last to the first, so that a removal does not shift the places still to be visited.
  for (int32_t place = list_->Count(); place-- > 0;) {
    KListItemBase& item = *list_->Item(place);
    const auto stack = present(item);
    if (!stack) {
      list_->RemoveItemAt(place);
      continue;
    }
    listed.insert(stack->GridPosition());
    if (stack != stackOf(item)) item.Data(stack);
  }
  for (int32_t place = 0; place < std::ssize(stacks); place++) {
    const auto& stack = stacks[size_t(place)];
    if (listed.contains(stack->GridPosition())) continue;
    const int32_t last = list_->Count();
    // With keepsOrder, a stack at place 5 goes to 5, or to the end if the list has only 3 items.
    const auto item = list_->AddItemAt(itemType, stack, grid_.keepsOrder ? std::min(place, last) : last, true);
    if (item) item->IsSelected(isWanted(stack));
  }
  onChanged_.callIfAlive();
}

void StackPicker::pick(const Test& isWanted) {
  for (KListItemBase* item : list_->Items<KListItemBase>())
    if (const auto stack = stackOf(*item)) item->IsSelected(isWanted(stack));
  onChanged_.callIfAlive();
}

StackPicker::Stacks StackPicker::picked() const {
  Stacks stacks;
  for (const KListItemBase* item : list_->Items<KListItemBase>())
    if (const auto stack = item->IsSelected() ? present(*item) : nullptr) stacks.push_back(stack);
  return stacks;
}
