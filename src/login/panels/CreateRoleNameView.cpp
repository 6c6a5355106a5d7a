/*
 * Handles the naming of a new character, from the suggested name to the request that creates him.
 * The panel reports vocation and outfit through UpdateCurrentVocation, which asks the server for a
 * name when the kind of name changes. The flag isInputName decides between the two sources of the
 * text: once the player has typed, suggestions are neither asked for nor shown until he empties
 * the field or presses the dice. OnCreateRole sends the request and locks itself with isSendReq
 * until a failure or a timeout is reported.
 */
#include "login/panels/CreateRoleNameView.h"

#include "common/TessikUtils.h"
#include "events/SelectRoleEvents.h"
#include "features/character/playerNames.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/PlayerAccount.h"
#include "login/servers/ServerListManager.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParams.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleLogin {

DESCRIBE(CreateRoleNameView)

// The answers may come while the view is hidden.
void CreateRoleNameView::OnCreate() {
  constexpr int32_t kHasDice = 262;
  dice_.show(GameData::global_params_helper::GetGlobalParam(kHasDice) == "1");
  EventDispatcher::AddEventListener(LoginEvents::RANDOM_NAME_RESP, bind(this, &Self::OnRandomNameResp));
  EventDispatcher::AddEventListener(SelectRoleEvents::S_CREATE_ROLE_FAIL, bind(this, &Self::OnCreateRoleFail));
  EventDispatcher::AddEventListener(SelectRoleEvents::C_SERVER_REQ_TIMEOUT, bind(this, &Self::onReqTimeout));
}

// ---- Suggested names: one kind for the first vocation, one for all others

void CreateRoleNameView::UpdateCurrentVocation(int32_t vocation, int32_t fashion) {
  SCRIPTED(UpdateCurrentVocation, vocation, fashion);
  curFashion = fashion;
  preVocation = std::exchange(curVocation, vocation);
  // From Assassin (1) to Magic (2) the kind changes and a name is asked for; from one outfit to
  // another of the same vocation it doesn't. The first call finds None and goes on. The fashion is
  // stored above in any case, since the creation sends it.
  if (preVocation != Vocation::None && (preVocation == Vocation::Assassin) == (vocation == Vocation::Assassin)) return;
  LoggerHelper::Info("[RandomName Req] isInputName:" + toText(isInputName));
  if (!isInputName) RandomNameReq();
}

void CreateRoleNameView::RandomNameReq() {
  SCRIPTED(RandomNameReq);
  if (const auto account = PlayerAccount::current()) account->RandomNameReq(curVocation);
}

void CreateRoleNameView::OnRandomName() {
  SCRIPTED(OnRandomName);
  // The dice gives up a typed name. With the flag still set, OnRandomNameResp would drop the
  // answer.
  isInputName = false;
  RandomNameReq();
}

void CreateRoleNameView::OnRandomNameResp(const std::string& name) {
  SCRIPTED(OnRandomNameResp, name);
  if (!isInputName) input_->text(name);  // he may have typed one since it was asked for
}

void CreateRoleNameView::OnValueChange(const std::string& value) {
  SCRIPTED(OnValueChange, value);
  // A suggestion that is put into the field isn't editing, so it doesn't count as typed. Emptying
  // the field by hand lets suggestions in again.
  if (input_->editing()) isInputName = !value.empty();
}

// ---- Creating

bool CreateRoleNameView::IsValidChar(const std::string& str) const {
  SCRIPTED(IsValidChar, str);
  const Ref<eng::Font> font = input_->label() ? input_->label()->font() : nullptr;
  // With a texture, the font's own pictures decide. Without one, control characters, surrogates
  // and U+FFFD are refused, so an emoji outside the 16-bit range fails as a surrogate pair. An
  // empty text passes here and is left to the length test.
  return std::ranges::all_of(toU16(str), [&](char16_t unit) {
    return font && font->texture ? font->pictures.contains(unit) : unit >= ' ' && !isSurrogate(unit) && unit != 0xFFFD;
  });
}

bool CreateRoleNameView::accepts(const std::string& name) const {
  constexpr int32_t kUnknownCharacterText = 2035, kTooShortText = 2036, kTooLongText = 2062;
  constexpr int32_t kForbiddenName = 29, kTooManySpecialsTip = 30010;
  // The first test that fails chooses the message, so a short name that resembles the server's
  // gets the message about the server. Lengths are counted in UTF-16 units, not bytes, and both
  // limits are themselves allowed.
  if (!IsValidChar(name))
    TessikUtils::FloatTips(kUnknownCharacterText);
  else if (resemblesServer(name, ServerListManager::GetServerName(login::settings().SelectedServerID)))
    SystemInfoManager::Instance()->ShowErrorCodeWithObjs(kForbiddenName, {});
  else if (u16len(name) < GlobalParams::GetRoleNameMinLength())
    TessikUtils::FloatTips(kTooShortText);
  else if (u16len(name) > GlobalParams::GetRoleNameMaxLength())
    TessikUtils::FloatTips(kTooLongText);
  else if (hasTooManySpecials(name))
    SystemInfoManager::Instance()->Show(kTooManySpecialsTip);
  else
    return true;
  return false;
}

void CreateRoleNameView::OnCreateRole() {
  SCRIPTED(OnCreateRole);
  const std::string name = trim(input_->text());
  // A second press while a request is under way ends here without any message, because the flag is
  // tested before the name.
  if (isSendReq || !accepts(name)) return;
  isSendReq = true;
  login::settings().SelectedCharacter = name;
  LoggerHelper::Info(fmt("创号请求 用户名:{0},职业:{1}", name, curVocation));
  LoginManager::Instance()->logSelectServerOnce(name);
  EventDispatcher::TriggerEvent(LoginEvents::C_CREATE_ROLE, name, low8(curVocation), curFashion);
  login::reportStep(3008, fmt("点击创角按钮，角色名字：{0}，职业：{1}，", name, curVocation));
}

void CreateRoleNameView::OnCreateRoleFail(uint16_t errorId) {
  SCRIPTED(OnCreateRoleFail, errorId);
  // Frees the button for another try. The text and isInputName stay, so a typed name isn't
  // replaced by a suggestion.
  isSendReq = false;
}

void CreateRoleNameView::onReqTimeout() {
  SCRIPTED(onReqTimeout);
  isSendReq = false;
}

}  // namespace ModuleLogin
