#pragma once
#include <map>
#include <string>

#include "kernel/maths.h"

namespace eng {

// How a run starts: from the program's arguments ("--name=value") and the file engine.ini ("name=value").
struct Options {
  std::string platform = "windows";  // android, ios, windows, windowsEditor, macEditor, other
  std::string content = "standin";   // strict: missing assets are none
  std::string clock = "real";        // manual: only step() moves it
  uint64_t seed = 1;
  std::string writableDir = "run.d";
  std::string packagedDir = "content";
  std::string programDir = ".";
  Vec2 screen{720, 1440};
  Rect safeArea;  // empty: the whole screen
  int fps = 30;
  std::string prefs = "file";  // memory: nothing is stored
  std::string network = "lan";  // none, carrier
  std::string metrics = "table";  // font: the real widths of glyphs, as always with a window
  std::string window = "off";     // on, hidden: draws without a display, auto: on where there is one
  std::string shots;              // the folder for the pictures of a journey; empty: none are saved
  std::string font = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";
  std::string spareFont = "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf";  // Arabic and Hebrew, among others
  std::map<std::string, std::string> device;  // "device.model=..." and so on

  void set(const std::string& name, const std::string& value);  // an unknown name or a bad value throws
  void readFile(const std::string& path);                       // a missing file changes nothing
  // Takes what it knows and returns the rest.
  std::vector<std::string> readArguments(int argc, const char* const* argv);
  static std::string help();  // one line per option
};

}  // namespace eng
