#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvent.h"
#include "engine/ui/Text.h"
#include "ui/kit/IKContainer.h"
#include "ui/kit/KComponentEvent.h"

// The kit's button: it clicks audibly, tells of the pointer, and with a child "disabledstate" it has a second picture.
class KButton : public eng::Button, public IKContainer {
  CLASS(KButton, eng::Button);
  static constexpr std::string_view kRole = "Button";
  FIELD(0, bool, EnableAudio, true);
  KComponentEvent<KButton*, eng::PointerEvent*> onPointerDown, onPointerUp, onPointerEnter, onPointerExit;
  void react(Callback<void()> onClick) { clicked.add(std::move(onClick)); }

  Found<eng::Text> Label() const;  // of the first child that has one; none
  void SetButtonStates(eng::Image* normal, eng::Image* disabled);
  void SetButtonActive();
  void SetButtonDisable(bool intera);  // it looks disabled, and can be pressed all the same if so wished
  void rest(double seconds);           // disabled for so long, unless one of these two is called meanwhile
  void endRest();                      // at once; one that is disabled for another reason stays so
  virtual void Initialize() {}         // whenever it comes into view

  void made() override;
  void wake() override;
  void enable() override;
  void pointerDown(eng::PointerEvent& event) override;
  void pointerUp(eng::PointerEvent& event) override;
  void pointerEnter(eng::PointerEvent& event) override;
  void pointerExit(eng::PointerEvent& event) override;

 private:
  void playClick();
  void showPicture(bool looksActive);

  Handle<eng::Image> normalImage_, disabledImage_;
  bool looksActive_ = true, isResting_ = false;
};
