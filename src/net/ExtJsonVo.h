#pragma once
#include "kernel/Type.h"

namespace Common {

// What the platform returns with a successful login, read from its JSON by these names.
class ExtJsonVo : public Object {
  CLASS(ExtJsonVo, Object);
  FIELD(0, Value, timestamp);  // as it came, a number or a text
  FIELD(0, std::string, signStr);
  FIELD(0, std::string, username);
  FIELD(0, std::string, orvelgid);
  FIELD(0, std::string, orvelpid);
  FIELD(0, std::string, suid);
  FIELD(0, std::string, verifyToken);
  FIELD(0, std::string, targetServerId);
  FIELD(0, std::string, suidSignStr);
  FIELD(0, std::string, isNewGameUser);  // "1": new to the game
};

}  // namespace Common
