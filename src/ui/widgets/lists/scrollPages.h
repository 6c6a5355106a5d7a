#pragma once
#include "ui/kit/lists/KScrollPage.h"
#include "ui/widgets/lists/ListToggleGroup.h"

// Companions that lie on the node of a KScrollPage and fill its list with a fixed number of items. Where the list is a
// pageable one and all records are at hand, KScrollPage::Fill is simpler.
class ScrollPageCompanion : public KContainer {
  CLASS(ScrollPageCompanion, KContainer);
  static constexpr std::string_view kRole = KScrollPage::kRole;
  KComponentEvent<ScrollPageCompanion*, int32_t> onCurrentPageChanged;  // after a swipe; from 0
  KComponentEvent<ScrollPageCompanion*, int32_t> onRequestPage;         // of the server; from 1
  void SetPageCapacity(int32_t pageCapacity);
  Found<KScrollPage> ScrollPage() const;
  Found<KList> List() const;

 protected:
  virtual void onTurned(int32_t page) = 0;
  int32_t pagesFor(size_t records) const { return int32_t((records + pageCapacity_ - 1) / pageCapacity_); }

  Child<KScrollPage> pages_{this, "", &ScrollPageCompanion::onTurned};
  Child<KList> list_{this, "mask/content"};
  int32_t pageCapacity_ = 4;
};

// Any number of records, with items for the current page and its two neighbours. Its pages count from 1.
class PoolableScrollPage : public ScrollPageCompanion {
  CLASS(PoolableScrollPage, ScrollPageCompanion);
  template<class Item, class Records> void SetDataList(const Records& dataList) {
    SetDataListByType(&Item::classType(), boxRecords(dataList));
  }
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList);
  template<class Item> void Init() { list_->Reserve(Item::classType(), pageCapacity_ * kPagesKept); }

  void UpdateContent(int32_t currentPage, int32_t totalPage);
  void Refresh(int32_t currentPage, int32_t totalPage);
  void MoveNext(int32_t currentPage, int32_t totalPage);  // these two bind only the page that comes into reach
  void MovePrev(int32_t currentPage);
  virtual void UpdateItemListLayout(int32_t currentPage, int32_t totalPage);
  Vec2 CalculateItemPosition(int32_t index, eng::Node* itemRect, int32_t totalPage);

 private:
  static constexpr int32_t kPagesKept = 3;
  void onTurned(int32_t page) override;
  int64_t firstRecordOf(int32_t currentPage) const {
    return std::max<int64_t>(int64_t(currentPage) - 2, 0) * pageCapacity_;
  }
  void bindPages(int32_t currentPage, bool keepBound);

  Ref<AnyList> dataList_;
  int32_t page_ = 1;
  int64_t first_ = 0, end_ = 0;  // the records that have an item
};

// One page of the server, in several pages of the view. A swipe beyond them asks for the next page of the server, and
// none is possible until that is handed in.
class ServerPagedScrollPage : public ScrollPageCompanion {
  CLASS(ServerPagedScrollPage, ScrollPageCompanion);
  int32_t CurrentPage() const;  // of the server

  void OnCreate() override;

 protected:
  void showServerPage(int32_t currentPage, int32_t totalPage, int32_t viewPages);

  int32_t capacity_ = 20;  // of a page of the server

 private:
  void onTurned(int32_t page) override;
  void request(int32_t page);
  void onSwipedBack(KScrollPage*) { request(currentPage_ > 1 ? currentPage_ - 1 : 1); }
  void onSwipedOn(KScrollPage*) { request(currentPage_ < totalPage_ ? currentPage_ + 1 : totalPage_); }

  int32_t currentPage_ = 1, totalPage_ = 1;
};

class PageableScrollPage : public ServerPagedScrollPage {
  CLASS(PageableScrollPage, ServerPagedScrollPage);
  void SetCapacity(int32_t capacity);
  template<class Item> void Init() { list_->Reserve(Item::classType(), capacity_); }
  template<class Item, class Records>
  void SetDataList(const Records& dataList, int32_t currentPage, int32_t totalPage) {
    SetDataListByType(&Item::classType(), boxRecords(dataList), currentPage, totalPage);
  }
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage, int32_t totalPage);
};

// The same with tabs for items. Those beyond the records stay, with none for a record.
class PageableListToggleGroup : public ServerPagedScrollPage {
  CLASS(PageableListToggleGroup, ServerPagedScrollPage);
  template<class Item> void SetCapacity(int32_t capacity) { SetCapacityByType(&Item::classType(), capacity); }
  void SetCapacityByType(const Type* itemType, int32_t capacity);
  template<class Item, class Records>
  void SetDataList(const Records& dataList, int32_t currentPage, int32_t totalPage) {
    SetDataListByType(&Item::classType(), boxRecords(dataList), currentPage, totalPage);
  }
  void SetDataListByType(const Type* itemType, const Ref<AnyList>& dataList, int32_t currentPage, int32_t totalPage);
  void SetDirection(KList::KListDirection direction, int32_t leftToRightCount, int32_t topToDownCount);
  void SetGap(int32_t topToDownGap, int32_t leftToRightGap);
  void SetPadding(int32_t top, int32_t right, int32_t bottom, int32_t left);
  ListToggleGroup& tabs() const { return *tabs_; }

 private:
  View<ListToggleGroup> tabs_{this, "mask/content"};
};
