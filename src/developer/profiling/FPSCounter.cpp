/*
 * Draws the frame rate with a command line beside it, and sends typed lines to the world chat.
 * Toggle puts the component on the "Driver" node or switches it there; from then on update()
 * counts frames and gui() draws the latest result. Both the button and a typed "/run" end in
 * runLines().
 */
#include "developer/profiling/FPSCounter.h"

#include "core/log/LoggerHelper.h"
#include "core/public_config.h"
#include "engine/Screen.h"
#include "engine/time.h"
#include "features/chat/ChatManager.h"
#include "storage/SystemConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(FPSCounter)

namespace gui = eng::gui;

void FPSCounter::Toggle() {
  SCRIPTED_STATIC(FPSCounter, Toggle);
  if (SystemConfig::GetValueInCfg("IsCloseFpsConsole") == "1") return;
  eng::Node* driver = eng::find("Driver");
  if (!driver) throw NullReference("the node \"Driver\" is gone");
  // A known counter is only switched, so its position and typed text survive.
  if (FPSCounter* known = driver->get<FPSCounter>())
    known->enabled(!known->enabled());
  else
    driver->add<FPSCounter>();
}

void FPSCounter::start() { _lastInterval = eng::realTimeD(); }

void FPSCounter::update() {
  _frames++;
  const double now = eng::realTimeD();
  // The real time passed is the divisor, not the nominal interval: 31 frames in 0.52 s give about
  // 59.6. A slow frame therefore doesn't distort the rate.
  if (now > _lastInterval + _updateInterval) {
    _fps = _frames / (now - std::exchange(_lastInterval, now));
    _frames = 0;
  }
  // Printing has its own interval and repeats the last measured rate, which is 0 until the first
  // measurement.
  if (!printFPS || now <= _lastPrint + _printInterval) return;
  _lastPrint = now;
  LoggerHelper::Warning(fmt("<FPS:{0}>", float(_fps)));
}

void FPSCounter::gui() {
  // Runs once at most for the preset values, as the position is no longer -1 afterwards.
  if (_panelPosX == -1 && _panelPosY == -1) {
    _panelPosX = 0;
    _panelPosY = 0.3f * eng::screen().size().x;
  }
  constexpr int32_t kWindow = 10;
  constexpr float kText = 24, kLine = 60;
  const Vec2 corner(_panelPosX, _panelPosY);
  gui::part(
      kWindow, {corner, {80, kLine}}, [&] { gui::label(fmt("FPS: \n{0:F2}", _fps)); }, kText);
  gui::part(
      kWindow + 1, {corner + Vec2(80, 0), {560, kLine}}, [&] { drawCommandLine(); }, kText);
  if (!_showInfo) return;
  const auto player = PlayerAvatar::Player();
  const std::string speed = player ? fmt("{0}", player->speed()) : "0";
  gui::part(
      kWindow + 2, {corner + Vec2(0, kLine), {300, 100}},
      [&] { gui::label(fmt("Info: \nspeed = {0}\ntimeScale = {1}\n", speed, eng::timeScale())); }, kText);
}

void FPSCounter::drawCommandLine() {
  constexpr Color kGreen(0, 1, 0);
  gui::row([&] {
    gui::area("command", inputString, {490, 60}, kGreen);
    if (gui::button("run", kGreen, {60, 60})) runLines();
  });
  // The marker may stand anywhere in the text. It is removed before sending, or it would go into
  // the chat and fire again at the next drawing.
  if (!contains(inputString, "/run")) return;
  gui::endWriting();
  inputString = replace(inputString, "/run", "");
  Shortcutkey();
}

void FPSCounter::Shortcutkey() {
  SCRIPTED(Shortcutkey);
  LoggerHelper::Error("GM快捷执行：/run");
  runLines();
}

void FPSCounter::runLines() const {
  for (const std::string& line : split(inputString, "\n"))
    ChatManager::Instance()->RequestSendTextToPlayer(public_config::CHANNEL_ID_WORLD, trim(line), 0,
                                                     ChatContentType::Text, "", "");
}
