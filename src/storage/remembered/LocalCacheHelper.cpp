/*
 * Keeps small values in numbered slots, per role and per device, and saves them as JSON. Role
 * slots live twice: as text in _cacheDict, which mirrors the file, and decoded in _dataDict, which
 * is filled by writes and by first reads. Init has to come before role slots are used, and
 * InitCommonLocalCache before common ones; until then reads are empty and writes do nothing.
 * Scripts, which can't name a C++ type, go through ReadByType, where tables of slot numbers choose
 * it.
 */
#include "storage/remembered/LocalCacheHelper.h"

#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(LocalData, LocalCacheHelper, LocalCache)

void LocalCacheHelper::Init(uint64_t dbId) {
  SCRIPTED_STATIC(LocalCacheHelper, Init, dbId);
  // Repeating Init for the same role keeps what is loaded. For another role the writer, the texts
  // and the decoded values are replaced together, so no value of the former role can be answered.
  if (dbId == _dbId) return;
  _dbId = dbId;
  _writer = make<LocalCacheWriter>(dbId);
  _cacheDict = _writer->ReadLocalCache();
  _dataDict = make<DecodedSlots>();
}

void LocalCacheHelper::InitCommonLocalCache() {
  SCRIPTED_STATIC(LocalCacheHelper, InitCommonLocalCache);
  // The flag is raised by the same step that tests it, so later calls leave the loaded entries in
  // place.
  if (std::exchange(hasInitialCommonLocal, true)) return;
  _commonWriter = make<CommonLocalCacheWriter>();
  _commonCacheDict = _commonWriter->ReadLocalCache();
}

int32_t LocalCacheHelper::GetExpireData(int32_t level) {
  SCRIPTED_STATIC(LocalCacheHelper, GetExpireData, level);
  // Indexed by CacheLevel: Month, 2, gives 30 * 86400 = 2592000 seconds. Permanent gives -1, which
  // Write adds like the others, so its expiry lies one second before the write. Levels outside 0
  // to 4 give 0.
  constexpr int32_t day = 86400, lifetimes[]{-1, 365 * day, 30 * day, 7 * day, day};
  return level >= 0 && level < int32_t(std::size(lifetimes)) ? lifetimes[level] : 0;
}

void LocalCacheHelper::Write(int32_t localName, const Value& data, int32_t level, int32_t serverTime) {
  SCRIPTED_STATIC(LocalCacheHelper, Write, localName, data, level, serverTime);
  if (!_cacheDict) return;
  // Encoding comes first, so a value that makes toJson throw leaves both maps as they were.
  const std::string json = toJson(data);
  auto entry = make<LocalData>();
  entry->data = data;
  entry->expireData = serverTime + GetExpireData(level);
  // The removal matters: read looks in _dataDict first and would go on answering the older value.
  if (data.is<LooseTable>())
    _dataDict->entries.remove(localName);  // a table of the scripts has no type: its reader decodes what it needs
  else
    _dataDict->entries.set(localName, entry);
  // The value 5 written at second 1000 with level 4 is stored as "87400|5".
  _cacheDict->entries.set(toText(localName), toText(entry->expireData) + "|" + json);
  // Each write saves the whole cache, not just the slot.
  _writer->WriteLocalCache(toJson(*_cacheDict));
}

Value LocalCacheHelper::read(int32_t localName, Parse parse) {
  if (!_cacheDict) return {};
  // On a hit parse is not used; typed then checks the type of the object found.
  if (auto decoded = _dataDict->entries.tryGet(localName)) return (*decoded)->data;
  const std::string* stored = _cacheDict->entries.tryGet(toText(localName));
  if (!stored) return {};
  try {
    // In "87400|[1,2]" the bar is at 5 and the JSON starts at 6. Without a bar both positions are
    // clamped to the end, so substr stays in range and parse gets an empty text.
    const size_t bar = std::min(stored->find('|'), stored->size());
    auto entry = make<LocalData>();
    entry->expireData = ::parse<int32_t>(stored->substr(0, bar));
    entry->data = parse(std::string_view(*stored).substr(std::min(bar + 1, stored->size())));
    // Reached only when both parts could be read, so a slot that failed is tried again at the next
    // read.
    _dataDict->entries.add(localName, entry);
    return entry->data;
  } catch (const Error& e) {
    LoggerHelper::Info(fmt("LocalCacheHelper Read, {0} localId:{1}", e.message(), localName));
    return {};
  }
}

void LocalCacheHelper::WriteCommon(int32_t localName, const Value& data) {
  SCRIPTED_STATIC(LocalCacheHelper, WriteCommon, localName, data);
  if (!_commonCacheDict) return;
  // Common slots carry no expiry and have no decoded copy: each read parses the text anew and
  // gives a new value.
  _commonCacheDict->entries.set(toText(localName), toJson(data));
  _commonWriter->WriteLocalCache(toJson(*_commonCacheDict));
}

Value LocalCacheHelper::readCommon(int32_t localName, Parse parse) {
  const std::string* stored = _commonCacheDict ? _commonCacheDict->entries.tryGet(toText(localName)) : nullptr;
  if (!stored) return {};
  try {
    return parse(*stored);
  } catch (const Error& e) {
    LoggerHelper::Info(fmt("LocalCacheHelper ReadCommon, {0}", e.message()));
    return {};
  }
}

namespace {

// The slots in which the scripts of the game keep lists, and what of. They hand ReadByType the number alone, and their
// remarks of earlier versions are in the players' files. New slots need no line: `Read` knows what was written.
struct Slots {
  // Both ends belong to the range: {68, 69} covers two slots.
  int32_t first, last;
};
constexpr Slots kNumberLists[] = {{42, 42},     {45, 45},     {57, 57},     {66, 66},     {68, 69},
                                  {74, 77},     {82, 82},     {89, 90},     {94, 94},     {96, 96},
                                  {108, 108},   {135, 135},   {152, 152},   {1007, 1007}, {1010, 1010},
                                  {1019, 1020}, {1041, 1041}, {2001, 2001}, {2003, 2003}, {3000, 3004}};
constexpr Slots kTextLists[] = {{64, 65},     {67, 67},     {70, 73},     {78, 81},     {83, 88},
                                {91, 92},     {95, 95},     {97, 97},     {100, 101},   {103, 107},
                                {109, 111},   {113, 134},   {136, 136},   {139, 141},   {144, 144},
                                {157, 161},   {1000, 1006}, {1008, 1009}, {1012, 1018}, {1021, 1025},
                                {1027, 1031}, {1033, 1040}, {1042, 1055}, {2002, 2002}, {2004, 2004}};
constexpr Slots kRecords[] = {{98, 99}};

bool isIn(std::span<const Slots> all, int32_t slot) {
  return std::any_of(all.begin(), all.end(), [=](Slots s) { return slot >= s.first && slot <= s.last; });
}

// The zero of a type by its name: none for classes; no value at all when there is no such type.
std::optional<Value> zeroOf(std::string_view typeName) {
  // An empty Value means a known type without a zero, while nullopt below means an unknown name.
  // ReadByType depends on the difference.
  if (typeName == "string" || Type::find(typeName)) return Value();
  for (const Value& zero :
       {Value(false), Value(int8_t()), Value(uint8_t()), Value(int16_t()), Value(uint16_t()), Value(int32_t()),
        Value(uint32_t()), Value(int64_t()), Value(uint64_t()), Value(0.f), Value(0.)})
    if (typeName == zero.typeName()) return zero;
  return std::nullopt;
}

}  // namespace

Value LocalCacheHelper::GetDefaultValue(const std::string& typeName) {
  SCRIPTED_STATIC(LocalCacheHelper, GetDefaultValue, typeName);
  return zeroOf(typeName).value_or(Value());
}

Value LocalCacheHelper::ReadByType(int32_t localName, const std::string& typeName) {
  SCRIPTED_STATIC(LocalCacheHelper, ReadByType, localName, typeName);
  auto zero = zeroOf(typeName);
  // An unknown type name ends here, before the slot is looked at.
  if (!zero) return {};
  if (isIn(kNumberLists, localName)) return Read<List<int32_t>>(localName);
  if (isIn(kTextLists, localName)) return Read<List<std::string>>(localName);
  if (isIn(kRecords, localName)) return Read<Value>(localName);
  // For a slot in none of the tables the cache is not consulted; the answer is the zero of the
  // named type.
  return *zero;
}

Value LocalCacheHelper::ReadCommonByType(int32_t localName, const std::string& typeName) {
  SCRIPTED_STATIC(LocalCacheHelper, ReadCommonByType, localName, typeName);
  return GetDefaultValue(typeName);
}

void LocalCache::Write(int32_t localId, const Value& data, int32_t level) {
  SCRIPTED_STATIC(LocalCache, Write, localId, data, level);
  // The clock counts milliseconds, the expiry seconds: 1700000000000 becomes 1700000000, which
  // fits 32 bits.
  LocalCacheHelper::Write(localId, data, level, int32_t(Global::serverTimeStamp() / 1000));
}

// Gives scripts one concrete function for the template Read, with the type left open.
static Value readPlain(int32_t localName) { return LocalCacheHelper::Read<Value>(localName); }
OPEN_STATIC(LocalCacheHelper, Read, &readPlain);
