#include "kernel/text.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"
#include "kernel/wire/wireFormat.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireTable.h"

using namespace wire;
using What = WireTable::What;
using Entry = WireTable::Entry;
using Records = WireTable::Records;
using Place = const uint8_t*;

// Every step takes its place in the bytes and answers the place behind what it read.
class RecordReader {
 public:
  RecordReader() = default;
  RecordReader(const RecordReader&) = delete;
  ~RecordReader() {
    if (words_) words_->open({});  // a script may have kept it
  }
  // Reads up to `end`, or to the end of the group that holds the record.
  Place read(Object& record, const WireTable& table, Place at, Place end, uint32_t group = 0);

 private:
  Place value(void* to, const Entry& entry, Place at, Place end);
  Place otherForm(void* to, const Entry& entry, uint32_t tag, Place at, Place end);
  Place undeclared(Object& record, const WireTable& table, uint32_t tag, Place at, Place end);
  Place record(Ref<Object>& to, const WireTable& table, Place at, Place end, uint32_t group = 0);
  Place records(Records& list, const Entry& entry, Place at, Place end);

  int depth_ = 0;
  Ref<WireReader> words_;  // for the scripts; made when they first need one
};

static void store(void* to, What what, uint64_t number) {
  switch (what) {
    case What::Uint32:
      if (number > UINT32_MAX) damaged("a number too large for its field");
      *static_cast<uint32_t*>(to) = uint32_t(number);
      return;
    case What::Int32: *static_cast<int32_t*>(to) = toInt32(number); return;
    case What::Bool:
      if (number > 1) damaged("neither true nor false");
      *static_cast<bool*>(to) = number;
      return;
    default: *static_cast<uint64_t*>(to) = number;
  }
}

Place RecordReader::read(Object& record, const WireTable& table, Place at, Place end, uint32_t group) {
  auto next = table.begin();  // fields mostly arrive in order
  while (at < end) {
    uint32_t tag = wire::tag(at, end);
    if (next->tag != tag && next[1].tag == tag) next++;
    auto entry = next;
    if (entry->tag != tag) {
      if ((tag & 7) == GroupEnd && tag >> 3 == group) return at;
      entry = table.find(tag);
      if (!entry) {
        at = undeclared(record, table, tag, at, end);
        continue;
      }
    }
    next = entry;
    void* to = reinterpret_cast<char*>(&record) + entry->offset;
    if (!entry->list)
      next++;
    else if (entry->what == What::Record && entry->tag == tag) {
      at = records(*static_cast<Records*>(to), *entry, at, end);
      continue;
    } else
      to = entry->list->add(to);
    if (entry->tag != tag)
      at = otherForm(to, *entry, tag, at, end);
    else if (entry->what <= What::Uint64)
      store(to, entry->what, varint(at, end));
    else
      at = value(to, *entry, at, end);
  }
  if (group) damaged("a group without end");
  return at;
}

static std::string validated(std::string_view bytes) {
  bool ascii = std::all_of(bytes.begin(), bytes.end(), [](char c) { return uint8_t(c) < 0x80; });
  return ascii ? std::string(bytes) : validText(bytes);
}

Place RecordReader::value(void* to, const Entry& entry, Place at, Place end) {
  switch (entry.what) {
    case What::Float: *static_cast<float*>(to) = fixed<float>(at, end); return at;
    case What::Double: *static_cast<double*>(to) = fixed<double>(at, end); return at;
    case What::Text: static_cast<Text*>(to)->emplace(validated(block(at, end))); return at;
    case What::String: *static_cast<std::string*>(to) = validated(block(at, end)); return at;
    case What::Bytes: {
      auto& bytes = *static_cast<Bytes*>(to);
      auto more = block(at, end);
      if (bytes)
        bytes->append(more);
      else
        bytes.emplace(more);
      return at;
    }
    case What::Record: {
      auto bytes = block(at, end);
      return record(*static_cast<Ref<Object>*>(to), *entry.record, at - bytes.size(), at);
    }
    default: entry.field->write(to, Value(int64_t(varint(at, end)))); return at;
  }
}

// Numbers without sign may come in a fixed width, records as groups.
Place RecordReader::otherForm(void* to, const Entry& entry, uint32_t tag, Place at, Place end) {
  if (entry.what == What::Uint32)
    *static_cast<uint32_t*>(to) = uint32_t(unsignedNumber(tag & 7, at, end, UINT32_MAX));
  else if (entry.what == What::Uint64)
    *static_cast<uint64_t*>(to) = unsignedNumber(tag & 7, at, end, UINT64_MAX);
  else if (entry.what == What::Record && (tag & 7) == GroupStart)
    return record(*static_cast<Ref<Object>*>(to), *entry.record, at, end, tag >> 3);
  else
    damaged("a field of another kind");
  return at;
}

Place RecordReader::undeclared(Object& record, const WireTable& table, uint32_t tag, Place at, Place end) {
  if (!table.open || !Message::extras) return skip(tag, at, end, depth_);
  if (!words_) words_ = make<WireReader>();
  words_->lend(tag, at, end, depth_);
  Message::extras->read(static_cast<Message&>(record), *words_);
  return words_->takeBack();
}

Place RecordReader::record(Ref<Object>& to, const WireTable& table, Place at, Place end, uint32_t group) {
  if (++depth_ > kDeepest) damaged("records nested too deeply");
  Object* record = table.type.construct();
  to = record;
  at = read(*record, table, at, end, group);
  record->made();
  depth_--;
  return at;
}

static size_t countRun(uint32_t tag, Place at, Place end) {
  for (size_t count = 1;; count++) {
    block(at, end);
    if (at == end || wire::tag(at, end) != tag) return count;
  }
}

Place RecordReader::records(Records& list, const Entry& entry, Place at, Place end) {
  if (!list.capacity()) list.reserve(countRun(entry.tag, at, end));
  for (;;) {
    at = value(&list.emplace_back(), entry, at, end);
    auto following = at;
    if (at == end || wire::tag(following, end) != entry.tag) return at;
    at = following;
  }
}

static void readAll(Object& record, const WireTable& table, std::string_view bytes) {
  auto from = reinterpret_cast<Place>(bytes.data());
  RecordReader().read(record, table, from, from + bytes.size());
}

Ref<Object> readRecord(const Type& type, std::string_view bytes) {
  auto& table = WireTable::of(type);
  Ref<Object> record(type.construct());
  readAll(*record, table, bytes);
  record->made();
  return record;
}

void readRecord(Object& record, std::string_view bytes) {
  auto& table = WireTable::of(record.type());
  std::vector<std::pair<const Entry*, size_t>> held;
  for (auto& entry : table)
    if (size_t size = entry.list ? entry.list->size(entry.field->at(record)) : 0) held.push_back({&entry, size});
  readAll(record, table, bytes);
  for (auto& [entry, size] : held) {
    void* list = entry->field->at(record);
    if (entry->list->size(list) == size) continue;  // nothing arrived for it
    while (size) entry->list->remove(list, --size);
  }
}
