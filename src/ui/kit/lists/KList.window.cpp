// Lists that have items for only a part of their records: pageable ones, and long ones.
#include "ui/kit/lists/KList.h"
#include "engine/Rectangle.h"
#include "engine/ui/ScrollArea.h"

void KList::ReplaceLong(const Type& itemType, const Ref<AnyList>& dataList) {
  if (!window_ || window_->itemType != &itemType) RemoveAll();
  // Must run while the old window is there: it unselects the reused items, whose marks
  // rememberMarks() would otherwise carry over to the new records.
  dropSelection();
  dataCount = int32_t(dataList->size());
  window_ = Window{.itemType = &itemType, .records = dataList, .followsView = true};
  if (itemList_.empty()) moveWindow(0, 1, true);  // the first item tells how large a cell is
  const auto [first, count] = recordsInView();
  moveWindow(first, count, true);
}

void KList::ShowWindow(const Type& itemType, const Ref<AnyList>& dataList, int32_t first, int32_t count) {
  if (!itemList_.empty() && itemList_[0] && &itemList_[0]->type() != &itemType) RemoveAll();
  // An existing window is kept, and with it the selected index and the marks; only type and
  // records are exchanged.
  if (!window_) window_ = Window{.itemType = &itemType, .records = dataList};
  window_->itemType = &itemType;
  window_->records = dataList;
  dataCount = int32_t(dataList->size());
  if (window_->selectedIndex >= dataCount) dropSelection();
  moveWindow(first, count, true);
}

void KList::MoveWindow(int32_t first, int32_t count) {
  if (window_) moveWindow(first, count, false);
}

void KList::RotateItems(int32_t steps) {
  // With 10 items, -2 steps give (-2 + 10) % 10 = 8, so the last two come to the front. Steps of
  // Count() or more do nothing, which also keeps an empty list from dividing by zero.
  if (std::abs(steps) < Count())
    std::rotate(itemList_.begin(), itemList_.begin() + (steps + Count()) % Count(), itemList_.end());
}

void KList::FollowView() {
  if (!window_ || !window_->followsView) return;
  const auto [first, count] = recordsInView();
  if (first != window_->first || count != window_->count) moveWindow(first, count, false);
}

// The first of them and their number. The window is the list's parent.
std::pair<int32_t, int32_t> KList::recordsInView() const {
  const Handle view = node().parent();
  const auto area = view->get<eng::ScrollArea>();
  const bool isSideways = area && area->horizontal && !area->vertical;
  const Rect box = view->makeRect().box();
  const float Vec2::*axis = isSideways ? &Vec2::x : &Vec2::y;
  const Vec3 corner = node().localPos();
  // Both ends are measured from the list's corner, rightward or downward, like the cell positions.
  const float begin = isSideways ? box.x - corner.x : corner.y - box.max().y, end = begin + box.size().*axis;
  auto firstFrom = [&](float place) {  // by halving: the cells follow one another along the axis
    int32_t low = 0, high = int32_t(window_->records->size());
    while (low < high) {
      const int32_t middle = low + (high - low) / 2;
      if (CalculateItemPosition(middle).*axis < place)
        low = middle + 1;
      else
        high = middle;
    }
    return low;
  };
  // Finds the first cell that reaches past the start of the view; nextafter leaves out one that
  // ends exactly there. For a view from 250 to 650 and cells of 100 without gaps, the search
  // passes 150 and finds record 2 at 200; the search from 650 gives 7, so 5 records are in view.
  const int32_t first = firstFrom(std::nextafter(begin - itemSize_.*axis, end));
  return {first, std::max(firstFrom(end) - first, 0)};
}

// Items whose record stays in the window keep it; the others go round to the other end.
void KList::moveWindow(int32_t first, int32_t count, bool refreshAll) {
  std::erase_if(itemList_, [](const auto& item) { return !item; });
  // Marks are read through each item's present Index, so this comes before items get other
  // records.
  rememberMarks();
  // Going from first 10 to 12 sends two items to the end, and the item of record 12 stands first
  // with its record unchanged.
  if (!refreshAll) RotateItems(first - window_->first);
  const Ref<AnyList> records = window_->records;
  window_->first = first;
  // Cut to the records there are: first 20 and count 10 of 25 records leave 5.
  window_->count = count = std::max(0, std::min(count, int32_t(records->size()) - first));
  // window_ is tested on each pass because it may be gone after an item was made or rebound; the
  // local records keeps the list at hand meanwhile.
  for (int32_t i = 0; window_ && i < std::max(count, Count()); i++) {
    if (i >= Count()) {
      if (!addOneOfMany(*window_->itemType, records->at(first + i))) break;
    } else if (i >= count) {
      // Surplus items are hidden, not destroyed, and are bound again when the window grows.
      itemList_[i]->Visible(false);
    } else if (refreshAll || !itemList_[i]->node().activeSelf() || itemList_[i]->Index != first + i) {
      rebind(*itemList_[i], first + i);
    }
  }
  if (window_) restoreMarks();
  UpdateItemListLayout();
}

void KList::rebind(KListItemBase& item, int32_t index) {
  item.Visible(true);
  item.node().name = ITEM_PREFIX + toText(index);
  // Set before the record is shown, so the item already has its new Index by then.
  item.Index = index;
  item.showOrHide(window_->records->at(index));
}

void KList::dropSelection() {
  if (!window_) return;
  window_->selectedIndex = -1;
  window_->marked.clear();
  restoreMarks();
}

void KList::rememberMarks() {
  for (const auto& item : itemList_) {
    // A hidden item's Index is left over from earlier and says nothing about a record. Marks of
    // records outside the window stay untouched.
    if (!item || !item->node().activeSelf()) continue;
    if (item->IsSelected())
      window_->marked.add(item->Index);
    else
      window_->marked.remove(item->Index);
  }
}

void KList::restoreMarks() {
  selectedItem_ = nullptr;
  for (const auto& item : std::vector(itemList_)) {
    if (!item || !window_) continue;
    const bool isBound = item->node().activeSelf();
    // While the selected record has no item, selectedItem_ stays null and selectedIndex alone
    // remembers it.
    if (isBound && item->Index == window_->selectedIndex) selectedItem_ = item;
    if (const bool isMarked = isBound && window_->marked.has(item->Index); isMarked != item->IsSelected())
      item->IsSelected(isMarked);
  }
}
