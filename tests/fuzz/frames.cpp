/*
 * Cuts the same stream into packets twice, once in a single piece and once in pieces of 1 to 16
 * bytes, and aborts if the results differ.
 */
#include <cstdlib>

#include "net/FrameCutter.h"

using namespace GameLoader::Utils::Network;

// However a stream arrives in pieces, it holds the same packets.
static std::string packetsOf(std::string_view stream, size_t piece) {
  FrameCutter cutter;
  eng::Channel<std::string> packets;
  std::string all;
  try {
    for (; !stream.empty(); stream.remove_prefix(std::min(piece, stream.size())))
      cutter.take(stream.substr(0, piece), packets);
  } catch (const BrokenStream&) {
    // Packets cut before the break are still listed behind this, so both ways must also agree on
    // them.
    all = "broken after ";
  }
  while (auto packet = packets.take()) all += std::to_string(packet->size()) + ":" + *packet;
  return all;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  if (size == 0) return 0;
  const std::string_view stream(reinterpret_cast<const char*>(data) + 1, size - 1);
  if (packetsOf(stream, size) != packetsOf(stream, data[0] % 16 + 1)) std::abort();
  return 0;
}
