#pragma once
#include "net/ExtJsonVo.h"

// Who is logged in, as the platform has said. `sign`, `token`, `ext` and `serverJson` prove it: they are never logged.
class LoginInfo : public Object {
  CLASS(LoginInfo, Object);
  STATIC_FIELD(std::string, platformUid);
  STATIC_FIELD(std::string, platformAccount);
  STATIC_FIELD(std::string, userName);
  STATIC_FIELD(bool, isReturnEmptyAccount);  // the platform gave no name: the web login's answer supplies one
  STATIC_FIELD(std::string, platformId);
  STATIC_FIELD(std::string, platformId_uid);  // "7_42"
  STATIC_FIELD(std::string, platformName);    // the publishing channel
  STATIC_FIELD(std::string, clientId);
  STATIC_FIELD(std::string, isNewGameUser);

  STATIC_FIELD(std::string, ext);  // JSON
  STATIC_FIELD(Ref<Common::ExtJsonVo>, extJsonVo);
  STATIC_FIELD(std::string, serverJson);  // the last part of the web login's answer
  STATIC_FIELD(Text, sign);
  STATIC_FIELD(Text, token);
  STATIC_FIELD(Text, timestamp);

  // For scripts
  STATIC_FIELD(Text, ip);
  STATIC_FIELD(Text, port);
  STATIC_FIELD(Text, accessToken);

  static Ref<Common::ExtJsonVo> ExtJsonData();
  static void InitWithParams(const std::string& platformUid, const std::string& userName, const std::string& ext,
                             const std::string& platformName);
  static void InitKoreaWithParams(const std::string& platformUid, const std::string& userName,
                                  const std::string& timestamp, const std::string& signStr);
  static void ParserExt(const std::string& json);
  static std::vector<std::string> GetPCStrList();  // the arguments of a login without the web
  static void forgetProofs();
};
