#include "kernel/Error.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/wireFormat.h"
#include "kernel/wire/WireTable.h"
#include "kernel/wire/WireWriter.h"

using namespace wire;
using What = WireTable::What;
using Entry = WireTable::Entry;
using Records = WireTable::Records;
using Spot = char*;

static Spot putNumber(Spot at, uint64_t v) {
  if (v < 0x80) [[likely]] {
    *--at = char(v);
    return at;
  }
  const int size = varintSize(v);
  if (v >> 56) {
    putVarint(at - size, v);
    return at - size;
  }
  // The mirror image of reading one; what lies below `at` is still free.
  uint64_t digits = (v & 0x0fffffff) | (v & 0x00fffffff0000000) << 4;
  digits = (digits & 0x00003fff00003fff) | (digits & 0x0fffc0000fffc000) << 2;
  digits = (digits & 0x007f007f007f007f) | (digits & 0x3f803f803f803f80) << 1;
  const int unused = 64 - 8 * size;
  digits = (digits | 0x0080808080808080 >> unused) << unused;
  std::memcpy(at - sizeof digits, &digits, sizeof digits);
  return at - size;
}

// What lies below `at` is still free here, too.
static Spot putHeader(Spot at, const Entry& entry) {
  std::memcpy(at - sizeof entry.header, entry.header, sizeof entry.header);
  return at - entry.headerSize;
}

template<class T> static Spot putFixed(Spot at, const void* from) {
  std::memcpy(at -= sizeof(T), from, sizeof(T));
  return at;
}

namespace {
// Writes from the end towards the start: the length of a record is known when its turn comes. Every step takes its
// place in the buffer and answers the place before what it wrote.
class RecordWriter {
 public:
  RecordWriter() = default;
  RecordWriter(const RecordWriter&) = delete;
  std::string write(const Object& record) {
    const Spot at = fields(record, WireTable::of(record.type()), end_);
    return {at, size(at)};
  }

 private:
  static constexpr size_t kNumber = 20;  // room for a number and a header before it

  size_t size(Spot at) const { return size_t(end_ - at); }
  Spot room(Spot at, size_t size) { return size_t(at - begin_) < size ? grow(at, size) : at; }
  [[gnu::noinline]] Spot grow(Spot at, size_t size);
  Spot raw(Spot at, std::string_view bytes) {
    at = room(at, bytes.size() + kNumber) - bytes.size();
    std::memcpy(at, bytes.data(), bytes.size());
    return at;
  }
  Spot block(Spot at, std::string_view bytes) { return putNumber(raw(at, bytes), bytes.size()); }
  Spot fields(const Object& record, const WireTable& table, Spot at);
  [[gnu::always_inline]] Spot field(const Entry& entry, const void* from, Spot at);
  Spot record(const Entry& entry, const Ref<Object>& record, Spot at);
  [[gnu::noinline]] Spot list(const Entry& entry, const void* from, Spot at);
  [[gnu::noinline]] Spot extras(const Message& message, Spot at);

  char first_[4096];
  std::unique_ptr<char[]> more_;
  Spot begin_ = first_;
  Spot end_ = std::end(first_);
  int depth_ = 0;
};

Spot RecordWriter::grow(Spot at, size_t size) {
  const size_t had = this->size(at), capacity = 4 * size_t(end_ - begin_) + size;
  std::unique_ptr<char[]> wider(new char[capacity]);
  std::memcpy(wider.get() + capacity - had, at, had);
  begin_ = wider.get();
  end_ = begin_ + capacity;
  more_ = std::move(wider);
  return end_ - had;
}

inline Spot RecordWriter::record(const Entry& entry, const Ref<Object>& record, Spot at) {
  if (!record) return at;
  const size_t behind = size(at);
  at = room(fields(*record.object(), *entry.record, at), kNumber);
  return putHeader(putNumber(at, size(at) - behind), entry);
}

// One value with its header; nothing when it is missing.
Spot RecordWriter::field(const Entry& entry, const void* from, Spot at) {
  at = room(at, kNumber);
  switch (entry.what) {
    case What::Bool: at = putNumber(at, *static_cast<const bool*>(from)); break;
    case What::Int32: at = putNumber(at, uint64_t(int64_t(*static_cast<const int32_t*>(from)))); break;
    case What::Uint32: at = putNumber(at, *static_cast<const uint32_t*>(from)); break;
    case What::Int64:
    case What::Uint64: at = putNumber(at, *static_cast<const uint64_t*>(from)); break;
    case What::Float: at = putFixed<float>(at, from); break;
    case What::Double: at = putFixed<double>(at, from); break;
    case What::String: at = block(at, *static_cast<const std::string*>(from)); break;
    case What::Text:
    case What::Bytes: {
      auto& text = *static_cast<const std::optional<std::string>*>(from);
      if (!text) return at;
      at = block(at, *text);
      break;
    }
    case What::Record: return record(entry, *static_cast<const Ref<Object>*>(from), at);
    default: at = putNumber(at, uint64_t(entry.field->read(from).to<int64_t>())); break;
  }
  return putHeader(at, entry);
}

Spot RecordWriter::list(const Entry& entry, const void* from, Spot at) {
  if (entry.what == What::Record) {
    auto& records = *static_cast<const Records*>(from);
    for (size_t i = records.size(); i-- > 0;) at = record(entry, records[i], at);
  } else {
    for (size_t i = entry.list->size(from); i-- > 0;)
      at = field(entry, entry.list->at(const_cast<void*>(from), i), at);
  }
  return at;
}

Spot RecordWriter::extras(const Message& message, Spot at) {
  auto words = make<WireWriter>();
  Message::extras->write(message, *words);
  return raw(at, words->bytes());
}

// The loop is fast as long as what is rare stays out of it.
Spot RecordWriter::fields(const Object& record, const WireTable& table, Spot at) {
  if (++depth_ > kDeepest + 1) throw Error("records nested too deeply can't be written");
  if (table.open && Message::extras && static_cast<const Message&>(record).extend)
    at = extras(static_cast<const Message&>(record), at);
  for (const Entry *first = table.begin(), *entry = table.end(); entry-- != first;) {
    auto from = reinterpret_cast<const char*>(&record) + entry->offset;
    if (entry->list)
      at = list(*entry, from, at);
    else if (entry->what == What::Uint32)  // as most are
      at = putHeader(putNumber(room(at, kNumber), *reinterpret_cast<const uint32_t*>(from)), *entry);
    else
      at = field(*entry, from, at);
  }
  depth_--;
  return at;
}
}  // namespace

std::string writeRecord(const Object& record) { return RecordWriter().write(record); }
