/*
 * Turns the items of a list into tabs of which one is chosen. SetDataListByType drops the old
 * toggles, fills the list and registers the toggle of each item, then turns on the one at
 * selectedIndex_. A toggle that goes on calls onToggled, which works out the index from toggles_
 * and raises the event if it differs. The setter of SelectIndex writes the index first, so that
 * path finds nothing new.
 */
#include "ui/widgets/lists/ListToggleGroup.h"

#include "kernel/Method.h"

DESCRIBE(ListToggleItem, ListToggleGroup, ScrollToggleGroup)

Found<KToggle> ListToggleItem::toggle() {
  GETTER(toggle);
  if (m_toggle) return m_toggle.get();
  const auto toggles = node().below<KToggle>(true);
  return toggles.empty() ? nullptr : toggles[0];
}

void ListToggleGroup::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList) {
  SCRIPTED(SetDataListByType, itemType, dataList);
  // The old toggles leave the group before the list is refilled, so they no longer take part in
  // its choice.
  for (const auto& toggle : std::exchange(toggles_, {}))
    if (toggle) toggle->group(nullptr);
  list_->Replace(*itemType, dataList, 0);
  for (ListToggleItem* item : list_->Items<ListToggleItem>()) RegisterToggle(item);
  if (toggles_.empty()) return;
  const bool isBeyond = selectedIndex_ >= int32_t(toggles_.size());
  if (!isBeyond && !defaultToggleOn_) return;
  // By default -1 becomes 0, index 1 of three toggles stays 1, and index 5 of three falls back to
  // 0.
  if (!hasToggle(selectedIndex_)) selectedIndex_ = 0;
  // The index is already right at this point, so onToggled sees no change and raises no event.
  toggles_[selectedIndex_]->on(true);
}

void ListToggleGroup::RegisterToggle(ListToggleItem* item) {
  SCRIPTED(RegisterToggle, item);
  const Handle toggle = item->toggle();
  toggle->on(false);
  toggle->group(&group());
  toggle->changed.add(bind(this, &ListToggleGroup::onToggled));
  // The order of registration is what makes a place in toggles_ an index of the choice.
  toggles_.push_back(toggle);
}

// ---- The choice

int32_t ListToggleGroup::SelectIndex() const {
  GETTER(SelectIndex);
  return selectedIndex_;
}

void ListToggleGroup::SelectIndex(int32_t value) {
  SETTER(SelectIndex, value);
  // Before there are toggles a call does nothing; the index is not remembered for later records.
  if (value == selectedIndex_ || toggles_.empty() || (value != -1 && !hasToggle(value))) return;
  // The old one goes off first: UpdateSelectIndex takes the first toggle that is on, and with 0
  // and 2 both on it would find 0.
  if (hasToggle(selectedIndex_)) toggles_[selectedIndex_]->on(false);
  selectedIndex_ = value;
  if (value >= 0) toggles_[value]->on(true);
}

void ListToggleGroup::SetDefaultToggleOff() {
  SCRIPTED(SetDefaultToggleOff);
  defaultToggleOn_ = false;
  group().keepOneOn = false;
}

void ListToggleGroup::onToggled(bool isOn) {
  // A change of tab can report one toggle going off and another going on; the second alone settles
  // the index.
  if (!isOn) return;
  const int32_t before = selectedIndex_;
  UpdateSelectIndex();
  if (selectedIndex_ != before) TriggerChangeEvent();
}

void ListToggleGroup::UpdateSelectIndex() {
  SCRIPTED(UpdateSelectIndex);
  const auto chosen = std::ranges::find_if(toggles_, [](const auto& toggle) { return toggle && toggle->on(); });
  selectedIndex_ = chosen == toggles_.end() ? -1 : int32_t(chosen - toggles_.begin());
}

void ListToggleGroup::TriggerChangeEvent() {
  SCRIPTED(TriggerChangeEvent);
  onSelectedIndexChanged.Invoke(this, selectedIndex_);
}

void ListToggleGroup::react(Callback<void(ListToggleGroup*, int32_t)> onSelected) {
  onSelectedIndexChanged.AddListener(onSelected);
}

// ---- The list

void ListToggleGroup::SetDirection(KList::KListDirection direction, int32_t leftToRightCount, int32_t topToDownCount) {
  SCRIPTED(SetDirection, direction, leftToRightCount, topToDownCount);
  list_->SetDirection(direction, leftToRightCount, topToDownCount);
}

void ListToggleGroup::SetGap(int32_t topToDownGap, int32_t leftToRightGap) {
  SCRIPTED(SetGap, topToDownGap, leftToRightGap);
  list_->SetGap(topToDownGap, leftToRightGap);
}

void ListToggleGroup::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) {
  SCRIPTED(SetPadding, top, right, bottom, left);
  list_->SetPadding(top, right, bottom, left);
}

void ListToggleGroup::DoLayout() {
  SCRIPTED(DoLayout);
  list_->DoLayout();
}

std::vector<Handle<KListItemBase>> ListToggleGroup::ItemList() const {
  GETTER(ItemList);
  return list_->ItemList();
}

std::vector<Handle<KToggle>> ListToggleGroup::GetToggleList() const {
  SCRIPTED(GetToggleList);
  return toggles_;
}

void ScrollToggleGroup::UpdatePosition() { SCRIPTED(UpdatePosition); }

float ScrollToggleGroup::GetX(float y) const {
  SCRIPTED(GetX, y);
  // shortRadius is squared already: with 14400, y = 0 gives 120 and y = 0.6 gives 96. Beyond 1 or
  // -1 the root has no real value.
  return std::sqrt((1 - y * y) * shortRadius);
}
