/*
 * Keeps many files in one package: contents in pages of 512 bytes, then the enciphered index,
 * whose start the last 4 bytes give. Init and GetAndBackUpIndexInfo load the index into index_,
 * from which reads are served. A batch of writes backs the index up, cuts it off, changes pages
 * and records, and writes the new index behind the data; batch_ and saving_ tell how far it has
 * come. The mutex guards this state and is recursive because public methods call each other while
 * they hold it.
 */
#include "storage/packed/TessikFileSystem.h"

#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "storage/ConstString.h"
#include "storage/CryptoUtils.h"
#include "storage/SystemConfig.h"
#include "storage/textFile.h"

DESCRIBE(TessikFileSystem)

using Lock = std::lock_guard<std::recursive_mutex>;

// ---- opening

void TessikFileSystem::Init() {
  SCRIPTED(Init);
  Lock lock(m_locker);
  const eng::Stopwatch watch;
  if (FileFullName.empty()) FileFullName = SystemConfig::RuntimeResourcePath + std::string(FILE_NAME);
  LoggerHelper::Debug(fmt("初始化TessikFileSystem:{0} [Start]", FileFullName));
  try {
    // Only a FormatError means damage and gives the package up. A FileError, as from a file that
    // can't be opened, passes to the caller and deletes nothing.
    Init(FileFullName);
  } catch (const FormatError&) {
    giveUp();
  }
  LoggerHelper::Debug(
      fmt("初始化TessikFileSystem [OK] fileIndex.count:{0} cost:{1}ms", index_.files->size(), watch.ms()));
  Close();
}

void TessikFileSystem::Init(const std::string& fileName) {
  SCRIPTED(Init, fileName);
  Lock lock(m_locker);
  // An open package is not loaded again, even if another name is given.
  if (m_fileStream) return;
  FileFullName = fileName;
  const bool exists = eng::fileExists(fileName);
  LoggerHelper::Debug(fmt(exists ? "[文件系统] 文件存在:{0}" : "[文件系统] 文件不存在:{0}", fileName));
  if (!exists) eng::replaceFile(fileName, "");
  m_fileStream.emplace(fileName, eng::File::Write);
  try {
    load();
  } catch (...) {
    // Left open, the package would make the next Init return at once, as if its index had been
    // loaded.
    Close();
    throw;
  }
  IsClosed = false;
}

void TessikFileSystem::Init(const Bytes& data) { SCRIPTED(Init, data); }

void TessikFileSystem::Open() {
  SCRIPTED(Open);
  Lock lock(m_locker);
  // Opening doesn't read the index: the one in memory from the last load stays in use.
  if (m_fileStream) return;
  if (FileFullName.empty()) FileFullName = SystemConfig::RuntimeResourcePath + std::string(FILE_NAME);
  try {
    eng::fileSize(FileFullName);  // a missing file fails here: it must not be made
    m_fileStream.emplace(FileFullName, eng::File::Write);
  } catch (const FileError& e) {
    // Only logged: afterwards reads return nothing, and writes throw in package().
    LoggerHelper::Error(fmt("[FileSystem] 文件:{0} 打开[Fail],reason:{1}", FileFullName, e.describe()));
  }
}

void TessikFileSystem::Close() {
  SCRIPTED(Close);
  Lock lock(m_locker);
  if (!m_fileStream) return;
  m_fileStream.reset();
  IsClosed = true;
  // The backup of an unfinished batch stays on the disk, while index_ keeps the changed records
  // until the next load.
  batch_ = Batch::None;
}

void TessikFileSystem::Clear() {
  SCRIPTED(Clear);
  Lock lock(m_locker);
  index_ = {};
  saving_ = nullptr;
  batch_ = Batch::None;
}

// Its own index counts. Only when a batch of writes has left it without one, the backup does.
void TessikFileSystem::load() {
  CryptoUtils::GetIndexNumber();  // a client without keys must not take the package for damaged
  saving_ = nullptr;
  batch_ = Batch::None;
  // A backup may also be left from a batch that ended before CleanBackUpIndex. Then the package's
  // own index is whole and is taken.
  const bool interrupted = backUp().exists();
  try {
    const StoredIndex own = StoredIndex::readFrom(package());
    eng::print(fmt("==== packageSize:{0},IndexOffeset:{1}", StoredIndex::kTrailer, own.dataEnd));
    if (own.dataEnd)
      eng::print(fmt("==== fileSize:{0},packageSize:{1},IndexOffeset:{2},indexSize:{3}", package().size(),
                     StoredIndex::kTrailer, own.dataEnd, own.block.size()));
    // With the index cut off, the last 4 bytes belong to the data and may be padding: a file of
    // 100 bytes ends in 412 zeros. The end of the data then reads as 0, which would pass for an
    // empty package.
    if (interrupted && !own.dataEnd && package().size() > StoredIndex::kTrailer)
      throw FormatError("the index is missing");
    index_ = own.decode();
  } catch (const FormatError& e) {
    if (!interrupted) throw;
    LoggerHelper::Warning(fmt("[FileSystem] 文件:{0} 使用备份索引,reason:{1}", FileFullName, e.message()));
    index_ = backUp().restore(package());
  }
  if (interrupted) backUp().remove();  // it may end within an entry: no later batch can go on with it
}

void TessikFileSystem::giveUp() {
  // Takes in the exception being handled, so giveUp must be called from a catch block.
  const Error lost = Error::causedByCurrent("the packed data file is damaged: the next start brings a new one");
  LoggerHelper::Error(fmt("[FileSystem] 文件:{0} 索引损坏[Fail],reason:{1}", FileFullName, lost.describe()));
  Close();
  const std::string folder = eng::writableDir() + std::string(ConstString::RutimeResource);
  // The backups must go as well: beside a new package they would look like an interrupted batch,
  // and load could put old pages into it.
  for (auto& package : {FileFullName, eng::joinPath(folder, FILE_NAME)}) {
    eng::deleteFile(package);
    PackageBackUp(package).remove();
  }
  eng::deleteFile(fmt("{0}{1}/VersionInfo.xml", folder, ConstString::RutimeResourceConfig));
  throw lost;
}

// ---- reading

eng::File& TessikFileSystem::package() {
  if (!m_fileStream) throw FileError("the packed data file \"" + FileFullName + "\" is not open");
  return *m_fileStream;
}

// What the index promises may be missing in a file that was cut off.
Bytes TessikFileSystem::read(const Ref<IndexInfo>& info, uint32_t offset, int64_t length) {
  if (!info || !m_fileStream) return {};
  // In 64 bits, since the sum of two 32-bit offsets could wrap.
  const int64_t start = int64_t(info->Offset) + offset;
  // A range that goes too far isn't shortened: with a Length of 1000, 100 bytes from 900 are read,
  // but 101 give nothing. The check against the package's size comes before the read is tried.
  if (length >= 0 && offset + length <= info->Length && start + length <= package().size()) {
    package().seek(start);
    std::string bytes = package().read(size_t(length));
    if (int64_t(bytes.size()) == length) return Bytes(std::move(bytes));
  }
  LoggerHelper::Error(fmt("[FileSystem] 文件:{0} 读取[Fail],offset:{1},length:{2}", info->Id, offset, length));
  return {};
}

bool TessikFileSystem::IsFileExist(const std::string& fileFullName) {
  SCRIPTED(IsFileExist, fileFullName);
  Lock lock(m_locker);
  return bool(find(eng::normalPath(fileFullName)));
}

std::vector<std::string> TessikFileSystem::GetFilesByDirectory(const std::string& path) {
  SCRIPTED(GetFilesByDirectory, path);
  Lock lock(m_locker);
  std::vector<std::string> names;
  for (auto& file : *index_.files)
    if (eng::normalPath(file.value->Path) == eng::normalPath(path)) names.push_back(file.value->Id);
  return names;
}

Bytes TessikFileSystem::LoadFile(const std::string& fileFullName) {
  SCRIPTED(LoadFile, fileFullName);
  Lock lock(m_locker);
  // Opens the package if needed and leaves it open. The index must have been loaded before, or no
  // name is found.
  Open();
  const Ref<IndexInfo> info = find(eng::normalPath(fileFullName));
  return read(info, 0, info ? info->Length : 0);
}

Bytes TessikFileSystem::LoadFileBlock(const std::string& fileFullName, uint32_t offset, int32_t length) {
  SCRIPTED(LoadFileBlock, fileFullName, offset, length);
  Lock lock(m_locker);
  Open();
  return read(find(fileFullName), offset, length);
}

std::string TessikFileSystem::LoadTextFile(const std::string& fileFullName) {
  SCRIPTED(LoadTextFile, fileFullName);
  return textOfFile(LoadFile(fileFullName).view());
}

Ref<Map<std::string, Bytes>> TessikFileSystem::LoadFiles(const Names& fileFullNames) {
  SCRIPTED(LoadFiles, fileFullNames);
  Lock lock(m_locker);
  const auto files = make<Map<std::string, Bytes>>();
  for (auto& [key, name] : *fileFullNames) {
    if (Bytes bytes = LoadFile(name))
      files->entries.set(key, std::move(bytes));
    else
      LoggerHelper::Error("File not exist in TessikFileSystem: " + FileFullName);
  }
  return files;
}

// ---- writing

void TessikFileSystem::write(int64_t position, std::string_view bytes) {
  package().seek(position);
  package().write(bytes);
}

void TessikFileSystem::GetAndBackUpIndexInfo() {
  SCRIPTED(GetAndBackUpIndexInfo);
  Lock lock(m_locker);
  try {
    // Loads again even if an index is in memory: that one may hold records of an abandoned batch,
    // which the backup undoes here.
    load();
  } catch (const FormatError&) {
    giveUp();
  }
  backUp().begin(StoredIndex::readFrom(package()));
  batch_ = Batch::BackedUp;
}

// Cuts the index off: from now on, whoever finds the package takes the backup.
void TessikFileSystem::beginWriting() {
  if (batch_ == Batch::Writing) return;
  // Writing without GetAndBackUpIndexInfo is possible: the backup is then made at the first
  // change.
  if (batch_ == Batch::None) {
    const StoredIndex own = StoredIndex::readFrom(package());
    // The cut below uses the end in memory. If that were 0 because nothing was loaded while the
    // file says 5120, all the data would be lost.
    if (own.dataEnd != index_.dataEnd) throw Error("the index of \"" + FileFullName + "\" is not loaded");
    backUp().begin(own);
  }
  package().truncate(index_.dataEnd);
  batch_ = Batch::Writing;
}

// With nullptr it demands that no file is being written, else that `info` is the one.
void TessikFileSystem::requireSaving(const Ref<IndexInfo>& info) const {
  if (saving_ == info) return;
  if (saving_) throw Error("the file \"" + saving_->Id + "\" is not finished");
  throw Error("the file \"" + info->Id + "\" is finished already");
}

Ref<IndexInfo> TessikFileSystem::BeginSaveFile(const std::string& fileFullName, int64_t fileSize) {
  SCRIPTED(BeginSaveFile, fileFullName, fileSize);
  Lock lock(m_locker);
  requireSaving(nullptr);
  beginWriting();
  const std::string name = eng::normalPath(fileFullName);
  const Ref<IndexInfo> old = find(name);
  // An unknown size of -1 never goes over the old pages. With a PageLength of 1536, up to 1536
  // bytes do, however short the old content was.
  if (old && fileSize >= 0 && fileSize <= old->PageLength) {
    // Must come before the first write to these pages, or a restore would bring back the new
    // bytes.
    backUp().keepPages(package(), *old);
    old->Length = 0;
    old->FileState = FileState::Modify;
    return saving_ = old;
  }
  auto info = make<IndexInfo>();
  // For "a/b/c.txt" this is 4: the name is "c.txt" and the path "a/b". Without a slash it is 0 and
  // the path is empty.
  const size_t nameAt = name.rfind('/') + 1;
  info->Id = name;
  info->FileName = old ? old->FileName : name.substr(nameAt);
  info->Path = old ? old->Path : name.substr(0, nameAt ? nameAt - 1 : 0);
  info->Offset = index_.dataEnd;
  info->FileState = FileState::New;
  // The old record must leave the map before the new one takes its name. It moves to the deleted
  // ones.
  if (old) DeleteFile(name);
  index_.files->entries.add(name, info);
  return saving_ = info;
}

void TessikFileSystem::WriteFile(const Ref<IndexInfo>& info, std::string_view buffer, int32_t offset, int32_t count) {
  SCRIPTED(WriteFile, info, buffer, offset, count);
  Lock lock(m_locker);
  requireSaving(info);
  if (offset < 0 || count < 0 || size_t(offset) + size_t(count) > buffer.size())
    throw IndexError("the buffer is shorter than what shall be written");
  // The last multiple of 512 that 32 bits hold, 4294966784. A new file ending there or before can
  // be padded without overflowing dataEnd.
  constexpr uint32_t lastPage = ~0u / m_pageSize * m_pageSize;
  const uint32_t room = info->FileState == FileState::Modify ? info->PageLength : lastPage - info->Offset;
  // Subtracts instead of adding, so that nothing wraps. With 1024 bytes of pages and 1000 written,
  // 24 more fit and 25 throw.
  if (uint32_t(count) > room - info->Length) throw Overflow("the file \"" + info->Id + "\" is longer than its pages");
  write(int64_t(info->Offset) + info->Length, buffer.substr(size_t(offset), size_t(count)));
  info->Length += uint32_t(count);
}

void TessikFileSystem::EndSaveFile(const Ref<IndexInfo>& info) {
  SCRIPTED(EndSaveFile, info);
  Lock lock(m_locker);
  requireSaving(info);
  // 1300 bytes need 236 more to reach 1536. The outer remainder turns 512 into 0 for a length that
  // already fills its pages.
  const uint32_t padding = (m_pageSize - info->Length % m_pageSize) % m_pageSize;
  write(int64_t(info->Offset) + info->Length, std::string(padding, '\0'));
  info->PageLength = info->Length + padding;
  // Only now does a new file count as data. One written over its old pages lies before the end
  // already.
  if (info->FileState == FileState::New) index_.dataEnd = info->Offset + info->PageLength;
  saving_ = nullptr;
}

void TessikFileSystem::SaveFile(const std::string& fileFullName) {
  SCRIPTED(SaveFile, fileFullName);
  if (!eng::fileExists(fileFullName)) return;
  // Held for the whole copy, so here no other thread reads between the parts.
  Lock lock(m_locker);
  eng::File plain(fileFullName);
  SaveFile(fileFullName, plain.size(), [&](const Parts& write) {
    for (std::string part; part = plain.read(1 << 16), !part.empty();) write(part);
  });
}

// Whoever holds a record of the index needs the lock: its references are counted without one.
void TessikFileSystem::SaveFile(const std::string& fileFullName, int64_t fileSize,
                                const std::function<void(const Parts&)>& source) {
  {
    Lock lock(m_locker);
    BeginSaveFile(fileFullName, fileSize);
  }
  // Runs without the lock. If it throws, saving_ stays set, and further files are refused until
  // the index is loaded again or cleared.
  source([&](std::string_view part) {
    Lock lock(m_locker);
    WriteFile(saving_, part, 0, int32_t(part.size()));
  });
  Lock lock(m_locker);
  // A reference of its own, because EndSaveFile sets saving_ to null.
  EndSaveFile(Ref(saving_));
}

void TessikFileSystem::DeleteFile(const std::string& fileFullName) {
  SCRIPTED(DeleteFile, fileFullName);
  Lock lock(m_locker);
  const std::string name = eng::normalPath(fileFullName);
  const Ref<IndexInfo> info = find(name);
  if (!info) return;
  // Changes only the records in memory; the package learns of it in SaveIndexInfo.
  info->Deleted = true;
  info->Id.clear();
  index_.files->entries.remove(name);
  index_.deleted->items.push_back(info);
}

void TessikFileSystem::SaveIndexInfo() {
  SCRIPTED(SaveIndexInfo);
  Lock lock(m_locker);
  requireSaving(nullptr);
  // Does something only if no file was begun, as in a batch that just deletes.
  beginWriting();
  package().sync();  // no index may outlive what it speaks of
  // Every finished file ends on a page at or before dataEnd, so the index lands right behind the
  // data and its trailer ends the file.
  write(index_.dataEnd, StoredIndex::of(index_).bytes());
  package().sync();
  batch_ = Batch::None;
}

void TessikFileSystem::CleanBackUpIndex() {
  SCRIPTED(CleanBackUpIndex);
  Lock lock(m_locker);
  if (batch_ != Batch::Writing) backUp().remove();  // else it is the only index
}
