#pragma once
#include "ui/kit/KContainer.h"
#include "ui/kit/KInputField.h"

// On Android the device can lay an edit box of its own over a field.

// The device calls these by name, on the node of the main layer. Each becomes an event.
class HalfScreenInputDriver : public eng::Component {
  CLASS(HalfScreenInputDriver, eng::Component);
  void InputMessage(const std::string& str);
  void CommitInput(const std::string& str);
  void OnInputClick(const std::string& xy);
  void CanelInput();
};

// Has the field on its node use that box, and takes its text while it is this field that opened it.
class HalfScreenInputAgent : public KContainer {
  CLASS(HalfScreenInputAgent, KContainer);
  void OnCreate() override;
  void OnEnable() override;

 private:
  void OnInputMessage(const std::string& str);
  void OnCommitInput(const std::string& str);
  void OnClickInput(const std::string& xy);  // these two are for the scripts to supply
  void OnCancelInput();

  Child<KInputField> field_{this, "", kOptional};
};

// Warns the player who types a character into the field on its node that the font can't show.
class KInputFieldValidator : public eng::Component {
  CLASS(KInputFieldValidator, eng::Component);
  bool IsFilteredChar(uint32_t character) const;  // a letter, a digit or a mark
  bool IsValidChar(uint32_t character) const;

  void typeKey(const eng::KeyEvent& key) override;
};
