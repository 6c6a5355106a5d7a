#pragma once
#include "kernel/Type.h"

// Writes a message word by word: the header of a field, then its value.
class WireWriter : public Object {
 public:
  CLASS(WireWriter, Object);

  void header(int number, int form);  // 0 varint, 1 64 bits, 2 text, bytes or message, 5 32 bits
  void writeUint32(uint32_t value);
  void writeUint64(uint64_t value);
  void writeInt32(int32_t value);
  void writeInt64(int64_t value);
  void writeBool(bool value);
  void writeFloat(float value);
  void writeDouble(double value);
  void writeText(std::string_view text);
  void writeBytes(std::string_view bytes);
  void writeFields(std::string_view fields) { bytes_ += fields; }
  void begin();  // what follows up to end() is the message that the last header announced
  void end();

  std::string_view bytes() const;  // throws while a message is open

 private:
  std::string bytes_;
  std::vector<size_t> open_;
};
