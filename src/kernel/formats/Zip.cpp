/*
 * Reads and writes zip archives through libzip. The reader opens its source in the constructor,
 * lists the entries once, and later holds each unpacked entry to the size noted in that list. The
 * writer collects entries for an archive that is built in a memory buffer. libzip fetches their
 * data only when finish() closes it, so what add() was given has to stay alive until then.
 */
#include "kernel/formats/Zip.h"

#include <zip.h>

#include "kernel/Error.h"
#include "kernel/text.h"

// Judges the name alone and never looks at the disk. Any ".." gives none, even one that would stay
// inside the folder, while "." is dropped: "a/./b" becomes "a/b".
Text safeRelativePath(std::string_view name) {
  std::string path = replace(name, "\\", "/");
  // A colon at index 1 is a drive letter. The zero byte needs its length 1, since a view made from
  // the plain literal "\0" would be empty.
  if (path.starts_with('/') || path.find(':') == 1 || contains(path, std::string_view("\0", 1))) return {};
  std::vector<std::string> parts;
  for (std::string& part : splitNonEmpty(path, "/")) {
    if (part == "..") return {};
    if (part != ".") parts.push_back(std::move(part));
  }
  if (parts.empty()) return {};
  return join(parts, "/");
}

// Discarding closes the archive without writing anything back.
void ZipReader::Close::operator()(zip* archive) const { zip_discard(archive); }

ZipReader ZipReader::openFile(const std::string& path, const std::string& password) {
  return ZipReader(path, nullptr, password);
}
ZipReader ZipReader::fromBytes(std::string bytes, const std::string& password) {
  return ZipReader("archive in memory", std::make_unique<std::string>(std::move(bytes)), password);
}

// libzip reads the bytes in place. They sit behind a pointer, so their address stays the same when
// the reader is moved, and bytes_ is declared before archive_, so the archive is closed before
// they go.
ZipReader::ZipReader(std::string name, std::unique_ptr<std::string> bytes, const std::string& password)
    : name_(std::move(name)), bytes_(std::move(bytes)) {
  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* source = bytes_ ? zip_source_buffer_create(bytes_->data(), bytes_->size(), 0, &error)
                                : zip_source_file_create(name_.c_str(), 0, -1, &error);
  // On success the archive owns the source; only the failure path below has to free it.
  if (source) archive_.reset(zip_open_from_source(source, ZIP_RDONLY, &error));
  if (!archive_) {
    std::string text = name_ + ": " + zip_error_strerror(&error);
    // Trouble with the file itself is told apart from content that is no usable archive.
    bool unreadable = zip_error_system_type(&error) == ZIP_ET_SYS || zip_error_code_zip(&error) == ZIP_ER_NOENT;
    zip_error_fini(&error);
    if (source) zip_source_free(source);
    if (unreadable) throw FileError(text);
    throw FormatError(text);
  }
  zip_stat_t whole;
  if (!zip_source_stat(source, &whole) && whole.size == 0) throw FormatError(name_ + ": it is empty");
  if (!password.empty()) zip_set_default_password(archive_.get(), password.c_str());
  for (zip_int64_t i = 0, count = zip_get_num_entries(archive_.get(), 0); i < count; i++) {
    zip_stat_t about;
    if (zip_stat_index(archive_.get(), zip_uint64_t(i), 0, &about))
      throw FormatError(name_ + ": " + zip_strerror(archive_.get()));
    std::string_view entry = about.name;
    // The size kept here is the bound for read(). A folder is known only by the slash or backslash
    // that ends its name.
    entries_.push_back({about.name, entry.ends_with('/') || entry.ends_with('\\'), about.size, about.comp_size,
                        about.encryption_method != ZIP_EM_NONE});
  }
}

// A piece points into the block, which the next round overwrites, so take() has to copy what it
// wants to keep. It may have got part of an entry before an exception comes.
void ZipReader::read(size_t index, const std::function<void(std::string_view)>& take) const {
  if (index >= entries_.size()) throw IndexError();
  const ZipEntry& entry = entries_[index];
  auto fail = [&](std::string_view why) { throw FormatError(name_ + ", " + entry.name + ": " + std::string(why)); };
  zip_stat_t about;
  if (zip_stat_index(archive_.get(), index, 0, &about) || !zip_compression_method_supported(about.comp_method, 0) ||
      !zip_encryption_method_supported(about.encryption_method, 0))
    fail("packed in an unknown way");
  std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(archive_.get(), index, 0), zip_fclose);
  if (!file) fail(zip_strerror(archive_.get()));
  uint64_t total = 0;
  char block[1 << 15];
  for (zip_int64_t count; (count = zip_fread(file.get(), block, sizeof block)) != 0;) {
    if (count < 0) fail(zip_file_strerror(file.get()));
    total += uint64_t(count);
    // Leaves before the excess is handed out, so take() never gets more than the stated size; the
    // comparison behind the loop then throws.
    if (total > entry.size) break;
    take({block, size_t(count)});
  }
  if (total != entry.size) fail("its size is not the one that the archive names");
}

std::string ZipReader::read(size_t index, uint64_t limit) const {
  std::string bytes;
  // The stated size is checked before anything is unpacked, and the other read() passes on no more
  // than that. It also throws for an index out of range.
  if (index < entries_.size() && entries_[index].size > limit)
    throw FormatError(name_ + ", " + entries_[index].name + ": larger than " + toText(limit) + " bytes");
  read(index, [&](std::string_view piece) { bytes += piece; });
  return bytes;
}

static void check(bool done, zip* archive) {
  if (!done) throw Error(std::string("the archive can't be written: ") + zip_strerror(archive));
}

ZipWriter::ZipWriter(std::string password, int level) : password_(std::move(password)), level_(level) {
  output_ = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  archive_ = output_ ? zip_open_from_source(output_, ZIP_CREATE | ZIP_TRUNCATE, nullptr) : nullptr;
  if (!archive_) throw std::bad_alloc();
  // With this second hold finish() can still read the buffer after zip_close; the destructor
  // releases it.
  zip_source_keep(output_);  // the archive gives up its own hold when it is closed
}
ZipWriter::~ZipWriter() {
  if (archive_) zip_discard(archive_);
  zip_source_free(output_);
}

void ZipWriter::add(const std::string& name, std::string bytes) {
  // A deque that grows at its end leaves its elements where they are, so the pointers given to
  // libzip stay valid. A vector would move them, and short strings keep their bytes inside
  // themselves.
  const std::string& kept = contents_.emplace_back(std::move(bytes));
  add(name, zip_source_buffer(archive_, kept.data(), kept.size(), 0));
}
void ZipWriter::addFile(const std::string& name, const std::string& path) {
  add(name, zip_source_file(archive_, path.c_str(), 0, -1));
}
void ZipWriter::add(const std::string& name, zip_source_t* source) {
  check(source, archive_);
  zip_int64_t index = zip_file_add(archive_, name.c_str(), source, ZIP_FL_ENC_UTF_8);
  // The archive takes over the source only when the call succeeds.
  if (index < 0) zip_source_free(source);
  check(index >= 0, archive_);
  auto i = zip_uint64_t(index);
  check(!zip_set_file_compression(archive_, i, level_ ? ZIP_CM_DEFLATE : ZIP_CM_STORE, zip_uint32_t(level_)), archive_);
  if (password_.empty())
    check(!zip_file_set_mtime(archive_, i, 0, 0), archive_);  // the same files make the same archive at any time
  else
    check(!zip_file_set_encryption(archive_, i, ZIP_EM_TRAD_PKWARE, password_.c_str()), archive_);
}
void ZipWriter::addFolder(const std::string& name) {
  check(zip_dir_add(archive_, name.c_str(), ZIP_FL_ENC_UTF_8) >= 0, archive_);
}

std::string ZipWriter::finish() {
  check(!zip_close(archive_), archive_);
  // zip_close has freed the archive, so the destructor must not discard it. Nothing can be added
  // from here on. If closing failed, the pointer is still set and the destructor cleans up.
  archive_ = nullptr;
  zip_stat_t about;
  zip_source_stat(output_, &about);
  std::string bytes(about.size, '\0');
  zip_source_open(output_);
  zip_source_read(output_, bytes.data(), bytes.size());
  zip_source_close(output_);
  return bytes;
}
