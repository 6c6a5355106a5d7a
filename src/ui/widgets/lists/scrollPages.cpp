/*
 * Pages through records in two ways on top of a KScrollPage and a KList. PoolableScrollPage has
 * all records at hand and keeps items for only a few pages around the current one, rebinding them
 * as onTurned reports a new page. The server-paged classes hold one server page at a time, split
 * into view pages; a request locks dragging until showServerPage displays the answer. The pager
 * counts pages from 0, while the window of PoolableScrollPage and the server pages count from 1.
 */
#include "ui/widgets/lists/scrollPages.h"

#include "engine/Rectangle.h"
#include "kernel/Method.h"

DESCRIBE(ScrollPageCompanion, PoolableScrollPage, ServerPagedScrollPage, PageableScrollPage, PageableListToggleGroup)

void ScrollPageCompanion::SetPageCapacity(int32_t pageCapacity) {
  SCRIPTED(SetPageCapacity, pageCapacity);
  // At least 1, because positions are computed by dividing by it.
  pageCapacity_ = std::clamp(pageCapacity, 1, KPageableList::MAX_DIRECTION_COUNT);
}

Found<KScrollPage> ScrollPageCompanion::ScrollPage() const {
  GETTER(ScrollPage);
  return pages_.get();
}

Found<KList> ScrollPageCompanion::List() const {
  GETTER(List);
  return list_.get();
}

// ---- Three pages of items

void PoolableScrollPage::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList) {
  SCRIPTED(SetDataListByType, itemType, dataList);
  const int32_t totalPage = std::max(pagesFor(dataList->size()), 1);
  list_->Reserve(*itemType, pageCapacity_ * kPagesKept);
  dataList_ = dataList;
  // Makes UpdateContent see a step of 0 and choose Refresh. Coming from page 2, it would otherwise
  // take MovePrev and leave items bound to records of the former list.
  page_ = 1;
  UpdateContent(1, totalPage);
  const KList::KListPadding& padding = list_->Padding();
  const Vec2 pitch = list_->ItemSize() + Vec2(float(list_->LeftToRightGap()), float(list_->TopToDownGap()));
  // A count without limit is cut to what one page holds, so the node gets the size of a single
  // page.
  const Vec2 cells(float(std::min(list_->LeftToRightCount(), pageCapacity_)),
                   float(std::min(list_->TopToDownCount(), pageCapacity_)));
  list_.node().rect()->size(pitch * cells +
                            Vec2(float(padding.left + padding.right), float(padding.top + padding.bottom)));
  pages_->TotalPage(totalPage);
  pages_->CurrentPage(0);
}

void PoolableScrollPage::onTurned(int32_t page) {
  if (dataList_) UpdateContent(page + 1, pages_->TotalPage());
  onCurrentPageChanged.Invoke(this, page);
}

void PoolableScrollPage::UpdateContent(int32_t currentPage, int32_t totalPage) {
  SCRIPTED(UpdateContent, currentPage, totalPage);
  // Only a turn to a neighbouring page can reuse items; a jump such as 2 to 5, or a step of 0,
  // binds them all again.
  const int64_t steps = int64_t(currentPage) - std::exchange(page_, currentPage);
  if (steps == 1)
    MoveNext(currentPage, totalPage);
  else if (steps == -1)
    MovePrev(currentPage);
  else
    Refresh(currentPage, totalPage);
  UpdateItemListLayout(currentPage, totalPage);
}

void PoolableScrollPage::Refresh(int32_t currentPage, int32_t totalPage) {
  SCRIPTED(Refresh, currentPage, totalPage);
  bindPages(currentPage, false);
}

void PoolableScrollPage::MoveNext(int32_t currentPage, int32_t totalPage) {
  SCRIPTED(MoveNext, currentPage, totalPage);
  bindPages(currentPage, true);
}

void PoolableScrollPage::MovePrev(int32_t currentPage) {
  SCRIPTED(MovePrev, currentPage);
  bindPages(currentPage, true);
}

// Moves the window of records to the new page. With keepBound the items rotate along with it:
// going from records 0-23 to 8-31 they rotate by 8, records 8 to 23 keep their items and only 24
// to 31 are bound. Without it each item in the window is bound afresh.
void PoolableScrollPage::bindPages(int32_t currentPage, bool keepBound) {
  const int64_t oldFirst = std::exchange(first_, firstRecordOf(currentPage));
  // The window ends one page after the current one: page 2 with 8 records per page gives 24, or
  // the size of the list if that is less.
  const int64_t oldEnd =
      std::exchange(end_, std::min<int64_t>((int64_t(currentPage) + 1) * pageCapacity_, dataList_->size()));
  if (keepBound) list_->RotateItems(int32_t(first_ - oldFirst));
  for (int32_t i = 0; i < list_->Count(); i++) {
    const Handle item = list_->Item(i);
    const int64_t record = first_ + i;
    item->Visible(record < end_);
    if (record >= end_ || (keepBound && record >= oldFirst && record < oldEnd)) continue;
    if (item->IsSelected()) list_->SelectedIndex(-1);  // it was its former record that was chosen
    item->showOrHide(dataList_->at(record));
  }
}

void PoolableScrollPage::UpdateItemListLayout(int32_t currentPage, int32_t totalPage) {
  SCRIPTED(UpdateItemListLayout, currentPage, totalPage);
  list_->FitGrownCells();
  for (int32_t i = 0; i < list_->Count(); i++) {
    const Handle item = list_->Item(i);
    const auto record = int32_t(firstRecordOf(currentPage) + i);
    // Rotation has changed the order, so the slot number is written anew. Name and position follow
    // the record instead, so an item that kept its record stays where it was.
    item->Index = i;
    item->node().name = KList::ITEM_PREFIX + toText(record);
    item->node().makeRect().at(CalculateItemPosition(record, &item->node(), totalPage) * Vec2(1, -1));
  }
}

Vec2 PoolableScrollPage::CalculateItemPosition(int32_t index, eng::Node* itemRect, int32_t totalPage) {
  SCRIPTED(CalculateItemPosition, index, itemRect, totalPage);
  // Pages lie side by side. With 3 columns and 6 records per page, record 8 is number 2 on page 1,
  // counted from 0, which gives column 2 + 3 = 5 and row 0.
  const int32_t columns = std::min(list_->LeftToRightCount(), pageCapacity_), inPage = index % pageCapacity_;
  const Vec2 cell(float(inPage % columns + index / pageCapacity_ * columns), float(inPage / columns));
  const Vec2 size = itemRect->grown ? list_->ItemSize() : itemRect->makeRect().size();
  const Vec2 gap(float(list_->LeftToRightGap()), float(list_->TopToDownGap()));
  return (size + gap) * cell + Vec2(float(list_->Padding().left), float(list_->Padding().top));
}

// ---- Pages of the server

void ServerPagedScrollPage::OnCreate() {
  pages_->onRequestPrePage.AddListener(bind(this, &ServerPagedScrollPage::onSwipedBack));
  pages_->onRequestNextPage.AddListener(bind(this, &ServerPagedScrollPage::onSwipedOn));
}

int32_t ServerPagedScrollPage::CurrentPage() const {
  GETTER(CurrentPage);
  return currentPage_;
}

void ServerPagedScrollPage::showServerPage(int32_t currentPage, int32_t totalPage, int32_t viewPages) {
  currentPage_ = currentPage;
  totalPage_ = totalPage;
  list_->DoLayout();
  pages_->TotalPage(viewPages);
  pages_->CurrentPage(0);
  pages_->Dragable = true;
}

// The arrows count the pages of the view through all pages of the server.
void ServerPagedScrollPage::onTurned(int32_t page) {
  onCurrentPageChanged.Invoke(this, page);
  // A server page of 24 records with 8 per view page makes 3. View page 1 on server page 2 of 4 is
  // then arrow page 1 + 3 * 1 = 4, and with 3 view pages the total is 3 + 3 * 3 = 12.
  const int64_t perServerPage = capacity_ / pageCapacity_;
  pages_->UpdateArrow(narrow<int32_t>(page + perServerPage * (currentPage_ - int64_t(1))),
                      narrow<int32_t>(pages_->TotalPage() + perServerPage * (totalPage_ - int64_t(1))));
}

void ServerPagedScrollPage::request(int32_t page) {
  pages_->Dragable = false;
  onRequestPage.Invoke(this, page);
}

void PageableScrollPage::SetCapacity(int32_t capacity) {
  SCRIPTED(SetCapacity, capacity);
  capacity_ = capacity;
}

void PageableScrollPage::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage,
                                           int32_t totalPage) {
  SCRIPTED(SetDataListByType, itemType, dataList, currentPage, totalPage);
  list_->Reserve(*itemType, capacity_);
  for (int32_t i = 0; i < list_->Count(); i++) {
    const Handle item = list_->Item(i);
    const bool isFilled = size_t(i) < dataList->size();
    item->Visible(isFilled);
    if (isFilled) item->showOrHide(dataList->at(i));
  }
  showServerPage(currentPage, totalPage, std::max(pagesFor(dataList->size()), 1));
}

void PageableListToggleGroup::SetCapacityByType(const Type* itemType, int32_t capacity) {
  SCRIPTED(SetCapacityByType, itemType, capacity);
  capacity_ = std::max(capacity, 0);
  // Empty records make the items exist before data arrives; SetDataListByType then only rebinds
  // them.
  tabs_->SetDataListByType(itemType, make<::List<Value>>(std::vector<Value>(capacity_)));
}

void PageableListToggleGroup::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage,
                                                int32_t totalPage) {
  SCRIPTED(SetDataListByType, itemType, dataList, currentPage, totalPage);
  if (list_->Count() == 0) SetCapacityByType(itemType, capacity_);
  // Places without a record are handed an empty Value, where PageableScrollPage makes the item
  // invisible itself.
  for (int32_t i = 0; i < list_->Count(); i++)
    Handle(list_->Item(i))->showOrHide(size_t(i) < dataList->size() ? dataList->at(i) : Value());
  showServerPage(currentPage, totalPage, pagesFor(dataList->size()));
}

void PageableListToggleGroup::SetDirection(KList::KListDirection direction, int32_t leftToRightCount,
                                           int32_t topToDownCount) {
  SCRIPTED(SetDirection, direction, leftToRightCount, topToDownCount);
  tabs_->SetDirection(direction, leftToRightCount, topToDownCount);
}

void PageableListToggleGroup::SetGap(int32_t topToDownGap, int32_t leftToRightGap) {
  SCRIPTED(SetGap, topToDownGap, leftToRightGap);
  tabs_->SetGap(topToDownGap, leftToRightGap);
}

void PageableListToggleGroup::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) {
  SCRIPTED(SetPadding, top, right, bottom, left);
  tabs_->SetPadding(top, right, bottom, left);
}
