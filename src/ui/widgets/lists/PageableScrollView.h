#pragma once
#include "ui/kit/lists/KScrollView.h"

// A list or grid of any length that scrolls up and down with a fixed number of items: one that leaves at one end comes
// back at the other with the next record. It lies on the node of a scroll view.
//   View<PageableScrollView> members_{this, "ScrollView_list", {.columns = 1, .items = 20}, &GuildView::OnPick};
//   members_->SetDataList<MemberItem>(members);
// New records keep the place and the selection, unless `isReset`. The selection belongs to the record's index.
class PageableScrollView : public KContainer {
  CLASS(PageableScrollView, KContainer);
  static constexpr std::string_view kRole = KScrollView::kRole;

  // ---- Set-up, before the first records
  void LayOut(const ListLayout& layout);
  void SetDirection(int32_t leftToRightCount, int32_t topToDownCount = KList::kUnlimited);
  void SetCapacity(int32_t capacity);
  void SetGap(int32_t topToDownGap, int32_t leftToRightGap);
  void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left);
  template<class Item> void Init() { Init(&Item::classType()); }
  void Init(const Type* itemType);  // makes the items beforehand

  // ---- Records: any range, or a Ref to a list. With a `batch` above 0 so many items are made in each frame.
  template<class Item, class Records>
  void SetDataList(const Records& records, bool isReset = false, int32_t batch = 0) {
    SetDataListByType(&Item::classType(), boxRecords(records), isReset, batch);
  }
  // All that the server has sent so far. The first page scrolls to the top.
  template<class Item, class Records>
  void SetDataList(const Records& records, int32_t currentPage, int32_t totalPage, bool isReset) {
    SetPagedDataList(&Item::classType(), boxRecords(records), currentPage, totalPage, isReset);
  }
  void SetDataList(const Ref<script::ScriptTable>& table, const std::string& classType, bool isReset, int32_t batch);
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, bool isReset,
                         int32_t batch);  // none: it rests
  void SetPagedDataList(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage, int32_t totalPage,
                        bool isReset);
  Ref<AnyList> GetDataList() const;

  // ---- Selection and place
  int32_t SelectedIndex();
  void SelectedIndex(int32_t value);
  void ClearSelected();
  void ResetContentPosition();
  void JumpToSelectedIndex(int32_t index);  // reaches the records that have an item
  KComponentEvent<PageableScrollView*, int32_t> onSelectedIndexChanged;
  KComponentEventByLua onSelectedIndexChangedByLua;
  KComponentEvent<PageableScrollView*, KListItemBase*> onClickItem;
  void react(Callback<void(PageableScrollView*, int32_t index)> onSelected);

  // ---- Pages of the server. The owner connects the two handlers to what asks for more.
  FIELD(0, bool, IsPageable, true);
  FIELD(0, int32_t, CurrentPage);
  KComponentEvent<PageableScrollView*, int32_t> onRequestPage;
  void OnRequestNextPage(Handle<KScrollRect> scrollRect);
  void OnReRequest(Handle<KScrollRect> scrollRect);

  Found<KList> List();
  Found<KScrollRect> ScrollRect();
  Found<eng::Node> Content();
  void MoveNext();
  void MovePrev();
  virtual void UpdateItemListLayout();
  Vec2 CalculateItemPosition(int32_t index, eng::Node* itemRect);  // to the right and down

  void wake() override;
  void update() override;

 private:
  KList& list();  // set up when it is first used, which may be before the view wakes
  int32_t recordCount() const { return dataList_ ? int32_t(dataList_->size()) : 0; }
  int32_t itemsWanted() const { return std::min(recordCount(), capacity_); }
  float rowPitch() { return list().ItemSize().y + float(list().TopToDownGap()); }
  void scrollToTop();
  void moveWindow(int32_t first);
  void followScrolling();
  void onListSelected(KList*, int32_t index);
  void onListClicked(KList*, KListItemBase* item) { onClickItem.Invoke(this, item); }

  Child<KScrollView> scrollView_{this, ""};
  Child<KList> list_{this, "mask/content"};
  Ref<AnyList> dataList_;
  int32_t capacity_ = 10, totalPage_ = 0;
  int32_t first_ = 0, itemsBound_ = 0, batch_ = 0;
  bool isSetUp_ = false;
};
