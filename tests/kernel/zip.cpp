/*
 * Checks archives and packed streams by writing them in memory or to a folder of their own,
 * reading them back, and then damaging them on purpose. A ZipWriter gathers entries and yields the
 * archive at finish; a ZipReader lists the entries in that order and unpacks one by its index.
 * Damage, wrong passwords and contents beyond a given limit have to end in a FormatError.
 */
#include "kernel/formats/Zip.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "kernel/Error.h"
#include "kernel/formats/gzip.h"

// A folder, a long run of one letter and an empty file, added in an order that is not sorted, so
// that a sorting writer or reader would be noticed.
static std::string sample(const std::string& password, int level) {
  ZipWriter writer(password, level);
  writer.addFolder("data");
  writer.add("data/b.txt", std::string(100'000, 'b'));
  writer.add("a/é.txt", "");
  return writer.finish();
}

TEST(Zip, KeepsEntriesInOrder) {
  for (auto [password, level] : {std::pair("", 6), {"1,2,3", 9}, {"1,2,3", 0}}) {
    auto archive = ZipReader::fromBytes(sample(password, level), password);
    std::string names;
    for (auto& entry : archive.entries()) names += entry.name + (entry.isFolder ? "* " : " ");
    EXPECT_EQ(names, "data/* data/b.txt a/é.txt ");
    EXPECT_EQ(archive.entries()[1].size, 100'000u);
    EXPECT_EQ(archive.read(1), std::string(100'000, 'b'));
    EXPECT_EQ(archive.read(2), "");
    // The limit is one byte less than the entry has.
    EXPECT_THROW(archive.read(1, 99'999), FormatError);
    EXPECT_THROW(archive.read(3), IndexError);
  }
}

TEST(Zip, WorksWithFiles) {
  // The process number keeps test runs at the same time out of each other's folder.
  auto folder = std::filesystem::temp_directory_path() / ("zip_test_" + std::to_string(getpid()));
  std::filesystem::create_directory(folder);
  // The stream is a temporary and closes at the end of the statement, so the file is complete when
  // it is packed.
  std::ofstream(folder / "x") << "content";
  ZipWriter writer;
  writer.addFile("y", folder / "x");
  std::ofstream(folder / "z.zip") << writer.finish();
  EXPECT_EQ(ZipReader::openFile(folder / "z.zip").read(0), "content");
  EXPECT_THROW(ZipReader::openFile(folder / "none.zip"), FileError);
  EXPECT_THROW(ZipReader::openFile(folder / "x"), FormatError);
  ZipWriter missing;
  // A missing file is no error yet when it is added; finish is the one to fail.
  missing.addFile("y", folder / "none");
  EXPECT_THROW(missing.finish(), Error);
  std::filesystem::remove_all(folder);
}

TEST(Zip, NoticesDamage) {
  EXPECT_THROW(ZipReader::fromBytes(""), FormatError);
  EXPECT_THROW(ZipReader::fromBytes(sample("secret", 6)).read(1), FormatError);
  EXPECT_THROW(ZipReader::fromBytes(sample("secret", 6), "other").read(1), FormatError);

  // Level 0 stores the data as it is, so the run of b can be found in it. One flipped bit leaves
  // all the sizes right, and only the checksum can tell.
  const std::string good = sample("", 0);
  std::string flipped = good;
  flipped[good.find("bbb") + 50'000] ^= 1;
  EXPECT_THROW(ZipReader::fromBytes(flipped).read(1), FormatError);

  const std::string packed = sample("", 6);  // the directory stands behind the data and has the sizes at 24
  // The first record of the directory is the folder's. The second belongs to data/b.txt, the entry
  // that read(1) unpacks.
  size_t record = packed.find("PK\1\2", packed.find("PK\1\2") + 1);
  for (auto [at, change] : {std::pair(24, -1), {24, 1}, {10, 9}}) {  // the last: an unknown way of packing
    std::string lying = packed;
    // The size 100'000 is 0x186a0 with its lowest byte first. One more or less turns a0 into a1 or
    // 9f, without a carry into the next byte.
    lying[record + at] = char(lying[record + at] + change);
    EXPECT_THROW(ZipReader::fromBytes(lying).read(1), FormatError);
  }
}

TEST(Zip, TellsUnsafeNames) {
  // Backslashes part names as slashes do, and empty parts and single dots are dropped. A part that
  // is exactly ".." refuses the whole name, while "..." and "a..b" are ordinary names. The
  // explicit length keeps the zero byte in the last case.
  const std::pair<std::string_view, Text> cases[] = {{"a/b.txt", "a/b.txt"},
                                                     {"a\\b\\", "a/b"},
                                                     {"./a//b/.", "a/b"},
                                                     {"a..b/...", "a..b/..."},
                                                     {"", {}},
                                                     {"/", {}},
                                                     {"/etc/passwd", {}},
                                                     {"\\x", {}},
                                                     {"C:\\x", {}},
                                                     {"../x", {}},
                                                     {"a/../b", {}},
                                                     {"a\\..", {}},
                                                     {std::string_view("a\0b", 3), {}}};
  for (auto& [name, path] : cases) EXPECT_EQ(safeRelativePath(name), path) << name;
}

TEST(Gzip, PacksBothForms) {
  std::string text;
  for (int i = 0; i < 50'000; i++) text += std::to_string(i);
  for (std::string_view plain : {std::string_view(), std::string_view(text)}) {
    EXPECT_EQ(gunzip(gzip(plain)), plain);
    EXPECT_EQ(unpackDeflate(packDeflate(plain, 9)), plain);
  }
  EXPECT_LT(gzip(text).size(), text.size() / 2);
  // Streams written one after the other unpack to one text, and zeros that fill up the end are
  // passed over.
  EXPECT_EQ(gunzip(gzip("ab") + gzip("cd") + std::string(5, '\0')), "abcd");
}

TEST(Gzip, StopsAtDamageAndAtTheLimit) {
  // The limit is for the unpacked size: exactly 10'000'000 passes, one less does not.
  const std::string packed = gzip(std::string(10'000'000, 'x'));
  EXPECT_THROW(gunzip(packed, 1000), FormatError);
  EXPECT_EQ(gunzip(packed, 10'000'000).size(), 10'000'000u);
  EXPECT_THROW(gunzip(packed, 9'999'999), FormatError);
  // The data itself is whole here. The lost byte belongs to the length at the end of the stream.
  EXPECT_THROW(gunzip(packed.substr(0, packed.size() - 1)), FormatError);
  EXPECT_THROW(gunzip(""), FormatError);
  EXPECT_THROW(gunzip("plain text"), FormatError);
  EXPECT_THROW(unpackDeflate("\xFF\xFF"), FormatError);
}
