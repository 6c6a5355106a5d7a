#pragma once
#include "ui/kit/lists/KList.h"

// Lays out the list on its node where the items differ in size: along a line each follows the one before.
//   layout_->InitListLayoutInfo(KList::TopToDown);     once the list has its gaps and counts
//   layout_->RecalculateItemPosition();                after each change
class ListLayoutComponent : public eng::Component {
  CLASS(ListLayoutComponent, eng::Component);
  static constexpr std::string_view kRole = KList::kRole;
  void InitListLayoutInfo(KList::KListDirection direction);
  void RecalculateItemPosition();
  Vec2 RecalculateItemSize(int32_t index, int32_t count);  // how far these reach, measured from nothing
  // To the right and down. The extent is that after the item before, and becomes that after this one.
  Vec2 CalculateItemPosition(int32_t index, eng::Node* itemRect, Vec2& curTotalSizeDelta);
  std::string GenerateItemName(int32_t index) const;

  void wake() override;

 private:
  KList& list() const { return *Handle(node().get<KList>()); }

  KList::KListLayout layout_;
  Vec2 start_, gap_, itemSize_;
};
