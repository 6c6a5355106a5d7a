#include "kernel/wire/WireWriter.h"

#include "kernel/Error.h"
#include "kernel/Method.h"
#include "kernel/wire/wireFormat.h"

DESCRIBE(WireWriter)

static void append(std::string& bytes, uint64_t varint) {
  char digits[10];
  bytes.append(digits, wire::putVarint(digits, varint));
}
template<class T> static void appendFixed(std::string& bytes, T value) {
  bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
}

void WireWriter::header(int number, int form) {
  SCRIPTED(header, number, form);
  if (number < 1 || number >= 1 << 29 || form < 0 || form > int(wire::Fixed32))
    throw Error("a field can't have number " + std::to_string(number) + " and form " + std::to_string(form));
  append(bytes_, wire::tagOf(number, wire::Form(form)));
}

void WireWriter::writeUint32(uint32_t value) {
  SCRIPTED(writeUint32, value);
  append(bytes_, value);
}

void WireWriter::writeUint64(uint64_t value) {
  SCRIPTED(writeUint64, value);
  append(bytes_, value);
}

void WireWriter::writeInt32(int32_t value) {
  SCRIPTED(writeInt32, value);
  append(bytes_, uint64_t(int64_t(value)));
}

void WireWriter::writeInt64(int64_t value) {
  SCRIPTED(writeInt64, value);
  append(bytes_, uint64_t(value));
}

void WireWriter::writeBool(bool value) {
  SCRIPTED(writeBool, value);
  append(bytes_, value);
}

void WireWriter::writeFloat(float value) {
  SCRIPTED(writeFloat, value);
  appendFixed(bytes_, value);
}

void WireWriter::writeDouble(double value) {
  SCRIPTED(writeDouble, value);
  appendFixed(bytes_, value);
}

void WireWriter::writeText(std::string_view text) {
  SCRIPTED(writeText, text);
  append(bytes_, text.size());
  bytes_ += text;
}

void WireWriter::writeBytes(std::string_view bytes) {
  SCRIPTED(writeBytes, bytes);
  append(bytes_, bytes.size());
  bytes_ += bytes;
}

void WireWriter::begin() {
  SCRIPTED(begin);
  open_.push_back(bytes_.size());
}

void WireWriter::end() {
  SCRIPTED(end);
  if (open_.empty()) throw Error("there is no message to end");
  char digits[10];
  auto size = wire::putVarint(digits, bytes_.size() - open_.back());
  bytes_.insert(open_.back(), digits, size - digits);
  open_.pop_back();
}

std::string_view WireWriter::bytes() const {
  if (!open_.empty()) throw Error("a message was begun and not ended");
  return bytes_;
}
