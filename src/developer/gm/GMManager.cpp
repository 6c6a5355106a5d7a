/*
 * Runs the commands typed into the console. ProcessCommand splits the text into words, has
 * commandOf look up the first among the methods that reflection knows, and calls the method with
 * all the words. A name that is not found goes to a Lua function instead, if asksScripts allows
 * it. The commands at the end have no native effect beyond their SCRIPTED hook.
 */
#include "developer/gm/GMManager.h"

#include "actor/loading/ACTAssetObject.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "script/LuaManager.h"
#include "storage/SystemConfig.h"
#include "ui/panels/UIManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(GMManager)

// Every method that the scripts can call is a command, but for the console's own.
const Method* GMManager::commandOf(const std::string& name) {
  // These are no commands: typing ProcessCommand, for one, would make the console call itself with
  // the same text again and again.
  for (const char* own : {"ProcessCommand", "CheckHasCommand", "OnPlayerEnterWorld", "OnPlayerLeaveWorld"})
    if (name == own) return nullptr;
  // Only printskill is looked up as a static method; the others are called on the manager.
  return typeOf<GMManager>().method(name, name == "printskill" ? MethodForm::Static : MethodForm::Call);
}

// What no command is called goes to the scripts, where developers want it.
bool GMManager::asksScripts() {
  // It is enough that the file exists, as its content is not read here.
  return UIManager::IsInEditor() || eng::fileExists(SystemConfig::RuntimeResourcePath + "Config/luagm.txt");
}

void GMManager::ProcessCommand(Word cmd) {
  SCRIPTED(ProcessCommand, cmd);
  // Just one closing bar is cut: "f3|" becomes "f3".
  const std::string text = cmd.ends_with("|") ? cmd.substr(0, cmd.size() - 1) : cmd;
  const std::vector<std::string> words = split(text, " ");
  // The "@" is removed for the lookup only. "@printtask 5 9" calls printtask with "@printtask",
  // "5" and "9", which is why each command takes the typed name as its first parameter.
  const Method* command = commandOf(replace(words[0], "@", ""));
  // A native command takes precedence over the scripts, which are asked only when there is none of
  // that name. They get the text with its "@".
  if (!command && asksScripts()) {
    const auto handler =
        LuaManager::Instance()->GetLuaFunction<int32_t(std::string)>("LuaGMManager.GMExcuteWithCmdStr");
    if (!handler) throw MissingKey("the scripts have no LuaGMManager.GMExcuteWithCmdStr");
    handler(text);
    return;
  }
  if (command) {
    LoggerHelper::Debug("GM cmds:" + text);
    (*command)(this, std::vector<Value>(words.begin(), words.end()));
  }
  // This is a hint and no barrier; a command that was found has already run by now.
  if (!PlayerAvatar::Player()) LoggerHelper::Debug("登陆角色后才可以使用GM指令！");
}

bool GMManager::CheckHasCommand(Word content) const {
  SCRIPTED(CheckHasCommand, content);
  // Only the prefix counts, so "@" before an unknown name is accepted too.
  return content.starts_with("@");
}

void GMManager::OnPlayerEnterWorld() { SCRIPTED(OnPlayerEnterWorld); }
void GMManager::OnPlayerLeaveWorld() { SCRIPTED(OnPlayerLeaveWorld); }

// ---- Only scripts give these a body

void GMManager::printlocation(Word cmd) { SCRIPTED(printlocation, cmd); }
void GMManager::createrobot(Word cmd, Word value) { SCRIPTED(createrobot, cmd, value); }
void GMManager::deleteDriveBindInfo(Word cmd) { SCRIPTED(deleteDriveBindInfo, cmd); }
void GMManager::showhaoping(Word cmd) { SCRIPTED(showhaoping, cmd); }
void GMManager::f3(Word cmd) { SCRIPTED(f3, cmd); }
void GMManager::f1(Word cmd) { SCRIPTED(f1, cmd); }
void GMManager::f2(Word cmd) { SCRIPTED(f2, cmd); }
void GMManager::f(Word cmd) { SCRIPTED(f, cmd); }
void GMManager::m(Word cmd) { SCRIPTED(m, cmd); }
void GMManager::gem111(Word cmd) { SCRIPTED(gem111, cmd); }
void GMManager::ss(Word cmd) { SCRIPTED(ss, cmd); }
void GMManager::bb(Word cmd) { SCRIPTED(bb, cmd); }
void GMManager::grass(Word cmd, Word value) { SCRIPTED(grass, cmd, value); }
void GMManager::producerankinfo(Word cmd, Word rank) { SCRIPTED(producerankinfo, cmd, rank); }
