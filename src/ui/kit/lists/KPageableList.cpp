/*
 * Keeps items for at most three pages of a longer list of records and hands them other records as
 * the current page moves. SetDataList() stores the count and the page first, because firstIndex()
 * and windowSize() are computed from them. Only the first fill can run in batches; later fills and
 * page turns move the window at once.
 */
#include "ui/kit/lists/KPageableList.h"

DESCRIBE(KPageableList)

int32_t KPageableList::ItemsPerPage() const {
  // Each factor is capped so that the product still fits: 46340 * 46340 is just below the limit of
  // int32_t.
  return std::min(LeftToRightCount(), MAX_DIRECTION_COUNT) * std::min(TopToDownCount(), MAX_DIRECTION_COUNT);
}

// The window begins a page before the current one, as far as the ends allow.
int32_t KPageableList::firstIndex() const {
  // With 130 records at 20 a page there are 7 pages, so lastStart is 4. Page 0 begins at record 0,
  // page 3 at 40, and page 6 at 80, where windowSize() leaves 50 records. The maximum with 0 keeps
  // the clamp range valid for fewer than three pages.
  const int32_t lastStart = std::max(0, TotalPage() - REAL_ITEM_PAGE_COUNT);
  return (std::clamp(currentPage_, 1, lastStart + 1) - 1) * ItemsPerPage();
}

int32_t KPageableList::windowSize() const {
  return int32_t(std::min<int64_t>(int64_t(REAL_ITEM_PAGE_COUNT) * ItemsPerPage(), dataCount - firstIndex()));
}

bool KPageableList::IsBatchFinished() const { return Count() >= windowSize(); }

void KPageableList::Replace(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  if (window_ && window_->itemType != &itemType) RemoveAll();
  dropSelection();
  SetDataList(std::max(0, std::min(currentPage_, pagesFor(int64_t(dataList->size())) - 1)), itemType, dataList, batch);
}

void KPageableList::SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) {
  SetDataList(currentPage_, itemType, dataList, batch);
}

void KPageableList::SetDataList(int32_t currentPage, const Type& itemType, const Ref<AnyList>& dataList,
                                int32_t batch) {
  stopCreating();
  dataCount = int32_t(dataList->size());
  currentPage_ = currentPage;
  const bool isFirst = !window_;
  if (isFirst) window_ = Window{&itemType, dataList};
  window_->itemType = &itemType;
  window_->records = dataList;
  if (window_->selectedIndex >= dataCount) SelectedIndex(-1);
  if (!isFirst || batch <= 0) {
    moveWindow(firstIndex(), windowSize(), true);
    return InvokeAllItemCreated();
  }
  window_->first = firstIndex();
  const auto slice = make<List<Value>>();
  for (int32_t i = 0; i < windowSize(); i++) slice->add(dataList->at(window_->first + i));
  createInBatches(itemType, slice, batch);
}

void KPageableList::CurrentPage(int32_t page) {
  if (std::exchange(currentPage_, page) == page || !window_) return;
  // Read before the stop, since a fill that is cut short must be completed here and its end
  // reported.
  const bool wasFilling = IsExecutingBatch();
  stopCreating();
  const bool isComplete = !wasFilling && IsBatchFinished();
  // Going from page 0 to 1 leaves the window at record 0, so a complete window needs no work.
  if (!isComplete || firstIndex() != window_->first) moveWindow(firstIndex(), windowSize(), !isComplete);
  if (wasFilling) InvokeAllItemCreated();
}
