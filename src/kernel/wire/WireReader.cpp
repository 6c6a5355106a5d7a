#include "kernel/wire/WireReader.h"

#include "kernel/Error.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "kernel/wire/wireFormat.h"

using namespace wire;

DESCRIBE(WireReader)

void WireReader::open(std::string_view bytes) {
  auto from = reinterpret_cast<const uint8_t*>(bytes.data());
  lend(0, from, from + bytes.size(), 0);
  unread_ = false;
}

void WireReader::lend(uint32_t tag, const uint8_t* at, const uint8_t* end, int depth) {
  at_ = at;
  level_ = {end, 0};
  outer_.clear();
  tag_ = tag;
  unread_ = true;
  depth_ = depth;
}

const uint8_t* WireReader::takeBack() {
  if (!outer_.empty()) damaged("a message that was not read to its end");
  if (unread_) skip();
  return std::exchange(at_, level_.end = nullptr);
}

int WireReader::next() {
  SCRIPTED(next);
  if (unread_) skip();
  tag_ = 0;
  if (at_ == level_.end) {
    if (level_.group) damaged("a group without end");
    return 0;
  }
  auto at = at_;
  uint32_t tag = wire::tag(at, level_.end);
  if ((tag & 7) == GroupEnd) {
    if (tag >> 3 != level_.group) damaged("the end of another group");
    return 0;  // leave() takes the mark
  }
  at_ = at;
  tag_ = tag;
  unread_ = true;
  return number();
}

bool WireReader::nextIs(int number) {
  SCRIPTED(nextIs, number);
  if (unread_) skip();
  auto at = at_;
  if (at == level_.end) return false;
  uint32_t tag = wire::tag(at, level_.end);
  if (int(tag >> 3) != number || (tag & 7) == GroupEnd) return false;
  at_ = at;
  tag_ = tag;
  return unread_ = true;
}

void WireReader::take() {
  if (!unread_) damaged("a value that was read already");
  unread_ = false;
}

void WireReader::take(uint32_t wanted) {
  if (unread_ && form() != wanted) damaged("a field of another kind");
  take();
}

uint32_t WireReader::readUint32() {
  SCRIPTED(readUint32);
  take();
  return uint32_t(unsignedNumber(form(), at_, level_.end, UINT32_MAX));
}

uint64_t WireReader::readUint64() {
  SCRIPTED(readUint64);
  take();
  return unsignedNumber(form(), at_, level_.end, UINT64_MAX);
}

int32_t WireReader::readInt32() {
  SCRIPTED(readInt32);
  take(Varint);
  return toInt32(varint(at_, level_.end));
}

int64_t WireReader::readInt64() {
  SCRIPTED(readInt64);
  take(Varint);
  return int64_t(varint(at_, level_.end));
}

bool WireReader::readBool() {
  SCRIPTED(readBool);
  take(Varint);
  return unsignedNumber(Varint, at_, level_.end, 1);
}

float WireReader::readFloat() {
  SCRIPTED(readFloat);
  take(Fixed32);
  return fixed<float>(at_, level_.end);
}

double WireReader::readDouble() {
  SCRIPTED(readDouble);
  take(Fixed64);
  return fixed<double>(at_, level_.end);
}

std::string WireReader::readText() {
  SCRIPTED(readText);
  take(Block);
  return validText(block(at_, level_.end));
}

Bytes WireReader::readBytes() {
  SCRIPTED(readBytes);
  take(Block);
  return block(at_, level_.end);
}

void WireReader::skip() {
  SCRIPTED(skip);
  take();
  at_ = wire::skip(tag_, at_, level_.end, depth_);
}

void WireReader::enter() {
  SCRIPTED(enter);
  take();
  if (++depth_ > kDeepest) damaged("messages nested too deeply");
  Level inner{level_.end, tag_ >> 3};
  if (form() == Block) {
    auto bytes = block(at_, level_.end);
    inner = {at_, 0};
    at_ -= bytes.size();
  } else if (form() != GroupStart)
    damaged("a field that is no message");
  outer_.push_back(std::exchange(level_, inner));
}

std::string_view WireReader::readRest() {
  if (unread_) skip();
  auto from = at_;
  while (next()) skip();
  return {reinterpret_cast<const char*>(from), size_t(at_ - from)};
}

void WireReader::leave() {
  SCRIPTED(leave);
  if (outer_.empty()) throw Error("there is no message to leave");
  if (next()) damaged("a message that was not read to its end");
  if (level_.group) wire::tag(at_, level_.end);
  level_ = outer_.back();
  outer_.pop_back();
  depth_--;
}
