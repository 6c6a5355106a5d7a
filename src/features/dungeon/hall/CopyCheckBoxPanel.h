/*
 * Declares the box that asks before an item is spent. The static methods open and close it by its
 * panel name, so that callers need no instance; the question itself arrives through OnShow and
 * SetData.
 */
#pragma once
#include "features/dungeon/CopyData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/RewardItem.h"

namespace ModuleCopy {

// The question before a sweep, with the ticket that it takes. It stays open until one of its actions calls CloseBox.
class CopyCheckBoxPanel : public BasePanel {
  CLASS(CopyCheckBoxPanel, BasePanel);
  using Action = Callback<void()>;
  static void Show(const std::string& title, const std::string& contentUp, const std::string& contentDown,
                   int32_t itemId, const Action& confirmAction, const Action& cancelAction);
  // For callers that have built the question already. Show ends here too.
  static void ShowWithCopyCheckBoxData(const Ref<CopyCheckBoxData>& boxData);
  static void CloseBox();

  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnConfirm();
  void OnCancel();

 private:
  void showOwnedCount();

  Child<eng::Node> body_{this, "Container_shuliangxuanze"};
  Child<eng::Text> title_{body_, "Label_txtpiliangshiyong"};
  Child<eng::Text> upperText_{body_, "Label_txtneirongshang"};
  Child<eng::Text> lowerText_{body_, "Label_txtneirongxia"};
  View<RewardItem> item_{body_, "Container_wupin"};
  Child<eng::Text> owned_{item_, "Label_txtshuliang"};
  Child<KButton> cancel_{body_, "Button_quxiao", &CopyCheckBoxPanel::OnCancel};
  Caption cancelLabel_{cancel_, "label", 51605};
  Child<KButton> confirm_{body_, "Button_queding", &CopyCheckBoxPanel::OnConfirm};
  Caption confirmLabel_{confirm_, "label", 51604};
  // Bound to the handler of BasePanel and not to OnCancel, unlike Button_quxiao.
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};

  // Replaced by each SetData. The handlers hold their own reference while an action runs.
  Ref<CopyCheckBoxData> question_;
};

}  // namespace ModuleCopy
