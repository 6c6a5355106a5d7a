/*
 * Turns the answer to an action into at most one call of special_handler. parse_action chooses
 * between the id of the error and that of the action, and both ways meet in system_info, which
 * passes the id on. The handler, the chats and the floating texts have no native body besides
 * their SCRIPTED line, since the scripts supply them.
 */
#include "world/player/ActionRespManager.h"

#include "kernel/Method.h"
#include "ui/dialogs/questions.h"

DESCRIBE(ActionRespManager)

void ActionRespManager::parse_action(int32_t actionId, int32_t errorId, const Value& param) {
  SCRIPTED(parse_action, actionId, errorId, param);
  // An errorId of 0 means success: (7, 0) reaches special_handler with 7, but (7, 42) with 42.
  if (errorId != 0)
    DoErrorLogic(actionId, errorId, param);
  else
    DoNoErrorLogic(actionId, errorId, param);
}
void ActionRespManager::DoErrorLogic(int32_t actionId, int32_t errorId, const Value& param) {
  SCRIPTED(DoErrorLogic, actionId, errorId, param);
  system_info(errorId, param);
}
void ActionRespManager::DoNoErrorLogic(int32_t actionId, int32_t errorId, const Value& param) {
  SCRIPTED(DoNoErrorLogic, actionId, errorId, param);
  // parse_action comes here with errorId 0, so the notice goes by the action.
  system_info(actionId, param);
}
void ActionRespManager::system_info(int32_t id, const Value& param) {
  SCRIPTED(system_info, id, param);
  // Id 0 has no notice. The content stays empty, so a handler has to work from the id and param.
  if (id != 0) special_handler(id, "", param);
}
std::string ActionRespManager::get_system_info_str(int32_t id, const Value& param) const {
  SCRIPTED(get_system_info_str, id, param);
  return "";
}
bool ActionRespManager::per_check(int32_t id, const std::string& content) const {
  SCRIPTED(per_check, id, content);
  // Only this one id is refused; the content plays no part.
  return id != 30071;
}
void ActionRespManager::Dialog(const std::string& content) {
  SCRIPTED(Dialog, content);
  tell({.text = content});
}

void ActionRespManager::special_handler(int32_t id, const std::string& content, const Value& param) {
  SCRIPTED(special_handler, id, content, param);
}
void ActionRespManager::system_chat(const std::string& content, int32_t channel) {
  SCRIPTED(system_chat, content, channel);
}
void ActionRespManager::common_chat(const std::string& content) { SCRIPTED(common_chat, content); }
void ActionRespManager::MsgBtn(int32_t id, const std::string& content) { SCRIPTED(MsgBtn, id, content); }
void ActionRespManager::BtnToDialog(int32_t id, const std::string& content) { SCRIPTED(BtnToDialog, id, content); }
void ActionRespManager::FloatText(const std::string& text) { SCRIPTED(FloatText, text); }
void ActionRespManager::FloatTips(const std::string& content) { SCRIPTED(FloatTips, content); }
void ActionRespManager::FloatSuccessTips(const std::string& content) { SCRIPTED(FloatSuccessTips, content); }
void ActionRespManager::CountDownMessage(int32_t id, const std::string& content) {
  SCRIPTED(CountDownMessage, id, content);
}
void ActionRespManager::SpotLight(const std::string& content, int32_t priority) {
  SCRIPTED(SpotLight, content, priority);
}
