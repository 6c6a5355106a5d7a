/*
 * Computes digests, length-prefixed data, masked numbers and DES texts, and hands out the shared
 * keys. The keys come from keys(), so the masks and both key getters depend on that one source.
 * File digests are built in parts and then pass through the same hex formatting that is offered to
 * callers. The registrations at the end repeat the signatures of the digest and mask methods, so a
 * changed method must still fit its entry there.
 */
#include "storage/CryptoUtils.h"

#include <fstream>

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/keys.h"

DESCRIBE(CryptoUtils, DESCrypto, BitCryto)

const std::string& CryptoUtils::GetResNumber() { return keys().packs; }
const std::string& CryptoUtils::GetIndexNumber() { return keys().index; }

std::string CryptoUtils::FillLengthHead(std::string_view srcData) {
  return FillLengthHead(srcData, narrow<uint16_t>(srcData.size()));
}
std::string CryptoUtils::FillLengthHead(std::string_view srcData, uint16_t length) {
  if (length > srcData.size()) throw IndexError("there are fewer bytes than the length says");
  // The low byte goes first: a length of 300 is 0x012C and gives the bytes 2C 01, then 300 bytes
  // of data.
  return std::string{char(length), char(length >> 8)}.append(srcData.substr(0, length));
}

std::string CryptoUtils::CreateMD5(std::string_view data) { return md5(data); }
std::string CryptoUtils::FormatMD5(std::string_view data) { return toHex(data); }

std::string CryptoUtils::BuildFileMd5(const std::string& filePath) {
  try {
    eng::File file(filePath);
    Md5 digest;
    // Parts of 65536 bytes keep memory use flat for large files. An empty part marks the end, so
    // an empty file gets the digest of no data.
    for (std::string part; part = file.read(1 << 16), !part.empty();) digest.add(part);
    return FormatMD5(digest.finish());
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("文件:{0} 生成Md5值[Fail],reason:{1}", filePath, e.describe()), true);
    return "";
  }
}

// XOR with the same mask undoes itself, which is why decrypt can simply call this.
int32_t CryptoUtils::encrypt(int32_t num) { return num ^ keys().mask; }
int64_t CryptoUtils::encrypt64(int64_t num) { return num ^ keys().mask; }

std::string DESCrypto::Encrypt(std::string_view ToEncrypt, std::string_view Key) {
  SCRIPTED_STATIC(DESCrypto, Encrypt, ToEncrypt, Key);
  return desEncrypt(ToEncrypt, Key, Key);
}
std::string DESCrypto::Decrypt(std::string_view ToDecrypt, std::string_view Key) {
  SCRIPTED_STATIC(DESCrypto, Decrypt, ToDecrypt, Key);
  return desDecrypt(ToDecrypt, Key, Key);
}
std::string DESCrypto::GenerateKey() {
  std::string key = randomBytes(8);
  // Bytes from 128 up are replaced, not dropped, so the key is plain ASCII and still 8 bytes long.
  for (char& c : key)
    if (c & 0x80) c = '?';
  return key;
}

BitCryto::BitCryto(std::vector<int16_t> sKey) : crytoKey(std::move(sKey)) {
  // next() reads an entry before it checks the offset, so an empty table would be read out of
  // bounds.
  if (crytoKey.empty()) throw IndexError("a key table needs an entry");
}

OPEN_STATIC(CryptoUtils, CreateMD5, &CryptoUtils::CreateMD5);
OPEN_STATIC(CryptoUtils, BuildFileMd5, &CryptoUtils::BuildFileMd5);
OPEN_STATIC(CryptoUtils, FormatMD5, &CryptoUtils::FormatMD5);
OPEN_STATIC(CryptoUtils, encrypt, &CryptoUtils::encrypt);
OPEN_STATIC(CryptoUtils, decrypt, &CryptoUtils::decrypt);
OPEN_STATIC(CryptoUtils, encrypt64, &CryptoUtils::encrypt64);
OPEN_STATIC(CryptoUtils, decrypt64, &CryptoUtils::decrypt64);
