/*
 * Carries text from the device's edit box into a field, and separately warns of typed characters
 * that can't be drawn. The driver knows no field: it turns each call into an event, which every
 * enabled agent hears. An agent then takes the text only if `KInputField::keyboardOwner` is its
 * own field. The validator has no part in this and looks at the keys typed into its node.
 */
#include "ui/widgets/input/halfScreenInput.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/Input.h"
#include "engine/TextMetrics.h"
#include "events/InputEvents.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/tips/ToolTipsManager.h"

DESCRIBE(HalfScreenInputDriver, HalfScreenInputAgent, KInputFieldValidator)

void HalfScreenInputDriver::InputMessage(const std::string& str) {
  SCRIPTED(InputMessage, str);
  EventDispatcher::TriggerEvent(InputEvents::SDK_INPUT_MESSAGE, str);
}

void HalfScreenInputDriver::CommitInput(const std::string& str) {
  SCRIPTED(CommitInput, str);
  EventDispatcher::TriggerEvent(InputEvents::SDK_COMMIT_INPUT, str);
}

void HalfScreenInputDriver::OnInputClick(const std::string& xy) {
  SCRIPTED(OnInputClick, xy);
  EventDispatcher::TriggerEvent(InputEvents::SDK_ON_INPUT_CLICK, xy);
}

void HalfScreenInputDriver::CanelInput() {
  SCRIPTED(CanelInput);
  EventDispatcher::TriggerEvent(InputEvents::SDK_CANCEL_INPUT);
}

// ----

void HalfScreenInputAgent::OnCreate() {
  // The field is optional, so a node without one logs an error here, and the message handler has
  // to test for it again.
  if (!field_) return LoggerHelper::Error("Can not find KInputField Component in this game object !!!");
  field_->IMECamera = UIManager::Instance()->UICamera();
  field_->isEnableHalfScreenInput = true;
}

void HalfScreenInputAgent::OnEnable() {
  listen(InputEvents::SDK_INPUT_MESSAGE, &HalfScreenInputAgent::OnInputMessage);
  listen(InputEvents::SDK_COMMIT_INPUT, &HalfScreenInputAgent::OnCommitInput);
  listen(InputEvents::SDK_ON_INPUT_CLICK, &HalfScreenInputAgent::OnClickInput);
  listen(InputEvents::SDK_CANCEL_INPUT, &HalfScreenInputAgent::OnCancelInput);
}

void HalfScreenInputAgent::OnInputMessage(const std::string& str) {
  SCRIPTED(OnInputMessage, str);
  // Several agents can be enabled at once; without the test for the owner, the text would land in
  // the fields of them all.
  if (field_ && KInputField::keyboardOwner == field_.get()) field_->text(str);
}

void HalfScreenInputAgent::OnCommitInput(const std::string& str) {
  SCRIPTED(OnCommitInput, str);
  // A commit sets its text by the same path, so fields that don't own the keyboard ignore it too.
  OnInputMessage(str);
}

void HalfScreenInputAgent::OnClickInput(const std::string& xy) { SCRIPTED(OnClickInput, xy); }

void HalfScreenInputAgent::OnCancelInput() { SCRIPTED(OnCancelInput); }

// ----

bool KInputFieldValidator::IsFilteredChar(uint32_t character) const {
  SCRIPTED(IsFilteredChar, character);
  return isLetter(character) || isDigit(character) || isPunctuation(character);
}

bool KInputFieldValidator::IsValidChar(uint32_t character) const {
  SCRIPTED(IsValidChar, character);
  const Ref<eng::Font> font = Handle(node().get<KInputField>())->label()->font();
  // A font with pictures of its own is judged by those alone. Without a font, or with one that has
  // no pictures, the engine's glyph lookup decides.
  return font && !font->pictures.empty() ? font->pictures.contains(character) : eng::hasGlyph(character);
}

void KInputFieldValidator::typeKey(const eng::KeyEvent& key) {
  constexpr int32_t kCannotBeShownText = 2035;
  // Only letters, digits and punctuation are worth a warning; otherwise control characters such as
  // a line break could raise the tip as well. The method just shows the tip and doesn't hold the
  // character back.
  if (IsFilteredChar(key.character) && !IsValidChar(key.character))
    ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, TessikLanguageUtil::GetContent(kCannotBeShownText), 165);
}
