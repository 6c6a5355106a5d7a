#include "ui/widgets/items/StackPicker.h"

#include "items/BagData.h"

DESCRIBE(PickedStackItem)

ItemGrid& PickedStackItem::cell() {
  eng::Node* holder = node().find("Container_wupin");
  return *(holder ? *holder : node()).getOrAdd<ItemGrid>();
}

void PickedStackItem::Refresh() {
  ItemGrid& grid = cell();
  grid.IsClickable(false);
  grid.SetItemDataWithBaseItemInfo(record());
  frame_.show(IsSelected());
}

void StackPicker::prepare() {
  if (std::exchange(isPrepared_, true)) return;
  list_->SetColumns(grid_.columns);
  list_->SetGap(0, grid_.gapRight);
  list_->EnableMultiSelect = true;
  list_->onSelectedIndexChanged.AddListener([changed = onChanged_](KList*, int32_t) { changed.callIfAlive(); });
}

void StackPicker::pick(const std::function<bool(const Ref<BaseItemInfo>&)>& isWanted) {
  for (KListItemBase* item : list_->Items<KListItemBase>())
    if (const auto stack = cast<BaseItemInfo>(item->Data().object())) item->IsSelected(isWanted(stack));
  onChanged_.callIfAlive();
}

StackPicker::Stacks StackPicker::picked() const {
  const auto bag = BagDataManager::ofPlayer(grid_.bagType);
  Stacks stacks;
  for (const KListItemBase* item : list_->Items<KListItemBase>()) {
    const auto stack = cast<BaseItemInfo>(item->Data().object());
    if (!item->IsSelected() || !stack) continue;
    const auto present = bag->GetItemInfo(stack->GridPosition());
    if (present && present->Id() == stack->Id()) stacks.push_back(present);
  }
  return stacks;
}
