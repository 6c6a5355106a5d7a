/*
 * Hands push and local notifications over to the activity and notes most requests in the log.
 * Arguments cross by position, bools as 0 or 1 and colours as one packed number. The one message
 * that comes the other way, OnSetupNotification(), is passed on to maxEnergyHandler.
 */
#include "engine/system/application.h"
#include "platform/android/AndroidSdkMgr.h"

static constexpr const char* kSmallIcon = "tessik_icon";
// ToInt() turns this into 16729156, which is FF4444 in hex.
static constexpr Color kAccent{1, 68 / 255.0f, 68 / 255.0f, 1};

void AndroidSdkMgr::StartPushService(const Text& gameVersion, const Text& uid, const Text& family) {
  SCRIPTED(StartPushService, gameVersion, uid, family);
  note("StartPushService", gameVersion, uid, family);
  call("startPushService", gameVersion, uid, family);
}
void AndroidSdkMgr::StopPushService() {
  SCRIPTED(StopPushService);
  note("StopPushService");
  call("stopPushService");
}
void AndroidSdkMgr::SetupNotificationData(const Text& id, const Text& time, const Text& date, const Text& type,
                                          const Text& tag, const Text& title, const Text& titleBanner,
                                          const Text& content, int32_t isAdd) {
  SCRIPTED(SetupNotificationData, id, time, date, type, tag, title, titleBanner, content, isAdd);
  call("setupDailyNotification", id, time, date, type, tag, title, titleBanner, content, isAdd);
  note("SetupNotificationData", id);
}
void AndroidSdkMgr::OnSetupNotification() {
  SCRIPTED(OnSetupNotification);
  maxEnergyHandler.callIfAlive();
}
void AndroidSdkMgr::AddNotificationRecord(int32_t tag) {
  SCRIPTED(AddNotificationRecord, tag);
  call("addRecord", tag);
  note("AddNotificationRecord", tag);
}
void AndroidSdkMgr::CancelNotificationRecord(int32_t tag) {
  SCRIPTED(CancelNotificationRecord, tag);
  call("cancelRecord", tag);
  note("CancelNotificationRecord", tag);
}
void AndroidSdkMgr::addNotification(int32_t needTime) {
  SCRIPTED(addNotification, needTime);
  // Widened on purpose: the bridge gets a 64-bit Value, as it does for the delays below, while the
  // log line keeps the plain number.
  call("addNotification", int64_t(needTime));
  note("addNotification", needTime);
}

// The message goes out twice: as the text and as the ticker.
int32_t AndroidSdkMgr::SendNotificationOnce(int32_t id, int64_t delayMs, const Text& title, const Text& message,
                                            bool sound, bool vibrate, bool lights, const Text& bigIcon,
                                            const Text& soundName, const Text& channel, const Ref<AnyList>& actions) {
  SCRIPTED(SendNotificationOnce, id, delayMs, title, message, sound, vibrate, lights, bigIcon, soundName, channel,
           actions);
  // The order is the activity's, not that of the parameters above: soundName comes right after the
  // sound flag, and the icon names and the colour follow the three flags. The package name is
  // taken from the device facts and not from the caller.
  call("SendNotificationOnce", id, delayMs, title, message, message, int32_t(sound), soundName, int32_t(vibrate),
       int32_t(lights), bigIcon, kSmallIcon, ToInt(kAccent), eng::deviceFact("packageName"), channel, nullptr);
  return id;
}
int32_t AndroidSdkMgr::SendNotificationRepeat(int32_t id, int64_t delayMs, int64_t timeoutMs, const Text& title,
                                              const Text& message, bool sound, bool vibrate, bool lights,
                                              const Text& bigIcon, const Text& soundName, const Text& channel,
                                              const Ref<AnyList>& actions) {
  SCRIPTED(SendNotificationRepeat, id, delayMs, timeoutMs, title, message, sound, vibrate, lights, bigIcon, soundName,
           channel, actions);
  // This differs from the single notification in one place: timeoutMs goes in after the two
  // messages, although it is the third parameter here. Everything behind it moves up by one.
  call("SendNotificationRepeat", id, delayMs, title, message, message, timeoutMs, int32_t(sound), soundName,
       int32_t(vibrate), int32_t(lights), bigIcon, kSmallIcon, ToInt(kAccent), eng::deviceFact("packageName"), channel,
       nullptr);
  return id;
}
int32_t AndroidSdkMgr::ToInt(Color color) {
  SCRIPTED(ToInt, color);
  // Adding 0.5 before the fraction is cut off rounds to the nearest step: 1 gives 255.5 and so
  // 255, and 68 / 255 gives about 68.5 and so 68.
  const auto byte = [](float part) { return int32_t(low8(part * 255 + 0.5f)); };
  // Red takes the highest of three bytes and blue the lowest: 255 * 65536 + 68 * 256 + 68 is
  // 16729156. Alpha has no place in the result.
  return byte(color.r) * 65536 + byte(color.g) * 256 + byte(color.b);
}
