/*
 * Checks that the game reads the same files whether they lie loose in the runtime folder, in one
 * packed file or on a development host, and that updates reach the right place. DataFiles lays out
 * a few loose files, and pack turns them into a packed one. Tables adds table files and runs the
 * same check for several platforms and modes. The switches in SystemConfig and Global are static,
 * so each test sets those it depends on, and their order within a test matters.
 */
#include "assets/ObjectPool.h"
#include "boot/LoaderDriver.h"
#include "core/Global.h"
#include "engine/system/files.h"
#include "kernel/formats/Zip.h"
#include "kernel/wire/Message.h"
#include "kernel/wire/wire.h"
#include "server/HttpHost.h"
#include "server/packing.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/runtimeLoaders.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

// The smallest record that a table can hold. Tables writes its rows with it and reads them back.
class PbTestRow : public Message {
  RECORD(PbTestRow);
  FIELD(1, int32_t, id);
};
DESCRIBE(PbTestRow)

namespace {

eng::Options on(const std::string& platform) {
  eng::Options options;
  options.platform = platform;
  return options;
}

// The engine is the first member, so it is running before the constructor body asks for the
// runtime folders and writes into them. Derived fixtures choose the platform through the second
// constructor, while the test framework needs the one without arguments.
struct DataFiles : testing::Test {
  TestEngine engine;
  DataFiles() : DataFiles("windows") {}
  explicit DataFiles(const std::string& platform) : engine(on(platform)) {
    SystemConfig::SetRuntimeFolders();
    put("data/a.txt", "text");
    // The word "two" in UTF-16, low byte first, behind its byte order mark. The length of 8 is
    // given because the text holds zero bytes, at which a plain literal would end.
    put("data/deep/b.txt", std::string("\xFF\xFEt\0w\0o\0", 8));
  }
  void put(const std::string& name, const std::string& content) {
    eng::replaceFile(SystemConfig::RuntimeResourcePath + name, content);
  }
  // The loose files become a packed one.
  void pack() {
    // The packed file is written while the loose ones still exist. They are deleted afterwards, so
    // that whatever is read later can only come from the package, and Init makes the file system
    // read it.
    practice::writePackedFile(SystemConfig::RuntimeResourcePath + "pkg",
                              practice::filesBelow(SystemConfig::RuntimeResourcePath + "data"));
    eng::deleteFolder(SystemConfig::RuntimeResourcePath + "data");
    TessikFileSystem::Instance()->Init();
  }
};

TEST_F(DataFiles, ReadAlikePackedAndPlain) {
  using F = FileAccessManager;
  // The plain round has to come first, because pack deletes the loose files.
  for (bool packed : {false, true}) {
    SystemConfig::IsUseFileSystem = packed;
    if (packed) pack();
    // Listed names carry the runtime folder when files are loose, but are relative when they are
    // packed.
    const std::string start = packed ? "" : SystemConfig::RuntimeResourcePath;
    EXPECT_EQ(F::LoadText("data\\a.txt"), "text");
    EXPECT_EQ(F::LoadText("data/deep/b.txt"), "two");
    EXPECT_EQ(F::LoadText("data/none"), "");
    EXPECT_EQ(F::LoadBytes("data\\a.txt"), "text");
    EXPECT_FALSE(F::LoadBytes("data/none"));
    EXPECT_TRUE(F::IsFileExist("data\\a.txt"));
    EXPECT_FALSE(F::IsFileExist("data"));
    EXPECT_EQ(F::GetFileNamesByDirectory("data"), std::vector{start + "data/a.txt"});
    // Of the two files one doesn't exist. It still has an entry in the result when files are
    // loose, and is left out when they are packed.
    EXPECT_EQ(F::LoadFiles(new Map<std::string, std::string>{{"1", "data/none"}, {"2", "data/a.txt"}})->size(),
              packed ? 1 : 2);
  }
  SystemConfig::IsUseFileSystem = false;
  // Two bytes from offset 1 of "text" are "ex". The switch is off and the loose file is gone, so a
  // block comes from the package regardless of the switch.
  EXPECT_EQ(F::LoadFileBlock("data/a.txt", 1, 2), "ex");
}

TEST_F(DataFiles, MayStandOnADevelopmentHost) {
  HttpHost host;
  host.answer("/RuntimeResource/data/a.txt", "from the host");
  SystemConfig::RuntimeResourcePath = host.url("/RuntimeResource/").substr(7);
  LoaderDriver::ip = "127.0.0.1";
  EXPECT_EQ(FileAccessManager::LoadBytes("data\\a.txt"), "from the host");
  EXPECT_TRUE(FileAccessManager::IsFileExist("data/a.txt"));
  EXPECT_FALSE(FileAccessManager::IsFileExist("data/none"));
}

TEST_F(DataFiles, ComeInUpdates) {
  const std::string update = engine / "package.pkg", password = "254,220,186,152,118,84,50,16";
  // Writes an archive to the same path each time, with an entry for the folder itself, which
  // unpacking has to cope with.
  auto zip = [&](std::initializer_list<std::pair<std::string, std::string>> entries) {
    ZipWriter archive(password);
    archive.addFolder("data");
    for (auto& [name, content] : entries) archive.add(name, content);
    eng::replaceFile(update, archive.finish());
  };
  pack();
  int64_t last = 0, all = 0;
  auto progress = [&](int64_t done, int64_t total) { last = done, all = total; };
  // Three kinds of entries: data goes into the package, even with a backslash in its name,
  // Resources go as loose files to ResourcesPath, and the loader library is not taken over.
  zip({{"data\\a.txt", "new"}, {"Resources/x.u", "picture"}, {"bytes/GameLoader.bytes", "library"}});
  FileAccessManager::DecompressFile(update, progress);
  EXPECT_GT(last, 0);
  // Progress counts against the size of the archive file, not of its unpacked content.
  EXPECT_EQ(all, eng::fileSize(update));
  EXPECT_EQ(FileAccessManager::LoadText("data/a.txt"), "new");
  EXPECT_EQ(eng::readFile(SystemConfig::ResourcesPath + "x.u"), "picture");
  EXPECT_FALSE(FileAccessManager::IsFileExist("bytes/GameLoader.bytes"));
  EXPECT_FALSE(eng::fileExists(SystemConfig::RuntimeResourcePath + "data/a.txt"));

  // The second entry leads out of the target folder. The whole update fails with FormatError, and
  // no file appears at that place.
  zip({{"data/a.txt", "newer"}, {"../Resources/x.u", "escaped"}});
  EXPECT_THROW(FileAccessManager::DecompressFile(update, nullptr), FormatError);
  EXPECT_FALSE(eng::fileExists(eng::writableDir() + "/Resources/x.u"));
  // Reading the package again shows that the good entry before the bad one wasn't kept either: the
  // text is still "new".
  TessikFileSystem::Instance()->Init();
  EXPECT_EQ(FileAccessManager::LoadText("data/a.txt"), "new");

  SystemConfig::IsUseFileSystem = false;
  zip({{"data/a.txt", "plain"}});
  FileAccessManager::DecompressFile(update, nullptr);
  EXPECT_EQ(FileAccessManager::LoadText("data/a.txt"), "plain");
  // An archive that doesn't exist is reported on the console and doesn't throw.
  FileAccessManager::DecompressFile(engine / "none", nullptr);
  EXPECT_TRUE(eng::consoleHas("Zip不存在: "));
}

struct Tables : DataFiles {
  using DataFiles::DataFiles;
  XMLDataRuntimeLoader loader;
  std::string rows[3];
  Tables() : Tables("windows") {}
  explicit Tables(const std::string& platform) : DataFiles(platform) {
    // The ids 1000, 2000 and 3000 each take two bytes as varints, so all rows are equally long.
    // The id method relies on this when it works out positions from the length of the first.
    for (int id : {1, 2, 3}) {
      auto row = make<PbTestRow>();
      row->id = id * 1000;
      rows[id - 1] = writeRecord(*row);
    }
    put("data/pbufs/spell.pbuf", "head" + rows[0] + rows[1] + rows[2]);
    put("data/pbufs/chinese.pbuf", "plain");
    put("data/pbufs/chinese_en.pbuf", "english");
    put("data/devado2/pbufs/buff.pbuf", "other brand");
    put("data/pbufs/buff.pbuf", "brand");
  }
  std::string text(const std::string& table) { return loader.LoadStream(table)->bytes; }
  // Reads one row directly by its position. The 4 at the end is the length of "head", which stands
  // before the first row.
  int32_t id(int32_t row, const Ref<MemoryStream>& stream) {
    const int32_t length = int32_t(rows[0].size());
    return loader.GetValue<PbTestRow>({row * length, length, row}, false, stream, "spell", 4)->id;
  }
  // Goes from the plain files to the language and then to the brand, as each switch stays on for
  // the lines after it. A table without a variant of its own falls back to the common file: buff
  // has no English one, and spell none of the other brand.
  void check() {
    auto stream = loader.LoadStream("spell");
    EXPECT_EQ(id(2, stream), 3000);
    EXPECT_EQ(id(0, stream), 1000);
    EXPECT_THROW(id(3, stream), IndexError);
    // With rows of three bytes, row -2 begins at 4 - 6, before the stream. Row -1 would begin at
    // 1, still inside the head, and so wouldn't show the limit.
    EXPECT_THROW(id(-2, stream), IndexError);
    EXPECT_EQ(text("chinese"), "plain");
    SystemConfig::isMultiLanguagePackage = true;
    SystemConfig::LocalLanguage = "en";
    EXPECT_EQ(text("chinese"), "english");
    EXPECT_EQ(text("buff"), "brand");
    Global::isDevado = true;
    EXPECT_EQ(text("buff"), "other brand");
    EXPECT_EQ(text("spell"), stream->bytes);
    EXPECT_THROW(text("none"), FileError);
  }
};
struct TablesOnAPhone : Tables {
  TablesOnAPhone() : Tables("android") {}
};
struct TablesElsewhere : Tables {
  TablesElsewhere() : Tables("other") {}
};

TEST_F(Tables, ArePlainFilesInDevelopment) { check(); }
TEST_F(Tables, ArePackedInReleases) {
  // Release mode makes the loader use the package on Windows too; pack has deleted the loose
  // tables, so nothing else could answer.
  SystemConfig::ReleaseMode = true;
  pack();
  check();
}
TEST_F(TablesOnAPhone, ArePacked) {
  pack();
  check();
  // On Android the tables come from the package without release mode being on.
  EXPECT_FALSE(loader.IsReleaseMode());
}
// On a platform that the loader doesn't know, it returns null instead of throwing FileError.
TEST_F(TablesElsewhere, AreMissing) { EXPECT_FALSE(loader.LoadStream("spell")); }

TEST_F(DataFiles, ShadersAreFoundByTheGamesLoader) {
  ObjectPool::Instance()->Initialize("", SystemConfig::RuntimeResourcePath, make<BundleMap>(), 60, true);
  ShaderRuntime::loader = make<ShaderRuntimeLoader>();
  // The backslash in the name asked for becomes a slash in the shader that is found.
  EXPECT_EQ(ShaderRuntime::Find("Environment\\Back")->name, "Environment/Back");
}

}  // namespace
