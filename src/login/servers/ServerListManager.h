#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "login/servers/ServerInfo.h"

// The game servers that the player can choose from. The list comes from a file on the device, else from the web, where
// it is fetched anew for as long as he stands at the login. Only a list with a server in it replaces the last one.
class ServerListManager : public Object {
  CLASS(ServerListManager, Object);
  using Server = Ref<ServerInfo>;
  using Servers = List<Server>;
  using ServersById = Map<int32_t, Server>;
  using Action = Callback<void()>;

  STATIC_FIELD(Ref<ServersById>, m_Servers);  // in the order of the file; none before the first list
  STATIC_FIELD(bool, isLoadLocalServer);
  STATIC_FIELD(bool, hasLoadLoaclServer);           // it has been reloaded at least once
  STATIC_FIELD(int32_t, downloadDelayTime, 30000);  // ms between reloads
  STATIC_FIELD(int32_t, ServerNumPerPage, 50);
  STATIC_FIELD(int64_t, serverTime);        // from the platform; 0: unknown
  STATIC_FIELD(bool, combineServerToggle);  // servers were merged, and each platform has a list of its own
  STATIC_FIELD(int32_t, recommendId);       // the number of the server that was recommended last

  // ---- Loading. Every callback runs once, when a list is there.
  static void Init(const Action& callback);
  static void CheckCombineServer();
  static void LoadServerList(const Action& callback);
  static void StartTimer();
  static void StopTimer();  // a reload that is on its way is dropped
  static void Step();       // tries again without the player's answer, when the device is online
  static void CheckRetryLoad(bool result);
  static bool HasReadServerListCorrectly();
  static std::string GetServerListForShot(const std::string& url);  // its file name

  // ---- One server; none when there is no such one
  static Server GetServerInfoByID(int32_t nID);  // for the chosen number: the entry that was chosen
  static Server GetServerInfoByIDTrue(int32_t nID);
  static Server GetSelectedInfoByName(const std::string& strServerName);  // of namesakes the chosen one
  static Server GetServerInfo(const Server& serverInfo);                  // none while it is hidden
  static Server GetRecommentServer();
  static bool IfServerInfoExist(int32_t nID);
  static bool IsRecommondServer(int32_t serverId);
  static bool IsSameLanguageOrNotMultiLanguage(const Server& serverInfo);
  static bool IsDifferentRegionID(const std::string& cur, const std::string& server_region);
  static std::string GetServerName(int32_t id);
  static std::string GetServerState(const Server& info);
  static bool isOfferedHere(const ServerInfo& server);  // some platforms have only a part of the servers
  static bool hasOwnServers();                          // is this such a platform?

  // ---- Several. The recommended ones share one list, which each question fills anew; so do the recent ones.
  static Ref<ServersById> GetAllServer();
  static std::vector<Server> all();
  static std::vector<std::string> GetServerNames();
  static Ref<Servers> GetRecommentServers();
  static Ref<Servers> GetRecommentServersByRegionId(const std::string& region_id);
  static Ref<Servers> GetHistoryLoginServers();
  static Ref<Servers> GetHistoryLoginServersByRegionId(const std::string& region_id);

  // ---- The player's choice, which the local settings keep
  static void choose(const ServerInfo& server);  // and saves
  static std::string nameOfChoice();             // that of the recommended server while he hasn't chosen

 private:
  static void load();
  static void reload();
  static bool loadOwnFile();
  static void DownloadServerListByUrl(const std::string& url);
  static void OnServerListLoaded(const std::string& urls, const Text& contents);
  static void OnServerListLoaded1(const std::string& urls, const Text& contents, const Text& errorMsg);
  static void OnBackUpServerListLoaded(const std::string& urls, const Text& contents);
  static bool takeDownload(const std::string& url, const Text& contents);
  static void take(const Ref<ServersById>& servers, const std::string& ownFile);
  static void fail(const std::string& url, const std::string& error = "");

  STATIC_FIELD(uint32_t, timerId);
  STATIC_FIELD(bool, _loadServerFailed);  // the player is being asked whether to try again
  STATIC_FIELD(bool, _hasSendError);
  STATIC_FIELD(bool, _hasLoadHistoryLoginServers);
  STATIC_FIELD(Ref<Servers>, _recommentServers, make<Servers>());
  STATIC_FIELD(Ref<Servers>, _historyLoginServers, make<Servers>());
};
