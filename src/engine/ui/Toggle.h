#pragma once
#include "engine/ui/Selectable.h"
#include "engine/ui/ToggleGroup.h"

namespace eng {

// On or off.
class Toggle : public Selectable {
  CLASS(Toggle, Selectable);
  CallbackList<bool> changed;  // on every change, also by code

  bool on() const { return on_; }
  void on(bool value) { set(value, true); }
  void setQuietly(bool value) { set(value, false); }
  ToggleGroup* group() const { return group_.get(); }
  void group(Handle<ToggleGroup> group);

  void enable() override;
  void disable() override;
  void pointerClick(PointerEvent& event) override;
  void submit() override;

 private:
  friend class ToggleGroup;
  void set(bool value, bool tell);
  void showMark();

  SET_FIELD(bool, on);
  SET_FIELD(Handle<ToggleGroup>, group);

 public:
  PROPERTY(Handle<Graphic>, mark, showMark);  // seen while it is on
};

}  // namespace eng
