/*
 * Declares the message box panel: static methods that open it with a record, overrides that
 * UIManager's panel life cycle drives, and the widgets that display the record. The private
 * helpers read message_, so they may run only between SetData and OnClose. The widgets and
 * message_ are protected because the alert panels built on this class let MessageBox::SetData fill
 * them and then adjust the result.
 */
#pragma once
#include "ui/dialogs/MessageBoxData.h"
#include "ui/panels/BasePanel.h"

namespace ModuleCommonUI {

// The common question to the player. There is one box: a new question replaces the open one, whose actions never run.
// C++ asks with `ask` and `tell` (questions.h), which go through these static methods: scripts may replace them.
class MessageBox : public BasePanel {
  CLASS(MessageBox, BasePanel);
  using Action = MessageBoxData::Action;
  // Triggered by MessageBox::OnClose; a derived class that overrides OnClose without calling it
  // does not send the event.
  EVENT(MSG_BOX_EVENT_CLOSE_PANEL, "MsgBoxEvents_MSG_BOX_EVENT_CLOSE_PANEL");
  static std::string DEFAULT_TITLE();

  static void Show(const Ref<MessageBoxData>& message);
  // By default the cross is shown, and in a modal box a tap beside it closes it without running
  // either action.
  static void ShowCompleteVersion(bool isModal, const std::string& title, const std::string& content,
                                  const Action& confirmAction, const Action& cancelAction,
                                  const std::string& confirmLabel, const std::string& cancelLabel,
                                  const Value& param = {}, bool isHideCloseBtn = false, bool modelCanCancel = true,
                                  bool reverseBtn = false);
  static void ShowWithoutLabel(bool isModal, const std::string& title, const std::string& content,
                               const Action& confirmAction, const Action& cancelAction, bool isHideCloseBtn = false,
                               bool modelCanCancel = true, bool reverseBtn = false);
  // In these two an empty title is the usual one.
  static void ShowNoConfirm(bool isModal, const std::string& title, const std::string& content,
                            bool isHideCloseBtn = false, bool modelCanCancel = true);
  static void ShowWithConfirm(bool isModal, const std::string& title, const std::string& content,
                              const Action& confirmAction, bool isHideCloseBtn = false, bool modelCanCancel = true);
  static void CloseMessageBox();

  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void OnLeaveMap(int32_t mapType) override;  // it stays open

 private:
  void showContent(const std::string& text);
  // Without a value the labels are shown unformatted, as outside a count-down.
  void showLabels(std::optional<int32_t> secondsLeft = {});
  void placeButtons();
  void showMask();
  void showCheckBox();
  void showSeconds(int32_t left);
  void countDown();
  void answer(Action action);
  // The action is copied out of message_ into the parameter before the box closes.
  void onConfirm() { answer(message_->confirmAction); }
  void onCancel() { answer(message_->cancelAction); }
  void onMaskTapped();
  void onChecked(bool isOn);

 protected:
  Child<eng::Image> mask_{this, "ScaleImage_sharedZhezhao"};
  // It lies on the same node as mask_, so hiding the mask also takes away the tap target.
  View<KDummyButton> maskButton_{this, "ScaleImage_sharedZhezhao", &MessageBox::onMaskTapped};
  Child<eng::Node> body_{this, "Container_middleCenter"};
  Child<eng::Text> title_{body_, "Container_title/Label_txtTitle"};
  Child<KButton> close_{body_, "Button_close", &BasePanel::OnCloseBtnClick};
  // The part that moves inside the scroll window; SetData puts it back to contentPlace_ for each
  // message.
  View<KContainer> scrolled_{body_, "ScrollView_content/mask/content"};
  Child<eng::Text> content_{scrolled_, "Label_txtContent"};
  Child<eng::Node> checkRow_{body_, "Container_buzaitishi"};
  Child<KToggle> check_{checkRow_, "Toggle_pingbi", &MessageBox::onChecked};
  Child<eng::Text> checkLabel_{checkRow_, "Label_txtpingbitaren"};
  Child<KButton> confirm_{body_, "Button_queding", &MessageBox::onConfirm};
  Child<KButton> cancel_{body_, "Button_quxiao", &MessageBox::onCancel};

  // Set by SetData and null again after OnClose.
  Ref<MessageBoxData> message_;
  Vec2 contentPlace_, confirmPlace_, cancelPlace_;  // as the template has them
  // The template's height of the content text, below which showContent does not shrink it.
  float leastContentHeight_ = 0;
};

}  // namespace ModuleCommonUI

using ModuleCommonUI::MessageBox;
