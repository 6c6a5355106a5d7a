#pragma once
#include "engine/ui/InputField.h"
#include "engine/ui/PointerEvent.h"
#include "ui/kit/KComponentEvent.h"

// A text that the player writes. It refuses emoji; on Android it may have the device open an edit box over it.
class KInputField : public eng::InputField {
  CLASS(KInputField, eng::InputField);
  static constexpr std::string_view kRole = "Input";
  FIELD(0, Handle<eng::Camera>, IMECamera);  // what finds its place on the screen for the edit box
  FIELD(0, bool, isEnableHalfScreenInput);
  STATIC_FIELD(Handle<KInputField>, keyboardOwner);  // the one that opened the keyboard last
  STATIC_FIELD(int32_t, defaultWidth, 720);
  STATIC_FIELD(int32_t, defaultHeight, 1440);

  KComponentEvent<KInputField*, eng::PointerEvent*> onPointerDown;
  KComponentEvent<KInputField*> onSelect, onDeSelect, onSubmit;
  void react(Callback<void(const std::string& text)> onChanged) { changed.add(std::move(onChanged)); }  // also by code

  static char16_t ValidateInput(const std::string& text, int32_t charIndex, char16_t addedChar);  // 0: refused

  void made() override { filter = &ValidateInput; }
  void pointerDown(eng::PointerEvent& event) override;
  void select(eng::PointerEvent* cause) override;
  void deselect(eng::PointerEvent* cause) override;
  void submit() override;
  void openKeyboard() override;

 private:
  void OpenInputKeyboardAndroid();
};
