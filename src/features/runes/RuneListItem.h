#pragma once
#include "items/kinds/runes.h"
#include "ui/widgets/widgets.h"

namespace ModuleRune {

// A rune in any of the panel's lists. Each list has a template of its own, and the item shows what that one holds: a
// frame, the floor that unlocks the rune, its price.
class RuneListItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(RuneListItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _selectedImage.show(selected); }
  void UpdateBuyPrice();
  void OnSelectRuneQuality(int32_t quality, bool selected);  // essence is chosen with every quality
  void OnClickExchangeBtn();

  void OnEnable() override;

 private:
  Ref<RuneItemInfo> rune() const { return cast<RuneItemInfo>(record()); }

  Child<eng::Node> _selectedImage{this, "ScaleImage_sharedxuanzhongkuang", kOptional};
  Child<eng::Node> _ownImage{this, "Image_yiyoushuxingicon", kOptional};
  Child<eng::Text> _attributeLabel{this, "Label_txtshuoming"};
  Child<eng::Text> _nameLabel{this, "Label_txtfuwenmingzi"};
  Child<eng::Text> _levelLabel{this, "Label_txtdengji", kOptional};
  View<RuneGrid> _runeIcon{this, "Container_wupin"};
  Child<eng::Text> _conditionLabel{this, "Label_txttiaojian", kOptional};
  Child<eng::Node> priceHolder_{this, "Container_daibi", kOptional};
  Child<eng::Text> _costLabel{this, "Label_txtshuzi", kOptional};
  Child<KButton> _exchangeBtn{this, "Button_duihuan", &RuneListItem::OnClickExchangeBtn, kOptional};
};

}  // namespace ModuleRune
