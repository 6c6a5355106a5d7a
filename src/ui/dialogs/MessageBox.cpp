/*
 * Fills and runs the common message box. The static methods gather their arguments into one
 * MessageBoxData and hand it to UIManager, which shows the panel; OnShow then passes the record to
 * SetData. SetData resets whatever an earlier message may have changed, because the same widgets
 * serve one question after another. Labels, button places, mask and check box are then derived
 * from message_, and a count-down in `param` starts a timer. The confirm and cancel buttons end in
 * answer(), which closes the box before it runs the action.
 */
#include "ui/dialogs/MessageBox.h"

#include "core/texts/TessikLanguageUtil.h"
#include "kernel/Method.h"
#include "ui/dialogs/questions.h"
#include "ui/kit/KShrinkableButton.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"

namespace ModuleCommonUI {

DESCRIBE(MessageBox)

// ---- Asking

std::string MessageBox::DEFAULT_TITLE() {
  STATIC_GETTER(MessageBox, DEFAULT_TITLE);
  return TessikLanguageUtil::GetContent(8034);
}

void MessageBox::Show(const Ref<MessageBoxData>& message) {
  SCRIPTED_STATIC(MessageBox, Show, message);
  UIManager::Instance()->ShowPanel(PanelName::MessageBox, message);
}

// The flag for the cross is turned round on its way into the record: isHideCloseBtn = false
// becomes hasCross = true.
void MessageBox::ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                     const Action& confirmAction, const Action& cancelAction,
                                     const std::string& confirmLabel, const std::string& cancelLabel,
                                     const Value& param, bool isHideCloseBtn, bool modelCanCancel, bool reverseBtn) {
  SCRIPTED_STATIC(MessageBox, ShowCompleteVersion, isModal, title, content, confirmAction, cancelAction, confirmLabel,
                  cancelLabel, param, isHideCloseBtn, modelCanCancel, reverseBtn);
  Show(recordOf({.title = title,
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

// The empty labels are filled in later by showLabels, which puts the usual texts in their place.
void MessageBox::ShowWithoutLabel(bool isModal, const std::string& title, const std::string& content,
                                  const Action& confirmAction, const Action& cancelAction, bool isHideCloseBtn,
                                  bool modelCanCancel, bool reverseBtn) {
  SCRIPTED_STATIC(MessageBox, ShowWithoutLabel, isModal, title, content, confirmAction, cancelAction, isHideCloseBtn,
                  modelCanCancel, reverseBtn);
  ShowCompleteVersion(isModal, title, content, confirmAction, cancelAction, "", "", {}, isHideCloseBtn, modelCanCancel,
                      reverseBtn);
}

// With no cancel action SetData hides the cancel button, but the confirm button stays. It stands
// alone in the middle and only closes the box.
void MessageBox::ShowNoConfirm(bool isModal, const std::string& title, const std::string& content, bool isHideCloseBtn,
                               bool modelCanCancel) {
  SCRIPTED_STATIC(MessageBox, ShowNoConfirm, isModal, title, content, isHideCloseBtn, modelCanCancel);
  ShowCompleteVersion(isModal, title.empty() ? DEFAULT_TITLE() : title, content, nullptr, nullptr, "", "", {},
                      isHideCloseBtn, modelCanCancel);
}

void MessageBox::ShowWithConfirm(bool isModal, const std::string& title, const std::string& content,
                                 const Action& confirmAction, bool isHideCloseBtn, bool modelCanCancel) {
  SCRIPTED_STATIC(MessageBox, ShowWithConfirm, isModal, title, content, confirmAction, isHideCloseBtn, modelCanCancel);
  ShowCompleteVersion(isModal, title.empty() ? DEFAULT_TITLE() : title, content, confirmAction, nullptr, "", "", {},
                      isHideCloseBtn, modelCanCancel);
}

// Closes the box from outside; neither action runs.
void MessageBox::CloseMessageBox() {
  SCRIPTED_STATIC(MessageBox, CloseMessageBox);
  UIManager::Instance()->ClosePanel(PanelName::MessageBox);
}

// ---- Showing

void MessageBox::OnCreate() {
  ModalMask(mask_);
  if (!node().grown) {  // the designers' template counts on these
    eng::Rectangle& body = *body_->rect();
    body.pivot({0.5f, 0.5f});
    body.at(body.at() + Vec2(body.width() / 2, -body.height()));
    scrolled_.node().rect()->at({11.5f, -10});
  }
  // These are read once, after the shift above, because showContent, placeButtons and scrolling
  // change the live values. Each new message starts again from these.
  contentPlace_ = scrolled_.node().rect()->at();
  leastContentHeight_ = content_.node().rect()->height();
  confirmPlace_ = confirm_.node().rect()->at();
  cancelPlace_ = cancel_.node().rect()->at();
}

void MessageBox::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void MessageBox::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  UIManager::Instance()->EnablePanelCanvas(Id());
  // A count-down of the replaced message may still be running. Its next tick would read the new
  // message's `param` as a count-down, so it has to stop before message_ changes.
  stopTimer(&MessageBox::countDown);
  message_ = data.to<Ref<MessageBoxData>>();
  title_->text(message_->title);
  // The parent goes too, so that an empty title leaves no empty title bar.
  title_.node().parent()->active(!message_->title.empty());
  // An earlier message may have set another alignment. An alignment in `param` overrides this one
  // further down.
  content_->align(int32_t(TextAlignment::MiddleCenter));
  showContent(message_->content);
  scrolled_.node().rect()->at(contentPlace_);
  if (const auto window = scrolled_.node().above<eng::ScrollArea>()) window->velocity = {};  // it may still glide
  showLabels();
  // An earlier count-down may have left the button disabled.
  confirm_->interactable(true);
  cancel_.show(bool(message_->cancelAction));
  close_.show(!message_->isHideCloseBtn);
  // This has to follow cancel_.show, since the places depend on whether the cancel button is
  // visible.
  placeButtons();
  showMask();
  showCheckBox();
  if (message_->param.is<TextAlignment>()) content_->align(message_->param.to<int32_t>());
  if (const auto countdown = cast<MessageBoxCountdownWrapper>(message_->param.object())) {
    // With a count of 0 or less no seconds are shown, and the first call of countDown ends the
    // count.
    confirm_->interactable(countdown->confirmBtnEnable);
    if (countdown->count > 0) showSeconds(countdown->count);
    startTimer(0, 1000, &MessageBox::countDown);
  }
}

void MessageBox::OnClose() {
  SCRIPTED(OnClose);
  message_ = nullptr;
  EventDispatcher::TriggerEvent(MSG_BOX_EVENT_CLOSE_PANEL);
}

// BasePanel::OnLeaveMap is not called from here.
void MessageBox::OnLeaveMap(int32_t mapType) { SCRIPTED(OnLeaveMap, mapType); }

// The height follows the text but does not fall below the template's: with a least height of 120,
// a text of 80 gets 120 and one of 300 gets 300. The text must be set before naturalHeight is
// read, and the scrolled container is measured last.
void MessageBox::showContent(const std::string& text) {
  content_->text(text);
  content_.node().rect()->setHeight(std::max(leastContentHeight_, content_->naturalHeight()));
  scrolled_->RecalculateSize();
}

// Without secondsLeft the label is shown as it is, with no formatting. Given seconds, even 0, they
// go into the label's placeholder.
void MessageBox::showLabels(std::optional<int32_t> secondsLeft) {
  auto show = [&](KButton& button, const std::string& label, int32_t usualLabel) {
    const std::string text = label.empty() ? TessikLanguageUtil::GetString(usualLabel) : label;
    button.Label()->text(secondsLeft ? fmtSoft(text, *secondsLeft) : text);
  };
  show(*confirm_, message_->confirmLabel, 10);
  show(*cancel_, message_->cancelLabel, 11);
}

// A confirm button that is alone stands in the middle of the two places.
void MessageBox::placeButtons() {
  eng::Rectangle &confirm = *confirm_.node().rect(), &cancel = *cancel_.node().rect();
  if (cancel_->Visible()) {
    confirm.at(message_->reverseBtn ? cancelPlace_ : confirmPlace_);
    cancel.at(message_->reverseBtn ? confirmPlace_ : cancelPlace_);
  } else {
    // This centres the button between the left edge of the confirm place and the right edge of the
    // cancel place, if x is a left edge. With places at 100 and 300, a confirm width of 120 and a
    // cancel width of 160, x is (100 + 300 + 160 - 120) / 2 = 220.
    confirm.at({(confirmPlace_.x + cancelPlace_.x + cancel.width() - confirm.width()) / 2, confirmPlace_.y});
  }
  for (const Found<KButton> button : {confirm_.get(), cancel_.get()})
    if (const auto shrinkable = cast<KShrinkableButton>(button)) shrinkable->RefreshRectTransform();
}

void MessageBox::showMask() {
  // Without a dark background the mask is there only to catch the tap that closes a modal box, so
  // its alpha is 0. A dark mask behind a box that is not modal has its button disabled.
  mask_.show(message_->hasBackground || (message_->isModal && message_->modelCanCancel));
  mask_->alpha(message_->hasBackground ? 0.702f : 0);
  maskButton_->enabled(message_->isModal);
}

void MessageBox::showCheckBox() {
  checkRow_.show(message_->showCheckBox);
  checkLabel_->text(message_->checkBoxLabel);
  check_->on(message_->defaultCheckBoxValue);
}

// ---- Answers

void MessageBox::showSeconds(int32_t left) {
  showLabels(left);
  showContent(fmtSoft(message_->content, left));
}

void MessageBox::countDown() {
  const auto countdown = message_->param.to<Ref<MessageBoxCountdownWrapper>>();
  // The value before the decrement is shown: a count of 3 gives 3, 2 and 1 on three calls, and the
  // fourth finds 0 and ends the count.
  if (const int32_t secondsLeft = countdown->count--; secondsLeft > 0) return showSeconds(secondsLeft);
  stopTimer(&MessageBox::countDown);
  showLabels();
  confirm_->interactable(true);
  // With another clickType the box stays open and waits for the player, who can now confirm.
  if (countdown->clickType == 0) onConfirm();
}

// The box closes first, so that the action may ask the next question.
void MessageBox::answer(Action action) {
  ClosePanel();
  action.callIfAlive();
}

// Only closes the box: neither the confirm nor the cancel action runs.
void MessageBox::onMaskTapped() {
  if (message_->modelCanCancel) ClosePanel();
}

// Runs while the box is still open, as the toggle changes, and not with the answer.
void MessageBox::onChecked(bool isOn) { message_->checkBoxAction.callIfAlive(isOn); }

}  // namespace ModuleCommonUI
