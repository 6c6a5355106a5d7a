/*
 * Lists one region's servers by category and lets the player choose one. OnShow settles the region
 * first, then OnRefreshServerList builds the categories and shows the one at _curIndex; the two
 * refresh events and a new server time repeat that build. A tap in the category list only changes
 * the index and refills the server list. A tap on a server makes the choice, announces it and
 * closes the panel, which brings the login panel back.
 */
#include "login/panels/SelectServerPanel.h"

#include "core/Global.h"
#include "kernel/sort.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/PlayerAccount.h"
#include "login/servers/ServerListManager.h"
#include "ui/panels/PanelName.h"

namespace ModuleLogin {

DESCRIBE(ServerMenuData, ServerMenuItem, ServerInfoItem, SelectServerPanel)

// ---- The items

Ref<ServerMenuData> ServerMenuData::GetServerMenuData(const std::string& name, int32_t iconId) {
  SCRIPTED_STATIC(ServerMenuData, GetServerMenuData, name, iconId);
  const auto category = make<ServerMenuData>();
  category->name = name;
  category->iconId = iconId;
  return category;
}

void ServerMenuItem::Refresh() {
  SCRIPTED(Refresh);
  // Both buttons carry the name, because ShowSelected only swaps which of them is visible and sets
  // no text.
  for (const Found<KButton> button : {plain_.get(), selected_.get()})
    button->Label()->text(record() ? record()->name : "");
}

void ServerMenuItem::ShowSelected(bool selected) {
  selected_.show(selected);
  plain_.show(!selected);
}

void ServerMenuItem::InitGreenPoint() { SCRIPTED(InitGreenPoint); }

static bool hasCreatedOn(int32_t server) {
  // With a platform selected and a map by platform present, only that platform's list counts;
  // otherwise the common list does. A null list means no character there.
  const LocalSettingData& settings = login::settings();
  const auto byPlatform = settings.SelectedPlatformTemp.empty() ? nullptr : settings.CreateRoleServerListWithPlatform;
  const auto servers =
      byPlatform ? byPlatform->entries.get(settings.SelectedPlatformTemp) : settings.CreateRoleServerList;
  return servers && std::ranges::count(servers->items, server) > 0;
}

void ServerInfoItem::Refresh() {
  SCRIPTED(Refresh);
  // An item without a record hides itself and stops before the record is dereferenced.
  Visible(bool(record()));
  if (!record()) return;
  const ServerInfo& server = *record();
  name_->text(server.name);
  isNew_.show(server.is_new == 1);
  hasCharacter_.show(hasCreatedOn(server.id));
  // Every mark is set on each refresh, shown or hidden, so none stays from an earlier record. Two
  // flags share the closed mark.
  full_.show(server.flag == ServerType::Hot);
  busy_.show(server.flag == ServerType::Mang);
  smooth_.show(server.flag == ServerType::Normal);
  closed_.show(server.flag == ServerType::Weihu || server.flag == ServerType::Close);
  notOpen_.show(server.flag == ServerType::NotOpen);
}

void ServerInfoItem::OnClick() {
  SCRIPTED(OnClick);
  const int32_t number = record()->number();
  // The choice comes before the event, so listeners run with it already made.
  ServerListManager::choose(*record());
  LoggerHelper::Info(fmt("选中服务器ID:{0}", number));
  EventDispatcher::TriggerEvent(LoginEvents::C_SELECT_SERVER_RETURN, number);
  ExtensionUtil::Close(PanelName::Server);
}

// ---- The categories

static bool playsAsIos() {
  // Only on Windows with "inside" on does the launcher decide: its orvelpid "2" counts as iOS,
  // while missing launcher data does not. Elsewhere the real platform answers.
  if (!login::runsOn("windows") || !login::isOn("inside")) return login::runsOn("ios");
  const auto launcher = LoginManager::Instance()->GetWindowsPlatformLoginData();
  return launcher && launcher->orvelpid == "2";
}

// Takes its list by value, so the filter leaves the manager's own lists whole.
static SelectServerPanel::Servers offered(SelectServerPanel::Servers servers) {
  const bool isIos = playsAsIos();
  std::erase_if(servers, [=](const Ref<ServerInfo>& server) {
    return (isIos && server->is_ios_show != 0) || !ServerListManager::isOfferedHere(*server);
  });
  return servers;
}

static SelectServerPanel::Servers listedIn(const std::string& region) {
  SelectServerPanel::Servers servers = offered(ServerListManager::all());
  // Region "1" has an extra condition: GetServerInfo must also find the server.
  std::erase_if(servers, [&](const Ref<ServerInfo>& server) {
    return server->region() != region || (region == "1" && !ServerListManager::GetServerInfo(server));
  });
  // Highest id first. The order of the groups and the slicing into pages below both rest on this.
  sortStable(servers, [](const auto& a, const auto& b) { return a->id > b->id; });
  return servers;
}

std::vector<Ref<ServerMenuData>> SelectServerPanel::categoriesOf(const std::string& region) {
  constexpr int32_t kRecommendedText = 2004, kRecentText = 2005;
  std::vector<Ref<ServerMenuData>> categories;
  // The returned reference shares the entry just pushed, so servers added through it later appear
  // in the category too.
  const auto add = [&](const std::string& name, Servers servers) {
    categories.push_back(ServerMenuData::GetServerMenuData(name, 0));
    categories.back()->servers = std::move(servers);
    return categories.back();
  };
  // These two entries are added even when empty, so recommended is always index 0 and recent index
  // 1, where _curIndex starts.
  add(ExtensionUtil::ToLanguage(kRecommendedText),
      offered(ServerListManager::GetRecommentServersByRegionId(region)->items));
  add(ExtensionUtil::ToLanguage(kRecentText),
      offered(ServerListManager::GetHistoryLoginServersByRegionId(region)->items));

  OrderedMap<std::string, Ref<ServerMenuData>> groups;
  Servers rest;
  for (const Ref<ServerInfo>& server : listedIn(region)) {
    // This renames the shared ServerInfo itself, so the items show that name wherever the server
    // is listed.
    server->name = server->ownName();
    const std::string& group = server->region_name;
    // An empty group or "0" means no group; such servers go to the numbered pages.
    if (group.empty() || group == "0") {
      rest.push_back(server);
      continue;
    }
    // A group's category is made when its first server turns up, so groups stand in the order of
    // their highest id.
    if (!groups.has(group)) groups.add(group, add(server->ownRegionName(), {}));
    groups[group]->servers.push_back(server);
  }

  // The pages count from the oldest server, so that only the first entry may be short.
  const int64_t count = std::ssize(rest), perPage = std::max(ServerListManager::ServerNumPerPage, 1);
  // With 250 servers and 100 a page there are (250 + 99) / 100 = 3 pages. Page 2 comes first, as
  // "201-300", with the 50 newest from the front of rest; page 0 comes last, as "1-100", with the
  // final 100. No servers give no page.
  for (int64_t page = (count + perPage - 1) / perPage; page-- > 0;) {
    const int64_t older = page * perPage;
    add(fmt("{0}-{1}", older + 1, older + perPage),
        Servers(rest.end() - std::min(count, older + perPage), rest.end() - older));
  }
  return categories;
}

// ---- The panel

void SelectServerPanel::OnCreate() {
  constexpr int32_t kSwitchText = 436006;
  if (switch_.get()) switch_->Label()->text(ExtensionUtil::ToLanguageNew(kSwitchText));
}

void SelectServerPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(LoginEvents::C_REFRESH_SPECIAL_SERVER_LIST, &SelectServerPanel::OnRefreshServerList);
  listen(LoginEvents::C_REFRESH_SERVER_LIST, &SelectServerPanel::OnRefreshServerList);
  // The region must be settled before the lists are built from it.
  RefreshRegionInfo(data);
  OnRefreshServerList();
  if (PlayerAccount::is_new_role && LoginInfo::platformName == "belmor")
    login::sdk().callOrvelInvoke("bm_selectServer");
  BasePanel::OnShow(data);
}

void SelectServerPanel::OnClose() {
  SCRIPTED(OnClose);
  // Runs however the panel is closed, after a choice as well as after the back button.
  ExtensionUtil::Show(PanelName::Login);
  BasePanel::OnClose();
}

std::string SelectServerPanel::GetSelectedRegionId() {
  SCRIPTED(GetSelectedRegionId);
  // Once set, the region sticks. Until then it is that of the server now selected by name, or "1"
  // if none is found.
  if (!_curReginId.empty()) return _curReginId;
  const auto current = ServerListManager::GetSelectedInfoByName(LoginManager::Instance()->serverName);
  return _curReginId = current ? current->region() : "1";
}

void SelectServerPanel::RefreshRegionInfo(const Value& data) {
  SCRIPTED(RefreshRegionInfo, data);
  constexpr int32_t kFirstRegionText = 436004, kSecondRegionText = 436005;
  // Called for its side effect: _curReginId is filled even when the switch below is off and the
  // data is ignored.
  GetSelectedRegionId();
  if (!Global::IsOpenLegionSwich()) return;
  if (!data.isNone()) _curReginId = toText(data);
  // Regions other than "1" and "2" leave the title as it is.
  if (title_.get() && (_curReginId == "1" || _curReginId == "2"))
    title_->text(ExtensionUtil::ToLanguageNew(_curReginId == "1" ? kFirstRegionText : kSecondRegionText));
}

void SelectServerPanel::OnRefreshServerList() {
  SCRIPTED(OnRefreshServerList);
  _serverMenuList = categoriesOf(GetSelectedRegionId());
  categories_->Fill<ServerMenuItem>(_serverMenuList);
  categories_->SelectedIndex(_curIndex);
  // The category objects are new, so the server list is filled again even though the index has not
  // changed.
  RefreshServerList(_curIndex);
}

void SelectServerPanel::RefreshServerList(int32_t index) {
  SCRIPTED(RefreshServerList, index);
  _curIndex = index;
  // An index beyond the categories, possible when a rebuild yields fewer, shows an empty list.
  const Servers servers =
      index >= 0 && index < std::ssize(_serverMenuList) ? _serverMenuList[index]->servers : Servers();
  nothing_.show(servers.empty());
  if (login::isOn("CloseServersOptimize"))
    servers_->Fill<ServerInfoItem>(servers);
  else
    servers_->FillLong<ServerInfoItem>(servers);
}

void SelectServerPanel::OnSwithBtn() {
  SCRIPTED(OnSwithBtn);
  ExtensionUtil::Show(PanelName::SelectServerZone);
  ClosePanel();
}

void SelectServerPanel::SdkGetServerTimeHandler(const Text& serverTime) {
  SCRIPTED(SdkGetServerTimeHandler, serverTime);
  // Text that is not a number keeps the previous time; the lists are rebuilt either way.
  ServerListManager::serverTime = tryParse<int64_t>(serverTime.view()).value_or(ServerListManager::serverTime);
  OnRefreshServerList();
}

}  // namespace ModuleLogin
