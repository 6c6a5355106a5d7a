/*
 * Lets the player pick one of his characters and start the game with it. OnShow takes the avatars
 * from the current account, sorts them and selects the first; each selection then sets the name,
 * the server and the model on show. OnStartGame needs both a server and a character and sends its
 * request as an event. isSendReq blocks further requests until a timeout or the next opening.
 */
#include "login/panels/SelectRolePanel.h"

#include "core/Global.h"
#include "events/SelectRoleEvents.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/PlayerAccount.h"
#include "login/roles/SelectRoleManager.h"
#include "login/servers/ServerListManager.h"
#include "tables/growth/fashion_helper.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"

namespace ModuleLogin {

DESCRIBE(RoleInfoItem, SelectRolePanel)

static constexpr size_t kLeastSlots = 3;

void RoleInfoItem::OnCreate() {
  const bool isArabic = SystemConfig::isArabicLayout();
  name_->align(int32_t(isArabic ? TextAlignment::LowerLeft : TextAlignment::LowerRight));
}

void RoleInfoItem::Refresh() {
  SCRIPTED(Refresh);
  const Ref<AvatarInfo> avatar = record();
  facts_.show(bool(avatar));
  name_->text(avatar ? fmt("{0} {1}", ExtensionUtil::ToTopLevelString(avatar->Level), avatar->Name) : "");
  if (!avatar) return;
  portrait_->SetIcon(GameData::portraitIcon(avatar->HeadDressId, avatar->Vocation), 0);
}

void RoleInfoItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  // An empty slot stands for a character yet to be made: it closes this panel and changes the
  // operation. The event below goes out for filled and empty slots alike.
  if (!record()) {
    ExtensionUtil::Close(PanelName::SelectRole);
    SelectRoleManager::Instance()->SetCurOperation(SelectRoleManager::ChangeRole);
  }
  EventDispatcher::TriggerEvent(SelectRoleEvents::CLICK_CREATED_ROLE_ITEM, Index);
}

void SelectRolePanel::OnCreate() {
  // The surface is always there, but it answers to drags only when isDevado is set.
  SelectRoleComponent::addTo(node(), bind(SelectRoleManager::Instance(), &SelectRoleManager::CreateRoleRotate))
      ->Dragable = Global::isDevado;
  login::reportStep(3005, "加载选角界面");
}

void SelectRolePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(SelectRoleEvents::C_SERVER_REQ_TIMEOUT, &SelectRolePanel::onReqTimeout);
  listen(SelectRoleEvents::SHOW_SELECT_ROLE_FUNCTION, &SelectRolePanel::OnShowSelectRoleFunction);
  listen(SelectRoleEvents::RETURN_SELECT_SEVERS, &SelectRolePanel::OnBack);
  isSendReq = false;
  // Comes before InitAvatarList, whose selection may replace this server by the one in
  // SelectedServerTemp.
  OnSelectServerReturn(login::settings().SelectedServerID);
  InitAvatarList();
  if (PlayerAccount::current()) SelectRoleManager::Instance()->CreateCreatedRoleModel(_avatarList);
  BasePanel::OnShow(data);
}

void SelectRolePanel::OnClose() {
  SCRIPTED(OnClose);
  SelectRoleManager::Instance()->HideCreatedRole(SelectRoleManager::kNone, 3);
  BasePanel::OnClose();
}

void SelectRolePanel::InitAvatarList() {
  SCRIPTED(InitAvatarList);
  const auto account = PlayerAccount::current();
  if (!account) return;
  std::vector<Ref<AvatarInfo>> avatars;
  for (const auto& entry : *account->avatarList) avatars.push_back(entry.value);
  // Highest level first, then the character played last is moved to the front while the others
  // keep their order. Levels 30, 50 and 40, with the 30 played last, end up as 30, 50, 40.
  sortStable(avatars, [this](const auto& a, const auto& b) { return Sort(a, b); });
  std::ranges::stable_partition(avatars,
                                [](const auto& one) { return one->DBID == login::settings().SelectedAvatarDbid; });
  _avatarList->items = avatars;
  RefreshConetent();
  // Cleared before the early return, so that an account without characters keeps no earlier choice
  // and OnStartGame refuses.
  _curSelectAvatarInfo = nullptr;
  if (avatars.empty()) return;
  slots_->SelectedIndex(0);
  // Called directly, so that name, server and model are set even when index 0 was selected before.
  OnSelectChanged(&*slots_, 0);
}

int32_t SelectRolePanel::Sort(const Ref<AvatarInfo>& a, const Ref<AvatarInfo>& b) const {
  SCRIPTED(Sort, a, b);
  // Negative puts a first: levels 50 and 30 give 0 - 1 = -1. Equal levels give 0 and keep their
  // order.
  return (a->Level < b->Level) - (a->Level > b->Level);
}

void SelectRolePanel::RefreshConetent() {
  SCRIPTED(RefreshConetent);
  std::vector<Ref<AvatarInfo>> slots = _avatarList->items;
  // Fills up a copy with null records, which are drawn as empty slots: two characters give three
  // slots, the last one empty. Five give five, none of them empty, and scrolling is turned on.
  slots.resize(std::max(slots.size(), kLeastSlots));
  slots_->Fill<RoleInfoItem>(slots);
  window_->ScrollRect()->enabled(slots.size() > kLeastSlots);
}

void SelectRolePanel::OnSelectChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectChanged, list, index);
  // A negative index becomes a huge size_t, so it too ends as no avatar, like a click on an empty
  // slot.
  const Ref<AvatarInfo> avatar = _curSelectAvatarInfo =
      size_t(index) < _avatarList->size() ? (*_avatarList)[index] : nullptr;
  name_->text(avatar ? avatar->Name : "");
  // Text that isn't a number gives 0.
  _curSelectServerId = avatar ? parseOrZero<int32_t>(login::settings().SelectedServerTemp) : 0;
  if (!avatar) return ExtensionUtil::Show(PanelName::CreateRole);
  SelectRoleManager::Instance()->SetRoleInfo(avatar->Vocation, PanelName::SelectRole);
  OnSelectServerReturn(_curSelectServerId);
}

void SelectRolePanel::OnSelectServerReturn(int32_t serverId) {
  SCRIPTED(OnSelectServerReturn, serverId);
  const auto server = ServerListManager::GetServerInfoByIDTrue(serverId);
  // An unknown server leaves the id as it was; OnStartGame looks it up again before using it.
  if (server) _curSelectServerId = serverId;
  SetSelectServerName(server ? Text(server->name) : Text());
}

void SelectRolePanel::SetSelectServerName(const Text& name) { SCRIPTED(SetSelectServerName, name); }

void SelectRolePanel::OnShowSelectRoleFunction(bool isShow) {
  SCRIPTED(OnShowSelectRoleFunction, isShow);
  start_.show(isShow);
  back_.show(isShow);
  window_.show(isShow);
}

void SelectRolePanel::OnStartGame() {
  SCRIPTED(OnStartGame);
  constexpr int32_t kCannotStartText = 2046, kChooseCharacterText = 2047, kChooseServerText = 2039;
  if (isSendReq) return;
  const auto server = ServerListManager::GetServerInfoByIDTrue(_curSelectServerId);
  if (!server || !_curSelectAvatarInfo)
    return tell({.title = kCannotStartText,
                 .text = server ? kChooseCharacterText : kChooseServerText,
                 .panel = PanelName::SystemAlert});
  // Remembered so that InitAvatarList puts this character first next time.
  login::settings().SelectedAvatarDbid = _curSelectAvatarInfo->DBID;
  LoginManager::Instance()->CurrentServer(server);
  // Raised before the event, so that a listener reporting a timeout at once can still lower it.
  isSendReq = true;
  EventDispatcher::TriggerEvent(LoginEvents::C_START_GAME_REQ, _curSelectAvatarInfo->DBID);
  login::reportStep(3006, "点击选角界面进入游戏");
}

void SelectRolePanel::onReqTimeout() {
  SCRIPTED(onReqTimeout);
  // Lets the player press start again.
  isSendReq = false;
}

void SelectRolePanel::OnBack() {
  SCRIPTED(OnBack);
  PlayerAccount::current()->ExitLoginReq();
}

}  // namespace ModuleLogin
