/*
 * Polls the keyboard in Update and turns keys into developer actions: toggling the console and the
 * frame counter, reloading tables, sending a report or writing a list of assets. Register hooks
 * Update into the world's updates and Release takes it out again, so the keys are heard only
 * between the two. Walking is handled first in each Update and is left to inherited code.
 */
#include "developer/KeyboardManager.h"

#include "assets/AssetLoader.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "developer/profiling/FPSCounter.h"
#include "engine/Input.h"
#include "engine/system/files.h"
#include "frame/updateDelegates.h"
#include "net/HttpUtils.h"
#include "net/TessikWorld.h"
#include "storage/SystemConfig.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "update/ReloadXmlManager.h"

DESCRIBE(KeyboardManager)

void KeyboardManager::Register() {
  SCRIPTED(Register);
  TessikWorld::RegisterUpdate<KeyboardManagerUpdateDelegate>("KeyboardManager.Update",
                                                             bind(this, &KeyboardManager::Update));
}

void KeyboardManager::Release() {
  SCRIPTED(Release);
  // The name and the bound method are the same pair as in Register; if one place changes, the
  // other has to follow.
  TessikWorld::UnregisterUpdate("KeyboardManager.Update", bind(this, &KeyboardManager::Update));
  letGo();
}

void KeyboardManager::Update() {
  SCRIPTED(Update);
  using enum eng::KeyCode;
  const eng::Input& keys = eng::input();
  UpdateMove();
  // F1 is tested here and again below, so one release of it switches both the counter and the
  // console. Releasing F1 and F2 in the same frame still toggles the counter once.
  if (keys.keyUp(F1) || keys.keyUp(F2)) FPSCounter::Toggle();
  if (keys.keyUp(F1)) toggleConsole();
  if (keys.keyUp(F6)) sendTestReport();
  if (keys.keyUp(F7)) ExtensionUtil::Show(PanelName::Arena);
  if (keys.keyUp(F12)) {
    ReloadXmlManager::GetInstance()->ReloadFromLocal();
    LoggerHelper::Info("Reload Data");
  }
  // A counts while it is held, but O only in the frame in which it goes down, so holding both
  // writes the file once and not in every frame.
  if (keys.key(A) && keys.keyDown(O)) writePackageAssets();
}

void KeyboardManager::UpdateMove() {
  SCRIPTED(UpdateMove);
  readKeys(1);
}

void KeyboardManager::UpdateMoveState() {
  SCRIPTED(UpdateMoveState);
  hearStick();
}

void KeyboardManager::DisableMove() {
  SCRIPTED(DisableMove);
  centreStick();
}

void KeyboardManager::toggleConsole() {
  if (PanelManager::Instance()->IsPanelShowing(PanelName::ConsolePanel))
    UIManager::Instance()->ClosePanel(PanelName::ConsolePanel);
  else
    UIManager::Instance()->ShowPanel(PanelName::ConsolePanel);
}

// To the address that the web configuration names, if it does.
void KeyboardManager::sendTestReport() {
  const std::string address = SystemConfig::GetValueInCfg("TestReportUrl");
  // Without a configured address the key does nothing and logs nothing.
  if (address.empty()) return;
  const auto answered = [](const std::string&) { LoggerHelper::Info("The test report was taken: 200"); };
  const auto failed = [](int32_t code, const std::string&) {
    LoggerHelper::Info(fmt("The test report failed: {0}", code));
  };
  // The query is put behind a "?" added here, so the configured address has to come without one.
  GameLoader::Utils::HttpUtils::Get(address + "?" + GameLoader::Utils::HttpUtils::PostUri(), answered, failed);
}

void KeyboardManager::writePackageAssets() const {
  const std::string path = eng::writableDir() + "/temp/package_assets.json";
  LoggerHelper::Info("***** assetPath=" + path);
  eng::replaceFile(path, Format(AssetLoader::Instance()->firstPkgDict));
}

std::string KeyboardManager::Format(const Ref<AnyMap>& dict) const {
  SCRIPTED(Format, dict);
  std::string text = "{";
  int32_t place = 0;
  for (const Value& key : dict->keys()) {
    // The place is raised here, before the next line prints it: the first key gets no comma and
    // the number 1, the second a comma and the number 2.
    text += place++ == 0 ? "\r\n" : ",\r\n";
    text += fmt("\t\"{0}\":\"{1}\"", key.to<std::string>(), place);
  }
  return text + "\r\n}";
}
