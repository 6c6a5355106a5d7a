/*
 * Declares the confirm box with a toggle, whose two answer buttons lead through OnConfirm and
 * OnReject to one private answer().
 */
#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"
#include "ui/dialogs/CommonPanel.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/BasePanel.h"

namespace ModuleCommonUI {

// A question with a toggle. Whichever button the player presses is told its state.
class MessageConfirmBox : public CommonPopup {
  CLASS(MessageConfirmBox, CommonPopup);
  using Action = MessageConfirmBoxData::Action;
  static void Show(const std::string& title, const std::string& content, const std::string& toggleInfo, bool isOn,
                   const Action& confirmAction, const Action& rejectAction, const std::string& confirmLabel = "",
                   const std::string& rejectLabel = "");
  static void Close();
  void SetData(const Value& data) override;
  // Needs message_, so SetData must have run before; the same holds for OnReject.
  void OnConfirm();
  void OnReject();

 private:
  void answer(Action action);
  Child<eng::Node> body_{this, "Container_tips"};
  Child<eng::Text> title_{body_, "Label_txtTitle"};
  // Goes straight to ClosePanel, so neither action runs and the toggle's state is not reported.
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::ClosePanel};
  Child<eng::Text> content_{body_, "Label_txtmiaoshu"};
  // It has no handler of its own: changes are not reported until a button is pressed.
  Child<KToggle> toggle_{body_, "Toggle_quanxuan"};
  Child<eng::Text> toggleText_{body_, "Label_txtmoren"};
  Child<KButton> reject_{body_, "Button_reject", &MessageConfirmBox::OnReject};
  Child<KButton> confirm_{body_, "Button_agree", &MessageConfirmBox::OnConfirm};
  Ref<MessageConfirmBoxData> message_;
};

}  // namespace ModuleCommonUI
