/*
 * Runs two variants of the message box under panel names of their own, so they do not replace an
 * open MessageBox. Both build the same kind of record and let MessageBox::SetData fill the
 * widgets, then override parts of the result; those overrides have to come after that call.
 * SystemAlert has a dark mask that does not react to taps, while NetErrorPanel takes no answer and
 * closes itself from update().
 */
#include "ui/dialogs/SystemAlert.h"

#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"

namespace ModuleCommonUI {

DESCRIBE(SystemAlert, NetErrorPanel)

void SystemAlert::ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                      const Action& confirmAction, const Action& cancelAction,
                                      const std::string& confirmLabel, const std::string& cancelLabel,
                                      const Value& param, bool isHideCloseBtn, bool modelCanCancel, bool reverseBtn) {
  SCRIPTED_STATIC(SystemAlert, ShowCompleteVersion, isModal, title, content, confirmAction, cancelAction, confirmLabel,
                  cancelLabel, param, isHideCloseBtn, modelCanCancel, reverseBtn);
  ExtensionUtil::Show(PanelName::SystemAlert, recordOf({.title = title,
                                                        .text = content,
                                                        .sure = confirmLabel,
                                                        .onSure = confirmAction,
                                                        .cancel = cancelLabel,
                                                        .onCancel = cancelAction,
                                                        .hasCross = !isHideCloseBtn,
                                                        .closesBeside = modelCanCancel,
                                                        .isModal = isModal,
                                                        .isReversed = reverseBtn,
                                                        .param = param}));
}

// Empty labels become the usual ones when MessageBox::SetData shows them.
void SystemAlert::ShowWithoutLabel(bool isModal, const std::string& title, const std::string& content,
                                   const Action& confirmAction, const Action& cancelAction, bool isHideCloseBtn,
                                   bool modelCanCancel, bool reverseBtn) {
  SCRIPTED_STATIC(SystemAlert, ShowWithoutLabel, isModal, title, content, confirmAction, cancelAction, isHideCloseBtn,
                  modelCanCancel, reverseBtn);
  ShowCompleteVersion(isModal, title, content, confirmAction, cancelAction, "", "", {}, isHideCloseBtn, modelCanCancel,
                      reverseBtn);
}

// An empty title becomes the usual one. Without a cancel action only the confirm button remains,
// and it just closes the alert.
void SystemAlert::ShowNoComfirm(bool isModal, const std::string& title, const std::string& content, bool isHideCloseBtn,
                                bool modelCanCancel) {
  SCRIPTED_STATIC(SystemAlert, ShowNoComfirm, isModal, title, content, isHideCloseBtn, modelCanCancel);
  ShowCompleteVersion(isModal, title.empty() ? DEFAULT_TITLE() : title, content, nullptr, nullptr, "", "", {},
                      isHideCloseBtn, modelCanCancel);
}

void SystemAlert::ShowWithConfirm(bool isModal, const std::string& title, const std::string& content,
                                  const Action& confirmAction, bool isHideCloseBtn, bool modelCanCancel) {
  SCRIPTED_STATIC(SystemAlert, ShowWithConfirm, isModal, title, content, confirmAction, isHideCloseBtn, modelCanCancel);
  ShowCompleteVersion(isModal, title.empty() ? DEFAULT_TITLE() : title, content, confirmAction, nullptr, "", "", {},
                      isHideCloseBtn, modelCanCancel);
}

void SystemAlert::ShowFunctionUnrealized() {
  SCRIPTED_STATIC(SystemAlert, ShowFunctionUnrealized);
  constexpr int32_t kNotAvailableText = 122114;
  // The empty title makes ShowNoComfirm use the usual one.
  ShowNoComfirm(true, "", ExtensionUtil::ToLanguage(kNotAvailableText));
}

void SystemAlert::CloseMessageBox() {
  SCRIPTED_STATIC(SystemAlert, CloseMessageBox);
  ExtensionUtil::Close(PanelName::SystemAlert);
}

void SystemAlert::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MessageBox::SetData(data);
  // Undoes the lock that a count-down with confirmBtnEnable = false has just set.
  confirm_->interactable(true);
  // MessageBox shows the mask of a modal box only if a tap may close it or the background is dark;
  // here being modal is enough, and the mask is dark whatever hasBackground says.
  mask_.show(message_->isModal);
  mask_->alpha(0.702f);
  // A tap on the mask does not reach onMaskTapped, so modelCanCancel has no effect here.
  maskButton_->enabled(false);
  checkRow_.show(false);
}

// MessageBox::OnClose is not called, so MSG_BOX_EVENT_CLOSE_PANEL is not triggered for an alert.
void SystemAlert::OnClose() {
  SCRIPTED(OnClose);
  message_ = nullptr;
}

void NetErrorPanel::Show(bool isModal, const std::string& title, const std::string& content) {
  SCRIPTED_STATIC(NetErrorPanel, Show, isModal, title, content);
  // The explicit null for onCancel leaves the panel without a cancel button.
  ExtensionUtil::Show(PanelName::NetError,
                      recordOf({.title = title, .text = content, .onCancel = nullptr, .isModal = isModal}));
}

void NetErrorPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  MessageBox::SetData(data);
  // The time from which update() counts; showing new data starts the count again.
  shownAt_ = eng::realTimeD();
  close_.show(false);
  for (const Found<KButton> button : {confirm_.get(), cancel_.get()}) button->clicked.clear();  // it only counts down
  // With the cross hidden and the handlers of the buttons and the mask cleared, no tap on these
  // closes the panel.
  maskButton_->clicked.clear();
  checkRow_.show(false);
  background_.show(message_->hasBackground);
  // The same 6 that update() counts from; it stands until the first half second has passed.
  confirm_->Label()->text("6");
}

// The time passed is rounded up before it is subtracted. After 0.6 seconds that is 6 - 1 = 5,
// after 1.2 it is 6 - 2 = 4, and at exactly 5 it is still 1. Just past 5 seconds the result is 0
// and the panel closes.
void NetErrorPanel::update() {
  const double passed = eng::realTimeD() - shownAt_;
  if (passed <= 0.5) return;
  const int32_t secondsLeft = 6 - trunc32(std::ceil(passed));
  confirm_->Label()->text(toText(secondsLeft));
  if (secondsLeft <= 0) ClosePanel();
}

}  // namespace ModuleCommonUI
