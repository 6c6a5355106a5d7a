/*
 * Turns a drama's XML file into a list of records and an index of its marks, and keeps the result
 * by name. DramaDataPool builds a DramaData on the first request; its constructor loads the text
 * from packed or loose files, and Parse fills both containers. Later requests share that object
 * until ClearPool.
 */
#include "world/drama/DramaData.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/packed/dataFiles.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/StringExternsions.h"
#include "storage/xml/XMLParser.h"

DESCRIBE(DramaData, DramaDataPool)
OPEN_NEW(DramaData, const std::string&);

namespace {
struct KnownDramas : OrderedMap<std::string, Ref<DramaData>> {};

std::string readPackedDrama(const std::string& path) {
  const bool exists = FileAccessManager::IsFileExist(path);
  LoggerHelper::Info(fmt("[{0}][LoadDramaData] 文件:{1},{2}", packedMode(), path, exists ? "存在" : "找不到"));
  return exists ? Text(FileAccessManager::LoadText(path)).str() : "";
}

std::string readDramaFile(const std::string& name) {
  const std::string path = DramaData::DATA_DRAMAS + name + ".xml";
  if (dataFiles() == DataFiles::None) return "";
  if (dataFiles() == DataFiles::Packed) return readPackedDrama(path);
  const std::string fullPath = StringExternsions::GetPath(path);
  LoggerHelper::Info(fmt("[开发模式下][LoadDramaData] 加载文件:{0},{1}", fullPath, name));
  return StringExternsions::LoadFile(fullPath);
}

DramaAction readDramaRecord(const XmlElement& record) {
  const auto action = make<DramaFields>();
  for (const auto& field : record.children) {
    if (action->entries.has(field->name)) LoggerHelper::Error("重复的tag:" + field->name);
    action->entries.add(field->name, field->text);
  }
  return action;
}
}  // namespace

DramaData::DramaData(const std::string& dramaName) {
  if (const auto root = LoadData(dramaName)) Parse(*root);
}

Ref<XmlElement> DramaData::LoadData(const std::string& dramaName) {
  SCRIPTED_STATIC(DramaData, LoadData, dramaName);
  return XMLParser::LoadXML(readDramaFile(dramaName));
}

void DramaData::Parse(const XmlElement& root) {
  for (const auto& record : root.children) {
    // A record without fields ends the reading; the records behind it are not taken in.
    if (record->children.empty()) return;
    const DramaAction action = readDramaRecord(*record);
    const std::string keyword = keywordOf(action);
    if (u16len(keyword) < 2) throw FormatError("the keyword of a drama's record is too short: " + keyword);
    if (DramaConfig::IsMark(keyword)) {
      // The index is taken before the record is appended, so it points at the mark itself: a mark
      // in the third record gets 2. A repeated mark is logged and the later one wins.
      if (marks->entries.has(keyword)) LoggerHelper::Error("重复的mark:" + keyword);
      marks->entries.set(keyword, int32_t(actions->size()));
    }
    actions->items.push_back(action);
  }
}

int32_t DramaData::GetMark(const std::string& mark) const {
  SCRIPTED(GetMark, mark);
  return marks->entries.get(mark, -1);
}

Ref<DramaData> DramaDataPool::GetDramaData(const std::string& dramaName) {
  SCRIPTED_STATIC(DramaDataPool, GetDramaData, dramaName);
  if (const auto known = eng::single<KnownDramas>().get(dramaName)) return known;
  // A drama whose file is missing is stored too, without records, and is not looked for again
  // until ClearPool. If the constructor throws, nothing is stored and the next request reads the
  // file anew.
  return eng::single<KnownDramas>().set(dramaName, make<DramaData>(dramaName));
}

void DramaDataPool::ClearPool() {
  SCRIPTED_STATIC(DramaDataPool, ClearPool);
  eng::single<KnownDramas>().clear();
}
