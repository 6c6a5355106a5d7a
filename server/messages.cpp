/*
 * Translates between tables of fields by name and the bytes of protocol messages. Both directions
 * look the class up by its short name and take numbers and kinds from its description. Encoding is
 * done here, byte by byte, while decoding lets readRecord build the object and then copies its
 * numbered fields into a table. Nested messages make encodeRecord and decodeRecord call themselves
 * through encodeValue and decodeValue.
 */
#include "server/messages.h"

#include <bit>

#include "kernel/Error.h"
#include "kernel/wire/wire.h"

namespace practice {

namespace {

// Seven bits a byte, the lowest first; the high bit says that more follow. 300 becomes AC 02: its
// low seven bits with the high bit set, then 300 >> 7 = 2.
std::string varint(uint64_t x) {
  std::string bytes;
  for (; x > 127; x >>= 7) bytes += char(x | 128);
  return bytes + char(x);
}

// The low three bits hold the form, the rest the number: field 1 as a block is 1 << 3 | 2 = 0A.
std::string header(int64_t number, int form) { return varint(uint64_t(number) << 3 | form); }
std::string block(int64_t number, const std::string& bytes) { return header(number, 2) + varint(bytes.size()) + bytes; }
// Copies the number as it lies in memory, which is the order of the wire on a little-endian
// machine.
template<class T> std::string bytesOf(T x) { return std::string(reinterpret_cast<const char*>(&x), sizeof x); }

std::string encodeRecord(const Type& type, const Datum& fields);

std::string encodeValue(const Field& field, const Datum& value) {
  switch (field.kind) {
    case Kind::Text:
    case Kind::Bytes: return block(field.number, value.text());
    case Kind::Float: return header(field.number, 5) + bytesOf(float(value.real()));
    case Kind::Double: return header(field.number, 1) + bytesOf(value.real());
    case Kind::Object:  // a text is a message that is encoded already
      return block(field.number, value.is<std::string>() ? value.text() : encodeRecord(field.type(), value));
    // A negative number is widened to 64 bits first, so -1 takes ten bytes.
    default: return header(field.number, 0) + varint(uint64_t(value.integer()));
  }
}

std::string encodeUndeclared(int64_t number, const Datum& value) {
  return value.is<std::string>() ? block(number, value.text()) : header(number, 0) + varint(uint64_t(value.integer()));
}

std::string encodeField(const Field& field, const Datum& value) {
  if (!field.list) return encodeValue(field, value);
  std::string bytes;
  // Each element gets a header of its own, numbers too, and an empty list leaves no bytes at all.
  for (const auto& element : value.table()) bytes += encodeValue(field, element.value);
  return bytes;
}

std::string encodeRecord(const Type& type, const Datum& fields) {
  // Sorts the fields by number, whatever the order of the table. It is a multimap because an
  // undeclared number may equal that of a named field; then both are written, in the order of the
  // table.
  std::multimap<int64_t, std::string> byNumber;
  for (const auto& [key, value] : fields.table()) {
    if (key.is<int64_t>()) {
      byNumber.emplace(key.integer(), encodeUndeclared(key.integer(), value));
      continue;
    }
    const Field* field = type.field(key.text());
    // A field without a number has no place on the wire, so naming one is the same mistake as a
    // wrong name.
    if (!field || !field->number) throw MissingKey(std::string(type.name) + " has no field " + key.text());
    byNumber.emplace(field->number, encodeField(*field, value));
  }
  std::string bytes;
  for (const auto& [number, part] : byNumber) bytes += part;
  return bytes;
}

Datum decodeRecord(const Object& record);

Datum decodeValue(const Field& field, const void* at) {
  const Value value = field.read(at);
  // An absent value becomes an empty Datum before the kind is looked at, since the conversions
  // below need something to convert.
  if (value.isNone()) return {};
  switch (field.kind) {
    case Kind::Text:
    case Kind::Bytes: return std::string(value.view());
    case Kind::Float:
    case Kind::Double: return Datum::Any(value.to<double>());
    case Kind::Object: return decodeRecord(*value.object());
    default: return value.to<int64_t>();
  }
}

Datum decodeList(const Field& field, void* list) {
  std::vector<Datum> items;
  for (size_t i = 0; i < field.list->size(list); i++) items.push_back(decodeValue(field, field.list->at(list, i)));
  return Datum::listOf(items);
}

Datum decodeRecord(const Object& record) {
  Datum::Table fields;
  for (const Field& field : record.type().fields)
    if (field.number)
      fields.push_back({std::string(field.name), field.list ? decodeList(field, field.at(record))
                                                            : decodeValue(field, field.at(record))});
  return Datum::Any(std::move(fields));
}

const Type& messageNamed(const std::string& name) {
  // Searches the registered types one after the other, and the first with this short name is
  // taken.
  const auto types = Type::all();
  const auto type = std::ranges::find(types, name, &Type::shortName);
  if (type == types.end()) throw MissingKey("there is no message " + name);
  return **type;
}

}  // namespace

std::string encodeMessage(const std::string& className, const Datum& fields) {
  return encodeRecord(messageNamed(className), fields);
}

Datum decodeMessage(const std::string& className, const std::string& bytes) {
  return decodeRecord(*readRecord(messageNamed(className), bytes));
}

Datum fieldNames(const std::string& className) {
  Datum::Table names;
  for (const Field& field : messageNamed(className).fields)
    if (field.number) names.push_back({std::string(field.name), Datum::Any(true)});
  return Datum::Any(std::move(names));
}

}  // namespace practice
