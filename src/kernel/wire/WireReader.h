#pragma once
#include "kernel/MaybeText.h"
#include "kernel/Type.h"

// Reads a message word by word, for those who know its fields themselves. Damaged bytes throw FormatError.
class WireReader : public Object {
 public:
  CLASS(WireReader, Object);
  WireReader() = default;
  explicit WireReader(std::string_view bytes) { open(bytes); }  // the bytes must outlive the reader
  void open(std::string_view bytes);

  int next();               // the number of the next field, whose value then follows; 0 at the end of the message
  bool nextIs(int number);  // goes on to the next field only if it has this number
  int number() const { return int(tag_ >> 3); }

  // The value of the field, once. One that nobody reads is skipped.
  uint32_t readUint32();
  uint64_t readUint64();
  int32_t readInt32();
  int64_t readInt64();
  bool readBool();
  float readFloat();
  double readDouble();
  std::string readText();
  Bytes readBytes();
  void skip();
  void enter();                 // the value is a message: next() reads its fields until leave()
  void leave();                 // throws when fields are left
  std::string_view readRest();  // the bytes of all fields that are left

 private:
  friend class RecordReader;
  // The codec lends its place in a message and takes it back.
  void lend(uint32_t tag, const uint8_t* at, const uint8_t* end, int depth);
  const uint8_t* takeBack();
  void take();
  void take(uint32_t form);
  uint32_t form() const { return tag_ & 7; }

  struct Level {
    const uint8_t* end;
    uint32_t group;  // the number of the group that holds the fields; 0 for a block
  };
  const uint8_t* at_ = nullptr;
  Level level_{};
  std::vector<Level> outer_;
  uint32_t tag_ = 0;
  bool unread_ = false;  // the value of the present field
  int depth_ = 0;
};
