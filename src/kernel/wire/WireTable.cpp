#include "kernel/wire/WireTable.h"

#include <mutex>

#include "kernel/Error.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/wireFormat.h"

static WireTable::What whatOf(const Field& field) {
  using What = WireTable::What;
  switch (field.kind) {
    case Kind::Bool: return What::Bool;
    case Kind::Int32: return What::Int32;
    case Kind::Uint32: return What::Uint32;
    case Kind::Int64: return What::Int64;
    case Kind::Uint64: return What::Uint64;
    case Kind::Float: return What::Float;
    case Kind::Double: return What::Double;
    case Kind::Text: return field.missable ? What::Text : What::String;
    case Kind::Bytes: return What::Bytes;
    case Kind::Object: return What::Record;
    default: return What::Other;
  }
}

static wire::Form formOf(WireTable::What what) {
  using What = WireTable::What;
  if (what == What::Float) return wire::Fixed32;
  if (what == What::Double) return wire::Fixed64;
  return what >= What::Text && what <= What::Record ? wire::Block : wire::Varint;
}

WireTable::WireTable(const Type& type) : type(type), open(type.is(Message::classType())) {}

const WireTable::Entry* WireTable::find(uint32_t tag) const {
  for (auto& entry : *this)
    if (entry.tag >> 3 == tag >> 3) return &entry;
  return nullptr;
}

void WireTable::add(const Type& part, Unfinished& all) {
  if (auto base = part.base()) add(*base, all);
  for (const Field& field : part.fields) {
    if (!field.number) continue;
    What what = whatOf(field);
    auto record = what == What::Record ? &make(field.type(), all) : nullptr;
    const uint32_t tag = wire::tagOf(field.number, formOf(what));
    Entry entry{tag, field.offset, what, uint8_t(wire::varintSize(tag)), {}, field.list, record, &field};
    wire::putVarint(std::end(entry.header) - entry.headerSize, tag);
    entries.push_back(entry);
  }
}

const WireTable& WireTable::make(const Type& type, Unfinished& all) {
  if (auto table = finished(type)) return *table;
  auto& table = all[&type];
  if (table) return *table;
  if (!type.construct || !type.wire) throw Error("no " + std::string(type.name) + " can be made from bytes");
  auto made = table = new WireTable(type);
  made->add(type, all);
  made->entries.resize(made->entries.size() + 2);  // the reader looks one entry ahead
  return *made;
}

const WireTable& WireTable::make(const Type& type) {
  static std::mutex making;
  std::lock_guard lock(making);
  Unfinished all;
  auto& table = make(type, all);
  for (auto& [done, its] : all) done->wire->store(its, std::memory_order_release);
  return table;
}
