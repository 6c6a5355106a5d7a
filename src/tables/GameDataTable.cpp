/*
 * Lists the rows of a configuration table when it is opened and reads each one when it is first
 * asked for. open fills indexDict from the scripts or from the head of a table file and must run
 * before GetValue, which uses a row's index there as its place in dict_. Rows are kept after the
 * first read, so later calls get the same object.
 */
#include "tables/GameDataTable.h"

#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/wire/ObjectStream.h"
#include "script/LuaProtoUtility.h"
#include "script/ScriptTable.h"
#include "storage/packed/runtimeLoaders.h"
#include "tables/XMLManager.h"

DESCRIBE(GameData::GameDataTable)

namespace GameData {
OPEN_METHOD(GameDataTable, GetValue, &GameDataTable::GetValue);
OPEN_METHOD(GameDataTable, ContainsKey, &GameDataTable::ContainsKey);
OPEN_GETTER(GameDataTable, Count, &GameDataTable::Count);
OPEN_METHOD(GameDataTable, GetIndexList, &GameDataTable::GetIndexList);

void GameDataTable::open() {
  isRunLua ? listScriptRows() : openFile();
  // One empty place for each row; GetValue relies on every index being below this size.
  dict_.resize(indexDict.size());
  list_ = nullptr;  // scripts may have asked for it too early
}

void GameDataTable::listScriptRows() {
  const auto ids = LuaProtoUtility::GetLuaConfigKeys(name());
  if (!ids) throw Error("the scripts list no rows of the table " + name());
  OrderedMap<int32_t, SizeInfo> index;
  for (int32_t i = 0;; i++) {
    // The scripts' list counts from 1 and ends at the first none: its entry 1 gets index 0.
    const Value id = ids->at(i + 1);
    if (id.isNone()) break;
    index.add(id.to<int32_t>(), {0, 0, i});
  }
  // Swapped in only when complete, so an id that can't be converted leaves the old index in place.
  indexDict.swap(index);
}

// The file: the length of its head, the head with three numbers for each row, the rows.
void GameDataTable::openFile() {
  // A reference, so that it also sees the loader made in the next line.
  const auto& loader = XMLManager::dataLoader;
  if (!loader) XMLManager::dataLoader = make<XMLDataRuntimeLoader>();
  const auto file = loader->LoadStream(name());
  if (!file) throw FileError("there is no file of the table " + name());
  int64_t head;
  std::memcpy(&head, file->part(0, sizeof head).data(), sizeof head);
  const std::vector<int32_t> places = ObjectStream::readInts(file->part(sizeof head, head));
  if (places.size() % 3) throw FormatError("the list of rows in the table file " + name() + " ends within a row");
  // The rows begin behind the length and the head: a head of 100 bytes puts the first row at 108.
  offset_ = head + int64_t(sizeof head);
  for (size_t i = 0; i < places.size(); i += 3) {
    const SizeInfo place{places[i + 1], places[i + 2], int32_t(i / 3)};
    // With offset_ 108, position 20 and length 30 the row ends at 158, which the file must reach.
    // The sum starts with the 64-bit offset_, so large positions don't overflow.
    if (place.position < 0 || place.length < 0 || offset_ + place.position + place.length > int64_t(file->bytes.size()))
      throw FormatError(fmt("the row {0} stands outside the table file {1}", places[i], name()));
    indexDict.add(places[i], place);
  }
  isReleaseMode_ = loader->IsReleaseMode();
  // Outside release mode the rows come from this stream; in release mode stream_ stays null.
  if (!isReleaseMode_) stream_ = file;
  totalCount_ = Count();
}

Ref<LuaConfigData> GameDataTable::GetValue(int32_t key) {
  const SizeInfo* place = indexDict.tryGet(key);
  if (!place) return nullptr;
  const size_t at = size_t(place->index);
  if (dict_[at]) return dict_[at];
  const Ref<GameDataTable> alive = this;  // scripts may put another table in its place
  const auto made = isRunLua ? readScriptRow(key) : readFileRow(*place);
  // A nested call may have filled the place during the read. Its row then stays, so that all
  // callers share one object and totalCount_ falls once for each row.
  if (!dict_[at]) {
    dict_[at] = made;
    if (--totalCount_ == 0) stream_ = nullptr;
  }
  return dict_[at];
}

Ref<LuaConfigData> GameDataTable::readScriptRow(int32_t key) const {
  const auto data = LuaProtoUtility::GetLuaConfigById(name(), key);
  if (!data) throw Error(fmt("the scripts have no row {0} of the table {1}", key, name()));
  const Ref<LuaConfigData> made = static_cast<LuaConfigData*>(row.make().get());
  made->lt = data;
  return made;
}

Ref<LuaConfigData> GameDataTable::readFileRow(const SizeInfo& place) const {
  const auto made = XMLManager::dataLoader->GetValue(row, place, isReleaseMode_, stream_, name(), offset_);
  return static_cast<LuaConfigData*>(made.get());
}

const Ref<List<int32_t>>& GameDataTable::GetIndexList() {
  // Built on the first call, in the order of indexDict, and kept until open is called again.
  if (!list_) {
    list_ = make<List<int32_t>>();
    list_->items.reserve(indexDict.size());
    for (auto& [id, place] : indexDict) list_->items.push_back(id);
  }
  return list_;
}

Value GameDataTable::at(const Value& key) const {
  // The const_cast is needed because GetValue stores the row it reads. A key that is no number
  // finds none.
  return key.isNumber() ? Value(const_cast<GameDataTable*>(this)->GetValue(key.to<int32_t>())) : Value();
}
std::vector<Value> GameDataTable::keys() const {
  std::vector<Value> all;
  for (auto& [id, place] : indexDict) all.push_back(id);
  return all;
}
void GameDataTable::refuse() const { throw Error("the table " + name() + " never changes"); }

}  // namespace GameData
