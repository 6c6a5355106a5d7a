/*
 * Answers questions about the game servers from m_Servers, which the loading code replaces as a
 * whole. Until the first list is there, lookups give null and lists come out empty.
 * GetServerInfo() hides servers that open later, and the recommended and recent lists are filtered
 * through it. The player's choice passes through the local settings: choose() writes it, and
 * GetServerInfoByID(), GetSelectedInfoByName() and nameOfChoice() read it back.
 */
#include "login/servers/ServerListManager.h"

#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/random.h"
#include "login/basics.h"
#include "tables/system/platformTables.h"
#include "tables/system/special_platform_helper.h"

DESCRIBE(ServerListManager)

// ---- One server

Ref<ServerInfo> ServerListManager::GetServerInfoByID(int32_t nID) {
  SCRIPTED_STATIC(ServerListManager, GetServerInfoByID, nID);
  if (!m_Servers) return nullptr;
  const LocalSettingData& settings = login::settings();
  // SelectedServerID holds a number() that merged servers share, SelectedServerTemp the id of the
  // entry itself. If the player chose the entry with id 1205 and number 12, asking for 12 looks up
  // 1205; another number is taken as an id.
  return GetServerInfoByIDTrue(nID == settings.SelectedServerID ? parseOrZero<int32_t>(settings.SelectedServerTemp)
                                                                : nID);
}

Ref<ServerInfo> ServerListManager::GetServerInfoByIDTrue(int32_t nID) {
  SCRIPTED_STATIC(ServerListManager, GetServerInfoByIDTrue, nID);
  return m_Servers ? m_Servers->entries.get(nID) : nullptr;
}

Ref<ServerInfo> ServerListManager::GetSelectedInfoByName(const std::string& strServerName) {
  SCRIPTED_STATIC(ServerListManager, GetSelectedInfoByName, strServerName);
  Server first;
  for (const Server& server : all()) {
    // The chosen entry wins wherever it stands in the list; the first namesake in list order is
    // only the fallback.
    if (!server->isCalled(strServerName)) continue;
    if (toText(server->id) == login::settings().SelectedServerTemp) return server;
    if (!first) first = server;
  }
  return first;
}

Ref<ServerInfo> ServerListManager::GetServerInfo(const Server& serverInfo) {
  SCRIPTED_STATIC(ServerListManager, GetServerInfo, serverInfo);
  // Null passes through, so a lookup can be nested in this call. With the platform's time unknown,
  // or in region "2" or no region, the opening time isn't checked at all.
  if (!serverInfo || serverTime <= 0 || serverInfo->region_id.empty() || serverInfo->region_id == "2")
    return serverInfo;
  if (!Date::tryParse(serverInfo->open_time)) return serverInfo;
  // A server that opens at 1000 is hidden at 999 and shown from 1000 on.
  return serverTime < TessikTimeUtil::DateTime2ServerTimeStamp(serverInfo->open_time) ? nullptr : serverInfo;
}

// A server that was recommended once is offered again for as long as it may be.
Ref<ServerInfo> ServerListManager::GetRecommentServer() {
  SCRIPTED_STATIC(ServerListManager, GetRecommentServer);
  std::vector<Server> candidates = all(), recommended;
  std::erase_if(candidates,
                [](const Server& one) { return !GetServerInfo(one) || !IsSameLanguageOrNotMultiLanguage(one); });
  for (const Server& server : candidates) {
    if (server->is_recommend != 1) continue;
    // Servers are remembered by number, not id. A new one is drawn only when no recommended
    // candidate has that number any more, so repeated calls give a steady answer.
    if (recommendId > 0 && server->number() == recommendId) return server;
    recommended.push_back(server);
  }
  if (!recommended.empty()) {
    const Server drawn = recommended[eng::range(0, int32_t(recommended.size()))];
    recommendId = drawn->number();
    return drawn;
  }
  // With nothing recommended, the state decides before the list order: a Hot server at the end
  // comes before a Normal one at the top. A flag of 0 counts as Normal. Mang and NotOpen are not
  // in the row, so a list of only those gives null.
  for (int32_t wanted : {ServerType::Hot, ServerType::Normal, ServerType::Weihu, ServerType::Close})
    for (const Server& server : candidates)
      if ((server->flag == 0 ? ServerType::Normal : server->flag) == wanted) return server;
  return nullptr;
}

bool ServerListManager::IfServerInfoExist(int32_t nID) {
  SCRIPTED_STATIC(ServerListManager, IfServerInfoExist, nID);
  return bool(GetServerInfoByIDTrue(nID));
}

bool ServerListManager::IsRecommondServer(int32_t serverId) {
  SCRIPTED_STATIC(ServerListManager, IsRecommondServer, serverId);
  // This refills the shared list: one that GetRecommentServersByRegionId() narrowed, and that a
  // caller still holds, becomes the full one again.
  return std::ranges::any_of(GetRecommentServers()->items, [=](const Server& one) { return one->id == serverId; });
}

bool ServerListManager::IsSameLanguageOrNotMultiLanguage(const Server& serverInfo) {
  SCRIPTED_STATIC(ServerListManager, IsSameLanguageOrNotMultiLanguage, serverInfo);
  return !SystemConfig::isMultiLanguagePackage || serverInfo->lang.empty() ||
         contains(serverInfo->lang, SystemConfig::LocalLanguage);
}

bool ServerListManager::IsDifferentRegionID(const std::string& cur, const std::string& server_region) {
  SCRIPTED_STATIC(ServerListManager, IsDifferentRegionID, cur, server_region);
  // Only the server's side has "1" as its default: an empty `cur` differs even from a server
  // without a region.
  return cur != (server_region.empty() ? "1" : server_region);
}

std::string ServerListManager::GetServerName(int32_t id) {
  SCRIPTED_STATIC(ServerListManager, GetServerName, id);
  constexpr int32_t kAllServersText = 334002;
  if (id == 0) return ExtensionUtil::ToLanguageNew(kAllServersText);
  const Server server = GetServerInfoByIDTrue(id);
  return server ? server->name : "";
}

std::string ServerListManager::GetServerState(const Server& info) {
  SCRIPTED_STATIC(ServerListManager, GetServerState, info);
  constexpr int32_t kMaintenanceText = 2060;
  return info && info->flag == ServerType::Weihu ? ExtensionUtil::ToLanguage(kMaintenanceText) : "";
}

static Ref<GameData::special_platform_serverlist> serversOfPlatform() {
  // The first fitting row counts. The helper takes a list, so the single platform id is wrapped in
  // one.
  return GameData::special_platform_serverlist::table.first([](const auto& row) {
    return GameData::special_platform_helper::IsInDeviceReq(make<List<int32_t>>(std::vector{row->platform_id()}));
  });
}

bool ServerListManager::hasOwnServers() { return bool(serversOfPlatform()); }

bool ServerListManager::isOfferedHere(const ServerInfo& server) {
  const auto own = serversOfPlatform();
  // A platform without a row of its own gets every server. Otherwise both ends of a range belong
  // to it: 100 to 199 lets in 100 and 199, but not 200.
  if (!own) return true;
  for (const auto& [key, range] : *own->server_list())
    if ((*range)[0] <= server.id && server.id <= (*range)[1]) return true;
  return false;
}

// ---- Several

Ref<ServerListManager::ServersById> ServerListManager::GetAllServer() {
  SCRIPTED_STATIC(ServerListManager, GetAllServer);
  // This is the map itself, not a copy. A new list comes as a new map, so whoever keeps this one
  // keeps the old servers.
  return m_Servers;
}

std::vector<Ref<ServerInfo>> ServerListManager::all() {
  // A vector of its own, so callers can erase from it without touching m_Servers.
  std::vector<Server> servers;
  if (m_Servers)
    for (const auto& entry : *m_Servers) servers.push_back(entry.value);
  return servers;
}

std::vector<std::string> ServerListManager::GetServerNames() {
  SCRIPTED_STATIC(ServerListManager, GetServerNames);
  std::vector<std::string> names;
  for (const Server& server : all()) names.push_back(server->name);
  return names;
}

static void keepRegion(ServerListManager::Servers& servers, const std::string& region) {
  std::erase_if(servers.items, [&](const Ref<ServerInfo>& server) { return server->region() != region; });
}

static std::vector<Ref<ServerInfo>> visibleServers(const Ref<LocalSettingData::Servers>& ids) {
  std::vector<Ref<ServerInfo>> servers;
  // The order of the ids is kept. Ids that the list no longer has, and servers that aren't open
  // yet, drop out.
  for (int32_t id : ids ? ids->items : std::vector<int32_t>())
    if (const auto server = ServerListManager::GetServerInfo(ServerListManager::GetServerInfoByIDTrue(id)))
      servers.push_back(server);
  return servers;
}

Ref<ServerListManager::Servers> ServerListManager::GetRecommentServers() {
  SCRIPTED_STATIC(ServerListManager, GetRecommentServers);
  std::vector<Server> servers = all();
  // The language isn't checked here, unlike in GetRecommentServer().
  std::erase_if(servers, [](const Server& server) { return server->is_recommend != 1 || !GetServerInfo(server); });
  _recommentServers->items = std::move(servers);
  return _recommentServers;
}

Ref<ServerListManager::Servers> ServerListManager::GetRecommentServersByRegionId(const std::string& region_id) {
  SCRIPTED_STATIC(ServerListManager, GetRecommentServersByRegionId, region_id);
  const auto servers = GetRecommentServers();
  keepRegion(*servers, region_id);
  return servers;
}

Ref<ServerListManager::Servers> ServerListManager::GetHistoryLoginServers() {
  SCRIPTED_STATIC(ServerListManager, GetHistoryLoginServers);
  const auto ids = login::settings().HistoryLoginServerList;
  // The flag is tested last, so it is set only once both the ids and a list are there. Later calls
  // return the shared list as it stands.
  if (ids && m_Servers && !std::exchange(_hasLoadHistoryLoginServers, true))
    _historyLoginServers->items = visibleServers(ids);
  return _historyLoginServers;
}

Ref<ServerListManager::Servers> ServerListManager::GetHistoryLoginServersByRegionId(const std::string& region_id) {
  SCRIPTED_STATIC(ServerListManager, GetHistoryLoginServersByRegionId, region_id);
  const auto byPlatform = login::settings().HistoryLoginServerListWithPlatform;
  // Recent servers are kept per platform where that map exists; a platform without an entry gives
  // an empty list.
  _historyLoginServers->items = visibleServers(byPlatform ? byPlatform->entries.get(Global::GetServerPlatform())
                                                          : login::settings().HistoryLoginServerList);
  keepRegion(*_historyLoginServers, region_id);
  return _historyLoginServers;
}

// ---- The player's choice

void ServerListManager::choose(const ServerInfo& server) {
  if (combineServerToggle) login::settings().SelectedPlatformTemp = Global::GetServerPlatform();
  // The id and the number must be saved together, since GetServerInfoByID() translates the one
  // into the other.
  login::settings().SelectedServerTemp = toText(server.id);
  login::settings().SelectedServerID = server.number();
  LocalSetting::Save();
}

std::string ServerListManager::nameOfChoice() {
  const int32_t chosen = login::settings().SelectedServerID;
  Server server = chosen == 0 ? GetRecommentServer() : GetServerInfoByID(chosen);
  // A chosen server with a colon in its name gives way to the recommended one.
  if (chosen != 0 && server && contains(server->name, ":")) server = GetRecommentServer();
  return server ? server->name : "";
}
