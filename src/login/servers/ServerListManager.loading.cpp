/*
 * Loads the server list and tells those who wait for it. LoadServerList() or the timer's reload()
 * begins a load; load() tries a file on the device, then the web. The load finishes in take(),
 * which puts the new list in place and runs the callbacks, or in fail(), which may ask the player
 * to try again. ListLoad is the state they share: both finish through its end(), after which
 * answers still on their way are ignored.
 */
#include "login/servers/ServerListManager.h"

#include "core/attempt.h"
#include "core/time/TimerHeap.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "login/basics.h"
#include "net/HttpUtils.h"
#include "storage/ConstString.h"
#include "storage/ResLoader.h"
#include "tables/system/paramTables.h"
#include "tables/XMLDataDecoder.h"

namespace {

// Asked means that somebody waits for the list, Timed that only the timer wanted it. StopTimer()
// drops a Timed load, and its failure stays silent if there is a list already. The three flags are
// not reset by end(), so reloads don't repeat those log lines.
struct ListLoad {
  enum class State { Idle, Asked, Timed } state = State::Idle;
  uint32_t serial = 0;  // an answer to an earlier load is dropped
  std::vector<Callback<void()>> waiting;
  bool hasLoggedAnswer = false, hasLoggedDamage = false, hasLoggedBackup = false;

  std::vector<Callback<void()>> end() {
    state = State::Idle;
    serial++;
    // The callbacks are moved out, so one that starts a new load doesn't change the vector being
    // walked.
    return std::exchange(waiting, {});
  }
};
ListLoad& listLoad() { return eng::single<ListLoad>(); }

// The serial is that of the moment of asking. If a request went out at serial 4 and StopTimer()
// has made it 5, its answer does nothing. A request for the backup list belongs to the same load
// and has the same serial.
template<class... A> auto whileAwaited(void (*answer)(A...)) {
  return [answer, serial = listLoad().serial](A... arguments) {
    if (serial == listLoad().serial) answer(arguments...);
  };
}

// None from a damaged text, and from one without servers.
Ref<ServerListManager::ServersById> decodeServers(const std::string& source, std::string_view text) try {
  const auto servers = make<ServerListManager::ServersById>();
  for (const auto& row : XMLDataDecoder::xml2Dic(*XmlElement::parse(text))) {
    // Cells are matched to fields by name; a field without a cell keeps its default.
    const auto server = make<ServerInfo>();
    for (const Field& field : typeOf<ServerInfo>().fields)
      if (const std::string* cell = row.value.tryGet(std::string(field.name)))
        field.set(*server, XMLDataDecoder::GetValue(*cell, field));
    // This comes after the cells, so the id agrees with the key of the map whatever the row says.
    server->id = row.key;
    server->listedName = server->name;
    servers->entries.add(row.key, server);
  }
  return servers->size() > 0 ? servers : nullptr;
} catch (const Error& e) {
  eng::print(fmt("format error : {0} ex {1}", source, e.message()));
  return nullptr;
}

// The host of the lists of co-investment builds is the start option device.coInvestHost.
std::string addressOfList() {
  if (!login::isOn("IsUseCoInvestUrl")) return SystemConfig::ServerUrl;
  const std::string game = login::sdk().OrvelGameId();
  // A game without an entry is no failure: after a warning the ordinary address is used.
  if (const std::string* list = SystemConfig::coInvestDict ? SystemConfig::coInvestDict->entries.tryGet(game) : nullptr)
    return fmt("http://{0}/stable/xml/vkrt_{1}.xml", eng::deviceFact("coInvestHost"), *list);
  LoggerHelper::Warning("there is no co-investment server list for the game " + game);
  return SystemConfig::ServerUrl;
}

void reportDamagedList(const std::string& url) {
  if (!std::exchange(listLoad().hasLoggedDamage, true))
    LoggerHelper::Error(fmt("server_id:{0},platform:{1},uid:{2}", login::settings().SelectedServerID,
                            LoginInfo::platformName, LoginInfo::platformUid));
  // Unlike the log line above, this goes out for every damaged list.
  HttpUtils::reportError(1300,
                         fmt("从自动开服拿回来的服务器列表解析出现异常，现在读取备用服务器列表。平台：{0},url:{1}",
                             login::runsOn("ios") ? "IOS" : "Android", url));
}

}  // namespace

void ServerListManager::Init(const Action& callback) {
  SCRIPTED_STATIC(ServerListManager, Init, callback);
  constexpr int32_t kReloadPeriodParam = 219;
  // This may replace ServerUrl, so it must come before the load that reads it.
  CheckCombineServer();
  if (HasReadServerListCorrectly()) {
    callback.callIfAlive();
  } else {
    const auto period = GameData::global_params::table[kReloadPeriodParam];
    downloadDelayTime = period ? parseOrZero<int32_t>(period->value()) : 0;
    // A missing, unreadable or tiny period would make the timer run almost without pause: 500
    // becomes 30000, while 60000 stays.
    if (downloadDelayTime < 1000) downloadDelayTime = 30000;
    LoadServerList(callback);
  }
  if (const auto perPage = parseOrZero<int32_t>(SystemConfig::GetValueInCfg("ServerNumPerPage")); perPage > 0)
    ServerNumPerPage = perPage;
  // The load above reads the device's own file before it returns, so isLoadLocalServer is already
  // right here and can keep the timer off.
  StartTimer();
}

// "ServerListTab" is "platformSLTaddress|platformSLTaddress".
void ServerListManager::CheckCombineServer() {
  SCRIPTED_STATIC(ServerListManager, CheckCombineServer);
  const std::string lists = SystemConfig::GetValueInCfg("ServerListTab");
  combineServerToggle = !lists.empty() && (login::hasProgramVersion("1.7.2.0") || login::runsOn("windowsEditor"));
  const std::string& platform = login::settings().SelectedPlatformTemp;
  if (!combineServerToggle || platform.empty()) return;
  for (const std::string& item : split(lists, "|")) {
    // The letters of the separator all become "S", and empty pieces are dropped: "7SLTabc" turns
    // into "7SSSabc" and gives "7" and "abc". A capital S, L or T inside a platform or an address
    // would therefore split it too.
    const auto pieces = splitNonEmpty(replace(replace(trim(item), "L", "S"), "T", "S"), "S");
    // Incomplete items are passed over. If none fits, ServerUrl stays as it was.
    if (pieces.size() < 2 || trim(pieces[0]) != platform) continue;
    SystemConfig::ServerUrl = pieces[1];
    return;
  }
}

bool ServerListManager::HasReadServerListCorrectly() {
  SCRIPTED_STATIC(ServerListManager, HasReadServerListCorrectly);
  return m_Servers && m_Servers->size() > 0;
}

std::string ServerListManager::GetServerListForShot(const std::string& url) {
  SCRIPTED_STATIC(ServerListManager, GetServerListForShot, url);
  // "a/b/list.xml" gives "list.xml". Without a slash, rfind() gives npos, which plus 1 is 0, so
  // the whole text is returned.
  return url.substr(url.rfind('/') + 1);
}

// ---- Asking

void ServerListManager::LoadServerList(const Action& callback) {
  SCRIPTED_STATIC(ServerListManager, LoadServerList, callback);
  if (callback) listLoad().waiting.push_back(callback);
  // A load that is under way is joined, not repeated. If it was the timer's, it becomes an Asked
  // one, so StopTimer() no longer drops it and its failure is shown.
  if (std::exchange(listLoad().state, ListLoad::State::Asked) != ListLoad::State::Idle) return;
  if (std::exchange(_loadServerFailed, false)) ConfirmBox::Instance->Close();
  load();
}

void ServerListManager::StartTimer() {
  SCRIPTED_STATIC(ServerListManager, StartTimer);
  if (!isLoadLocalServer && !timerId) timerId = TimerHeap::AddTimer(downloadDelayTime, downloadDelayTime, &reload);
}

void ServerListManager::StopTimer() {
  SCRIPTED_STATIC(ServerListManager, StopTimer);
  TimerHeap::DelTimer(std::exchange(timerId, 0));
  // An Asked load goes on, because its callbacks still wait.
  if (listLoad().state == ListLoad::State::Timed) listLoad().end();
}

void ServerListManager::reload() {
  if (listLoad().state != ListLoad::State::Idle || _loadServerFailed) return;
  // Each reload may report one failure again; the player's retries in between don't.
  _hasSendError = false;
  listLoad().state = ListLoad::State::Timed;
  // It waits like any other callback, so the event comes only when a new list has been taken.
  listLoad().waiting.push_back([] {
    hasLoadLoaclServer = true;
    EventDispatcher::TriggerEvent(LoginEvents::C_REFRESH_SERVER_LIST);
  });
  load();
}

void ServerListManager::Step() {
  SCRIPTED_STATIC(ServerListManager, Step);
  // The callbacks that fail() kept are still waiting, so there is none to add.
  if (_loadServerFailed && eng::reachability() != eng::Reachability::NotReachable) LoadServerList(nullptr);
}

void ServerListManager::CheckRetryLoad(bool result) {
  SCRIPTED_STATIC(ServerListManager, CheckRetryLoad, result);
  // Cleared first, so that LoadServerList() doesn't close the box that was just answered.
  _loadServerFailed = false;
  if (result) return LoadServerList(nullptr);
  listLoad().end();
  eng::quit();
}

void ServerListManager::load() {
  if (loadOwnFile()) return;
  // An error while asking ends like a failed download; otherwise the state would never return to
  // Idle, and later loads would only join this one.
  try {
    DownloadServerListByUrl(addressOfList());
  } catch (const Error& e) {
    LoggerHelper::Except(e);
    fail(SystemConfig::ServerUrl, e.message());
  }
}

bool ServerListManager::loadOwnFile() {
  const std::string path = SystemConfig::RuntimeResourcePath + "Config/localServers.xml";
  Ref<ServersById> servers;
  try {
    if (const auto text = eng::readFileIfAny(path)) servers = decodeServers(path, *text);
  } catch (const FileError& e) {
    // A file that can't be read counts as none, and the download follows.
    LoggerHelper::Except(e);
  }
  // Set before take(), because that already runs the waiting callbacks.
  isLoadLocalServer = bool(servers);
  if (servers) take(servers, path);
  return bool(servers);
}

void ServerListManager::DownloadServerListByUrl(const std::string& url) {
  SCRIPTED_STATIC(ServerListManager, DownloadServerListByUrl, url);
  if (url.empty()) return fail(url);
  // With openCDNBak the answer brings an error text and any bad list fails at once. Without it, a
  // damaged list is replaced by the backup list.
  if (SystemConfig::openCDNBak)
    ResLoader::DownloadCdnResources2Text(url, whileAwaited(&OnServerListLoaded1));
  else
    ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(url), whileAwaited(&OnServerListLoaded));
}

// ---- Answers

void ServerListManager::OnServerListLoaded(const std::string& urls, const Text& contents) {
  SCRIPTED_STATIC(ServerListManager, OnServerListLoaded, urls, contents);
  if (!std::exchange(listLoad().hasLoggedAnswer, true)) LoggerHelper::Info("===OnServerListLoaded===urls:" + urls);
  // An empty answer fails right away; only a text that can't be used leads to the backup.
  if (contents.isEmpty()) return fail(urls);
  if (takeDownload(urls, contents)) return;
  reportDamagedList(urls);
  if (SystemConfig::ServerUrl.empty()) return fail(urls);
  // The backup has the same file name as the list: for "a/list.xml" it is "backupservers/list.xml"
  // below RemoteResourcesUrl.
  const std::string backup =
      SystemConfig::RemoteResourcesUrl + "backupservers/" + GetServerListForShot(SystemConfig::ServerUrl);
  ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(backup), whileAwaited(&OnBackUpServerListLoaded));
}

void ServerListManager::OnServerListLoaded1(const std::string& urls, const Text& contents, const Text& errorMsg) {
  SCRIPTED_STATIC(ServerListManager, OnServerListLoaded1, urls, contents, errorMsg);
  if (!std::exchange(listLoad().hasLoggedAnswer, true)) LoggerHelper::Info("===OnServerListLoaded1===urls:" + urls);
  if (takeDownload(urls, contents)) return;
  LoggerHelper::Info(
      fmt("OnServerListLoaded1():IsNullOrEmpty,urls:{0} contens:{1} errorMsg:{2}", urls, "", errorMsg.view()));
  fail(urls, errorMsg.str());
}

void ServerListManager::OnBackUpServerListLoaded(const std::string& urls, const Text& contents) {
  SCRIPTED_STATIC(ServerListManager, OnBackUpServerListLoaded, urls, contents);
  if (!std::exchange(listLoad().hasLoggedBackup, true))
    LoggerHelper::Error("===OnBackUpServerListLoaded===urls:" + urls);
  if (!takeDownload(urls, contents)) fail(urls);
}

bool ServerListManager::takeDownload(const std::string& url, const Text& contents) {
  // Decoding comes first, so a damaged text never overwrites the copy on the device.
  const auto servers = contents.isEmpty() ? nullptr : decodeServers(url, contents.view());
  if (!servers) return false;
  attempt("the copy of the server list", [&] {
    LocalSetting::LoadConfig();
    ResLoader::WriterFile(ConstString::ServerListPath, *contents);
  });
  take(servers, "");
  return true;
}

void ServerListManager::take(const Ref<ServersById>& servers, const std::string& ownFile) {
  // The load ends before the callbacks run, so one of them can ask for a new load.
  const auto waiting = listLoad().end();
  m_Servers = servers;
  // Built anew, so that servers gone from the list leave no numbers behind.
  LocalSetting::serverNumbers = make<Map<int32_t, int32_t>>();
  for (const Server& server : all()) LocalSetting::serverNumbers->entries.set(server->id, server->number());
  attempt("the local settings", &LocalSetting::Init);
  if (!ownFile.empty()) ConstString::ServerListPath = ownFile;
  // Each callback has its own attempt, so that one that throws doesn't keep the list from the
  // others.
  for (const Action& callback : waiting) attempt("the server list", [&] { callback.callIfAlive(); });
}

// Whoever has a list isn't troubled by a reload that fails.
void ServerListManager::fail(const std::string& url, const std::string& error) {
  const bool isBackupNetwork = SystemConfig::openCDNBak;
  if (!std::exchange(_hasSendError, true)) {
    if (isBackupNetwork)
      HttpUtils::reportError(SystemConfig::IsCDNBakUrl(url) ? 9993 : 9995, fmt("error = {0}, url = {1}", error, url));
    else
      HttpUtils::reportError(1105, "获取服务器列表失败=" + url);
  }
  // Must be read before end(), which sets the state to Idle.
  const bool wasTimed = listLoad().state == ListLoad::State::Timed;
  const auto waiting = listLoad().end();
  if (wasTimed && HasReadServerListCorrectly()) return;
  // The callbacks are put back for the retry. _loadServerFailed then holds off the timer's reloads
  // and lets Step() try again.
  listLoad().waiting = waiting;
  _loadServerFailed = true;
  ConfirmBox::Instance->Show(bootText(19) + (isBackupNetwork ? "(C0004)" : "(E0003)"), &CheckRetryLoad, bootText(6),
                             bootText(7), true);
}
