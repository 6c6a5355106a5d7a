#pragma once
#include "ui/kit/KToggle.h"

// A row of tabs: the toggles directly below its node, of which the first is on at first. Only clicks raise its event.
class KToggleGroup : public eng::ToggleGroup, public IKContainer {
  CLASS(KToggleGroup, eng::ToggleGroup);
  static constexpr std::string_view kRole = "ToggleGroup";
  KComponentEvent<KToggleGroup*, int32_t> onSelectedIndexChanged;
  void react(Callback<void(KToggleGroup*, int32_t index)> onSelected);

  int32_t SelectIndex();            // -1 while none is on
  void SelectIndex(int32_t value);  // one that is out of range is ignored
  void SelectNull();

  const std::vector<Handle<KToggle>>& GetToggleList();
  KToggle& operator[](int32_t index);                      // a bad index throws, except where toggles grow
  void SetLabels(const std::vector<std::string>& labels);  // one for each tab, from the first on
  void RegisterToggle(KToggle* toggle);
  void UnregisterToggle(KToggle* toggle);

  void wake() override { InitToggleList(); }

 private:
  friend class KToggle;
  void InitToggleList();
  void adopt(KToggle& toggle);
  void UpdateToggleList();
  void UpdateSelectIndex();
  void OnToggleValueChanged(KToggle* toggle, bool isOn);

  std::vector<Handle<KToggle>> toggleList_;
  int32_t selectedIndex_ = -1;
  bool hasList_ = false;  // its view may ask before it wakes
};
