/*
 * Holds small helpers without state: dates as text, parts of paths, file digests, single bits and
 * points on a circle. Replacing, path cleaning and hashing are handed on to StringExternsions, the
 * engine and CryptoUtils.
 */
#include "core/CommonUtils.h"

#include "engine/system/files.h"
#include "kernel/Method.h"
#include "storage/StringExternsions.h"

DESCRIBE(GameLoader::Utils::CommonUtils)

namespace GameLoader::Utils {

std::string CommonUtils::FormatTime(int64_t datetime) {
  SCRIPTED_STATIC(CommonUtils, FormatTime, datetime);
  // The mask drops the two kind bits, which would else count as an enormous or negative number of
  // ticks.
  const int64_t ticks = datetime & 0x3FFF'FFFF'FFFF'FFFF;
  const uint64_t kind = uint64_t(datetime) >> 62;  // 0 unset, 1 UTC, 2 and 3 local, kept as UTC
  // Kinds 0 and 1 are shown as they stand; 2 and 3 carry UTC ticks and are first turned into the
  // device's time.
  return toText(kind < 2 ? Date(ticks) : Date(ticks, DateKind::Utc).toLocal());
}
Date CommonUtils::GetTime(int32_t timeStamp) {
  SCRIPTED_STATIC(CommonUtils, GetTime, timeStamp);
  return Date::fromUnixSeconds(timeStamp).toLocal();
}

std::string CommonUtils::ReplaceFirst(const std::string& input, const std::string& oldValue,
                                      const std::string& newValue, int32_t startAt) {
  SCRIPTED_STATIC(CommonUtils, ReplaceFirst, input, oldValue, newValue, startAt);
  return StringExternsions::ReplaceFirst(input, oldValue, newValue, startAt);
}
std::string CommonUtils::GetFileName(const std::string& path, Separator separator) {
  SCRIPTED_STATIC(CommonUtils, GetFileName, path, separator);
  // Without a separator rfind gives npos, and npos + 1 wraps to 0, so the whole path comes back.
  return path.substr(path.rfind(separator.character) + 1);
}
std::string CommonUtils::GetFilePathWithoutExtention(const std::string& fileName) {
  // Cuts at the last dot: "a.tar.gz" gives "a.tar". Without a dot the whole name stays.
  return fileName.substr(0, fileName.rfind('.'));
}
std::string CommonUtils::GetFileNameWithoutExtention(const std::string& fileName, Separator separator) {
  SCRIPTED_STATIC(CommonUtils, GetFileNameWithoutExtention, fileName, separator);
  // The folders go first, so a dot in one of them can't pass for an extension: "a.b/c" gives "c".
  return GetFilePathWithoutExtention(GetFileName(fileName, separator));
}
std::string CommonUtils::PathNormalize(const std::string& str) { return lower(eng::normalPath(str)); }

Text CommonUtils::BuildFileMd5(const std::string& filename) {
  std::string digest = CryptoUtils::BuildFileMd5(filename);
  // An empty digest becomes none, so that a caller can tell failure from a result.
  return digest.empty() ? Text() : Text(digest);
}

// Shifting by a negative count or by 64 and more is undefined, so such numbers give an empty mask:
// set and reset then leave the data alone, and the test gives 0.
static uint64_t bitOf(int32_t nBit) { return nBit >= 0 && nBit < 64 ? uint64_t(1) << nBit : 0; }
uint64_t CommonUtils::BitSet(uint64_t data, int32_t nBit) { return data | bitOf(nBit); }
uint64_t CommonUtils::BitReset(uint64_t data, int32_t nBit) { return data & ~bitOf(nBit); }
int32_t CommonUtils::BitTest(uint64_t data, int32_t nBit) { return (data & bitOf(nBit)) != 0; }

void CommonUtils::CircleXYByAngle(float angle, const Vec3& O, const Vec3& A, Vec3& rnt) {
  SCRIPTED_STATIC(CommonUtils, CircleXYByAngle, angle, O, A, rnt);
  const float distance = O.distance(A);
  // The whole point is computed before it is stored, so rnt may be the same object as O or A.
  rnt = {O.x + distance * std::cos(angle), A.y, O.z + distance * std::sin(angle)};
}

// None of the methods listed here has a SCRIPTED_STATIC line in its body.
OPEN_STATIC(CommonUtils, GetFilePathWithoutExtention, &CommonUtils::GetFilePathWithoutExtention);
OPEN_STATIC(CommonUtils, PathNormalize, &CommonUtils::PathNormalize);
OPEN_STATIC(CommonUtils, CreateMD5, &CommonUtils::CreateMD5);
OPEN_STATIC(CommonUtils, FormatMD5, &CommonUtils::FormatMD5);
OPEN_STATIC(CommonUtils, BuildFileMd5, &CommonUtils::BuildFileMd5);
OPEN_STATIC(CommonUtils, BitSet, &CommonUtils::BitSet);
OPEN_STATIC(CommonUtils, BitReset, &CommonUtils::BitReset);
OPEN_STATIC(CommonUtils, BitTest, &CommonUtils::BitTest);

}  // namespace GameLoader::Utils
