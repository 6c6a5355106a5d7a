#pragma once
#include "kernel/Zip.h"
#include "storage/TessikFileSystem.h"

// Makes a packed data file of a folder. The names in it begin with the folder's own: "data/pbufs/spell.pbuf". Binary
// tables are zipped, as the client wants them there.
inline void packFolder(const std::string& folder, const std::string& file) {
  const std::string unfinished = file + ".new";
  eng::deleteFile(unfinished);
  TessikFileSystem package;
  package.Init(unfinished);
  for (const std::string& path : eng::listFiles(folder, "*.*", true)) {
    std::string content = eng::readFile(path);
    if (path.ends_with(".pbuf")) {
      ZipWriter archive;
      archive.add(path.substr(path.rfind('/') + 1), content);
      content = archive.finish();
    }
    auto info = package.BeginSaveFile(path.substr(folder.rfind('/') + 1), int64_t(content.size()));
    package.WriteFile(info, content, 0, int32_t(content.size()));
    package.EndSaveFile(info);
  }
  package.SaveIndexInfo();
  package.CleanBackUpIndex();
  eng::moveFile(unfinished, file);
}
