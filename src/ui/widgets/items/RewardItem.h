#pragma once
#include "ui/widgets/items/ItemCell.h"

// A lighter cell for rows of rewards, with the item's name.
class RewardItem : public ItemCell {
  CLASS(RewardItem, ItemCell);
  void SetItemDataWithBaseItemInfo(BaseItemInfo* itemInfo);
  void SetItemData(int32_t iconId, int64_t count);  // a bare icon, without a tooltip

 protected:
  void arrangeParts() override;

 private:
  void RefreshIcon(int32_t iconId);
  void RefreshQuality(int32_t quality);
  void RefreshNum(int64_t num);
  void RefreshName(const std::string& name);
  void RefreshBind(bool isBind);

  Child<eng::Text> name_{this, "Label_txtmingzi", kOptional};
  Child<eng::Image> bindMark_{this, "Image_suo", kOptional};
  Child<eng::Node> stars_{this, "Container_xingji", kOptional};
};
