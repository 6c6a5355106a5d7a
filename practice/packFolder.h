#pragma once
#include <map>

#include "kernel/Zip.h"
#include "storage/TessikFileSystem.h"

// Makes a packed data file of a folder. The names in it begin with the folder's own: "data/pbufs/spell.pbuf". `more`
// are files by such names. Binary tables are zipped, as the client wants them there.
inline void packFolder(const std::string& folder, const std::string& file,
                       std::map<std::string, std::string> more = {}) {
  const std::string unfinished = file + ".new";
  eng::deleteFile(unfinished);
  TessikFileSystem package;
  package.Init(unfinished);
  for (const std::string& path : eng::listFiles(folder, "*.*", true))
    more.emplace(path.substr(folder.rfind('/') + 1), eng::readFile(path));
  for (auto& [name, content] : more) {
    if (name.ends_with(".pbuf")) {
      ZipWriter archive;
      archive.add(name.substr(name.rfind('/') + 1), content);
      content = archive.finish();
    }
    auto info = package.BeginSaveFile(name, int64_t(content.size()));
    package.WriteFile(info, content, 0, int32_t(content.size()));
    package.EndSaveFile(info);
  }
  package.SaveIndexInfo();
  package.CleanBackUpIndex();
  eng::moveFile(unfinished, file);
}
