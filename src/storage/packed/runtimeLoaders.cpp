/*
 * Turns the name of a table into a path and hands the bytes back as a stream. LoadStream picks the
 * source by dataFiles(): packed tables are unpacked whole, plain ones are read through ResLoader.
 * GetValue decodes one record, cut out of such a stream or fetched as a block from storage. A
 * second loader, independent of the tables, looks up shaders in the object pool.
 */
#include "storage/packed/runtimeLoaders.h"

#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/files.h"
#include "kernel/Method.h"
#include "kernel/wire/wire.h"
#include "storage/packed/dataFiles.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"

DESCRIBE(IXMLDataLoader, XMLDataRuntimeLoader, ShaderRuntimeLoader)

// The other brand has tables of its own in place of some.
template<class Exists> static std::string tableFile(const std::string& name, Exists exists) {
  // The check is a parameter because packed and plain files are looked up in different places.
  // With isDevado set, "item" is tried as data/devado2/pbufs/item.pbuf, then falls back to
  // data/pbufs/item.pbuf. The fallback is returned unchecked, so a missing table surfaces later,
  // in streamOf.
  const std::string devado = std::string(XMLDataRuntimeLoader::DEVADO_DATA_PBUFS) + name + ".pbuf";
  if (Global::isDevado && exists(devado)) return devado;
  return std::string(XMLDataRuntimeLoader::DATA_PBUFS) + name + ".pbuf";
}
static std::string storedTable(const std::string& name) { return tableFile(name, &FileAccessManager::IsFileExist); }

static Ref<MemoryStream> streamOf(Bytes bytes, const std::string& file) {
  if (!bytes) throw FileError("there is no table file " + file);
  return make<MemoryStream>(std::move(*bytes));
}

Ref<MemoryStream> XMLDataRuntimeLoader::LoadStream(const std::string& name) {
  SCRIPTED(LoadStream, name);
  if (dataFiles() == DataFiles::None) return nullptr;
  const bool perLanguage = SystemConfig::isMultiLanguagePackage && (name == "chinese" || name == "system_info");
  // With LocalLanguage "en", "system_info" becomes "system_info_en"; other names pass unchanged.
  const std::string table = perLanguage ? name + "_" + SystemConfig::LocalLanguage : name;
  if (dataFiles() == DataFiles::Packed) return LoadFromFileSystem(table);
  const std::string file =
      tableFile(table, [](auto& path) { return eng::fileExists(StringExternsions::GetPath(path)); });
  return streamOf(ResLoader::LoadByteFile(StringExternsions::GetPath(file)), file);
}

Ref<MemoryStream> XMLDataRuntimeLoader::LoadFromFileSystem(const std::string& name) {
  const std::string file = storedTable(name);
  Bytes stored = FileAccessManager::LoadBytes(file);
  // An absent file skips the unpacking and reaches streamOf empty, which throws with the path.
  if (stored) stored = PkgFileUtils::UnpackMemory(std::move(*stored));
  return streamOf(std::move(stored), file);
}

Ref<MemoryStream> XMLDataRuntimeLoader::LoadFileBlock(const std::string& name, uint32_t offset, int32_t length) {
  SCRIPTED(LoadFileBlock, name, offset, length);
  const std::string file = storedTable(name);
  return streamOf(FileAccessManager::LoadFileBlock(file, offset, length), file);
}

Ref<Object> XMLDataRuntimeLoader::GetValue(const Type& type, const SizeInfo& sizeInfo, bool _isReleaseMode,
                                           const Ref<MemoryStream>& _stream, const std::string& _mapName,
                                           int64_t _offset) {
  // Both parts count in bytes: an _offset of 100 and a position of 20 start the record at 120.
  const int64_t position = _offset + sizeInfo.position;
  if (!_isReleaseMode) return readRecord(type, _stream->part(position, sizeInfo.length));
  const auto block = LoadFileBlock(_mapName, narrow<uint32_t>(position), sizeInfo.length);
  return readRecord(type, block->bytes);
}

void XMLDataRuntimeLoader::Print(const std::string& content) {
  SCRIPTED(Print, content);
  eng::error(content);
}

Ref<eng::Shader> ShaderRuntimeLoader::Find(const std::string& name) {
  SCRIPTED(Find, name);
  auto shader = ObjectPool::Instance()->GetShader(eng::normalPath(name));
  // A miss is logged but does not throw, so callers must cope with null.
  if (!shader) LoggerHelper::Error("Shader Find Error:" + name);
  return shader;
}
