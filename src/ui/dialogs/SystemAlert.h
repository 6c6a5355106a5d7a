#pragma once
#include "ui/dialogs/MessageBox.h"

namespace ModuleCommonUI {

// The message box of network, login and fatal cases. It stands in front of everything, and a tap beside it does
// nothing.
class SystemAlert : public MessageBox {
  CLASS(SystemAlert, MessageBox);
  static void ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                  const Action& confirmAction, const Action& cancelAction,
                                  const std::string& confirmLabel, const std::string& cancelLabel,
                                  const Value& param = {}, bool isHideCloseBtn = false, bool modelCanCancel = true,
                                  bool reverseBtn = false);
  static void ShowWithoutLabel(bool isModal, const std::string& title, const std::string& content,
                               const Action& confirmAction, const Action& cancelAction, bool isHideCloseBtn = false,
                               bool modelCanCancel = true, bool reverseBtn = false);
  // In these two an empty title is the usual one.
  static void ShowNoComfirm(bool isModal, const std::string& title, const std::string& content,
                            bool isHideCloseBtn = false, bool modelCanCancel = true);
  static void ShowWithConfirm(bool isModal, const std::string& title, const std::string& content,
                              const Action& confirmAction, bool isHideCloseBtn = false, bool modelCanCancel = true);
  static void ShowFunctionUnrealized();
  static void CloseMessageBox();

  void SetData(const Value& data) override;
  void OnClose() override;
};

// A notice that closes by itself after five seconds, which its button counts.
class NetErrorPanel : public MessageBox {
  CLASS(NetErrorPanel, MessageBox);
  static void Show(bool isModal, const std::string& title, const std::string& content);
  void SetData(const Value& data) override;
  void update() override;

 private:
  Child<eng::Node> background_{this, "Container_bgImage", kOptional};
  double shownAt_ = 0;
};

}  // namespace ModuleCommonUI

using ModuleCommonUI::NetErrorPanel;
using ModuleCommonUI::SystemAlert;
