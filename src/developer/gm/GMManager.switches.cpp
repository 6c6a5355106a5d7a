/*
 * Sets the switches and tuning values that other parts of the game read: fields of GMManager, and
 * statics of the AI, network, camera, chat and display classes. Most commands only store a value,
 * so the effect comes when the reader next looks. A few also act at once, such as closemonsterai,
 * which makes living monsters choose their AI again, and setclosetimeout, which passes the time to
 * the current connection. The word that turns a switch on differs between commands, so look at
 * each comparison.
 */
#include "actor/ACTAnimationController.h"
#include "combat/movement/inputStates.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "developer/gm/GMManager.h"
#include "developer/menu/screenScale.h"
#include "developer/profiling/FPSCounter.h"
#include "engine/Screen.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "features/chat/ChatManager.h"
#include "net/entities/EntityMgr.h"
#include "net/ServerProxy.h"
#include "net/TCPClientWorker.h"
#include "ui/hud/numbers/HPPanel.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/EntityMonsterBase.h"

void GMManager::ai(Word cmd, Word value) {
  SCRIPTED(ai, cmd, value);
  EntityAI::aiState = value != "0";
}
void GMManager::closefx(Word cmd, Word value) {
  SCRIPTED(closefx, cmd, value);
  // "0" sets the flag and stops the effects; any other word lets them show.
  close_fx = value == "0";
}

void GMManager::closemonsterai(Word cmd, Word value) {
  SCRIPTED(closemonsterai, cmd, value);
  // The flag is set before the loop, so that it already holds its new value when each ChangeAI
  // runs.
  close_all_monster_ai = value == "0";
  // The ids are copied first, so the walk stays valid even if the manager's list changes during
  // it. An id whose entity isn't an EntityMonsterBase is passed over.
  for (const uint32_t id : std::vector(EntityMgr::Instance()->entityMonsterIdList()->items))
    if (const auto monster = cast<EntityMonsterBase>(EntityMgr::Instance()->GetEntity(id))) monster->ChangeAI();
}

void GMManager::closepetattk(Word cmd, Word value) {
  SCRIPTED(closepetattk, cmd, value);
  close_pet_attk = value == "0";
}
void GMManager::printskill(Word cmd, Word value) {
  // A static method has no object to hand to the script, so this form names the class instead.
  SCRIPTED_STATIC(GMManager, printskill, cmd, value);
  // Here "0" turns the logging on, and every other word turns it off.
  print_skill = value == "0";
}
void GMManager::showrepath(Word cmd, Word value) {
  SCRIPTED(showrepath, cmd, value);
  needshowrepath = value == "1";
}
void GMManager::show_all_fashion(Word cmd, Word value) {
  SCRIPTED(show_all_fashion, cmd, value);
  // "1" keeps the filter, so shapes above the world's level stay hidden; another number lifts it.
  // A word that is no number throws and leaves the filter alone.
  OpenShapeWLvFiltrate = parse<int32_t>(value) == 1;
}
void GMManager::printanimatorlog(Word cmd, Word value) {
  SCRIPTED(printanimatorlog, cmd, value);
  ACTAnimationController::printanilog = value == "1";
}

// ---- The connection

void GMManager::printlog(Word cmd, Word value) {
  SCRIPTED(printlog, cmd, value);
  LoggerHelper::Error("printlog:" + value);
  // As with printskill, "0" is the word that starts the logging.
  GameLoader::Utils::Network::TCPClientWorker::printLog = value == "0";
}
void GMManager::setclosetimeout(Word cmd, Word value) {
  SCRIPTED(setclosetimeout, cmd, value);
  const auto milliseconds = parse<int32_t>(value);
  LoggerHelper::Error("setclosetimeout:" + value);
  // The static and the current worker are both given the new time, so they agree after the
  // command. The parse above comes first, so a bad word changes neither.
  GameLoader::Utils::Network::TCPClientWorker::CLOSE_TIMEOUT = milliseconds;
  ServerProxy::m_tcpWorker()->SetCLoseTimeOut(milliseconds);
}

// ---- What is shown

void GMManager::closeexp(Word cmd, Word value) {
  SCRIPTED(closeexp, cmd, value);
  ModuleMainUI::HPPanel::isShowExp = value == "1";
}
void GMManager::show_txt_id(Word cmd, Word value, Word size) {
  SCRIPTED(show_txt_id, cmd, value, size);
  // The size is parsed before the switch is touched, so a bad size leaves showLangId as it was.
  ExtensionUtil::showLangIdSize = parse<int32_t>(size);
  ExtensionUtil::showLangId = value == "1";
}
void GMManager::show_time_scale_info(Word cmd, Word value) {
  SCRIPTED(show_time_scale_info, cmd, value);
  // The counter is flipped by each call, while the value decides only whether the extra info is
  // on.
  FPSCounter::Toggle();
  FPSCounter::_showInfo = value == "1";
}
void GMManager::voicetest(Word cmd, Word value, Word text) {
  SCRIPTED(voicetest, cmd, value, text);
  // The number is checked first; if it throws, the text of the last test stays in place.
  GMState::enableVoiceTest = parse<int32_t>(value) == 1;
  ChatManager::Instance()->voiceTestText = text;
}
void GMManager::changephotostatus(Word cmd, Word status) {
  SCRIPTED(changephotostatus, cmd, status);
  GMState::forceChangePhotoStatus = true;
  // The status is kept as text and isn't checked here.
  GMState::setPhotoStatus = status;
}

void GMManager::bounds1(Word cmd, Word pixels) {
  SCRIPTED(bounds1, cmd, pixels);
  // The four bounds are separate statics, and each command sets one and leaves the other three
  // alone. Fractions are accepted.
  CameraManager::BOUNDS1 = parse<float>(pixels);
}
void GMManager::bounds2(Word cmd, Word pixels) {
  SCRIPTED(bounds2, cmd, pixels);
  CameraManager::BOUNDS2 = parse<float>(pixels);
}
void GMManager::bounds3(Word cmd, Word pixels) {
  SCRIPTED(bounds3, cmd, pixels);
  CameraManager::BOUNDS3 = parse<float>(pixels);
}
void GMManager::bounds4(Word cmd, Word pixels) {
  SCRIPTED(bounds4, cmd, pixels);
  CameraManager::BOUNDS4 = parse<float>(pixels);
}

void GMManager::set_older_user(Word cmd, Word value) {
  SCRIPTED(set_older_user, cmd, value);
  // The word is stored as it stands, so whoever reads the preference must cope with any text.
  eng::preferences().setText("IsSeasonOlderUser", value);
}

// ---- The engine

void GMManager::frame(Word cmd, Word rate) {
  SCRIPTED(frame, cmd, rate);
  // The same effect as setframerate; the two names differ only in which script body can replace
  // them.
  eng::frameRate(parse<int32_t>(rate));
}
void GMManager::setframerate(Word cmd, Word rate) {
  SCRIPTED(setframerate, cmd, rate);
  eng::frameRate(parse<int32_t>(rate));
}

// Of a picture that is 1440 high.
void GMManager::setresolution(Word cmd, Word scale) {
  SCRIPTED(setresolution, cmd, scale);
  const auto factor = parse<float>(scale);
  const Vec2 before = eng::screen().size();
  // The width follows the screen's present shape. A screen of 1920 by 1080 with a scale of 0.5
  // gives 0.5 * (1920 * 1440 / 1080) = 1280 by 720. Both sides are rounded down to whole pixels.
  const Vec2 after(std::floor(factor * (before.x * 1440 / before.y)), std::floor(factor * 1440));
  LoggerHelper::Error(fmt("before:{0}:{1}", before.x, before.y));
  LoggerHelper::Error(fmt("change:{0}:{1}", after.x, after.y));
  // A refused size throws, so the "after" line in the log means that the resize was accepted.
  if (!ScreenUtil::resize(after)) throw Error("a screen can't be scaled by " + scale);
  LoggerHelper::Error(fmt("after:{0}:{1}", after.x, after.y));
}
