#pragma once
#include "engine/gui.h"

// A box with the frame rate, and a command line beside it. Each of its lines goes to the world's chat: that is how
// commands ("@...") reach the client and the server.
class FPSCounter : public eng::Overlay {
  CLASS(FPSCounter, eng::Overlay);
  STATIC_FIELD(bool, _showInfo);           // the player's speed and the time scale, too
  STATIC_FIELD(bool, printFPS);            // into the log
  FIELD(0, float, _updateInterval, 0.5f);  // these are seconds
  FIELD(0, float, _printInterval, 1);
  FIELD(0, float, _panelPosX, -1);  // -1 and -1: at the left edge
  FIELD(0, float, _panelPosY, -1);
  FIELD(0, std::string, inputString);
  static void Toggle();  // unless the configuration forbids it
  void Shortcutkey();

  void start() override;
  void update() override;
  void gui() override;

 private:
  void drawCommandLine();
  void runLines() const;

  double _lastInterval = 0, _lastPrint = 0;
  int32_t _frames = 0;
  double _fps = 0;
};
