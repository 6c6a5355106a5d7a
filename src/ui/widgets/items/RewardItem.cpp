/*
 * Fills a reward cell either from a whole stack or from just an icon and a count. Both ways
 * prepare the cell first and then refresh the same five parts, so a reused cell keeps nothing of
 * what it showed before.
 */
#include "ui/widgets/items/RewardItem.h"

#include "core/ExtensionUtil.h"
#include "items/BaseItemInfo.h"
#include "kernel/Method.h"

DESCRIBE(RewardItem)

void RewardItem::arrangeParts() {
  ItemCell::arrangeParts();
  stars_.show(false);  // of the template that it shares with ItemGrid
}

void RewardItem::SetItemDataWithBaseItemInfo(BaseItemInfo* itemInfo) {
  SCRIPTED(SetItemDataWithBaseItemInfo, itemInfo);
  prepare();
  stack_ = itemInfo;
  RefreshIcon(itemInfo->Icon());
  RefreshQuality(itemInfo->Quality());
  RefreshNum(itemInfo->StackCount());
  RefreshName(itemInfo->Name());
  RefreshBind(itemInfo->IsBind());
}

void RewardItem::SetItemData(int32_t iconId, int64_t count) {
  SCRIPTED(SetItemData, iconId, count);
  prepare();
  // Forgets the stack of an earlier use, which would otherwise stay attached to the bare icon.
  stack_ = nullptr;
  RefreshIcon(iconId);
  RefreshQuality(0);
  RefreshNum(count);
  RefreshName("");
  RefreshBind(false);
}

void RewardItem::RefreshIcon(int32_t iconId) {
  SCRIPTED(RefreshIcon, iconId);
  if (iconId == 0) return icon_->RemoveSprite();
  icon_->SetIcon(iconId);
}

void RewardItem::RefreshQuality(int32_t quality) {
  SCRIPTED(RefreshQuality, quality);
  showQuality(quality);
}

void RewardItem::RefreshNum(int64_t num) {
  SCRIPTED(RefreshNum, num);
  // Neither 0 nor 1 is written out: the label hides and its text is emptied. From 2 on the short
  // form appears.
  count_.show(num > 1);
  showCount(num > 1 ? ExtensionUtil::ToShort(num) : "");
}

void RewardItem::RefreshName(const std::string& name) {
  SCRIPTED(RefreshName, name);
  if (name_) name_->text(name);
}

void RewardItem::RefreshBind(bool isBind) {
  SCRIPTED(RefreshBind, isBind);
  bindMark_.show(isBind);
}
