/*
 * Runs the root button of the developers' menu and the input that shows or hides it. update()
 * watches fingers on a phone and keys elsewhere, while gui() draws the button and, when open, the
 * row of tools. Whether the menu is shown is static and stored in the preferences; whether the row
 * is open belongs to the instance and decides if the game receives taps.
 */
#include "developer/menu/DevTools.h"

#include "developer/menu/GMPanel.h"
#include "developer/menu/MsgPanel.h"
#include "developer/menu/PerformanceGraph.h"
#include "developer/menu/screenScale.h"
#include "engine/Screen.h"
#include "engine/Stage.h"
#include "engine/system/application.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "engine/toolKeys.h"
#include "engine/ui/typing.h"

DESCRIBE(DevTools)
OPEN_STATIC(DevTools, Create, &DevTools::Create);
OPEN_STATIC(DevTools, ToggleDisplay, &DevTools::ToggleDisplay);

void DevTools::Create() {
  // A second call changes nothing, so there is one menu however often this runs.
  if (instance) return;
  eng::Node* node = eng::create("DevTools");
  node->keep();
  instance = node->add<DevTools>();
}

// Before Create has run there is no instance, and the node is made without a parent.
eng::Node& DevTools::makeNode(const std::string& name) {
  eng::Node* node = eng::create(name, instance ? &instance->node() : nullptr);
  node->keep();
  return *node;
}

// A hidden menu must not keep the taps that its open row has taken from the game.
void DevTools::ToggleDisplay() {
  mDisplay = !mDisplay;
  // Works without an instance too: start() reads this stored value later and so arrives at the
  // same state.
  eng::preferences().setInt(PrefKey_DevTools, mDisplay);
  if (!mDisplay && instance && instance->mShowSubItems) instance->ToggleSubItems();
}

void DevTools::start() {
  mDisplay = eng::preferences().getInt(PrefKey_DevTools) == 1;
  // Half the height in whole pixels, then in the scaled units that gui() draws with: 1081 pixels
  // at a factor of 2 give 540 / 2 = 270.
  mSpaceNum = float(trunc32(eng::screen().size().y) / 2) / ScreenUtil::DPIFactor();
}

void DevTools::update() { eng::isPhone() ? watchFingers() : watchKeys(); }

void DevTools::watchFingers() {
  if (eng::input().touches().size() != 2) {
    mDoubleTouchTimer = 0;
    return;
  }
  // Past one second the timer stands still until the number of fingers changes, so one long hold
  // toggles once and not again each second.
  if (mDoubleTouchTimer >= 1) return;
  mDoubleTouchTimer += eng::delta();
  if (mDoubleTouchTimer > 1) ToggleDisplay();
}

void DevTools::watchKeys() {
  const eng::Input& keys = eng::input();
  if (eng::isTyping()) return;
  if (keys.keyUp(eng::kInsertKey)) return ToggleDisplay();
  if (keys.keyUp(eng::KeyCode::Home)) return MsgPanel::Toggle();
  if (keys.keyUp(eng::kPageUpKey)) return GMPanel::Toggle();
  if (keys.keyUp(eng::KeyCode::Delete)) return PerformanceGraph::Toggle();
}

void DevTools::ToggleSubItems() {
  mShowSubItems = !mShowSubItems;
  letGameTakeTaps(!mShowSubItems);
}

static constexpr Vec2 kButton(0, 40);

// Closes the row before the caller opens its tool, so letGameTakeTaps runs first for the row and
// the tool's own setting comes last.
bool DevTools::ToggleOffIfClick(const std::string& name) {
  if (!eng::gui::button(name, Color::white, kButton)) return false;
  ToggleSubItems();
  return true;
}

void DevTools::OnGUI_SubItems() {
  if (ToggleOffIfClick("GM 面板")) GMPanel::Toggle();
  if (ToggleOffIfClick("性能视图")) PerformanceGraph::Toggle();
}

void DevTools::gui() {
  GUIUtil::ScaleOnMobile();
  constexpr int32_t kWindow = 1;
  const float width = mShowSubItems ? 270 : 90;
  eng::gui::part(kWindow, {0, mSpaceNum, width, kButton.y}, [this] {
    eng::gui::row([this] {
      if (eng::gui::button(DisplayName, Color::white, kButton)) ToggleSubItems();
      if (mShowSubItems) OnGUI_SubItems();
    });
  });
  GUIUtil::ResetScaleOnMobile();
}
