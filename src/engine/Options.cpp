/*
 * Turns name=value text into the fields of Options. The options with a fixed name are rows of one
 * table that holds the name, the help text and a function that writes the field; set() and help()
 * both walk it. The file and argument readers both end in set(), so a new row serves them all, and
 * of two values for one name the later one stays.
 */
#include "engine/Options.h"

#include <fstream>

#include "kernel/Error.h"
#include "kernel/numbers.h"
#include "kernel/text.h"

namespace eng {

namespace {
struct Choice {
  const char* name;
  const char* help;
  void (*set)(Options&, const std::string&);
};

template<std::string Options::*Member> void text(Options& o, const std::string& value) { o.*Member = value; }

// Splits at commas and insists on the count, so "720,1440" passes for a screen and "720" throws
// before the option is touched.
std::vector<float> floats(const std::string& value, size_t count) {
  std::vector<float> all;
  for (auto& part : split(value, ",")) all.push_back(parse<float>(part));
  if (all.size() != count) throw FormatError("\"" + value + "\" should be " + toText(count) + " numbers");
  return all;
}

// The order of the rows is the order of the help lines. The lambdas capture nothing, which lets
// them become the plain function pointers of Choice.
const Choice kChoices[] = {
    {"platform", "windows, android, ios, windowsEditor, macEditor or other", text<&Options::platform>},
    {"content", "standin: the engine makes missing assets; strict: they are missing", text<&Options::content>},
    {"clock", "real, or manual: only tests move it", text<&Options::clock>},
    {"seed", "of all random numbers", [](Options& o, auto& v) { o.seed = parse<uint64_t>(v); }},
    {"writableDir", "where the client keeps its data", text<&Options::writableDir>},
    {"packagedDir", "where the shipped files are", text<&Options::packagedDir>},
    {"programDir", "the application's own folder", text<&Options::programDir>},
    {"screen", "width,height in pixels",
     [](Options& o, auto& v) {
       auto size = floats(v, 2);
       o.screen = {size[0], size[1]};
     }},
    {"safeArea", "x,y,width,height in pixels; without it the whole screen",
     [](Options& o, auto& v) {
       auto area = floats(v, 4);
       o.safeArea = {area[0], area[1], area[2], area[3]};
     }},
    {"fps", "frames a second until the game sets them", [](Options& o, auto& v) { o.fps = parse<int32_t>(v); }},
    {"prefs", "file, or memory: preferences last as long as the run", text<&Options::prefs>},
    {"network", "lan, carrier or none: what the device reports", text<&Options::network>},
    {"metrics", "table, or font: the real widths of glyphs", text<&Options::metrics>},
    {"window", "auto: where there is a display; on, off, or hidden: draws only for pictures",
     [](Options& o, auto& v) {
       if (v != "auto" && v != "on" && v != "off" && v != "hidden")
         throw FormatError("there is no window \"" + v + "\"");
       o.window = v;
     }},
    {"font", "the file of the letters", text<&Options::font>},
    {"spareFont", "the file of the letters that the font lacks", text<&Options::spareFont>},
};
}  // namespace

void Options::set(const std::string& name, const std::string& value) {
  // The prefix has seven characters, so "device.model" is stored under "model". Any name is
  // accepted here, without a look at the table.
  if (name.starts_with("device.")) {
    device[name.substr(7)] = value;
    return;
  }
  for (const Choice& choice : kChoices)
    if (choice.name == name) return choice.set(*this, value);
  throw MissingKey("there is no option \"" + name + "\"");
}

void Options::readFile(const std::string& path) {
  std::ifstream file(path);
  int number = 0;
  for (std::string line; std::getline(file, line);) {
    number++;
    auto stated = trim(line);
    if (stated.empty() || stated.front() == '#') continue;
    // The first equals sign splits the line, so a value may contain others: "a=b=c" gives "a" and
    // "b=c".
    size_t equals = stated.find('=');
    try {
      if (equals == stated.npos) throw FormatError("a line should read name=value");
      set(std::string(trim(stated.substr(0, equals))), std::string(trim(stated.substr(equals + 1))));
    } catch (const Error& e) {
      // Puts the path and the line, counted from 1 with blanks and remarks included, before the
      // message. What earlier lines have set stays set.
      throw FormatError(path + ":" + toText(number) + ": " + e.message());
    }
  }
}

std::vector<std::string> Options::readArguments(int argc, const char* const* argv) {
  std::vector<std::string> rest;
  // Starts at 1 because argv[0] is the program's own name.
  for (int i = 1; i < argc; i++) {
    std::string argument = argv[i];
    size_t equals = argument.find('=');
    // For "--fps=60" equals is 5, so the name is the 3 characters from 2 on and the value starts
    // at 6. An argument without "--" or "=" goes to the rest, but an unknown name in the full form
    // throws.
    if (argument.starts_with("--") && equals != argument.npos) set(argument.substr(2, equals - 2), argument.substr(equals + 1));
    else rest.push_back(argument);
  }
  return rest;
}

std::string Options::help() {
  std::string all;
  for (const Choice& choice : kChoices) {
    std::string name = std::string("  --") + choice.name + "=...";
    // Pads to column 24: "  --fps=..." has 11 characters and gets 13 spaces. A longer name still
    // gets one, and the test keeps the unsigned subtraction from wrapping.
    all += name + std::string(name.size() < 24 ? 24 - name.size() : 1, ' ') + choice.help + "\n";
  }
  return all + "  --device.NAME=...     a fact about the device, such as device.model\n";
}

}  // namespace eng
