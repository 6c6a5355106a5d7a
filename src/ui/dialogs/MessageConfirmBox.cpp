/*
 * Shows a question with a toggle and reports the toggle's state with the answer. Show packs its
 * arguments into a MessageConfirmBoxData, and SetData copies that record into the widgets. Both
 * buttons end in answer(), which closes the panel and then runs the chosen action.
 */
#include "ui/dialogs/MessageConfirmBox.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"

namespace ModuleCommonUI {

DESCRIBE(MessageConfirmBox)

void MessageConfirmBox::Show(const std::string& title, const std::string& content, const std::string& toggleInfo,
                             bool isOn, const Action& confirmAction, const Action& rejectAction,
                             const std::string& confirmLabel, const std::string& rejectLabel) {
  SCRIPTED_STATIC(MessageConfirmBox, Show, title, content, toggleInfo, isOn, confirmAction, rejectAction, confirmLabel,
                  rejectLabel);
  constexpr int32_t kOkText = 10, kCancelText = 11;
  const auto message = make<MessageConfirmBoxData>();
  message->title = title;
  message->content = content;
  message->toggleInfo = toggleInfo;
  message->isOn = isOn;
  message->confirmAction = confirmAction;
  message->rejectAction = rejectAction;
  // The usual labels are filled in here, before the record is sent, so SetData can show both
  // labels without a check.
  message->confirmLabel = confirmLabel.empty() ? ExtensionUtil::ToLanguage(kOkText) : confirmLabel;
  message->rejectLabel = rejectLabel.empty() ? ExtensionUtil::ToLanguage(kCancelText) : rejectLabel;
  ExtensionUtil::Show(PanelName::MessageConfirmBox, message);
}

// Neither action is told when the box is closed this way.
void MessageConfirmBox::Close() {
  SCRIPTED_STATIC(MessageConfirmBox, Close);
  ExtensionUtil::Close(PanelName::MessageConfirmBox);
}

void MessageConfirmBox::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  message_ = data.to<Ref<MessageConfirmBoxData>>();
  title_->text(message_->title);
  content_->text(message_->content);
  confirm_->Label()->text(message_->confirmLabel);
  reject_->Label()->text(message_->rejectLabel);
  toggleText_->text(message_->toggleInfo);
  toggle_->on(message_->isOn);
  BasePanel::SetData(data);
}

void MessageConfirmBox::OnConfirm() {
  SCRIPTED(OnConfirm);
  answer(message_->confirmAction);
}

void MessageConfirmBox::OnReject() {
  SCRIPTED(OnReject);
  answer(message_->rejectAction);
}

// The state comes from the widget and not from message_->isOn, which keeps the value the box was
// opened with. If it opened with true and the player switched it off, the action gets false.
void MessageConfirmBox::answer(Action action) {
  ClosePanel();
  action.callIfAlive(toggle_->on());
}

}  // namespace ModuleCommonUI
