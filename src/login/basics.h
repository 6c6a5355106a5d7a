#pragma once
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "net/LoginInfo.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/SystemConfig.h"

// What all steps of the login need.
namespace login {

PlatformSdkMgr& sdk();
LocalSettingData& settings();  // read from their file first where nobody has done so: whoever changes them may save
bool isOn(const std::string& key);       // in the web configuration
bool runsOn(std::string_view platform);  // "windows", "android" or "ios"
bool isRegion(std::initializer_list<std::string_view> languages);
bool hasProgramVersion(std::string_view least);
// In two regions a player who is new to the game is led into it without a choice. None: the platform hasn't said.
std::optional<bool> isLedNewcomer();

void floatTip(const std::string& text);
void tellOfOtherDevice(const Callback<void()>& onSeen);  // somebody has logged in there with the same account
void openLink(const std::string& url);  // one without a scheme, or of a file, is refused
std::string withoutSecrets(const std::string& url, std::initializer_list<std::string_view> parameters);  // for the log

// For the monitoring service.
void reportStep(int32_t code, const std::string& message);      // only under the other brand; "encryptNo=..." is added

// Puts a server into a list that the settings keep twice: for all platforms, and for the present one.
void remember(int32_t server, Ref<LocalSettingData::Servers>& all, Ref<LocalSettingData::ServersByPlatform>& byPlatform,
              void (*put)(std::vector<int32_t>& list, int32_t server));

}  // namespace login
