#pragma once
#include "kernel/Callback.h"
#include "kernel/Separator.h"
#include "kernel/Type.h"

// Reads the data files of the client by their path below the runtime resource folder: out of the packed data file, or
// as plain files (SystemConfig::IsUseFileSystem).
class FileAccessManager : public Object {
 public:
  CLASS(FileAccessManager, Object);
  static std::string LoadText(const std::string& fileName);  // "" when it is missing
  static Bytes LoadBytes(const std::string& fileName);
  static Bytes LoadFileBlock(const std::string& fileName, uint32_t offset, int32_t length);  // always out of the packed
  static bool IsFileExist(const std::string& fileName);
  using Names = Ref<Map<std::string, std::string>>;  // by keys of the caller's
  using Contents = Ref<Map<std::string, Bytes>>;
  // A missing file is left out of the packed ones, and none among the plain ones.
  static Contents LoadFiles(const Names& fileFullNames);
  static std::vector<std::string> GetFileNamesByDirectory(const std::string& path);
  // Unpacks an update. The callback gets the bytes done and those in all.
  static void DecompressFile(const std::string& fileName, Callback<void(int64_t, int64_t)> progress);
};

class IOUtils : public Object {
 public:
  CLASS(IOUtils, Object);
  static std::string GetStreamPath(const std::string& fileName);  // of a shipped file, as web requests take it
  static std::string GetFileName(const std::string& path, Separator separator);
  static std::string GetFilePathWithoutExtention(const std::string& fileName);  // a name without "." throws
  static std::string GetFileNameWithoutExtention(const std::string& fileName, Separator separator);
};

// Code libraries; the folder and the suffix are for scripts to set.
class LibLoader : public Object {
 public:
  CLASS(LibLoader, Object);
  STATIC_FIELD(std::string, RES_PATH);
  STATIC_FIELD(std::string, Dll_PATH);
  STATIC_FIELD(std::string, DLL_SUFFIX);
  static Bytes loadLib(const std::string& libName);  // a missing one throws
};
