#pragma once
#include "items/BagData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleBag {

// An offer to unlock cells.
class BagUnlockPopupWrapper : public Object {
  CLASS(BagUnlockPopupWrapper, Object);
  FIELD(0, int32_t, unlockNum);
  FIELD(0, int32_t, currentUnlockNum);
  FIELD(0, Ref<BaseItemInfo>, costItem);  // for all of them
  FIELD(0, int32_t, bagType);

  // At the usual price, in the usual item unless another is named. None, and a line in the log, when there is no price.
  static Ref<BagUnlockPopupWrapper> of(int32_t bagType, int32_t unlocked, int32_t more,
                                       std::optional<int32_t> costItemId = {});
};

// Shows an offer, and sends it when the player agrees. Opened as a function, it offers one cell of the item bag.
class BagUnlockPopupPanel : public BasePanel {
  CLASS(BagUnlockPopupPanel, BasePanel);
  void OnUnlockButtonClick();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showCost();

  Child<eng::Node> body_{this, "Container_kuozhanbeibao"};
  Caption title_{body_, "Label_txtjichushuxing", 3004};
  Child<KButton> close_{body_, "Button_guanbitanchuang", &BasePanel::OnCloseBtnClick};
  Caption cellsCaption_{body_, "Label_txtkuozhangezi", 3005};
  Child<eng::Text> cells_{body_, "Label_txtshuliang"};
  Caption costCaption_{body_, "Label_txtxuyaodaoju", 3006};
  View<ItemGrid> costItem_{body_, "Container_wupin"};
  Child<eng::Text> costCount_{costItem_, "Label_txtneed"};
  Child<eng::Text> hint_{body_, "Label_txtjihuodengji", kOptional};
  Child<KButton> unlock_{body_, "Button_mashangkaiqi", &BagUnlockPopupPanel::OnUnlockButtonClick};
  Caption unlockCaption_{unlock_, "label", 3008};

  Ref<BagUnlockPopupWrapper> offer_;
};

}  // namespace ModuleBag
