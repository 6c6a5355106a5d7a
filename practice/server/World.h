#pragma once
#include <functional>

#include "practice/server/Definitions.h"

namespace practice {

using Words = std::vector<std::string>;

// What all players share.
struct World {
  World(const std::string& definitionFolder, const std::string& text, std::vector<int16_t> key);

  const Definitions definitions;
  const std::vector<int16_t> key;          // of the packets
  std::map<std::string, Words> reactions;  // the lines of the text below each event
  int gamePort = 0;
  std::function<void(const std::string& event)> say;
};

}  // namespace practice
