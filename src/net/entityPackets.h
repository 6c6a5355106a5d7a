#pragma once
#include "net/AttachedInfo.h"
#include "net/Pluto.h"

// Entities that come, go, change and move. Positions travel as world x and z in hundredths; there is no height.
namespace TessikEngine::RPC {

class MovePluto : public Pluto {
 public:
  std::string Encode(uint8_t face, uint16_t x, uint16_t y);  // the facing doesn't travel
};

class OthersMovePluto : public Pluto {
 public:
  std::string Encode(uint32_t entityID, uint16_t x, uint16_t y);
};

}  // namespace TessikEngine::RPC
