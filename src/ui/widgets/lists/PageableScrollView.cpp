/*
 * Scrolls through many records with few items, by showing a window of them that starts at first_.
 * SetDataListByType stores the records and binds the first items; update() binds the rest in
 * batches, and after that followScrolling moves the window with the content. UpdateItemListLayout
 * stands in for the layout of the list and sizes the content for all records. With server pages,
 * OnRequestNextPage and OnReRequest raise onRequestPage, and the owner answers through
 * SetPagedDataList. Other methods reach the list through list(), which sets it up at its first
 * use.
 */
#include "ui/widgets/lists/PageableScrollView.h"

#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "script/KCompUtil.h"
#include "ui/panels/KListLuaExtend.h"
#include "ui/panels/KLuaListItemBase.h"
#include "ui/panels/PanelManager.h"

DESCRIBE(PageableScrollView)

void PageableScrollView::wake() {
  list();
  KContainer::wake();
}

KList& PageableScrollView::list() {
  // The flag is set before the work, so a call that comes back here during the set-up, as from
  // UpdateItemListLayout, does not add the listeners twice.
  if (std::exchange(isSetUp_, true)) return *list_;
  ScrollRect()->vertical = true;
  ScrollRect()->movement = KScrollRect::Movement::Elastic;
  list_->onSelectedIndexChanged.AddListener(bind(this, &PageableScrollView::onListSelected));
  list_->onItemClicked.AddListener(bind(this, &PageableScrollView::onListClicked));
  list_->updateItemListLayout = bind(this, &PageableScrollView::UpdateItemListLayout);
  // The column count is a divisor in the layout and the step of the window, so it has to be a real
  // number of columns.
  if (list_->LeftToRightCount() == KList::kUnlimited) list_->SetColumns(1);
  return *list_;
}

Found<KList> PageableScrollView::List() {
  GETTER(List);
  return &list();
}

Found<KScrollRect> PageableScrollView::ScrollRect() {
  GETTER(ScrollRect);
  return Ref(scrollView_->ScrollRect()).operator->();
}

Found<eng::Node> PageableScrollView::Content() {
  GETTER(Content);
  return &list_.node();
}

// ---- Set-up

void PageableScrollView::LayOut(const ListLayout& layout) {
  if (layout.items > 0) SetCapacity(layout.items);
  list().LayOut(layout);
}

void PageableScrollView::SetDirection(int32_t leftToRightCount, int32_t topToDownCount) {
  SCRIPTED(SetDirection, leftToRightCount, topToDownCount);
  // The direction is fixed, because CalculateItemPosition fills row after row from the left.
  list().SetDirection(KList::LeftToRight, leftToRightCount, topToDownCount);
}

void PageableScrollView::SetCapacity(int32_t capacity) {
  SCRIPTED(SetCapacity, capacity);
  capacity_ = std::max(capacity, 1);
}

void PageableScrollView::SetGap(int32_t topToDownGap, int32_t leftToRightGap) {
  SCRIPTED(SetGap, topToDownGap, leftToRightGap);
  list().SetGap(topToDownGap, leftToRightGap);
}

void PageableScrollView::SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left) {
  SCRIPTED(SetPadding, top, right, bottom, left);
  list().SetPadding(top, right, bottom, left);
}

void PageableScrollView::Init(const Type* itemType) {
  SCRIPTED(Init, itemType);
  // A list that has items is left alone, so the capacity should be set before the first Init.
  if (list().Count() == 0) list().Reserve(*itemType, capacity_);
}

// ---- Records

void PageableScrollView::SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, bool isReset,
                                           int32_t batch) {
  SCRIPTED(SetDataListByType, itemType, dataList, isReset, batch);
  dataList_ = dataList;
  // Without records the items stay as they are, and update() does nothing until new ones come.
  if (!dataList) return;
  if (isReset) {
    scrollToTop();
    ClearSelected();
  }
  // Fewer records pull the window back: with a capacity of 8, going from 50 records to 20 moves a
  // first_ of 30 to 11.
  first_ = std::min(first_, std::max(0, recordCount() - capacity_ - 1));
  batch_ = std::clamp(batch, 0, capacity_);
  // With 10 items wanted, a batch of 3 and an empty list, 3 are bound here and update() goes on to
  // 6, 9 and 10. Items the list already has are bound at once.
  itemsBound_ = batch_ > 0 ? std::min(itemsWanted(), std::max(list().Count(), batch_)) : itemsWanted();
  list().ShowWindow(*itemType, dataList, first_, itemsBound_);
}

void PageableScrollView::SetPagedDataList(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage,
                                          int32_t totalPage, bool isReset) {
  SCRIPTED(SetPagedDataList, itemType, dataList, currentPage, totalPage, isReset);
  // The first page starts at the top even without isReset; later pages keep the place of the
  // player.
  if (currentPage == 1 && IsPageable) scrollToTop();
  Init(itemType);
  SetDataListByType(itemType, dataList, isReset, 0);
  CurrentPage = currentPage;
  totalPage_ = totalPage;
}

void PageableScrollView::SetDataList(const Ref<script::ScriptTable>& table, const std::string& classType, bool isReset,
                                     int32_t batch) {
  SCRIPTED(SetDataList, table, classType, isReset, batch);
  const bool isScripted = PanelManager::HasGlobalPanelClass(classType);
  const Type* itemType = isScripted ? &typeOf<KLuaListItemBase>() : KCompUtil::GetType(classType);
  if (!itemType) return LoggerHelper::Error("there is no class of items " + classType);
  // Cleared for a native class, so that the script name of an earlier call does not linger.
  list().ScriptName = isScripted ? classType : "";
  Init(itemType);
  SetDataListByType(itemType, KListLuaExtend::GetDataListByLuaTable(table), isReset, batch);
}

Ref<AnyList> PageableScrollView::GetDataList() const {
  SCRIPTED(GetDataList);
  return dataList_;
}

// ---- The window over the records

void PageableScrollView::update() {
  if (!dataList_ || list().Count() == 0) return;
  // The window stays where it is until the last batch is bound.
  if (batch_ == 0 || itemsBound_ >= itemsWanted()) return followScrolling();
  itemsBound_ += std::min(batch_, itemsWanted() - itemsBound_);
  list().MoveWindow(first_, itemsBound_);
}

// The window begins one row above the first that can be seen.
void PageableScrollView::followScrolling() {
  const float scrolled = Content()->rect()->at().y - float(list().Padding().top);
  // With a top padding of 10, a row pitch of 100 and 3 columns, a content at y = 360 has 3 rows
  // passed, and the window starts at record 6.
  const double rowsPassed = scrolled > 0 && rowPitch() > 0 ? std::floor(scrolled / rowPitch()) : 0;
  const double target = std::max(rowsPassed - 1, 0.0) * list().LeftToRightCount();
  // Compared as a double, so the cast gets a number that fits.
  if (target < recordCount()) moveWindow(int32_t(target));
}

void PageableScrollView::moveWindow(int32_t first) {
  // 20 records and a capacity of 8 allow 0 to 12. With fewer records than the capacity the inner
  // value is negative, and max brings it back to 0.
  first = std::max(0, std::min(first, recordCount() - capacity_));
  // update() comes here again and again while nothing scrolls; an unchanged start must not bind
  // the items anew.
  if (!dataList_ || first == first_) return;
  first_ = first;
  list().MoveWindow(first_, itemsBound_);
}

void PageableScrollView::MoveNext() {
  SCRIPTED(MoveNext);
  moveWindow(first_ + 1);
}

void PageableScrollView::MovePrev() {
  SCRIPTED(MovePrev);
  moveWindow(first_ - 1);
}

void PageableScrollView::scrollToTop() {
  first_ = 0;
  eng::Rectangle& content = list().node().makeRect();
  content.at({content.at().x, 0});
  // Otherwise the speed left from a swipe would carry the content away from the top again.
  ScrollRect()->velocity = {};
}

// The content is as high as all rows would be, so that it scrolls as if each had its items.
void PageableScrollView::UpdateItemListLayout() {
  SCRIPTED(UpdateItemListLayout);
  KList& items = list();
  items.FitGrownCells();
  for (const auto& item : items.ItemList())
    if (item && item->node().activeSelf())
      item->node().makeRect().at(CalculateItemPosition(item->Index, &item->node()) * Vec2(1, -1));
  const KList::KListPadding& padding = items.Padding();
  // Rounds up: 10 records in 3 columns make 4 rows. The sum is 64 bits wide, so a huge column
  // count cannot overflow it.
  const int64_t rows = (int64_t(recordCount()) + items.LeftToRightCount() - 1) / items.LeftToRightCount();
  const Vec2 size(items.ItemSize().x + float(padding.left) + float(padding.right),
                  rowPitch() * float(rows) + float(padding.top) + float(padding.bottom));
  if (eng::Rectangle& content = items.node().makeRect(); content.size() != size) content.size(size);
  items.CheckListEmpty();
}

Vec2 PageableScrollView::CalculateItemPosition(int32_t index, eng::Node* itemRect) {
  SCRIPTED(CalculateItemPosition, index, itemRect);
  KList& items = list();
  const int32_t columns = items.LeftToRightCount();
  const float width = itemRect->grown ? items.ItemSize().x : itemRect->makeRect().width();
  // In 3 columns index 7 is column 1 of row 2; with a width of 100, a gap of 10 and a left padding
  // of 5, its x is 115.
  return {(width + float(items.LeftToRightGap())) * float(index % columns) + float(items.Padding().left),
          rowPitch() * float(index / columns) + float(items.Padding().top)};
}

// ---- Selection and place

int32_t PageableScrollView::SelectedIndex() {
  GETTER(SelectedIndex);
  return list().SelectedIndex();
}

void PageableScrollView::SelectedIndex(int32_t value) {
  SETTER(SelectedIndex, value);
  list().SelectedIndex(value);
}

void PageableScrollView::ClearSelected() {
  SCRIPTED(ClearSelected);
  SelectedIndex(-1);
}

void PageableScrollView::ResetContentPosition() {
  SCRIPTED(ResetContentPosition);
  scrollView_->ResetContentPosition();
}

void PageableScrollView::JumpToSelectedIndex(int32_t index) {
  SCRIPTED(JumpToSelectedIndex, index);
  scrollView_->JumpToSelectedIndex(index);
}

void PageableScrollView::react(Callback<void(PageableScrollView*, int32_t)> onSelected) {
  onSelectedIndexChanged.AddListener(onSelected);
}

void PageableScrollView::onListSelected(KList*, int32_t index) {
  onSelectedIndexChanged.Invoke(this, index);
  // The scripts get the view and the index packed in one list. The leading colons are needed
  // because the method List hides the class of that name here.
  onSelectedIndexChangedByLua.Invoke(make<::List<Value>>(std::vector<Value>{this, index}));
}

// ---- Pages of the server

void PageableScrollView::OnRequestNextPage(Handle<KScrollRect> scrollRect) {
  SCRIPTED(OnRequestNextPage, scrollRect);
  // Page 2 of 5 asks for 3, and page 5 asks for 5 again. CurrentPage does not move here but in
  // SetPagedDataList, so asking twice before the answer requests the same page.
  if (IsPageable) onRequestPage.Invoke(this, CurrentPage < totalPage_ ? CurrentPage + 1 : totalPage_);
}

void PageableScrollView::OnReRequest(Handle<KScrollRect> scrollRect) {
  SCRIPTED(OnReRequest, scrollRect);
  // When the answer arrives as page 1, SetPagedDataList also scrolls to the top.
  if (IsPageable) onRequestPage.Invoke(this, 1);
}
