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
// Writes from the end towards the start: the length of a record is known when its turn comes.
class RecordWriter {
 public:
  RecordWriter() = default;
  RecordWriter(const RecordWriter&) = delete;
  void write(const Object& record, const WireTable& table);
  std::string_view bytes() const { return {at_, size()}; }

 private:
  size_t size() const { return size_t(end_ - at_); }
  void room(size_t size) {
    if (size_t(at_ - begin_) < size) [[unlikely]]
      grow(size);
  }
  void grow(size_t size);
  void varint(uint64_t v) {
    if (v < 0x80)
      *--at_ = char(v);
    else
      putVarint(at_ -= varintSize(v), v);
  }
  template<class T> void fixed(const void* from) { std::memcpy(at_ -= sizeof(T), from, sizeof(T)); }
  void raw(std::string_view bytes) {
    room(bytes.size() + 20);
    std::memcpy(at_ -= bytes.size(), bytes.data(), bytes.size());
  }
  void block(std::string_view bytes) {
    raw(bytes);
    varint(bytes.size());
  }
  void extras(const Message& message);
  bool value(const Entry& entry, const void* from);

  char first_[4096];
  std::unique_ptr<char[]> more_;
  char* begin_ = first_;
  char* end_ = std::end(first_);
  char* at_ = end_;
  int depth_ = 0;
};

void RecordWriter::grow(size_t size) {
  size_t had = this->size(), capacity = 2 * size_t(end_ - begin_) + size;
  std::unique_ptr<char[]> wider(new char[capacity]);
  std::memcpy(wider.get() + capacity - had, at_, had);
  begin_ = wider.get();
  end_ = begin_ + capacity;
  at_ = end_ - had;
  more_ = std::move(wider);
}

// One value without its header; false when it is missing.
bool RecordWriter::value(const Entry& entry, const void* from) {
  room(20);
  switch (entry.what) {
    case What::Bool: varint(*static_cast<const bool*>(from)); return true;
    case What::Int32: varint(uint64_t(int64_t(*static_cast<const int32_t*>(from)))); return true;
    case What::Uint32: varint(*static_cast<const uint32_t*>(from)); return true;
    case What::Int64:
    case What::Uint64: varint(*static_cast<const uint64_t*>(from)); return true;
    case What::Float: fixed<float>(from); return true;
    case What::Double: fixed<double>(from); return true;
    case What::String: block(*static_cast<const std::string*>(from)); return true;
    case What::Text:
    case What::Bytes: {  // both are an optional string
      auto& text = *static_cast<const Text*>(from);
      if (text) block(*text);
      return bool(text);
    }
    case What::Record: {
      const Object* record = static_cast<const Ref<Object>*>(from)->object();
      if (!record) return false;
      size_t behind = size();
      write(*record, *entry.record);
      room(20);
      varint(size() - behind);
      return true;
    }
    case What::Other: varint(uint64_t(entry.field->read(from).to<int64_t>())); return true;
  }
  return false;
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
    auto list = entry->list;
    if (!list) {
      if (value(*entry, from)) varint(entry->tag);
    } else if (entry->what == What::Record) {
      auto& records = *reinterpret_cast<const Records*>(from);
      for (size_t i = records.size(); i-- > 0;)
        if (value(*entry, &records[i])) varint(entry->tag);
    } else {
      for (size_t i = list->size(from); i-- > 0;)
        if (value(*entry, list->at(const_cast<char*>(from), i))) varint(entry->tag);
    }
  }
  depth_--;
}
}  // namespace

std::string writeRecord(const Object& record) {
  RecordWriter writer;
  writer.write(record, WireTable::of(record.type()));
  return std::string(writer.bytes());
}
