#include "ui/dialogs/SystemAlert.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SystemAlert)

void SystemAlert::ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                      const Callback<void()>& confirmAction, const Callback<void()>& cancelAction,
                                      const std::string& confirmLabel, const std::string& cancelLabel,
                                      const Value& param, bool isHideCloseBtn, bool modelCanCancel, bool reverseBtn) {
  SCRIPTED_STATIC(SystemAlert, ShowCompleteVersion, isModal, title, content, confirmAction, cancelAction, confirmLabel,
                  cancelLabel, param, isHideCloseBtn, modelCanCancel, reverseBtn);
  NOT_YET();
}

void SystemAlert::ShowNoComfirm(bool isModal, const std::string& title, const std::string& content, bool isHideCloseBtn,
                                bool modelCanCancel) {
  SCRIPTED_STATIC(SystemAlert, ShowNoComfirm, isModal, title, content, isHideCloseBtn, modelCanCancel);
  NOT_YET();
}

void SystemAlert::CloseMessageBox() {
  SCRIPTED_STATIC(SystemAlert, CloseMessageBox);
  NOT_YET();
}
