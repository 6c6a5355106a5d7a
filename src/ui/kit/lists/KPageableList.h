#pragma once
#include "ui/kit/lists/KList.h"

// A list that is shown page by page, in a KScrollPage. A page is one block of its layout: SetDirection(LeftToRight, 4,
// 5) makes pages of 4 by 5. Items exist for three pages, and get other records when the current page moves. Here every
// way of filling replaces; only Fill also drops the selection.
class KPageableList : public KList {
  CLASS(KPageableList, KList);
  static constexpr std::string_view kRole = "List:pageable";
  static constexpr int32_t REAL_ITEM_PAGE_COUNT = 3, MAX_DIRECTION_COUNT = 46340;

  using KList::SetDataList;
  void SetDataList(int32_t currentPage, const Type& itemType, const Ref<AnyList>& dataList, int32_t batch);
  void SetDataList2(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) override;
  void Replace(const Type& itemType, const Ref<AnyList>& dataList, int32_t batch) override;

  int32_t CurrentPage() const { return currentPage_; }
  void CurrentPage(int32_t page);
  int32_t TotalPage() const { return pagesFor(dataCount); }
  int32_t ItemsPerPage() const;
  bool IsBatchFinished() const;

 private:
  int32_t pagesFor(int64_t records) const { return int32_t((records + ItemsPerPage() - 1) / ItemsPerPage()); }
  int32_t firstIndex() const;
  int32_t windowSize() const;

  int32_t currentPage_ = 0;
};
