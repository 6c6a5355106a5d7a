#pragma once
#include "tables/IXMLDataLoader.h"
#include "tables/LuaConfigData.h"

namespace GameData {

// A configuration table: which rows there are, in their order, and those that were asked for. They come from the
// scripts or from a table file. A row that can't be read throws and is tried again the next time.
class GameDataTable : public AnyMap {
 public:
  CLASS(GameDataTable, AnyMap);
  explicit GameDataTable(const Type& row) : row(row), isRunLua(!LuaConfigData::isStored(row)) {}
  void open();  // finds out which rows there are

  Ref<LuaConfigData> GetValue(int32_t key);  // none when there is no such row
  bool ContainsKey(int32_t key) const { return indexDict.has(key); }
  int32_t Count() const { return int32_t(indexDict.size()); }
  const Ref<List<int32_t>>& GetIndexList();  // all ids; always the same list, which nobody changes

  size_t size() const override { return indexDict.size(); }
  Value at(const Value& key) const override;
  std::vector<Value> keys() const override;
  void add(const Value&, const Value&) override { refuse(); }
  void set(const Value&, const Value&) override { refuse(); }
  bool remove(const Value&) override { refuse(); }

  std::string name() const { return std::string(row.shortName()); }
  const Type& row;      // the class of the rows
  const bool isRunLua;  // the scripts have the rows
  OrderedMap<int32_t, SizeInfo> indexDict;

 private:
  [[noreturn]] void refuse() const;
  void listScriptRows();
  void openFile();
  Ref<LuaConfigData> readScriptRow(int32_t key) const;
  Ref<LuaConfigData> readFileRow(const SizeInfo& place) const;

  std::vector<Ref<LuaConfigData>> dict_;  // by their places
  Ref<List<int32_t>> list_;
  Ref<MemoryStream> stream_;  // the file, until the last row has been read
  bool isReleaseMode_ = false;
  int64_t offset_ = 0;      // of the first row in the file
  int32_t totalCount_ = 0;  // rows of the file that are still unread
};

}  // namespace GameData
