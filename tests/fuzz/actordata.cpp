/*
 * Reads arbitrary bytes as actor data and then uses whatever was loaded, starting from seeds that
 * are built as proper records.
 */
#include <cstdlib>

#include "actor/data/dataFiles.h"
#include "quietEngine.h"
#include "seeds.h"

namespace {
// A protobuf field with its length in front. Field 109 has the tag 874, too big for one byte, so
// it is split into 0xEA and 6. The length has a single byte, so content must stay below 128 bytes.
std::string block(int number, const std::string& content) {
  const int tag = number << 3 | 2;
  const std::string head = tag < 128 ? std::string{char(tag)} : std::string{char(tag | 128), char(tag >> 7)};
  return head + char(content.size()) + content;
}
std::string fileWith(const std::string& record) { return block(1, "\x08\x07" + block(2, "\x08\x07" + record)); }
}  // namespace
SEEDS(fileWith(block(14, "\x20\x05" + block(109, block(11, "glow") + block(19, "") + block(201, "")))),
      fileWith(block(22, block(113, block(13, "\x58\x04"))) + block(27, block(114, block(11, "") + block(203, "")))),
      fileWith(block(3, "bone") + block(15, block(2, block(2, "sparks"))) + block(16, "\x08\x01")))

// The same bytes as each of the four data files of the actor system. What loads can be walked and cloned.
extern "C" int LLVMFuzzerTestOneInput(const char* bytes, size_t size) {
  quietEngine();
  ACTSerializableData data;
  for (const ActorDataFile& file : actorDataFiles()) {
    try {
      file.readInto(data, {bytes, size});
    } catch (const Error&) {}
  }
  for (const auto& [id, equipment] : *data.EquipmentDict) equipment->Clone()->GetModelAssetPath();
  // A clone with another number of events is an error, and abort reports it to the fuzzer.
  for (const auto& [id, skill] : *data.SkillsDict)
    if (skill->Clone()->GetEvents()->size() != skill->GetEvents()->size()) std::abort();
  return 0;
}
