#pragma once
#include "engine/gui.h"

// The root of the developers' menu: a button half-way down the left edge, with a row of tools behind it. Two fingers
// that rest for a second, or the Insert key, show and hide it; so does "@dev 1" in the chat. Home opens the messages,
// Page Up the GM panel, Delete the timing graph.
class DevTools : public eng::Overlay {
  CLASS(DevTools, eng::Overlay);
  TEXT_CONSTANT(PrefKey_DevTools, "DevTools");
  STATIC_FIELD(std::string, DisplayName, "DevTools");
  STATIC_FIELD(Handle<DevTools>, instance);
  STATIC_FIELD(bool, mDisplay);

  static void Create();         // once, where the configuration allows it
  static void ToggleDisplay();  // remembered by the device
  // A node for one of the tools, which stays for the whole run.
  static eng::Node& makeNode(const std::string& name);

  void start() override;
  void update() override;
  void gui() override;
  bool isShown() const override { return mDisplay; }

 private:
  void ToggleSubItems();
  bool ToggleOffIfClick(const std::string& name);
  void OnGUI_SubItems();
  void watchFingers();
  void watchKeys();

  float mDoubleTouchTimer = 0;  // seconds that two fingers have rested
  bool mShowSubItems = false;
  float mSpaceNum = 0;  // above the button
};
