/*
 * Carries out the chat commands that open, close, hide, time or test parts of the interface. Each
 * command first offers itself to a script through SCRIPTED, then turns its words into numbers or
 * flags and hands them on. Panels are reached by number through UIManager or ExtensionUtil, while
 * the main interface and its map are told by events, so the listeners decide what changes. The
 * methods here store nothing in GMManager itself.
 */
#include "developer/gm/GMManager.h"
#include "assets/ObjectPool.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "developer/menu/DevTools.h"
#include "developer/profiling/FPSCounter.h"
#include "engine/assets/Bundle.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "loading/IOSUpdateMessageBox.h"
#include "loading/skins.h"
#include "ui/hud/main/SkillView.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "update/VersionManager.h"

void GMManager::showpanel(Word cmd, Word id) {
  SCRIPTED(showpanel, cmd, id);
  UIManager::Instance()->ShowPanel(parse<int32_t>(id));
}
void GMManager::closepanel(Word cmd, Word id) {
  SCRIPTED(closepanel, cmd, id);
  ExtensionUtil::Close(parse<int32_t>(id));
}
void GMManager::force(Word cmd) {
  SCRIPTED(force, cmd);
  constexpr int32_t kForce = 579;
  ExtensionUtil::Show(PanelName::FightForceTip, kForce);
}

// Only the exact text "0" closes. Anything else shows the panel, so "1", "00" and a mistyped word
// all open it, and no word throws here.
static void setShown(int32_t panel, const std::string& value) {
  value == "0" ? ExtensionUtil::Close(panel) : ExtensionUtil::Show(panel);
}
void GMManager::closehud(Word cmd, Word value) {
  SCRIPTED(closehud, cmd, value);
  setShown(PanelName::BattleElement, value);
}
void GMManager::closedamage(Word cmd, Word value) {
  SCRIPTED(closedamage, cmd, value);
  setShown(PanelName::HPPanel, value);
}
void GMManager::closemainui(Word cmd, Word value) {
  SCRIPTED(closemainui, cmd, value);
  setShown(PanelName::MainUIField, value);
}
void GMManager::closeui(Word cmd, Word value) {
  SCRIPTED(closeui, cmd, value);
  // Only the root's active flag changes. No panel is closed, so a later "1" brings back what stood
  // under the root.
  UIManager::Instance()->UIRoot()->active(value != "0");
}

void GMManager::mainui(Word cmd, Word name, Word value) {
  SCRIPTED(mainui, cmd, name, value);
  // The event is named by plain text, so a listener has to register under these same letters and
  // take a string and a bool.
  EventDispatcher::TriggerEvent("show_or_close_mainui", name, value != "0");
}

// ---- The map of the main interface, which the scripts draw

void GMManager::scalesmallmap(Word cmd, Word number) {
  SCRIPTED(scalesmallmap, cmd, number);
  // The word is parsed before the event goes out, so a bad number throws and no listener is
  // called.
  EventDispatcher::TriggerEvent(MainUIEvents::GM_SCALE_SMALL_MAP, parse<int32_t>(number));
}
void GMManager::scalebigmap(Word cmd, Word number) {
  SCRIPTED(scalebigmap, cmd, number);
  EventDispatcher::TriggerEvent(MainUIEvents::GM_SCALE_BIG_MAP, parse<int32_t>(number));
}
void GMManager::changesmallmaprate(Word cmd, Word number) {
  SCRIPTED(changesmallmaprate, cmd, number);
  EventDispatcher::TriggerEvent(MainUIEvents::GM_CHANGE_SMALL_MAP_RATE, parse<int32_t>(number));
}
void GMManager::closemap(Word cmd) {
  SCRIPTED(closemap, cmd);
  EventDispatcher::TriggerEvent(MainUIEvents::GM_CLOSE_MAP);
}

void GMManager::navigate(Word cmd, Word id) {
  SCRIPTED(navigate, cmd, id);
  GameData::function_helper::Navigate(GameData::function_helper::GetFunction(parse<int32_t>(id)),
                                      make<List<std::string>>());
}

// How long a main interface takes to load.
void GMManager::testui(Word cmd, Word value) {
  SCRIPTED(testui, cmd, value);
  // "0" takes the template without a number, "1" takes the one ending in 2, and any other word the
  // one ending in 3.
  const std::string number = value == "0" ? "" : value == "1" ? "2" : "3";
  const std::string path = fmt("GUI/cn/Container_MainUIPanel{0}{1}", number, eng::kTemplateExt);
  const double begun = eng::realTimeD();
  // The start time is copied into the callback, since that may run after this method has returned.
  // The difference is taken in double and only then cut to float, which keeps short times exact
  // even when the clock has run for long.
  ObjectPool::Instance()->GetUIGameObject(
      path, [begun](eng::Node*) { LoggerHelper::Error(fmt("cost:{0}", float(eng::realTimeD() - begun))); });
}

void GMManager::upbox(Word cmd) {
  SCRIPTED(upbox, cmd);
  eng::Node* skin = makeSkin("Dialog/Container_UpdateMessageBox");
  // The skin is hidden before the box takes it over, and the new box replaces any earlier Instance
  // before test_jump is called.
  skin->active(false);
  IOSUpdateMessageBox::Instance = make<IOSUpdateMessageBox>(skin);
  VersionManager::Instance->test_jump();
}

void GMManager::changecdradial(Word cmd, Word version) {
  SCRIPTED(changecdradial, cmd, version);
  ModuleMainUI::SkillItem::ChangeCDEffect_Radial360(version);
}

void GMManager::dev(Word cmd, Word value) {
  SCRIPTED(dev, cmd, value);
  // This flips the display, so a second call undoes the first whatever the value was.
  DevTools::ToggleDisplay();
}
void GMManager::fps(Word cmd) {
  SCRIPTED(fps, cmd);
  FPSCounter::Toggle();
}

// The device's keyboard belongs to the field that is selected; without one, or on a device with keys, there is none.
void GMManager::keyboard(Word cmd, Word type, Word value) {
  SCRIPTED(keyboard, cmd, type, value);
  // The number is parsed for the check alone: a bad type throws before the selected node is looked
  // at.
  parse<int32_t>(type);
  const eng::Node* selected = eng::selected();
  if (const auto field = selected ? selected->get<eng::InputField>() : nullptr) field->openKeyboard();
}

void GMManager::saveuiopentime(Word cmd) {
  SCRIPTED(saveuiopentime, cmd);
  PanelManager::Instance()->WriteFile();
}
