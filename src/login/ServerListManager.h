#pragma once
#include "kernel/Type.h"

struct ServerInfo : Object {
  CLASS(ServerInfo, Object);
  FIELD(0, std::string, name);
  FIELD(0, std::string, text);  // its number
};

// The game servers that the player can choose from.
class ServerListManager : public Object {
  CLASS(ServerListManager, Object);
  static Ref<ServerInfo> GetServerInfoByID(int32_t nID);
};
