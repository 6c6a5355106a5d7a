/*
 * Asks the player for a number of items or for one reward out of several. An opener fills an
 * ItemSelectCountWrapper and gets its answer through the callback inside it, while the reward
 * panel takes the item stack directly. Each panel holds its data in a reference that SetData sets
 * and confirm uses, so SetData must come first. The nodes are looked up from one another, which
 * makes the order of the members matter.
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/Text.h"
#include "items/BaseItemInfo.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/NumberStepper.h"
#include "ui/widgets/items/ItemGrid.h"

// What the question "how many of this stack?" is opened with. The callback gets a new stack of that count and cell.
class ItemSelectCountWrapper : public Object {
  CLASS(ItemSelectCountWrapper, Object);
  using Action = Callback<void(Ref<BaseItemInfo>)>;
  FIELD(0, int32_t, SelectMode);  // a DefaultSelectMode
  FIELD(0, std::string, title);
  // Must be set: the panel takes name, icon, limit and cell from it without a test.
  FIELD(0, Ref<BaseItemInfo>, baseItemInfo);
  // Called when the player confirms a count; the cancel button just closes the panel.
  FIELD(0, Action, callback);
  // A wish for the first count, which is weighed together with SelectMode and the size of the
  // stack.
  FIELD(0, int32_t, initSelectCount);
};

namespace ModuleCommonUI {

class ItemSelectCountPanel : public CommonPanel {
  CLASS(ItemSelectCountPanel, CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;

 private:
  void confirm();
  // Has to stay first, since the members below are looked up from it.
  Child<eng::Node> body_{this, "Container_shuliangxuanze"};
  Child<eng::Text> title_{body_, "Label_txtpiliangshiyong"};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  View<ItemGrid> item_{body_, "Container_wupin"};
  // Looked up inside item_, so it must follow it.
  Child<eng::Text> name_{item_, "Label_txtmingzi"};
  NumberStepper count_{body_,
                       {.plus = "Button_jia",
                        .minus = "Button_jian",
                        .slider = "Slider_shuliang",
                        .label = "Slider_shuliang/handleArea/handleHolder/handle/tip/Label_txtshuliang",
                        .shortText = true}};
  Child<KButton> cancel_{body_, "Button_quxiao", &BasePanel::ClosePanel};
  Child<KButton> confirm_{body_, "Button_queding", &ItemSelectCountPanel::confirm};
  Ref<ItemSelectCountWrapper> question_;
};

// The first tap selects it, the second opens its tooltip.
class ItemUseSelectRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(ItemUseSelectRewardItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<ItemGrid> item_{this, "Container_wupin"};
  Child<eng::Node> frame_{this, "ScaleImage_sharedxuanzhongkuang"};
};

// Uses one of the stack that it is opened with, for the reward that the player chooses.
class ItemUseSelectRewardPanel : public CommonPanel {
  CLASS(ItemUseSelectRewardPanel, CommonPanel);
  void OnCreate() override;
  void SetData(const Value& data) override;

 private:
  void confirm();
  Child<eng::Node> body_{this, "Container_xinxitishi"};
  // The same text id as the tip that confirm shows when nothing is selected.
  Caption title_{body_, "Container_title/Label_txtTitle", 3034};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  Child<KScrollView> scroll_{body_, "Container_duopai/ScrollView_liebiao"};
  Child<KList> rewards_{scroll_, "mask/content"};
  Child<KButton> confirm_{body_, "Button_queding", &ItemUseSelectRewardPanel::confirm};
  // The stack being used up, not the reward; its cell and id go into the request.
  Ref<BaseItemInfo> used_;
};
}  // namespace ModuleCommonUI
