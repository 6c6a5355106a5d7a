/*
 * Holds the type descriptions of the server list and its entries.
 */
#include "login/ServerListManager.h"

#include "kernel/notYet.h"

DESCRIBE(ServerInfo, ServerListManager)

Ref<ServerInfo> ServerListManager::GetServerInfoByID(int32_t) {
  NOT_YET();
  return nullptr;
}
