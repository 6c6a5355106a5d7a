/*
 * Unpacks protected update archives into folders or into the packed data file, and writes archives
 * from folders. All unpacking but UnpackMemory runs through eachEntry, which checks names, counts
 * progress and hands each usable entry to a store function that picks the target. Writes to the
 * packed data file are wrapped in one batch by unpackInOneBatch, so that a failure leaves the
 * package to its backup. Files in folders are written under a temporary name first.
 */
#include "storage/packed/PkgFileUtils.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/ownFolders.h"
#include "kernel/format.h"
#include "kernel/formats/Regex.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/CryptoUtils.h"
#include "storage/packed/TessikFileSystem.h"

DESCRIBE(PkgFileUtils)

namespace {

// The bytes are taken as unsigned, so that one above 127 can't turn negative, and joined with
// commas.
std::string packPassword() {
  const std::string& key = CryptoUtils::GetResNumber();
  return join(std::vector<uint8_t>(key.begin(), key.end()), ",");
}

// Whoever makes packs knows the password: what isn't encrypted with it comes from somebody else. Some packers leave
// empty files as they are.
ZipReader requireProtected(ZipReader pack) {
  // The whole list is checked before the caller stores anything, so one unencrypted file refuses
  // the pack with nothing written. Folders pass, as they have no content.
  for (const ZipEntry& entry : pack.entries())
    if (!entry.isFolder && !entry.isEncrypted && entry.size > 0)
      throw FormatError("the update holds the file \"" + entry.name + "\" without the password");
  return pack;
}
ZipReader openPack(const std::string& path) {
  return requireProtected(ZipReader::openFile(eng::readable(path), packPassword()));
}

// An entry of an archive, by a name that stays below the folder that it is unpacked to.
struct PackedEntry {
  // Only a reference: the reader must live as long as `store` runs. In eachEntry it does, even
  // when the caller passes a temporary.
  const ZipReader& archive;
  size_t index;
  std::string name;

  const ZipEntry& about() const { return archive.entries()[index]; }
};

// `store` answers whether it has stored a file.
void eachEntry(const ZipReader& archive, int64_t total, const PkgFileUtils::Progress& progress,
               const std::function<bool(const PackedEntry&)>& store) {
  // Counts the packed sizes, skipped entries included. With packed sizes 300 and 600 in an archive
  // of 1000 bytes the reports are 300 and 900: headers aren't counted, so the last report may stay
  // below the total.
  int64_t done = 0;
  for (size_t i = 0; i < archive.entries().size(); i++) {
    const ZipEntry& entry = archive.entries()[i];
    done += int64_t(entry.packed);
    // Only folders lose a leading backslash: "\data\" is checked as "data\". A file with one is
    // checked as it stands.
    const Text name =
        safeRelativePath(entry.isFolder && entry.name.starts_with('\\') ? entry.name.substr(1) : entry.name);
    // Folders with an unusable name can be left out, because storeBelow makes the folders that a
    // file needs. A file with such a name ends the unpacking instead.
    if (!name && (entry.isFolder || entry.name.empty())) continue;
    if (!name) throw FormatError("the update holds a file with the forbidden name \"" + entry.name + "\"");
    if (store({archive, i, *name})) progress.callIfAlive(std::min(done, total), total);
  }
}

// An existing file is replaced when the new one is complete.
bool storeBelow(const std::string& folder, const PackedEntry& entry) {
  const std::string path = eng::joinPath(folder, entry.name), temporary = path + "_tempfile";
  // A file's folders are made even if the archive has no entries for them.
  eng::makeFolders(entry.about().isFolder ? path : path.substr(0, path.rfind('/')));
  // A folder counts as not stored, so no progress is reported for it.
  if (entry.about().isFolder) return false;
  try {
    eng::File file(temporary, eng::File::Truncate);
    entry.archive.read(entry.index, [&](std::string_view part) { file.write(part); });
    eng::moveFile(temporary, path);
  } catch (...) {
    // Unwinding has destroyed `file` by now. If reading or writing failed, an older file at `path`
    // has not been touched.
    eng::deleteFile(temporary);
    throw;
  }
  return true;
}

bool storeInPackedFile(const PackedEntry& entry) {
  // The size lets BeginSaveFile choose the place: if the old version has 1024 bytes of pages, 900
  // bytes go over it and 1100 go behind the last file.
  TessikFileSystem::Instance()->SaveFile(entry.name, int64_t(entry.about().size),
                                         [&](auto& parts) { entry.archive.read(entry.index, parts); });
  return true;
}

// The files of a pack as one batch of writes to the packed data file.
void unpackInOneBatch(const std::string& path, const PkgFileUtils::Progress& progress,
                      const std::function<bool(const PackedEntry&)>& store) {
  TessikFileSystem& package = *TessikFileSystem::Instance();
  // Opened before the package is, so a pack that is refused leaves the package alone.
  const ZipReader archive = openPack(path);
  try {
    package.Open();
    package.GetAndBackUpIndexInfo();
    // The package has no records for folders, so their entries are dropped before `store` sees
    // them.
    eachEntry(archive, eng::fileSize(path), progress,
              [&](const PackedEntry& entry) { return !entry.about().isFolder && store(entry); });
    package.SaveIndexInfo();
    package.CleanBackUpIndex();
    package.Close();
  } catch (...) {
    package.Close();  // the next one to open it finds it as it was
    throw;
  }
}

// `cut` is the length of the root with its slash, so names become relative: with the root "/a/b/"
// it is 5, and "/a/b/c/d" is added as "c/d/". Adding folders by themselves keeps empty ones.
void addFolders(ZipWriter& archive, const std::string& folder, size_t cut) {
  for (const std::string& below : eng::listFolders(folder)) {
    archive.addFolder(below.substr(cut) + "/");
    addFolders(archive, below, cut);
  }
}

std::string zipOfFolder(const std::string& path, int32_t level, bool hasPassword) {
  if (!eng::folderExists(path)) throw FileError("there is no folder " + path);
  // Exactly one form, with the slash at the end, or the names cut below would begin with a slash.
  const std::string folder = eng::normalPath(path) + (eng::normalPath(path).ends_with('/') ? "" : "/");
  ZipWriter archive(hasPassword ? packPassword() : "", level);
  addFolders(archive, folder, folder.size());
  for (const std::string& file : eng::listFiles(folder, "*.*", true))
    archive.addFile(file.substr(folder.size()), eng::readable(file));
  return archive.finish();
}

}  // namespace

// ---- update packs

void PkgFileUtils::DecompressToDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                         const Progress& progress) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToDirectory, targetPath, zipFilePath, progress);
  // A missing archive is only logged: the caller gets no exception and must not take the return
  // for success.
  if (!eng::fileExists(zipFilePath)) return LoggerHelper::Error("Zip不存在: " + zipFilePath);
  // There is no batch here: files stored before a failure stay in the folder.
  eachEntry(openPack(zipFilePath), eng::fileSize(zipFilePath), progress,
            [&](const PackedEntry& entry) { return storeBelow(targetPath, entry); });
}

void PkgFileUtils::DecompressToDirectory(const Ref<MemoryStream>& source, const std::string& targetPath,
                                         const Progress& progress) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToDirectory, source, targetPath, progress);
  eachEntry(requireProtected(ZipReader::fromBytes(source->bytes, packPassword())), int64_t(source->bytes.size()),
            progress, [&](const PackedEntry& entry) { return storeBelow(targetPath, entry); });
}

void PkgFileUtils::DecompressToTessikFileAndDirectory(const std::string& targetPath, const std::string& zipFilePath,
                                                      const Progress& progress) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToTessikFileAndDirectory, targetPath, zipFilePath, progress);
  if (!eng::fileExists(zipFilePath)) return LoggerHelper::Error("Zip file not exist: " + zipFilePath);
  LoggerHelper::Info(fmt("[DecompressToTessikFileAndDirectory] targetPath:{0},fileFullName:{1}", targetPath,
                         TessikFileSystem::Instance()->FileFullName));
  unpackInOneBatch(zipFilePath, progress, [&](const PackedEntry& entry) {
    // This test comes first, so a matching file is skipped even below "Resources/". Both tests
    // look at the whole path, not only at its beginning.
    if (contains(entry.name, "GameLoader")) {  // the first stage of the start-up brings it
      LoggerHelper::Info("[DecompressToTessikFileAndDirectory] 跳过文件:" + entry.name);
      return false;
    }
    return contains(entry.name, "Resources/") ? storeBelow(targetPath, entry) : storeInPackedFile(entry);
  });
}

void PkgFileUtils::DecompressToTessikFile(const std::string& zipFilePath) {
  SCRIPTED_STATIC(PkgFileUtils, DecompressToTessikFile, zipFilePath);
  if (!eng::fileExists(zipFilePath)) return LoggerHelper::Error("Zip file not exist: " + zipFilePath);
  LoggerHelper::Info(fmt("生成pkg文件前zip文件：{0},字节数：{1}", zipFilePath, eng::fileSize(zipFilePath)));
  unpackInOneBatch(zipFilePath, nullptr, [](const PackedEntry& entry) {
    storeInPackedFile(entry);
    TessikFileSystem::Instance()->fileIndexes()->entries.get(entry.name)->ToString("        ");
    return true;
  });
}

void PkgFileUtils::CompressDirectory(const std::string& sourcePath, const std::string& outputFilePath, int32_t zipLevel,
                                     bool password) {
  SCRIPTED_STATIC(PkgFileUtils, CompressDirectory, sourcePath, outputFilePath, zipLevel, password);
  // The archive is complete before the output is touched, so a missing source folder leaves an
  // older output as it was.
  eng::replaceFile(outputFilePath, zipOfFolder(sourcePath, zipLevel, password));
}

Ref<MemoryStream> PkgFileUtils::CompressDirectory(const std::string& sourcePath, int32_t zipLevel, bool password) {
  SCRIPTED_STATIC(PkgFileUtils, CompressDirectory, sourcePath, zipLevel, password);
  return make<MemoryStream>(zipOfFolder(sourcePath, zipLevel, password));
}

// ---- plain archives

void PkgFileUtils::PackFiles(const std::string& filename, const std::string& directory, const std::string& fileFilter) {
  SCRIPTED_STATIC(PkgFileUtils, PackFiles, filename, directory, fileFilter);
  try {
    if (!eng::folderExists(directory)) throw FileError("there is no folder " + directory);
    // Without a slash rfind gives npos, and adding 1 makes that 0: the whole path is the name.
    const auto nameOf = [](const std::string& path) { return path.substr(path.rfind('/') + 1); };
    const Regex filter(fileFilter);
    ZipWriter archive;
    for (const std::string& folder : eng::listFolders(directory))
      if (eng::listFiles(folder, "*.*", true).empty()) archive.addFolder(nameOf(folder) + "/");
    // The filter is tried on the whole path, so "data" also takes every file of a folder "/data".
    for (const std::string& file : eng::listFiles(directory))
      if (!filter.all(file).empty()) archive.addFile(nameOf(file), eng::readable(file));
    eng::replaceFile(filename, archive.finish());
  } catch (const Error& e) {
    LoggerHelper::Except(e);
  }
}

bool PkgFileUtils::UnpackFiles(const std::string& file, const std::string& dir) {
  SCRIPTED_STATIC(PkgFileUtils, UnpackFiles, file, dir);
  try {
    eng::makeFolders(dir);
    // Nobody listens to the progress, so the total of 0 has no effect. No password is asked for
    // here.
    eachEntry(ZipReader::openFile(eng::readable(file)), 0, nullptr,
              [&](const PackedEntry& entry) { return storeBelow(dir, entry); });
    return true;
  } catch (const Error& e) {
    LoggerHelper::Except(e);
    // Files stored before the failure stay in the folder.
    return false;
  }
}

std::string PkgFileUtils::UnpackMemory(std::string zipMemory) {
  SCRIPTED_STATIC(PkgFileUtils, UnpackMemory, zipMemory);
  const auto archive = ZipReader::fromBytes(std::move(zipMemory));
  std::string all;
  // In the order of the archive and with nothing between them: files "ab" and "cd" give "abcd".
  // Errors reach the caller, unlike in UnpackFiles.
  for (size_t i = 0; i < archive.entries().size(); i++)
    if (!archive.entries()[i].isFolder) all += archive.read(i);
  return all;
}
