#pragma once
#include "ui/kit/KContainer.h"
#include "ui/kit/KDummyButton.h"
#include "ui/kit/KInputField.h"

// A text field with a limit and a hint, over which forbidden words are marked red while the player types.
//   View<FilteredInput> theme_{this, "Container_shurukuang"};
//   theme_->SetUp(ExtensionUtil::ToLanguage(20873), 40);                 in OnCreate
//   theme_->Judge(bind(this, &RedEnvelopeEditView::onJudged));           before the text is sent
class FilteredInput : public KContainer {
  CLASS(FilteredInput, KContainer);
  void SetUp(const std::string& hint, int32_t mostUnits);  // a letter is a unit, a Chinese character two

  std::string GetInputText() const;
  void SetInputText(const std::string& text);
  void ClearInputContent();
  void SetInteractable(bool isActive);
  static bool CheckInputTextMaxLength(const std::string& text, int32_t mostUnits);  // is it too long?

  bool HasForbiddenWord() const { return hasForbiddenWord_; }  // as the client's own lists say
  // The same, and then the word of the service that the web configuration names. It answers later, or at once;
  // and not at all when the field has been hidden or holds another text by then.
  void Judge(const Callback<void(bool isForbidden)>& verdict);

  void OnCreate() override;
  void OnEnable() override;

 protected:
  std::string DoFilterText(const std::string& text);
  virtual std::string markCharacters(const std::string& text);       // those that no name may hold
  static std::string markCharactersOfText(const std::string& text);  // the same for other texts, which may hold more
  void allowLines() { input_->lines = eng::InputField::Lines::Multi; }

 private:
  void onChanged(const std::string& text);
  void showHint(bool visible) { hintButton_.show(visible); }

  View<KDummyButton> hintButton_{this, "Container_inputHint", [this] { input_->edit(); }};
  Child<eng::Text> hint_{hintButton_, "Label_txtinputHint"};
  Child<KInputField> input_{this, "Input_validateInput"};
  Handle<eng::Text> marked_;  // a copy over the field's text, of which only the forbidden words are seen
  std::string accepted_;
  int32_t mostUnits_ = INT32_MAX;
  bool hasForbiddenWord_ = false;
};
