/*
 * Keeps the identity that the platform gave at login in static fields which other code reads
 * directly. InitWithParams stores the plain values and then lets ParserExt take the rest from the
 * JSON extension; InitKoreaWithParams has no extension and stores only a signature.
 */
#include "net/LoginInfo.h"

#include "core/log/LoggerHelper.h"
#include "kernel/formats/json.h"
#include "net/HttpUtils.h"

DESCRIBE(LoginInfo)

Ref<Common::ExtJsonVo> LoginInfo::ExtJsonData() {
  STATIC_GETTER(LoginInfo, ExtJsonData);
  return extJsonVo;
}

void LoginInfo::InitWithParams(const std::string& uid, const std::string& name, const std::string& extension,
                               const std::string& channel) {
  SCRIPTED_STATIC(LoginInfo, InitWithParams, uid, name, extension, channel);
  LoggerHelper::Info(fmt("[LoginInfo] platformUid:{0},userName:{1}", uid, name));
  // Holds only until ParserExt finds a platform id in the extension; without a readable extension
  // it stays.
  platformId = "1";
  ext = extension;
  // Must be set before ParserExt, which builds platformId_uid from it. The copy in HttpUtils puts
  // the player into the reports from now on.
  platformUid = HttpUtils::uid = uid;
  platformAccount = userName = name;
  platformName = channel;
  ParserExt(extension);
}

void LoginInfo::InitKoreaWithParams(const std::string& uid, const std::string& name, const std::string& time,
                                    const std::string& signStr) {
  SCRIPTED_STATIC(LoginInfo, InitKoreaWithParams, uid, name, time, signStr);
  platformUid = uid;
  platformAccount = userName = name;
  // An object from an earlier login is kept, and only its signature is replaced.
  if (!extJsonVo) extJsonVo = make<Common::ExtJsonVo>();
  extJsonVo->signStr = signStr;
}

void LoginInfo::ParserExt(const std::string& json) {
  SCRIPTED_STATIC(LoginInfo, ParserExt, json);
  // Without an extension the object and the ids stay as they were.
  if (json.empty()) return;
  try {
    extJsonVo = fromJson<Common::ExtJsonVo>(json);
  } catch (const Error&) {  // its message may quote the text
    // Drops what an earlier login left, so that its data isn't taken for this one's; the ids below
    // then stay unchanged.
    extJsonVo = nullptr;
    LoggerHelper::Warning("[LoginInfo] the platform's extension is no JSON");
  }
  if (!extJsonVo) return;
  platformId = extJsonVo->orvelpid;
  platformId_uid = platformId + "_" + platformUid;
}

std::vector<std::string> LoginInfo::GetPCStrList() {
  SCRIPTED_STATIC(LoginInfo, GetPCStrList);
  return {userName, "timestamp", "strSign", "strPlatId", "0", "token"};
}

void LoginInfo::forgetProofs() {
  token = sign = timestamp = Text();
  ext.clear();
  extJsonVo = nullptr;
}
