#pragma once
#include "kernel/Callback.h"
#include "storage/packed/MemoryStream.h"

// Packs and unpacks the archives that updates come in. They are protected by a password that client and tools share. A
// damaged archive, a file in one that lacks the password, and a name that leads out of the folder throw.
class PkgFileUtils : public Object {
 public:
  CLASS(PkgFileUtils, Object);
  // Called after each file with the bytes of the archive that are done and those in all.
  using Progress = Callback<void(int64_t done, int64_t total)>;

  static void DecompressToDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                    const Progress& progress);
  // Files below "Resources/" go into the folder, all others into the packed data file: in one batch, or not at all.
  static void DecompressToTessikFileAndDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                                 const Progress& progress);
  static void DecompressToDirectory(const Ref<MemoryStream>& source, const std::string& targetPath,
                                    const Progress& progress);
  static void DecompressToTessikFile(const std::string& zipFilePath);  // every file, whatever its name

  // For tools: all that is below the folder. Levels go from 0 (stored) to 9.
  static void CompressDirectory(const std::string& sourcePath, const std::string& outputFilePath, int32_t zipLevel,
                                bool password);
  static Ref<MemoryStream> CompressDirectory(const std::string& sourcePath, int32_t zipLevel, bool password);

  // Archives without a password. The first two log what goes wrong.
  // The files directly in the folder whose path the regular expression finds, or all.
  static void PackFiles(const std::string& filename, const std::string& directory, const std::string& fileFilter);
  static bool UnpackFiles(const std::string& file, const std::string& dir);
  static std::string UnpackMemory(std::string zipMemory);  // all its files, joined
};
