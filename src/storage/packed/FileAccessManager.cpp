#include "storage/packed/FileAccessManager.h"

#include "engine/Engine.h"
#include "engine/system/files.h"
#include "kernel/Method.h"
#include "loading/Loader.h"
#include "storage/ConstString.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"

DESCRIBE(FileAccessManager, IOUtils, LibLoader)

static TessikFileSystem& packed() { return *TessikFileSystem::Instance(); }
static std::string plainPath(const std::string& name) { return eng::joinPath(SystemConfig::RuntimeResourcePath, name); }
static bool onHost() { return !Loader::ip.empty(); }

std::string FileAccessManager::LoadText(const std::string& fileName) {
  SCRIPTED_STATIC(FileAccessManager, LoadText, fileName);
  return SystemConfig::IsUseFileSystem ? packed().LoadTextFile(fileName) : ResLoader::LoadFile(plainPath(fileName));
}

Bytes FileAccessManager::LoadBytes(const std::string& fileName) {
  SCRIPTED_STATIC(FileAccessManager, LoadBytes, fileName);
  if (onHost()) return ResLoader::LoadByteFile(StringExternsions::GetPath(eng::normalPath(fileName)));
  return SystemConfig::IsUseFileSystem ? packed().LoadFile(fileName) : ResLoader::LoadByteFile(plainPath(fileName));
}

Bytes FileAccessManager::LoadFileBlock(const std::string& fileName, uint32_t offset, int32_t length) {
  SCRIPTED_STATIC(FileAccessManager, LoadFileBlock, fileName, offset, length);
  return packed().LoadFileBlock(fileName, offset, length);
}

bool FileAccessManager::IsFileExist(const std::string& fileName) {
  SCRIPTED_STATIC(FileAccessManager, IsFileExist, fileName);
  if (onHost()) return LoadBytes(fileName).has_value();
  return SystemConfig::IsUseFileSystem ? packed().IsFileExist(fileName) : eng::fileExists(plainPath(fileName));
}

FileAccessManager::Contents FileAccessManager::LoadFiles(const Names& fileFullNames) {
  SCRIPTED_STATIC(FileAccessManager, LoadFiles, fileFullNames);
  if (SystemConfig::IsUseFileSystem) return packed().LoadFiles(fileFullNames);
  const auto files = make<Map<std::string, Bytes>>();
  for (auto& [key, name] : *fileFullNames) files->entries.set(key, ResLoader::LoadByteFile(plainPath(name)));
  return files;
}

std::vector<std::string> FileAccessManager::GetFileNamesByDirectory(const std::string& path) {
  SCRIPTED_STATIC(FileAccessManager, GetFileNamesByDirectory, path);
  return SystemConfig::IsUseFileSystem ? packed().GetFilesByDirectory(path) : eng::listFiles(plainPath(path));
}

void FileAccessManager::DecompressFile(const std::string& fileName, Callback<void(int64_t, int64_t)> progress) {
  SCRIPTED_STATIC(FileAccessManager, DecompressFile, fileName, progress);
  const std::string& folder = SystemConfig::RuntimeResourcePath;
  if (SystemConfig::IsUseFileSystem)
    return PkgFileUtils::DecompressToTessikFileAndDirectory(folder, fileName, progress);
  PkgFileUtils::DecompressToDirectory(folder, fileName, progress);
}

std::string IOUtils::GetStreamPath(const std::string& fileName) {
  SCRIPTED_STATIC(IOUtils, GetStreamPath, fileName);
  const std::string& platform = eng::engine().options.platform;
  const bool bare = platform == "android" || platform == "windows";
  return (bare ? "" : std::string(ConstString::ASSET_FILE_HEAD)) + eng::packagedDir() + "/" + fileName;
}

std::string IOUtils::GetFileName(const std::string& path, Separator separator) {
  SCRIPTED_STATIC(IOUtils, GetFileName, path, separator);
  return path.substr(path.rfind(separator.character) + 1);
}
std::string IOUtils::GetFilePathWithoutExtention(const std::string& fileName) {
  SCRIPTED_STATIC(IOUtils, GetFilePathWithoutExtention, fileName);
  const size_t dot = fileName.rfind('.');
  if (dot == fileName.npos) throw IndexError("the name \"" + fileName + "\" has no extension");
  return fileName.substr(0, dot);
}
std::string IOUtils::GetFileNameWithoutExtention(const std::string& fileName, Separator separator) {
  SCRIPTED_STATIC(IOUtils, GetFileNameWithoutExtention, fileName, separator);
  return GetFilePathWithoutExtention(GetFileName(fileName, separator));
}

Bytes LibLoader::loadLib(const std::string& libName) {
  SCRIPTED_STATIC(LibLoader, loadLib, libName);
  return eng::readFile(Dll_PATH + libName + DLL_SUFFIX);
}
