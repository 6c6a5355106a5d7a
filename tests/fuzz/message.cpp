#include "kernel/Error.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/WireReader.h"

// Any bytes read as any message: they are refused, or they are a message that survives being written and read again.
namespace {
std::vector<const Type*> messages() {
  std::vector<const Type*> all;
  for (auto type : Type::all())
    if (type->base() == &Message::classType()) all.push_back(type);
  return all;
}

// Reads undeclared fields as scripts would: by a type that may not be the sender's, and messages within them.
struct Extras : Message::Extras {
  void read(Message&, WireReader& reader) override {
    switch (reader.number() % 11) {
      case 0: reader.readUint32(); return;
      case 1: reader.readUint64(); return;
      case 2: reader.readInt32(); return;
      case 3: reader.readInt64(); return;
      case 4: reader.readBool(); return;
      case 5: reader.readFloat(); return;
      case 6: reader.readDouble(); return;
      case 7: reader.readText(); return;
      case 8: reader.readBytes(); return;
      case 9: reader.skip(); return;
      default:
        reader.enter();
        while (reader.next())
          if (reader.number() == 10) return;  // leaves early
        reader.leave();
    }
  }
  void write(const Message&, WireWriter&) override {}
} extras;
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static const auto types = messages();
  if (size < 3) return 0;
  auto& type = *types[(data[0] | data[1] << 8) % types.size()];
  Message::extras = data[2] % 2 ? &extras : nullptr;
  try {
    std::string bytes = writeRecord(*readRecord(type, {reinterpret_cast<const char*>(data) + 3, size - 3}));
    if (writeRecord(*readRecord(type, bytes)) != bytes) __builtin_trap();
  } catch (const FormatError&) {
  }
  return 0;
}
