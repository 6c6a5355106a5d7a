/*
 * Builds a two-level list: menus in itemList_, and the details of each menu in detailDict_ under
 * the menu's position. Items are copies of two hidden models, made at once or in batches by
 * routines that creating_ keeps for each menu, so that a removal can stop them. Folding only hides
 * details and leaves them in place. One selectedItem_ serves both levels, so selecting a detail
 * deselects a menu. Adding or removing single items moves nothing until UpdateItemListLayout()
 * runs.
 */
#include "ui/kit/lists/KTree.h"

#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(KTreeItem, KTreeMenuItem, KTreeDetailItem, KTree)

// ---- Items

Value KTreeItem::Data() const {
  GETTER(Data);
  return data_;
}

void KTreeItem::Data(const Value& data) {
  SETTER(Data, data);
  // Shown at once, even when the record is the same as before.
  data_ = data;
  Refresh();
}

void KTreeItem::Show() { SCRIPTED(Show); }
void KTreeItem::Hide() { SCRIPTED(Hide); }
void KTreeItem::Dispose() { SCRIPTED(Dispose); }

void KTreeItem::IsSelected(bool selected) {
  isSelected_ = selected;
  ShowSelected(selected);
}

void KTreeItem::enable() {
  KContainer::enable();
  Show();
}

void KTreeItem::disable() {
  KContainer::disable();
  Hide();
}

void KTreeItem::destroy() {
  disposeOnce();
  KContainer::destroy();
}

void KTreeItem::disposeOnce() {
  // Both discard() and destroy() come here; the flag lets only the first of them run Dispose().
  if (!std::exchange(isDisposed_, true)) Dispose();
}

// ---- Adding

void KTree::wake() {
  // The models serve only for copying and must not be seen as items.
  menu_.show(false);
  detail_.show(false);
  KContainer::wake();
}

void KTree::SetMenuList(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch, bool layoutImmediately) {
  // Cleared separately, since RemoveAll() resets the folding only of menus that have details.
  hiddenSet_.clear();
  RemoveAll();
  addAll(kMenus, dataList, batch, layoutImmediately,
         [this, &itemType](const Value& data) { AddMenuItem(itemType, data); });
}

void KTree::SetDetailList(const Type& itemType, int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch,
                          bool layoutImmediately) {
  // A menu that already has details is folded or unfolded instead, and the new records are
  // ignored. To replace them, remove the old ones first or use CreateDetailList().
  if (detailDict_.has(menuIndex)) return fold(menuIndex, !IsHidden(menuIndex));
  CreateDetailList(itemType, menuIndex, dataList, batch, layoutImmediately);
}

void KTree::CreateDetailList(const Type& itemType, int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch,
                             bool layoutImmediately) {
  // Without an immediate layout the old details stay, and the new ones are added behind them.
  if (layoutImmediately) RemoveDetailItemIndex(menuIndex, true);
  addAll(menuIndex, dataList, batch, layoutImmediately,
         [this, &itemType, menuIndex](const Value& data) { AddDetailItem(itemType, data, menuIndex); });
}

void KTree::addAll(int32_t menuIndex, const Ref<AnyList>& dataList, int32_t batch, bool layoutImmediately, Adder add) {
  // With no batch size, or while the tree is inactive, everything is added in this call and there
  // is no routine to stop.
  if (batch > 0 && node().activeInTree()) {
    eng::RoutineHandle routine = run(addInBatches(dataList, size_t(batch), layoutImmediately, std::move(add)));
    return creating_.getOrAdd(menuIndex).push_back(std::move(routine));
  }
  for (size_t i = 0; i < dataList->size(); i++) add(dataList->at(i));
  if (layoutImmediately) UpdateItemListLayout();
}

// The arguments are taken by value because the routine outlives the call that started it. Seven
// records in batches of 3 come as 3, 3 and 1, each followed by a wait for the next frame; the
// layout runs once, after the last wait. A routine that is stopped before then does no layout.
eng::Routine KTree::addInBatches(Ref<AnyList> dataList, size_t batch, bool layoutImmediately, Adder add) {
  for (size_t next = 0; next < dataList->size();) {
    for (const size_t end = next + batch; next < std::min(end, dataList->size()); next++) add(dataList->at(next));
    co_await eng::nextFrame();
  }
  if (layoutImmediately) UpdateItemListLayout();
}

void KTree::stopCreating(int32_t menuIndex) {
  const auto routines = creating_.get(menuIndex);
  creating_.remove(menuIndex);
  for (const auto& routine : routines) stop(routine);
}

KTreeItem* KTree::makeItem(const Type& itemType, const Type& kind, eng::Node& model, int32_t index, size_t count) {
  // The index may equal the count, which appends. A negative one becomes huge as size_t and is
  // refused by the same test.
  if (size_t(index) > count || !itemType.is(kind)) {
    eng::error(fmt("{0}: no item of the class {1} can be added at {2}", node().path(), itemType.name, index));
    return nullptr;
  }
  // The copy is made from an inactive model and switched on only after its component has been
  // added.
  model.active(false);
  eng::Node* copy = eng::spawn(&model, &node());
  const auto item = static_cast<KTreeItem*>(copy->add(itemType));
  copy->localScale(Vec3::one);
  copy->renewed = true;
  copy->active(true);
  item->Index = index;
  return item;
}

void KTree::AddMenuItem(const Type& itemType, const Value& data) {
  AddMenuItemAt(itemType, data, int32_t(itemList_.size()));
}

void KTree::AddMenuItemAt(const Type& itemType, const Value& data, int32_t index) {
  const auto item = cast<KTreeMenuItem>(makeItem(itemType, typeOf<KTreeMenuItem>(), *menu_, index, itemList_.size()));
  if (!item) return;
  item->node().name = fmt(MENU_PREFIX, index);
  // Stored before Data() runs the item's own Refresh(), so that an item whose Refresh() throws can
  // still be removed with the others.
  itemList_.insert(itemList_.begin() + index, item);
  item->onClick.AddListener(bind(this, &KTree::onMenuClicked));
  item->Data(data);
}

void KTree::AddDetailItem(const Type& itemType, const Value& data, int32_t menuIndex) {
  AddDetailItemAt(itemType, data, menuIndex, int32_t(detailDict_.getOrAdd(menuIndex).size()));
}

void KTree::AddDetailItemAt(const Type& itemType, const Value& data, int32_t menuIndex, int32_t index) {
  const size_t count = detailDict_.getOrAdd(menuIndex).size();
  const auto item = cast<KTreeDetailItem>(makeItem(itemType, typeOf<KTreeDetailItem>(), *detail_, index, count));
  if (!item) return;
  item->MenuIndex = menuIndex;
  item->node().name = fmt(DETAIL_PREFIX, menuIndex, index);
  Details& details = detailDict_[menuIndex];
  details.insert(details.begin() + index, item);
  item->onClick.AddListener(bind(this, &KTree::onDetailClicked));
  item->Data(data);
  if (IsHidden(menuIndex)) item->Visible(false);  // the menu was folded while its details were still coming
}

// ---- Removing

void KTree::discard(KTreeItem* item) {
  // A handle in the lists may have lost its item.
  if (!item) return;
  // The selection is dropped silently: neither ShowSelected() nor an event follows.
  if (selectedItem_ == item) selectedItem_ = nullptr;
  item->node().name = "removed";
  item->node().active(false);
  eng::destroy(&item->node());
  item->disposeOnce();
}

void KTree::RemoveMenuItemRange(int32_t start, int32_t count) {
  // Comparing with the rest of the list avoids the sum start + count, which could overflow. Of 5
  // menus, start 3 with count 3 is refused because only 2 are left; start 5 with count 0 is
  // allowed.
  if (start < 0 || count < 0 || count > int32_t(itemList_.size()) - start)
    return eng::error(fmt("{0}: there are no {1} menus from {2} on", node().path(), count, start));
  const auto first = itemList_.begin() + start;
  // The items are copied out and erased first, so code called from Dispose() finds a list without
  // them. They are then discarded from last to first.
  const std::vector removed(first, first + count);
  itemList_.erase(first, first + count);
  for (size_t i = removed.size(); i-- > 0;) discard(removed[i].get());
}

void KTree::RemoveDetailItemIndex(int32_t menuIndex, bool layoutImmediately) {
  // Must come first, or a running batch would go on adding details to the menu after its removal.
  stopCreating(menuIndex);
  const Details removed = detailDict_.get(menuIndex);
  if (!detailDict_.remove(menuIndex)) return;
  // Details created for this menu later start unfolded.
  hiddenSet_.remove(menuIndex);
  for (size_t i = removed.size(); i-- > 0;) discard(removed[i].get());
  if (layoutImmediately) UpdateItemListLayout();
}

void KTree::RemoveAllDetailItem(bool layoutImmediately) {
  for (const auto& entry : detailDict_) RemoveDetailItemIndex(int32_t(entry.key), false);
  if (layoutImmediately) UpdateItemListLayout();
}

void KTree::RemoveAll() {
  // Stops the menus that are still to come; the details' routines are stopped menu by menu below,
  // and the layout runs once at the end.
  stopCreating(kMenus);
  RemoveMenuItemRange(0, int32_t(itemList_.size()));
  RemoveAllDetailItem(true);
}

void KTree::fold(int32_t menuIndex, bool folded) {
  // Recorded before the layout, which asks IsHidden(), and for details still to come, which
  // AddDetailItemAt() hides on arrival.
  folded ? hiddenSet_.add(menuIndex) : hiddenSet_.remove(menuIndex);
  for (const auto& detail : detailDict_.get(menuIndex))
    if (detail) detail->Visible(!folded);
  UpdateItemListLayout();
}

// ---- Selection

void KTree::SelectedItem(KTreeItem* item) {
  // The old item is deselected first, so selecting the same item again calls ShowSelected() with
  // false and then true. No event is raised here; the callers do that.
  if (selectedItem_) selectedItem_->IsSelected(false);
  selectedItem_ = item;
  if (item) item->IsSelected(true);
}

void KTree::selectDetail(KTreeDetailItem* item) {
  SelectedItem(item);
  onSelectedDetailIndexChanged.Invoke(this, item);
}

void KTree::onMenuClicked(KTreeMenuItem* item, int32_t) {
  // A second click on a menu toggles its mark, but it remains the selectedItem_. The event is
  // raised either way.
  selectedItem_ == item ? item->IsSelected(!item->IsSelected()) : SelectedItem(item);
  onSelectedMenuIndexChanged.Invoke(this, item);
}

void KTree::onDetailClicked(KTreeDetailItem* item, int32_t, int32_t) {
  // A second click on a detail deselects it, without an event.
  selectedItem_ == item ? SelectedItem(nullptr) : selectDetail(item);
}

void KTree::SetSelectItem(int32_t menuIndex, int32_t detailIndex) {
  const Details details = detailDict_.get(menuIndex);
  // A negative index becomes huge as size_t and selects nothing, like one beyond the end.
  if (size_t(detailIndex) < details.size()) selectDetail(details[detailIndex].get());
}

void KTree::SetSelectItemByValue(int32_t menuIndex, int32_t detailValue) {
  for (const auto& detail : detailDict_.get(menuIndex))
    if (detail && detail->ID == detailValue) selectDetail(detail.get());
}

// ---- Layout

void KTree::SetGap(int32_t menuTopToDownGap, int32_t itemTopToDownGap) {
  // Takes effect at the next layout.
  menuGap_ = menuTopToDownGap;
  detailGap_ = itemTopToDownGap;
}

void KTree::UpdateItemListLayout() {
  // y grows downward and is negated when written. With a top padding of 10, menus 60 high, details
  // 40 high, gaps of 5 and 2 and no offsets, a menu lies at 10, its two details at 70 and 112, and
  // the next menu at 159.
  float y = float(padding_.top), bottom = 0;
  auto place = [&](const KTreeItem* item, eng::Node& model) {
    if (!item || !item->node().activeSelf()) return false;
    eng::Rectangle& rect = item->node().makeRect();
    // An offset pulls up this item and all that follow it.
    y -= item->offset;
    rect.at({model.makeRect().at().x, -y});
    y += rect.height();
    // Taken after each item, so the gap behind the last one adds nothing. The maximum matters when
    // a negative gap or an offset lets a later item end higher. Without visible items the height
    // is 0, padding included.
    bottom = std::max(bottom, y + float(padding_.bottom));
    return true;
  };
  for (size_t menu = 0; menu < itemList_.size(); menu++) {
    // An inactive menu takes no room, and its details are passed over with it.
    if (!place(itemList_[menu].get(), *menu_)) continue;
    if (const Details* details = detailDict_.tryGet(int32_t(menu)); details && !IsHidden(int32_t(menu)))
      for (const auto& detail : *details)
        if (place(detail.get(), *detail_)) y += float(detailGap_);
    y += float(menuGap_);
  }
  node().makeRect().setHeight(bottom);
}
