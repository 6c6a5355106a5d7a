#pragma once
#include "items/kinds/seals.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/widgets.h"

namespace ModuleSeals {

// The slot of a part: its seal, or a red dot when one waits in the bag. The overview shows the seals of a suit with it.
class SealInlayIcon : public KContainer {
  CLASS(SealInlayIcon, KContainer);
  CONSTANT(int32_t, SPECIAL_POSITION, 11);  // the wing, whose slot burns
  KComponentEvent<int32_t> onGridClick;     // with the part: the player wants to fill an empty slot
  void SetData(int32_t type);
  void SetDataWithSuitId(int32_t type, int32_t suitId);  // part 0: an empty slot
  void UpdataData();
  void OnBagInit(int32_t bagType);
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);
  void OnGridClick();

  void OnCreate() override;
  void OnEnable() override;

 private:
  void burn(bool burns) const;
  View<RuneGrid> _itemIcon{this, "Container_wupin"};
  Child<eng::Node> _tipImage{this, "Image_sharedtishi"};
  View<KDummyButton> _itemBtn{this, "", &SealInlayIcon::OnGridClick};
  Child<eng::Node> flame_{this, "efx_ui_shenyin_huoyan", kOptional};
  int32_t _sealType = 0;  // 0: it belongs to an overview
};

// A slot for each part. A full ring of them lights up.
class SealInlayView : public KContainer {
  CLASS(SealInlayView, KContainer);
  KComponentEvent<int32_t> onGridClick;  // that of any slot
  void react(Callback<void(int32_t type)> onClick) { onGridClick.AddListener(onClick); }
  void UpdateParticle();
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);

  void OnCreate() override;
  void OnEnable() override;

 private:
  Child<eng::Node> _sealIconContainer{this, "Container_shengyinkong"};
  View<KParticle> _outParticle{this, "efx_ui_shenyin_waiquan"};
  View<KParticle> _innerParticle{this, "efx_ui_shenyin_xiao"};
  View<KParticle> _finalParticle{this, "efx_ui_shenyin_xiaoquan"};
};

// The slots below a node: "Container_shengyinkong1" and so on, one for each of its children.
std::vector<Handle<SealInlayIcon>> slotsBelow(eng::Node& holder);

// The seals of the bag that fit one part.
class SealSmallBagView : public PopupView {
  CLASS(SealSmallBagView, PopupView);
  CONSTANT(int32_t, LEFT_TO_RIGHT_COUNT, 3);
  CONSTANT(int32_t, BAG_GRID_MAX_COUT, 15);
  CONSTANT(int32_t, MAX_GRID_COUNT, 90);
  void SetData(int32_t sealType);
  void RefreshGrid(bool isReset);
  ItemStacks GetSealItemInfoArray() const;
  void OnBagInit(int32_t bagType);
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);

  void OnCreate() override;
  void OnEnable() override;

 private:
  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  Child<eng::Node> body_{this, "Container_kezhuangbeishengyin"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<eng::Text> _titleLabel{body_, "Label_txtyijianfenjie"};
  View<PageableScrollView> _gridScrollView{
      body_,
      "ScrollView_beibao",
      {.columns = LEFT_TO_RIGHT_COUNT, .items = BAG_GRID_MAX_COUT, .gapBelow = 5, .gapBeside = 5}};
  int32_t _sealType = 0;
};

}  // namespace ModuleSeals
