/*
 * Unpacks update archives into a folder, or into the packed data file and a folder together. Both
 * ways share unpack(), which opens the archive with the password, checks each name and reports
 * progress, while a store function decides where an entry goes. Files for the folder pass through
 * unpackTo(), which writes beside the target first. The packed data file needs a fixed order:
 * open, back up the index, store the entries, save the index, drop the backup, close.
 */
#include "storage/PkgFileUtils.h"

#include "core/LoggerHelper.h"
#include "engine/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "kernel/Zip.h"
#include "storage/CryptoUtils.h"
#include "storage/TessikFileSystem.h"

DESCRIBE(PkgFileUtils)

static std::string packPassword() {
  // The password is made of the key's bytes with commas between them. They are taken as unsigned,
  // since a plain char may be negative from 128 up.
  const std::string& key = CryptoUtils::GetResNumber();
  return join(std::vector<uint8_t>(key.begin(), key.end()), ",");
}

using Store = std::function<void(const ZipReader& archive, size_t entry, const std::string& name)>;

static void unpack(const std::string& path, const PkgFileUtils::Progress& progress, const Store& store) {
  const auto archive = ZipReader::openFile(path, packPassword());
  const int64_t total = eng::fileSize(path);
  int64_t done = 0;
  for (size_t i = 0; i < archive.entries().size(); i++) {
    const ZipEntry& entry = archive.entries()[i];
    // Folders count as well, because their packed bytes belong to the archive too; so this stands
    // before the check that skips them.
    done += int64_t(entry.packed);
    if (entry.isFolder || entry.name.empty()) continue;
    const Text name = safeRelativePath(entry.name);
    // One bad name ends the whole run. Entries before it have already been handed to the store.
    if (!name) throw FormatError("the update holds a file with the forbidden name \"" + entry.name + "\"");
    store(archive, i, *name);
    // The total is the size of the archive file, headers included, while only packed data is
    // summed. With 1000 bytes and two entries of 400 and 500, the calls report 400 and then 900 of
    // 1000, so don't wait for done to equal total. The minimum keeps done from passing the total.
    progress.callIfAlive(std::min(done, total), total);
  }
}

// An existing file is replaced when the new one is complete.
static void unpackTo(const std::string& path, const ZipReader& archive, size_t entry) {
  const std::string temporary = path + "_tempfile";
  // The entry may lie in a subfolder that doesn't exist yet, and the temporary file needs it as
  // well.
  eng::makeFolders(path.substr(0, path.rfind('/')));
  try {
    eng::File file(temporary, eng::File::Truncate);
    archive.read(entry, [&](std::string_view part) { file.write(part); });
    eng::moveFile(temporary, path);
  } catch (...) {
    // A half-written temporary file must not stay behind; the error still goes on to the caller
    // and ends the unpacking.
    eng::deleteFile(temporary);
    throw;
  }
}

void PkgFileUtils::DecompressToDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                         const Progress& progress) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToDirectory, targetPath, zipFilePath, progress);
  // A missing archive is only logged: nothing is thrown and progress is never called, so the
  // caller can't tell it from success by an exception.
  if (!eng::fileExists(zipFilePath)) return LoggerHelper::Error("Zip不存在: " + zipFilePath);
  unpack(zipFilePath, progress, [&](const ZipReader& archive, size_t entry, const std::string& name) {
    unpackTo(eng::joinPath(targetPath, name), archive, entry);
  });
}

void PkgFileUtils::DecompressToTessikFileAndDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                                      const Progress& progress) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToTessikFileAndDirectory, targetPath, zipFilePath, progress);
  if (!eng::fileExists(zipFilePath)) return LoggerHelper::Error("Zip file not exist: " + zipFilePath);
  TessikFileSystem& package = *TessikFileSystem::Instance();
  LoggerHelper::Info(
      fmt("[DecompressToTessikFileAndDirectory] targetPath:{0},fileFullName:{1}", targetPath, package.FileFullName));
  auto store = [&](const ZipReader& archive, size_t entry, const std::string& name) {
    // The test looks anywhere in the name, folders included, and comes first, so such a file is
    // skipped even below "Resources/".
    if (contains(name, "GameLoader"))  // the first stage of the start-up brings it
      return LoggerHelper::Info("[DecompressToTessikFileAndDirectory] 跳过文件:" + name);
    if (contains(name, "Resources/")) return unpackTo(eng::joinPath(targetPath, name), archive, entry);
    // The unpacked size has to be known before the first byte is written; the parts then follow
    // one after another.
    auto info = package.BeginSaveFile(name, int64_t(archive.entries()[entry].size));
    archive.read(entry, [&](std::string_view part) { package.WriteFile(info, part, 0, int32_t(part.size())); });
    package.EndSaveFile(info);
  };
  try {
    package.Open();
    package.GetAndBackUpIndexInfo();
    // The index is saved only after the last entry is stored. An error in between skips the saving
    // and goes to the handler, which closes the package.
    unpack(zipFilePath, progress, store);
    package.SaveIndexInfo();
    package.CleanBackUpIndex();
    package.Close();
  } catch (...) {
    package.Close();  // the next one to open it finds it as it was
    throw;
  }
}

std::string PkgFileUtils::UnpackMemory(std::string zipMemory) {
  SCRIPTED_STATIC(PkgFileUtils, UnpackMemory, zipMemory);
  const auto archive = ZipReader::fromBytes(std::move(zipMemory));
  std::string all;
  // Contents follow in the order of the archive with nothing between them: files holding "ab" and
  // "c" give "abc".
  for (size_t i = 0; i < archive.entries().size(); i++)
    if (!archive.entries()[i].isFolder) all += archive.read(i);
  return all;
}
