#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Unpacks the archives that updates come in. They are protected by a password that client and tools share. A damaged
// archive, and a name in one that leads out of the folder, throw.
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
  // All files of an archive without a password, joined.
  static std::string UnpackMemory(std::string zipMemory);
};
