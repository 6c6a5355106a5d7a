#pragma once
#include "ui/panels/PanelName.h"
#include "ui/widgets/widgets.h"

namespace ModuleBag {

// Shows a worn piece, with its level of strengthening and the glow of its suit.
class EquipBagGrid : public ItemGrid {
  CLASS(EquipBagGrid, ItemGrid);
  FIELD(0, bool, showTip, true);  // a tap opens the tooltip
  void SetItemDataWithBaseItemInfo(const Ref<BaseItemInfo>& itemInfo, int32_t grey = 0,
                                   const OnLoaded& loadCallback = nullptr) override;
  void Clear() override;
  void SetEquipGridBtnEnable(bool flag);
  void SetUndressBtnEnable(bool flag);  // in its tooltip
  void SetStrenLevelTextAnchor(int32_t anchor);

  void made() override;

 protected:
  void arrangeParts() override;
  void OnClickHandler() override;

 private:
  void raiseLevelAboveTexture(const BaseItemInfo& ultraPiece);

  Child<eng::Text> level_{this, "Label_txtdengji"};
  View<KParticle> suitGlow_{this, "fx_ui_bag_zhuangbei"};
};

}  // namespace ModuleBag
