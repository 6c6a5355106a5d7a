/*
 * Declares the gem view of the forge and its parts: the strip of worn pieces, the piece with its
 * sockets, and the popup that offers gems for one socket. The sockets do not know the popup; they
 * speak to it through an event that GemView hears. The popup keeps the socket and piece it was
 * opened for, so that GemView can ask whether it still fits after the choice or the piece has
 * changed.
 */
#pragma once
#include "features/forge/gems/gemStrip.h"
#include "features/forge/worn/StageBonusView.h"
#include "items/bag/EquipBagGrid.h"
#include "items/kinds/gems.h"
#include "ui/dialogs/PopupView.h"

// Gems: each piece has sockets for gems of one type.
namespace ModuleForge {

// One socket: closed, empty, or with a gem.
class GemGrid : public KContainer {
  CLASS(GemGrid, KContainer);
  using Piece = Ref<EquipItemInfo>;
  void show(int32_t slot, const Piece& piece);  // also without a piece
  void RefreshRedPoints();
  void pointerClick(eng::PointerEvent& event) override { OnPointerClick(&event); }
  void OnPointerClick(eng::PointerEvent* event);

 private:
  void showCondition();
  void RefreshGem(const Ref<PblayGem>& gem);

  // This and the VIP container below are optional because the socket frames share one class but
  // need not have the same children. What is missing is passed over in showCondition.
  Child<eng::Node> condition_{this, "Container_jiesuotiaojian", kOptional};
  Child<eng::Text> conditionText_{condition_, "Label_txtkaiqi", kOptional};
  Child<eng::Node> vipCondition_{this, "Container_vip", kOptional};
  Child<eng::Text> vipText_{vipCondition_, "Label_txtkaiqi", kOptional};
  Child<eng::Node> vipLevel_{vipCondition_, "List_VIP", kOptional};
  Child<eng::Node> gemInfo_{this, "Container_shuxing"};
  Child<eng::Text> gemName_{gemInfo_, "Label_txtbaoshimingzi"};
  Child<eng::Text> attributes_{gemInfo_, "Label_txtshuxing"};
  Child<eng::Image> lock_{this, "Image_sharedxiaosuo"};
  Child<eng::Image> plus_{this, "Image_sharedjiaicon"};
  Child<eng::Image> dot_{this, "Image_sharedtishi"};
  View<IconContainer> icon_{this, "Container_icon"};
  View<KParticle> glow_{this, "efx_ui_baoshikuang"};

  // What show() was last given, kept so that RefreshRedPoints and a click can work without being
  // told the piece again.
  Piece piece_;
  int32_t slot_ = 0;
  bool isOpen_ = false;
  // None while the socket is empty or closed; isOpen_ tells these two apart.
  Ref<PblayGem> _gem;
};

// The chosen piece with its name, its six sockets and the bonus of its gems. It can be shown
// without a piece, and then each socket is closed.
class GemDetailView : public KContainer {
  CLASS(GemDetailView, KContainer);
  void OnCreate() override;
  void OnEnable() override { Refresh(); }
  // Lets go of the piece, so on the next OnEnable the view is drawn without one until SetItem is
  // called.
  void OnDisable() override { _itemInfo = nullptr; }
  void SetItem(const Ref<BaseItemInfo>& item);
  Ref<EquipItemInfo> GetEquipInfo() const;
  void Refresh();

 private:
  View<GemEffectView> bonus_{this, "Container_baoshizonglan"};
  // The order matters: a frame's place in the array plus one is its slot number, so the VIP frame
  // must stay last as slot 6.
  View<GemGrid> sockets_[6]{{this, "Container_baoshikuang0"}, {this, "Container_baoshikuang1"},
                            {this, "Container_baoshikuang2"}, {this, "Container_baoshikuang3"},
                            {this, "Container_baoshikuang4"}, {this, "Container_baoshikuangvip"}};
  View<ModuleBag::EquipBagGrid> piece_{this, "Container_wupin"};
  // Lies inside piece_, which must therefore be declared before it.
  Child<eng::Text> name_{piece_, "Label_txtzhuangbeimingzi"};
  Ref<EquipItemInfo> _itemInfo;
};

// A gem of the bag, or, where the record is the piece, the way to the mall.
class GemListItem : public KListItemBase {
  CLASS(GemListItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;

 private:
  Child<eng::Text> name_{this, "Label_txtqianwangshangcheng"};
  Child<eng::Text> info_{this, "Label_txtkexiangqian"};
  View<ItemGrid> cell_{this, "Container_wupin"};
};

// The choice of a gem for a socket.
class GemListView : public PopupView {
  CLASS(GemListView, PopupView);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Ref<PblayGem>& info, const Ref<EquipItemInfo>& equipItem);
  // False before SetData has been called, or when there is no piece.
  bool isFor(const Ref<EquipItemInfo>& piece) const;  // with the socket as it was
  void Refresh();
  void OnClickItem(KList* list, KListItemBase* item);
  void TakeOff();
  void CloseTip();

 private:
  Caption title_{this, "Label_txtjichushuxing", 10033};
  Child<KButton> close_{this, "Button_gunbitanchuang", &GemListView::CloseTip};
  // The shade has the same handler as the close button, so a click beside the popup closes it too.
  View<KDummyButton> shade_{this, "ScaleImage_sharedZhezhao", &GemListView::CloseTip};
  Child<KButton> takeOff_{this, "Button_xiexia", &GemListView::TakeOff};
  Caption takeOffLabel_{takeOff_, "label", 10036};
  // Turns the index reported by the list into its row, since OnClickItem works on the item.
  Child<KPageableList> list_{this, "ScrollView_baoshiliebiao/mask/content", {.columns = 1, .gapBelow = 3},
                             [this](KList* list, int32_t index) { OnClickItem(list, list->Item(index)); }};

  // The socket as it was when the list was opened. Its gem_id of 0 means empty: it hides the
  // button for taking a gem off and widens the offer to each level.
  Ref<PblayGem> socket_;
  Ref<EquipItemInfo> _equipItemInfo;
  // The gems behind the rows, in the order shown. Empty means that the one row leads to the mall,
  // so it must be kept in step with list_.
  std::vector<Ref<GemItemInfo>> gems_;
};

class GemView : public KContainer {
  CLASS(GemView, KContainer);
  void OnEnable() override;
  void SelectedItemChanged(const Ref<EquipItemInfo>& _itemInfo);
  void ShowInlayTip(const Ref<PblayGem>& data);
  void RefreshContent();  // for the scripts

 private:
  View<GemDetailView> detail_{this, "Container_middle"};
  // The strip reports each choice to SelectedItemChanged. OnEnable also asks it for the present
  // choice, since one may have been made earlier.
  View<GemEquipedListView> pieces_{this, "Container_bottom", &GemView::SelectedItemChanged};
  View<GemListView> gems_{this, "Container_tips"};
};

}  // namespace ModuleForge
