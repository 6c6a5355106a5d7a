/*
 * Holds the popup's nodes, the type it works on and a flag that tells whether a proposal for that
 * type is in. SetData starts a round for one type, and UpdateBreakDownData ends the wait.
 * Listeners added through react are called when the view is disabled.
 */
#pragma once
#include "protocol/appearance.h"
#include "ui/dialogs/PopupView.h"
#include "ui/kit/KButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleRoleInfo {

// Breaks down what the server proposes of one type of dress-up. Nothing goes out before the proposal is seen.
class DressUpBreakDownView : public PopupView {
  CLASS(DressUpBreakDownView, PopupView);
  KComponentEvent<> onClickCloseBtn;  // however it was closed
  void react(Callback<void()> onClose) { onClickCloseBtn.AddListener(onClose); }

  void OnCreate() override;
  void OnEnable() override;
  // Invoked here and not on a button's tap, so that each way of closing that disables the view
  // reaches the listeners.
  void OnDisable() override { onClickCloseBtn.Invoke(); }
  void SetData(int32_t dressUpType);
  void UpdateBreakDownData(const Ref<PbFashionDecompose>& breakDownData);
  void OnClickBreakDownBtn();

 private:
  void askForProposal();

  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<eng::Text> title_{this, "Label_txtjichushuxing"};
  Child<KScrollView> scroll_{this, "ScrollView_zhuangbeiliebiao"};
  Child<KList> list_{scroll_, "mask/content", {.columns = 6, .gapBeside = -5}};
  Child<eng::Text> essence_{this, "Label_txtjinghua"}, essenceCount_{this, "Label_txtjinghuashuliang"};
  Child<KButton> breakDown_{this, "Button_kaishifenjie", &DressUpBreakDownView::OnClickBreakDownBtn};
  Caption breakDownLabel_{breakDown_, "label", 2303};
  Caption hint_{this, "Label_txttishi", 2302};
  Child<eng::Node> nothing_{this, "Container_meiyoushizhuang"};
  View<IconContainer> nothingIcon_{nothing_, "Container_npc"};
  Caption nothingText_{nothing_, "Label_txtmeiyoushizhuang", 2383};
  // Goes out with both requests and is compared with the type in each answer, so SetData sets it
  // before it asks.
  int32_t _dressUpType = 0;
  bool hasProposal_ = false;  // for this type
};

}  // namespace ModuleRoleInfo
