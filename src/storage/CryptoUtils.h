#pragma once
#include "kernel/Type.h"

// Digests, the length prefix of stored texts, and the keys that the client shares with files and servers. Any thread.
class CryptoUtils : public Object {
 public:
  CLASS(CryptoUtils, Object);
  static const std::string& GetResNumber();    // 8 bytes
  static const std::string& GetIndexNumber();  // 8 bytes

  // The data behind its length in 16 bits; with `length` only that much of it. More than 65535 bytes throw.
  static std::string FillLengthHead(std::string_view srcData);
  static std::string FillLengthHead(std::string_view srcData, uint16_t length);

  static std::string CreateMD5(std::string_view data);           // 16 bytes
  static std::string BuildFileMd5(const std::string& filePath);  // 32 lower-case digits; "" when it can't be read
  static std::string FormatMD5(std::string_view data);

  // Masked numbers: the same call masks and unmasks.
  static int32_t encrypt(int32_t num);
  static int32_t decrypt(int32_t num) { return encrypt(num); }
  static int64_t encrypt64(int64_t num);
  static int64_t decrypt64(int64_t num) { return encrypt64(num); }
};

// DES in CBC mode; the key of 8 bytes is the start value, too. A wrong key or damaged data throws.
class DESCrypto : public Object {
 public:
  CLASS(DESCrypto, Object);
  static std::string Encrypt(std::string_view ToEncrypt, std::string_view Key);
  static std::string Decrypt(std::string_view ToDecrypt, std::string_view Key);
  static std::string GenerateKey();
};

// Scrambles a run of bytes by adding the entries of a key table in turn. One run at a time.
class BitCryto : public Object {
 public:
  CLASS(BitCryto, Object);
  explicit BitCryto(std::vector<int16_t> sKey);
  uint8_t Encode(uint8_t inputByte) { return uint8_t(inputByte + next()); }
  uint8_t Decode(uint8_t inputByte) { return uint8_t(inputByte - next()); }
  void Reset() { offsetOfKey = 0; }

 private:
  int16_t next() {
    const int16_t entry = crytoKey[offsetOfKey];
    if (++offsetOfKey == crytoKey.size()) offsetOfKey = 0;
    return entry;
  }
  const std::vector<int16_t> crytoKey;
  size_t offsetOfKey = 0;
};
