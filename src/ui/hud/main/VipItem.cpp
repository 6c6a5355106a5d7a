/*
 * Shows a level as one or two picture digits; Init has to run before Refresh, since it creates
 * both digits and records their places.
 */
#include "ui/hud/main/VipItem.h"

#include "kernel/Method.h"

namespace ModuleMainUI {

DESCRIBE(VipItem)

void VipItem::Init(const std::string& artName, const std::string& itemName) {
  SCRIPTED(Init, artName, itemName);
  first_ = AddChildComponent<ArtisticNumber>(artName + "0");
  second_ = AddChildComponent<ArtisticNumber>(artName + "1");
  first_->Init(itemName);
  second_->Init(itemName);
  firstPlace_ = first_->node().localPos();
  middle_ = (firstPlace_ + second_->node().localPos()) / 2;
}

void VipItem::Refresh(int32_t value, bool padZero) {
  SCRIPTED(Refresh, value, padZero);
  // Negative levels show as 0. A 7 stands alone at middle_, while 12 puts 1 at firstPlace_ and
  // shows 2 beside it.
  const std::string digits = toText(std::max(value, 0));
  const bool hasTwo = digits.size() > 1;
  first_->node().localPos(hasTwo ? firstPlace_ : middle_);
  first_->Refresh(digits[0] - '0');
  second_->Visible(hasTwo);
  if (hasTwo) second_->Refresh(digits[1] - '0');
}

}  // namespace ModuleMainUI
