/*
 * Packs many files into one and checks the result down to its bytes. A batch runs through begin,
 * some calls of put, and end: the package is opened and its index backed up, contents go into
 * pages of 512 bytes, then the index is written behind them and the backup dropped. Several tests
 * leave out end and call restart, which must bring back what the last finished batch had stored.
 */
#include "engine/system/files.h"
#include "kernel/formats/digests.h"
#include "storage/ConstString.h"
#include "storage/CryptoUtils.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {

struct PackedFile : testing::Test {
  TestEngine engine;
  TessikFileSystem& files = *TessikFileSystem::Instance();
  std::string path, backUp;

  void SetUp() override {
    SystemConfig::SetRuntimeFolders();
    path = SystemConfig::RuntimeResourcePath + "pkg";
    backUp = path + "_i_bak";
    files.Init();
  }
  // The announced size may be -1 when it is not known. The x in front shows that WriteFile heeds
  // the offset into its buffer.
  void put(const std::string& name, const std::string& content, int64_t announced) {
    auto info = files.BeginSaveFile(name, announced);
    files.WriteFile(info, "x" + content, 1, int32_t(content.size()));
    files.EndSaveFile(info);
  }
  void put(const std::string& name, const std::string& content) { put(name, content, int64_t(content.size())); }
  void begin() {
    files.Open();
    files.GetAndBackUpIndexInfo();
  }
  void end() {
    files.SaveIndexInfo();
    files.CleanBackUpIndex();
    files.Close();
  }
  // As after the death of the process.
  void restart() {
    Singleton<TessikFileSystem>::Depose();
    files.Close();
    TessikFileSystem::Instance()->Init();
  }
  // Asks for the instance anew, since restart puts another in place of the one that files was
  // bound to. An absent file reads as none, which keeps it apart from an empty one.
  std::string read(const std::string& name) { return TessikFileSystem::Instance()->LoadFile(name).value_or("none"); }
};

// The lowest byte comes first: 3072 becomes 00 0c 00 00.
std::string number(uint32_t value, int bytes = 4) {
  std::string text;
  for (int i = 0; i < bytes; i++) text += char(value >> 8 * i);
  return text;
}
// An entry of the index: the names, each behind its length in two bytes, then offset, length and
// reserved room in four bytes each, and the deleted flag in one.
std::string record(std::vector<std::string> names, uint32_t offset, uint32_t length, uint32_t pages, bool deleted) {
  std::string bytes;
  for (auto& name : names) bytes += number(uint32_t(name.size()), 2) + name;
  return bytes + number(offset) + number(length) + number(pages) + char(deleted);
}

TEST_F(PackedFile, HasItsOwnFormat) {
  begin();
  // 600 bytes take two pages, 1024, and b follows there. 1100 bytes need three pages, 1536, so the
  // file moves behind b, to 1536. The empty file takes no room and gets the end as its offset,
  // 3072.
  put("data\\a.txt", std::string(600, 'a'));
  put("b", std::string(512, 'b'));
  put("data/a.txt", std::string(1100, 'c'));  // outgrows its pages
  put("b", "short");
  put("empty", "");
  end();
  auto page = [](std::string text, size_t size) { return text.resize(size), text; };
  const std::string data = page(std::string(600, 'a'), 1024) + page("short" + std::string(507, 'b'), 512) +
                           page(std::string(1100, 'c'), 1536);
  // After the five bytes of "short" the other 507 of its page are zeros, with nothing left of the
  // old content.
  const std::string expected = data.substr(0, 1024 + 5) + std::string(507, '\0') + data.substr(1536);
  // The room given up at 0 stays in the index as a deleted entry, without its full name.
  const std::string index =
      record({"data/a.txt", "a.txt", "data"}, 1536, 1100, 1536, false) + record({"b", "b", ""}, 1024, 5, 512, false) +
      record({"empty", "empty", ""}, 3072, 0, 0, false) + record({"", "a.txt", "data"}, 0, 600, 1024, true);
  const std::string& key = CryptoUtils::GetIndexNumber();
  // The last four bytes tell where the index begins, which is also the size of all pages.
  EXPECT_EQ(eng::readFile(path), expected + desEncrypt(index, key, key) + number(3072));
  EXPECT_FALSE(eng::fileExists(backUp));

  restart();
  EXPECT_EQ(read("data\\a.txt"), std::string(1100, 'c'));
  EXPECT_EQ(read("b"), "short");
  EXPECT_EQ(read("empty"), "");
  EXPECT_EQ(read("c"), "none");
}

TEST_F(PackedFile, FindsFilesByNameAndFolder) {
  begin();
  for (auto name : {"data/a.txt", "data/b.txt", "data/deep/c.txt", "d"}) put(name, name);
  files.DeleteFile("data\\b.txt");
  end();
  EXPECT_TRUE(files.IsFileExist("data\\a.txt"));
  EXPECT_FALSE(files.IsFileExist("data/b.txt"));
  // Neither the deleted b.txt nor c.txt in the folder below is listed.
  EXPECT_EQ(files.GetFilesByDirectory("data"), std::vector<std::string>{"data/a.txt"});
  EXPECT_EQ(files.LoadTextFile("data\\a.txt"), "data/a.txt");
  EXPECT_EQ(files.LoadFileBlock("data/a.txt", 5, 3), "a.t");
  EXPECT_FALSE(files.LoadFileBlock("data\\a.txt", 5, 3));
  // The content has ten bytes. 5 and 6 would end at 11, and ~0u and 1 add up to 0 in 32 bits, so a
  // bare sum would let that pair through.
  for (auto [offset, length] : {std::pair(5u, 6), {11u, 0}, {~0u, 1}, {0u, -1}, {0u, 0x7fffffff}})
    EXPECT_FALSE(files.LoadFileBlock("data/a.txt", offset, length)) << offset << " " << length;
  auto loaded = files.LoadFiles(new Map<std::string, std::string>{{"1", "d"}, {"2", "none"}, {"3", "data\\a.txt"}});
  EXPECT_EQ(loaded->keys(), (std::vector<Value>{Value("1"), Value("3")}));
  EXPECT_TRUE(eng::consoleHas("File not exist in TessikFileSystem: " + path));

  // With a page for each file, d begins at 1536 and is cut off entirely.
  eng::File(path, eng::File::Write).truncate(600);
  EXPECT_FALSE(files.LoadFile("d"));  // none, not zeros
}

TEST_F(PackedFile, KeepsFilesApart) {
  begin();
  put("a", std::string(700, 'a'));
  put("b", "b");
  auto info = files.BeginSaveFile("a", 3);
  EXPECT_THROW(files.BeginSaveFile("c", 1), Error);
  EXPECT_THROW(files.SaveIndexInfo(), Error);
  // The old 700 bytes gave a room for 1024, so 1025 are too many. In the next call 1 and 3 reach
  // beyond the three bytes of the buffer. After both failures the file can still be written and
  // ended.
  EXPECT_THROW(files.WriteFile(info, std::string(1025, 'x'), 0, 1025), Overflow);
  EXPECT_THROW(files.WriteFile(info, "abc", 1, 3), IndexError);
  files.WriteFile(info, "abc", 0, 3);
  files.EndSaveFile(info);
  EXPECT_THROW(files.WriteFile(info, "abc", 0, 3), Error);
  put("a", std::string(5000, 'n'), -1);  // of unknown size
  eng::replaceFile(engine / "plain", std::string(100'000, 'p'));
  files.SaveFile(engine / "plain");
  end();
  restart();
  EXPECT_EQ(read("a"), std::string(5000, 'n'));
  EXPECT_EQ(read("b"), "b");
  EXPECT_EQ(read(engine / "plain"), std::string(100'000, 'p'));
}

TEST_F(PackedFile, ForgetsABatchThatDidNotEnd) {
  begin();
  put("a", "old a");
  put("b", std::string(3000, 'b'));
  end();
  const std::string old = eng::readFile(path);
  for (int time = 0; time < 2; time++) {  // the second batch begins where the first was broken off
    begin();
    // The batch writes over a in place, adds c and writes it again, shrinks b and lets a outgrow
    // its pages. The restart has to undo all of it.
    put("a", "new a");
    put("c", std::string(700, 'c'));
    put("c", "twice");
    put("b", "new b");
    put("a", std::string(5000, 'a'));
    restart();
    EXPECT_EQ(read("a"), "old a");
    EXPECT_EQ(read("b"), std::string(3000, 'b'));
    EXPECT_EQ(read("c"), "none");
    TessikFileSystem::Instance()->Close();
  }
  // What was left behind never counts for a whole package.
  begin();
  put("a", "new a");
  // A whole package now lies beside the backup of a batch that was broken off. The package counts,
  // and the backup goes.
  eng::replaceFile(path, old);
  restart();
  EXPECT_EQ(read("a"), "old a");
  EXPECT_FALSE(eng::fileExists(backUp));
}

TEST_F(PackedFile, SurvivesADeathWhileItKeepsPages) {
  begin();
  put("a", std::string(3000, 'a'));
  put("b", std::string(3000, 'b'));
  end();
  const std::string old = eng::readFile(path);
  begin();
  files.BeginSaveFile("a", 1);
  // As if the process had died while copying the old pages of a: the copy ends at 1000 bytes. No
  // new content was written yet, so the package itself still holds the old a.
  eng::File(path + "_p_bak", eng::File::Write).truncate(1000);
  restart();
  begin();
  put("b", "new b");
  restart();
  EXPECT_EQ(read("a"), std::string(3000, 'a'));
  EXPECT_EQ(read("b"), std::string(3000, 'b'));
  EXPECT_TRUE(eng::readFile(path) == old);  // whole again, so that nothing depends on the backup
  EXPECT_FALSE(eng::fileExists(backUp));
}

TEST_F(PackedFile, IsGivenUpWhenDamaged) {
  begin();
  put("a", std::string(2000, 'a'));
  end();
  const std::string good = eng::readFile(path);
  const std::string version = path.substr(0, path.rfind('/')) + "/Config/VersionInfo.xml";
  // Counted from the end, 1 and 3 hit the four bytes that tell where the index begins, 5 and 15
  // the encrypted index before them.
  auto flipped = [&](size_t fromEnd) {
    std::string bytes = good;
    bytes[bytes.size() - fromEnd] ^= 0x40;
    return bytes;
  };
  const std::string foreign = "<html>It is a page of a hotel's network, and no package at all</html>";
  for (auto& damaged : {flipped(1), flipped(3), flipped(5), flipped(15), good.substr(0, good.size() - 1), foreign}) {
    eng::replaceFile(path, damaged);
    eng::replaceFile(version, "<config/>");
    // Without this the message of the round before would satisfy the check below.
    eng::clearConsole();
    EXPECT_THROW(restart(), Error);
    EXPECT_TRUE(eng::consoleHas("索引损坏[Fail]"));
    EXPECT_FALSE(eng::fileExists(path));
    EXPECT_FALSE(eng::fileExists(version));
  }
  restart();
  EXPECT_EQ(read("a"), "none");
}

TEST_F(PackedFile, NeedsTheIndexOfItsOwnPackage) {
  begin();
  put("a", "a");
  end();
  Singleton<TessikFileSystem>::Depose();
  auto& others = *TessikFileSystem::Instance();
  others.FileFullName = path;
  others.Open();
  EXPECT_THROW(others.BeginSaveFile("b", 1), Error);  // it would write over all others
  others.Close();
  restart();
  EXPECT_EQ(read("a"), "a");

  others.FileFullName = engine / "none";
  others.Open();
  EXPECT_TRUE(eng::consoleHas("打开[Fail]"));
  EXPECT_FALSE(eng::fileExists(engine / "none"));
}

}  // namespace
