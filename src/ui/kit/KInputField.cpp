/*
 * Passes the engine's input steps on to the field's own events, each after the base class has had
 * its turn. On Android, with half screen input enabled, the base keyboard is replaced by an edit
 * box of the device, which is sent the text and its place and sizes as numbers.
 */
#include "ui/kit/KInputField.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/system/deviceBridge.h"
#include "kernel/text.h"

DESCRIBE(KInputField)

char16_t KInputField::ValidateInput(const std::string&, int32_t, char16_t addedChar) {
  // A character beyond U+FFFF comes as two surrogates; both halves are refused, so that none stays
  // behind alone.
  return isSurrogate(addedChar) ? 0 : addedChar;
}

void KInputField::pointerDown(eng::PointerEvent& event) {
  InputField::pointerDown(event);
  onPointerDown.Invoke(this, &event);
}

void KInputField::select(eng::PointerEvent* cause) {
  InputField::select(cause);
  onSelect.Invoke(this);
}

void KInputField::deselect(eng::PointerEvent* cause) {
  InputField::deselect(cause);
  onDeSelect.Invoke(this);
}

void KInputField::submit() {
  InputField::submit();
  onSubmit.Invoke(this);
}

void KInputField::openKeyboard() {
  keyboardOwner = this;
  if (!isEnableHalfScreenInput || eng::engine().options.platform != "android") return InputField::openKeyboard();
  try {
    OpenInputKeyboardAndroid();
  } catch (const Error& e) {
    LoggerHelper::Error("OpenInputKeyboard exception = " + e.stack());
  }
}

void KInputField::OpenInputKeyboardAndroid() {
  const eng::Text& shown = *label();
  const Vec3 corner = shown.node().makeRect().worldCorners()[0];
  const Vec3 place = IMECamera ? IMECamera->toScreen(corner) : corner;
  const int32_t screenWidth = trunc32(eng::screen().size().x), screenHeight = trunc32(eng::screen().size().y);
  // Sizes of the design become pixels of the screen: with the default height, a font of 30 on a
  // screen 2880 high gives 30 * 2880 / 1440 = 60.
  const int32_t font = divide(shown.size() * screenHeight, defaultHeight);
  const int32_t width = divide(trunc32(std::ceil(shown.naturalWidth())) * screenWidth, defaultWidth);
  const int32_t height = divide(trunc32(std::ceil(shown.naturalHeight())) * screenHeight, defaultHeight);
  std::vector<Value> arguments{text()};
  // The y is turned round to count from the other edge: 2000 of 2880 becomes 880.
  for (int32_t number :
       {limit, trunc32(place.x), trunc32(float(screenHeight) - place.y), font, width, std::max(height, font * 5)})
    arguments.push_back(toText(number));
  eng::deviceBridge().call("showEditBox", arguments);
}
