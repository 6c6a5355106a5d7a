#pragma once
#include "engine/ui/Toggle.h"
#include "ui/kit/IKContainer.h"
#include "ui/kit/KComponentEvent.h"

// A check box or a tab. It shows its child "checkmark" while it is on and "back" while it is off; "checkmark" and
// "image" may each hold a "label" and a red dot, "Spotlight".
class KToggle : public eng::Toggle, public IKContainer {
  CLASS(KToggle, eng::Toggle);
  static constexpr std::string_view kRole = "Toggle";
  static constexpr const char *CHILD_CHECKMARK = "checkmark", *CHILD_BACK = "back";
  FIELD(0, bool, imageIsBack);  // the label of "image" is hidden while it is on
  FIELD(0, int32_t, Index);     // in its group
  FIELD(0, bool, EnableAudio, true);

  // After every click, also one that changed nothing; never after a change by code, which only `changed` tells.
  KComponentEvent<KToggle*, bool> onValueChanged;
  void react(Callback<void(KToggle*, bool isOn)> onClick) { onValueChanged.AddListener(onClick); }

  void SetLabel(const std::string& content);
  void SetLabelPositionOffset(float x, float y, float z);  // from where the template has them
  void SetGreenPoint(bool isShowRed);
  void Initialize();
  void ToggleCheckmark();  // shows its state

  void made() override;
  void wake() override;
  void pointerClick(eng::PointerEvent& event) override;

 private:
  void onChanged(bool) { ToggleCheckmark(); }
  void showChild(std::string_view path, bool visible);

  Vec3 labelOffset_;
};
