#pragma once
#include "kernel/Type.h"

// What the platform has said at the login.
class LoginInfo : public Object {
  CLASS(LoginInfo, Object);
  STATIC_FIELD(std::string, platformName);
  STATIC_FIELD(std::string, platformUid);
  STATIC_FIELD(std::string, platformId_uid);
  STATIC_FIELD(std::string, serverJson);
};
