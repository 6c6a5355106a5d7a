/*
 * Passes the game's requests about the device, permissions and voice on to the activity, and takes
 * the answers. Simple questions are answered by the call itself. Memory, battery, audio permission
 * and voice results arrive later, in callbacks that turn the text into a bool, a number or a log
 * line. The memory callback also fills the shared fields of HttpUtils and sets its report going.
 * Permissions are the one answer kept here, to spare the SDK repeated questions.
 */
#include "core/log/LoggerHelper.h"
#include "net/HttpUtils.h"
#include "platform/android/AndroidSdkMgr.h"
#include "platform/android/GotyeStatusCode.h"

std::string AndroidSdkMgr::GetBattery() {
  SCRIPTED(GetBattery);
  return call("getBattery").to<std::string>();
}
void AndroidSdkMgr::BatteryStatusChange(const Text& status) {
  SCRIPTED(BatteryStatusChange, status);
  // Only the exact text "1" counts as true; "0", an empty text or anything else is false.
  onBatteryStatusChangeHandler.callIfAlive(status == "1");
}
std::string AndroidSdkMgr::GetWifiInfo() {
  SCRIPTED(GetWifiInfo);
  return call("getWifiInfo").to<std::string>();
}
std::string AndroidSdkMgr::GetLanguage() {
  SCRIPTED(GetLanguage);
  return call("getLanguage").to<std::string>();
}
bool AndroidSdkMgr::HasLightSensorManager() {
  SCRIPTED(HasLightSensorManager);
  // This answer is the text "1" and not a bool, so it is converted to a string before the
  // comparison.
  return call("hasLightSensorManager").to<std::string>() == "1";
}
void AndroidSdkMgr::GetSysMemoryInfo() {
  SCRIPTED(GetSysMemoryInfo);
  // The result is not in this call's return value; it comes as a message to
  // GetSysMemoryInfoCallback.
  call("getSysMemoryInfo");
}
void AndroidSdkMgr::GetSysMemoryInfoCallback(const Text& memory) {
  SCRIPTED(GetSysMemoryInfoCallback, memory);
  // Parsing comes first, so a garbled number throws before any field of HttpUtils has changed.
  HttpUtils::availableMem = parse<int32_t>(memory.view());
  // A megabyte is 1,000,000 bytes here and the division drops the rest: 734,003,200 becomes 734.
  HttpUtils::gameCostMem = int32_t(eng::reservedMemory() / 1000000);
  HttpUtils::code_msg = fmt("systemMemory:{0}MB|gameCostMem:{1}MB|availableMem:{2}MB|gra:{3}", HttpUtils::systemMemory,
                            HttpUtils::gameCostMem, HttpUtils::availableMem, HttpUtils::gra);
  // Run() comes last because the message and the numbers must be in place before the report
  // starts.
  HttpUtils::Inst().Run();
}
void AndroidSdkMgr::SetClipData(const Text& msg) {
  SCRIPTED(SetClipData, msg);
  call("SetClipData", msg);
}
std::string AndroidSdkMgr::GetClipData() {
  SCRIPTED(GetClipData);
  return call("GetClipData").to<std::string>();
}
void AndroidSdkMgr::Shake(int64_t milliseconds) {
  SCRIPTED(Shake, milliseconds);
  call("Shake", milliseconds);
}
void AndroidSdkMgr::StopShake() {
  SCRIPTED(StopShake);
  call("StopShake");
}
void AndroidSdkMgr::SetNetwork() {
  SCRIPTED(SetNetwork);
  call("gotoNetworkSetting");
}

// What the player answers is seen at a later check.
bool AndroidSdkMgr::CheckPermission(const Text& permission) {
  SCRIPTED(CheckPermission, permission);
  // A hit in the kept copy ends the check without a word to the SDK. Only a miss replaces the copy
  // with the SDK's current cache, and only a second miss asks for the permission.
  if (contains(permissions, permission.view())) return true;
  permissions = config("permissionCache").str();
  if (contains(permissions, permission.view())) return true;
  call("CheckPermission", permission);
  // False here means "not granted so far", not "refused": the question has only just been put.
  return false;
}
void AndroidSdkMgr::RequestAudioPermission() {
  SCRIPTED(RequestAudioPermission);
  call("RequestAudioPermission");
}
void AndroidSdkMgr::AduioPermissionGrant(const Text& result) {
  SCRIPTED(AduioPermissionGrant, result);
  onAduioPermissionGrantHandler.callIfAlive(result == "1");
}
void AndroidSdkMgr::InitVoiceCom(const Text& roleName) {
  SCRIPTED(InitVoiceCom, roleName);
  hasInitVoice = true;
}
void AndroidSdkMgr::ExitVoiceCom() {
  SCRIPTED(ExitVoiceCom);
  // Without an earlier InitVoiceCom there is nothing to clear, so the SDK is not called.
  if (!hasInitVoice) return LoggerHelper::Debug("Has not init VoiceCom");
  call("clearGotyeAPI");
}
void AndroidSdkMgr::initIflyVoice(const Text& appid) {
  SCRIPTED(initIflyVoice, appid);
  call("initIflyVoice", appid);
}
void AndroidSdkMgr::StartProcessSpeech() {
  SCRIPTED(StartProcessSpeech);
  call("StartProcessSpeech");
}
void AndroidSdkMgr::GotyeStartTalkTo(const Text& tarName) {
  SCRIPTED(GotyeStartTalkTo, tarName);
  call("gotyeStartTalkTo", tarName);
}
void AndroidSdkMgr::GotyeStopTalk() {
  SCRIPTED(GotyeStopTalk);
  call("gotyeStopTalk");
}
void AndroidSdkMgr::GotyeSendVoiceMessage(int32_t isOk) {
  SCRIPTED(GotyeSendVoiceMessage, isOk);
  call("gotyeSendVoiceMessage", isOk);
}
void AndroidSdkMgr::GotyePlayVoiceMessage(const Text& senderName, const Text& msgID) {
  SCRIPTED(GotyePlayVoiceMessage, senderName, msgID);
  call("gotyeVoicePlay", senderName, msgID);
}

// The status comes by its name or by its number; anything else throws.
static void noteVoiceStatus(const char* step, const Text& status) {
  if (status == "STATUS_OK") return LoggerHelper::Info(fmt("[SDK] {0} succeeded", step));
  const EnumType& codes = enumTypeOf(GotyeStatusCode());
  // The name is tried first because parse would throw on it; the number is parsed only when no
  // entry has that name. A status given by name is therefore logged twice, and one given by number
  // is logged with the name that belongs to it.
  const std::string_view name =
      codes.entry(status.view()) ? status.view() : codes.nameOf(parse<int32_t>(status.view()));
  LoggerHelper::Debug(fmt("[SDK] {0} failed: {1} {2}", step, status.view(), name));
}

void AndroidSdkMgr::GotyeLoginResult(const Text& errCode) {
  SCRIPTED(GotyeLoginResult, errCode);
  noteVoiceStatus("GotyeLoginResult", errCode);
}
void AndroidSdkMgr::GotyeLogoutResult(const Text& errCode) {
  SCRIPTED(GotyeLogoutResult, errCode);
  noteVoiceStatus("GotyeLogoutResult", errCode);
}
void AndroidSdkMgr::GotyeSendVoiceMessageCallback(const Text& result) {
  SCRIPTED(GotyeSendVoiceMessageCallback, result);
  // Login, logout and sending share one reading of the status, so a change to noteVoiceStatus
  // affects all three.
  noteVoiceStatus("GotyeSendVoiceMessageCallback", result);
}
void AndroidSdkMgr::GotyeStartTalkToCallback() {
  SCRIPTED(GotyeStartTalkToCallback);
  note("GotyeStartTalkToCallback");
}
void AndroidSdkMgr::GotyeStopTalkCallback(const Text& msgStr) {
  SCRIPTED(GotyeStopTalkCallback, msgStr);
  note("GotyeStopTalkCallback", msgStr);
}
