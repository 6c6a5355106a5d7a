#pragma once
#include "ui/kit/lists/KList.h"

// Lays out a list that opens upward. With a gap of minus twice the height of a row, the first row lies at the lower
// edge of the content, and each further one above the one before.
//   lines_->SetGap(-102, 0);
//   helper_->SetUpdateItemListLayout(lines_, leastHeight, 0);
class KListHelper : public Object {
  CLASS(KListHelper, Object);
  FIELD(0, float, realHeight);  // of the rows at the last layout, without the upper padding

  // The list is laid out by this from now on. `itemHeight` 0: the rows' own heights count.
  void SetUpdateItemListLayout(KList* list, float offsetY, float itemHeight);
  void UpdateItemListLayout();
  Vec2 GetItemPosition(int32_t index, eng::Node* itemRect, float height) const;  // to the right and down
  std::string GenerateItemName(int32_t index) const;

 private:
  float heightOfRows() const;

  Handle<KList> _list;
  float _offsetY = 0;  // the least height of the content
  float _itemHeight = 0;
};
