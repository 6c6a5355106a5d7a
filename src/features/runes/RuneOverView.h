#pragma once
#include "tables/growth/runeTables.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/widgets.h"

// A sub type of runes as the overview shows it.
class RuneSubTypeIdSet : public Object {
  CLASS(RuneSubTypeIdSet, Object);
  RuneSubTypeIdSet() = default;
  RuneSubTypeIdSet(int32_t subType, const std::vector<int32_t>& runIdList, int32_t name);
  FIELD(0, int32_t, SubType);
  FIELD(0, std::string, Name);
  FIELD(0, std::vector<int32_t>, RuneIdList);
};

namespace ModuleRune {

// A sub type with up to four of its runes.
class RuneOverViewListItem : public ItemOf<Ref<RuneSubTypeIdSet>> {
  CLASS(RuneOverViewListItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _nameLabel{this, "Label_txtfuwenshuxing"};
  View<RuneGrid> _itemGridList[4] = {
      {this, "Container_fuwen0"}, {this, "Container_fuwen1"}, {this, "Container_fuwen2"}, {this, "Container_fuwen3"}};
};

// What one floor of the tower unlocks.
class RuneOverViewItem : public ItemOf<Ref<GameData::rune_unlock>> {
  CLASS(RuneOverViewItem, KListItemBase);
  void Refresh() override;
  float RealHeight() const { return _realHeight; }

 private:
  void placeOrnaments();
  Child<eng::Node> _bgImage{this, "ScaleImage_sharedtanchuangerjimianbanbg"};
  Child<eng::Text> _titleLabel{this, "Label_txtmorenjiesuo"};
  Child<eng::Node> _leftImage{this, "Image_sharedbiaotizuobianhuawen"};
  Child<eng::Node> _rightImage{this, "Image_sharedbiaotiyoubianhuawen"};
  Child<KScrollView> _runeScrollView{this, "ScrollView_fuwenxiang"};
  Child<KList> _runeList{_runeScrollView, "mask/content"};
  float _realHeight = 0;
};

// All runes, by the floor of the tower that unlocks them.
class RuneOverView : public PopupView {
  CLASS(RuneOverView, PopupView);
  void SetData();

  void OnEnable() override { SetData(); }

 private:
  Child<KButton> _closeBtn{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> _returnBtn{this, "Button_fanhuianniu", &PopupView::OnClickCloseBtn};
  Child<KScrollView> _runeScrollView{this, "ScrollView_fuwenliebiao"};
  Child<KList> _runeList{_runeScrollView, "mask/content", {.columns = 1}};
};

}  // namespace ModuleRune
