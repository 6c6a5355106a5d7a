#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// The box that stands in front of everything.
class SystemAlert : public Object {
  CLASS(SystemAlert, Object);
  static void ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                  const Callback<void()>& confirmAction, const Callback<void()>& cancelAction,
                                  const std::string& confirmLabel, const std::string& cancelLabel, const Value& param,
                                  bool isHideCloseBtn, bool modelCanCancel, bool reverseBtn);
  static void ShowNoComfirm(bool isModal, const std::string& title, const std::string& content, bool isHideCloseBtn,
                            bool modelCanCancel);
  static void CloseMessageBox();
};
