#include "kernel/Error.h"
#include "kernel/Message.h"
#include "kernel/wire.h"
#include "kernel/wireFormat.h"
#include "kernel/WireTable.h"
#include "kernel/WireWriter.h"

using namespace wire;
using What = WireTable::What;
using Entry = WireTable::Entry;
using Records = WireTable::Records;

namespace {
uint64_t numberAt(const void* from, What what) {
  switch (what) {
    case What::Bool: return *static_cast<const bool*>(from);
    case What::Int32: return uint64_t(int64_t(*static_cast<const int32_t*>(from)));
    case What::Uint32: return *static_cast<const uint32_t*>(from);
    default: return *static_cast<const uint64_t*>(from);
  }
}

// Writes from the end towards the start: the length of a record is known when its turn comes.
class RecordWriter {
 public:
  RecordWriter() = default;
  RecordWriter(const RecordWriter&) = delete;
  void write(const Object& record, const WireTable& table);
  std::string_view bytes() const { return {at_, size()}; }

 private:
  static constexpr size_t kNumber = 20;  // room for a number and a header before it

  size_t size() const { return size_t(end_ - at_); }
  void room(size_t size) {
    if (size_t(at_ - begin_) < size) [[unlikely]]
      grow(size);
  }
  void grow(size_t size);
  void varint(uint64_t v);
  void header(uint32_t tag) {
    if (tag < 0x80)
      *--at_ = char(tag);
    else if (tag < 0x4000) {
      *--at_ = char(tag >> 7);
      *--at_ = char(tag | 0x80);
    } else
      varint(tag);
  }
  template<class T> void fixed(const void* from) { std::memcpy(at_ -= sizeof(T), from, sizeof(T)); }
  void raw(std::string_view bytes) {
    room(bytes.size() + kNumber);
    std::memcpy(at_ -= bytes.size(), bytes.data(), bytes.size());
  }
  bool value(const Entry& entry, const void* from);
  void extras(const Message& message);

  char first_[4096];
  std::unique_ptr<char[]> more_;
  char* begin_ = first_;
  char* end_ = std::end(first_);
  char* at_ = end_;
  int depth_ = 0;
};

void RecordWriter::grow(size_t size) {
  size_t had = this->size(), capacity = 4 * size_t(end_ - begin_) + size;
  std::unique_ptr<char[]> wider(new char[capacity]);
  std::memcpy(wider.get() + capacity - had, at_, had);
  begin_ = wider.get();
  end_ = begin_ + capacity;
  at_ = end_ - had;
  more_ = std::move(wider);
}

inline void RecordWriter::varint(uint64_t v) {
  if (v < 0x80) [[likely]]
    *--at_ = char(v);
  else if (v >> 56)
    putVarint(at_ -= varintSize(v), v);
  else {  // the mirror image of reading one; what lies below at_ is still free
    uint64_t digits = (v & 0x0fffffff) | (v & 0x00fffffff0000000) << 4;
    digits = (digits & 0x00003fff00003fff) | (digits & 0x0fffc0000fffc000) << 2;
    digits = (digits & 0x007f007f007f007f) | (digits & 0x3f803f803f803f80) << 1;
    int size = varintSize(v), unused = 64 - 8 * size;
    digits = (digits | 0x0080808080808080 >> unused) << unused;
    std::memcpy(at_ - sizeof digits, &digits, sizeof digits);
    at_ -= size;
  }
}

// One value without its header; false when it is missing.
bool RecordWriter::value(const Entry& entry, const void* from) {
  room(kNumber);
  switch (entry.what) {
    case What::Float: fixed<float>(from); return true;
    case What::Double: fixed<double>(from); return true;
    case What::String: {
      auto& text = *static_cast<const std::string*>(from);
      raw(text);
      varint(text.size());
      return true;
    }
    case What::Text:
    case What::Bytes: {
      auto& text = *static_cast<const std::optional<std::string>*>(from);
      if (!text) return false;
      raw(*text);
      varint(text->size());
      return true;
    }
    case What::Record: {
      const Object* record = static_cast<const Ref<Object>*>(from)->object();
      if (!record) return false;
      size_t behind = size();
      write(*record, *entry.record);
      room(kNumber);
      varint(size() - behind);
      return true;
    }
    case What::Other: varint(uint64_t(entry.field->read(from).to<int64_t>())); return true;
    default: varint(numberAt(from, entry.what)); return true;
  }
}

void RecordWriter::extras(const Message& message) {
  if (!message.extend || !Message::extras) return;
  auto words = make<WireWriter>();
  Message::extras->write(message, *words);
  raw(words->bytes());
}

void RecordWriter::write(const Object& record, const WireTable& table) {
  if (++depth_ > kDeepest + 1) throw Error("records nested too deeply can't be written");
  if (table.open) extras(static_cast<const Message&>(record));
  for (auto entry = table.end(); entry-- != table.begin();) {
    auto from = reinterpret_cast<const char*>(&record) + entry->offset;
    if (auto list = entry->list) {
      auto records = entry->what == What::Record ? reinterpret_cast<const Records*>(from)->data() : nullptr;
      for (size_t i = list->size(from); i-- > 0;)
        if (value(*entry, records ? records + i : list->at(const_cast<char*>(from), i))) header(entry->tag);
    } else if (entry->what <= What::Uint64) {
      room(kNumber);
      varint(numberAt(from, entry->what));
      header(entry->tag);
    } else if (value(*entry, from))
      header(entry->tag);
  }
  depth_--;
}
}  // namespace

std::string writeRecord(const Object& record) {
  RecordWriter writer;
  writer.write(record, WireTable::of(record.type()));
  return std::string(writer.bytes());
}
