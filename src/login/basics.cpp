/*
 * Gathers small helpers that the login code shares: access to the platform SDK and the saved
 * settings, tests of configuration, region and version, tips and links, log texts without secrets,
 * and step reports. Most hold no state of their own and read the global configuration at each
 * call. Changes made through settings() reach the disk only when the caller saves them.
 */
#include "login/basics.h"

#include "assets/AssetLoader.h"
#include "core/Global.h"
#include "engine/system/application.h"
#include "net/HttpUtils.h"
#include "storage/ConstString.h"
#include "storage/VersionInfo.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"

namespace login {

// The SDK must have been set up before; there is no check for null.
PlatformSdkMgr& sdk() { return *PlatformSdkMgr::Instance; }

LocalSettingData& settings() {
  // An empty path means that the settings weren't initialised yet, so the first caller does it.
  if (ConstString::LocalSettingPath.empty()) LocalSetting::Init();
  return *LocalSetting::settingData;
}

// Only the exact text "1" counts as on; "true" or a missing key is off.
bool isOn(const std::string& key) { return SystemConfig::GetValueInCfg(key) == "1"; }
bool runsOn(std::string_view platform) { return eng::engine().options.platform == platform; }

bool isRegion(std::initializer_list<std::string_view> languages) {
  return std::ranges::count(languages, SystemConfig::Language) > 0;
}

bool hasProgramVersion(std::string_view least) {
  // Before the installed version is known the answer is false, so features that depend on it stay
  // off.
  return VersionInfo::installed &&
         VersionInfo::installed->ProgramVersion->ToInt() >= make<VersionCodeInfo>(least)->ToInt();
}

// Has three answers: nothing where the question doesn't apply, otherwise true or false. Callers
// must look at the value, because an optional that holds false still tests as true.
std::optional<bool> isLedNewcomer() {
  const auto extension = LoginInfo::ExtJsonData();
  if (!isRegion({"tw", "ru"}) || !extension || extension->isNewGameUser.empty()) return std::nullopt;
  return extension->isNewGameUser == "1";
}

void floatTip(const std::string& text) {
  ToolTipsManager::Instance()->ShowTip(PanelName::FloatTips, text, PanelName::MainUIField);
}

void tellOfOtherDevice(const Callback<void()>& onSeen) {
  constexpr int32_t kOtherDeviceText = 2052, kLoggedInThereText = 2053, kOkText = 2059;
  // With no cross and no closing by a click beside it, the button is the way out, and so onSeen
  // isn't skipped.
  tell({.title = kOtherDeviceText,
        .text = kLoggedInThereText,
        .sure = kOkText,
        .onSure = onSeen,
        .hasCross = false,
        .closesBeside = false,
        .panel = PanelName::SystemAlert});
}

void openLink(const std::string& url) {
  // In lower case, so that "FILE:" is refused like "file:".
  const std::string scheme = lower(url.substr(0, url.find(':')));
  // A scheme starts with a letter and goes on with letters, digits, plus, minus or dot. "mailto:x"
  // passes; "readme.txt" has no colon and is only logged.
  const bool hasScheme = contains(url, ":") && !scheme.empty() && isLetter(scheme[0]) &&
                         scheme.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789+-.") == scheme.npos;
  if (hasScheme && scheme != "file") return eng::openUrl(url);
  if (!url.empty()) LoggerHelper::Warning("this address is not opened: " + url);
}

std::string withoutSecrets(const std::string& url, std::initializer_list<std::string_view> parameters) {
  const size_t query = url.find('?') + 1;  // 0 without one
  std::vector<std::string> items = split(url.substr(query), "&");
  for (std::string& item : items)
    for (std::string_view name : parameters)
      if (startsWith(lower(item), lower(name) + "=")) item.resize(name.size() + 1);
  return url.substr(0, query) + join(items, "&");
}

void reportStep(int32_t code, const std::string& message) {
  // Other builds send nothing, so callers may report steps without a check of their own.
  if (Global::isDevado) HttpUtils::send(code, message + "encryptNo=" + toText(AssetLoader::encryptNo));
}

void remember(int32_t server, Ref<LocalSettingData::Servers>& all, Ref<LocalSettingData::ServersByPlatform>& byPlatform,
              void (*put)(std::vector<int32_t>& list, int32_t server)) {
  const std::string platform = Global::GetServerPlatform();
  if (!byPlatform) byPlatform = make<LocalSettingData::ServersByPlatform>();
  // Works on the addresses of the references, so a list that is created here for a null one stays
  // in the settings. The same change goes to the common list and to the one of the current
  // platform.
  for (Ref<LocalSettingData::Servers>* list : {&all, &byPlatform->entries.getOrAdd(platform)}) {
    if (!*list) *list = make<LocalSettingData::Servers>();
    put((*list)->items, server);
  }
}

}  // namespace login
