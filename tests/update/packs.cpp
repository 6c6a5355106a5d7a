/*
 * Updates a device from packs on a practice site and checks the box or start it ends with, the
 * stored versions and the packed files. Patches is about packages that take effect together or not
 * at all, ExternalPacks about packs that are kept one by one. Both publish a list in the
 * constructor, and their start() restarts the client, announces a version and runs the check;
 * spoil() makes the site fail in between. Later tests cover the packing tools, the installation of
 * content with its error messages, and a whole client that takes a published patch once.
 */
#include <ranges>

#include "boot/Driver.h"
#include "journeys/onScreen.h"
#include "kernel/formats/Zip.h"
#include "loading/bootTexts.h"
#include "storage/packed/PkgFileUtils.h"
#include "update/Device.h"

using practice::Fault;

namespace {

struct Patches : Updating {
  // The shipped version is 1.0 and start() announces 1.2, so the way is 1.0 to 1.1 to 1.2. The
  // first pack also ends at 1.2 but begins at 0.5, and the last one goes beyond the announced
  // version; the text in each would show up in state() if it were used.
  Patches() {
    publish("packages.xml", "<list>" + pack("package0.5-1.2.pkg", {{"data/a", "from too far back"}}) +
                                pack("package1.0-1.1.pkg", {{"data/a", "a1"}, {"Resources/x.u", randomBytes(40000)}}) +
                                pack("package1.1-1.2.pkg", {{"data/b", "b2"}}) +
                                pack("package1.2-1.3.pkg", {{"data/b", "not announced"}}) + "</list>");
  }
  // The version is announced after the restart and before check(), which compares it with the
  // stored one.
  std::string start() {
    restart();
    SystemConfig::ResourceVersion = Device::version("1.2");
    return device->check();
  }
  // One line of version and contents, so that a version without its files, or files without their
  // version, differs from both kOld and kNew.
  std::string state() const {
    return device->saved("ResourceVersion") + " " + device->packed("data/a") + " " + device->packed("data/b");
  }
  const std::string kOld = "1.0 a0 b0", kNew = "1.2 a1 b2";
};

struct ExternalPacks : Updating {
  ExternalPacks() { publishWith(pack("externalResource0.1-0.2.pkg", {{"Resources/two.u", "two"}})); }
  // The first pack is the same step in each list; the argument sets what follows it, be it a good
  // pack or a broken entry.
  void publishWith(const std::string& second) {
    publish("external.xml",
            "<list>" +
                pack("externalResource0.0-0.1.pkg", {{"data/e", "e1"}, {"Resources/one.u", randomBytes(40000)}}) +
                second + "</list>");
  }
  std::string start() {
    restart();
    SystemConfig::FullResourceVersion = Device::version("0.2");
    return device->check();
  }
};

TEST_F(Patches, LeadToTheAnnouncedVersion) {
  ASSERT_EQ(start(), "started");
  EXPECT_EQ(state(), kNew);
  EXPECT_EQ(TessikFileSystem::Instance()->LoadTextFile("data/b"), "b2");
  EXPECT_EQ(eng::fileSize(device->root + "Resources/x.u"), 40000);
  // The pattern would also find pkg.new or a package folder, so this shows that the working copy
  // and the downloads are gone.
  EXPECT_EQ(eng::listFiles(device->root, "p*", true), std::vector{device->root + "pkg"}) << "no copy, no package";
  // Four packs are listed, but just the two on the way from 1.0 to 1.2 may be loaded.
  EXPECT_EQ(requests("GET", ".pkg"), 2);
}

// Each case breaks one part until the fault is taken back. The number is that of GET requests for
// this part within one start: 11 when the answer is wrong or an error, 1 when the transfer is cut,
// 0 when the pack is missing.
TEST_F(Patches, SurviveABadHost) {
  const struct {
    const char* part;
    Fault fault;
    const char* box;
    int requests;
  } cases[] = {{"packages.xml", Fault::portal, "17", 11},    {"packages.xml", Fault::fail, "17", 11},
               {"1.1-1.2", Fault::rubbish, "14 1.2 16", 11}, {"1.1-1.2", Fault::portal, "14 1.2 16", 11},
               {"1.1-1.2", Fault::missing, "16", 0},         {"1.1-1.2", Fault::cut, "3", 1}};
  for (const auto& c : cases) {
    SCOPED_TRACE(fmt("{0} {1}", c.part, c.fault));
    // Without this the client would already be at 1.2 from the case before and would ask for no
    // pack.
    eng::deleteFolder(device->root);
    site.spoil(c.part, c.fault);
    const int before = requests("GET", c.part);
    EXPECT_EQ(start(), c.box);
    EXPECT_EQ(requests("GET", c.part) - before, c.requests);
    // The pack 1.0-1.1 is intact in the cases that spoil 1.1-1.2, yet its data/a must not show: a
    // patch without its successor doesn't count.
    EXPECT_EQ(state(), kOld);
    site.spoil(c.part, Fault::none);
    // The failed start must leave nothing behind that hinders the next one.
    EXPECT_EQ(start(), "started");
    EXPECT_EQ(state(), kNew);
  }
}

TEST_F(Patches, GoOnWhereTheConnectionDied) {
  for (const bool knowsRanges : {true, false}) {
    eng::deleteFolder(device->root);
    site.spoil("1.0-1.1", Fault::cut, 2);
    ASSERT_EQ(start(), "3");
    // What arrived before the cut stays in the package folder, and its size decides where the next
    // request begins.
    const int64_t arrived = eng::fileSize(device->root + "package_temp_dir/package1.0-1.1.pkg");
    EXPECT_GT(arrived, 10000);
    // The host now ignores the Range header and sends the whole file. Adding that to the part
    // already there would spoil the pack, so reaching kNew shows that the client noticed.
    if (!knowsRanges) site.spoil("1.0-1.1", Fault::noRanges, 2);
    const size_t before = site.host.requests().size();
    EXPECT_EQ(device->answer(true), "started");
    EXPECT_EQ(state(), kNew);
    std::vector<std::string> ranges;
    // The request log keeps growing, so the ones from before the answer are skipped.
    for (const HostRequest& request : site.host.requests() | std::views::drop(before))
      if (request.method == "GET" && contains(request.path, "1.0-1.1")) ranges.push_back(request.header("Range"));
    // One request is enough in both passes. If 15000 bytes had arrived, it would ask for
    // "bytes=15000-", since offsets count from 0.
    EXPECT_EQ(ranges, std::vector{fmt("bytes={0}-", arrived)});
  }
}

TEST_F(Patches, RefuseWhatWouldDoHarm) {
  const std::string first = pack("package1.0-1.1.pkg", {{"data/a", "a1"}});
  // The digest is computed from the same bytes that are published, so such a pack passes the
  // digest check and has to be refused for its content.
  const auto entry = [&](const std::string& bytes) {
    publish("package1.1-1.2.pkg", bytes);
    return fmt("<p n='package1.1-1.2.pkg'>{0}</p>", md5Hex(bytes));
  };
  const auto zip = [](const std::string& name, const std::string& password) {
    ZipWriter writer(password);
    writer.add(name, "x");
    return writer.finish();
  };
  const std::string escaping = zip("../../Resources/escaped", "254,220,186,152,118,84,50,16");
  // The entries are functions because the packs share one file name: publishing them while the
  // table is built would leave just the last on the site. Wrong content ends in box 18, a missing
  // digest in 14 and then 16, and a name without two versions or with a path in 17.
  const std::pair<std::function<std::string()>, const char*> cases[] = {
      {[&] { return entry("no archive"); }, "18 1.2"},
      {[&] { return entry(escaping); }, "18 1.2"},
      {[&] { return entry(zip("Resources/luaasset/practice.folder", "")); }, "18 1.2"},
      {[] { return "<p n='package1.1-1.2.pkg'/>"; }, "14 1.2 16"},
      {[] { return "<p n='package1.1.pkg'>0</p>"; }, "17"},
      {[] { return "<p n='../../../package1.1-1.2.pkg'>0</p>"; }, "17"}};
  for (const auto& [second, box] : cases) {
    publish("packages.xml", "<list>" + first + second() + "</list>");
    EXPECT_EQ(start(), box);
    EXPECT_EQ(state(), kOld);
  }
  EXPECT_FALSE(eng::folderExists(device->root + "Resources/luaasset")) << "only the operator knows the password";
  // The escaping entry climbs two folders up, so the folders and files at the top are compared
  // with what belongs there.
  EXPECT_EQ(eng::listFolders(folder.path), (std::vector{folder / "app", folder / "run", folder / "site"}));
  EXPECT_TRUE(eng::listFiles(folder.path).empty());

  // The half-patched copy of the first attempts is never switched to.
  publish("packages.xml", "<list>" + first + entry("no archive") + "</list>");
  ASSERT_EQ(start(), "18 1.2");
  // An empty list is no failure, even with 1.2 announced: the client starts with what it has. If
  // the copy from the failed start were taken now, state() would show "a1".
  publish("packages.xml", "<list/>");
  EXPECT_EQ(start(), "started");
  EXPECT_EQ(state(), kOld);
}

// The second pack has no password but holds nothing except empty files, and is accepted. It brings
// no data/b, so "b0" stays while the version still moves on to 1.2.
TEST_F(Patches, MayHoldEmptyFilesWithoutThePassword) {
  ZipWriter plain;
  for (const char* name : {"data/empty", "Resources/empty.u"}) plain.add(name, "");
  const std::string bytes = plain.finish();
  publish("package1.1-1.2.pkg", bytes);
  publish("packages.xml", "<list>" + pack("package1.0-1.1.pkg", {{"data/a", "a1"}}) +
                              fmt("<p n='package1.1-1.2.pkg'>{0}</p>", md5Hex(bytes)) + "</list>");
  ASSERT_EQ(start(), "started");
  EXPECT_EQ(state(), "1.2 a1 b0");
  EXPECT_TRUE(TessikFileSystem::Instance()->IsFileExist("data/empty"));
  // An absent file would give no value at all, which differs from the empty string.
  EXPECT_EQ(eng::readFileIfAny(device->root + "Resources/empty.u"), "");
}

// The first start breaks off within the first pack, and the second completes that pack but fails
// at the next one. The third must load the second pack alone.
TEST_F(ExternalPacks, GoOnBehindTheLastThatWasUnpacked) {
  site.spoil("0.0-0.1", Fault::cut, 1);
  site.spoil("0.1-0.2", Fault::missing, 1);
  ASSERT_EQ(start(), "3");
  EXPECT_EQ(start(), "1");
  EXPECT_TRUE(
      std::ranges::any_of(site.host.requests(), [](auto& request) { return !request.header("Range").empty(); }));
  // Box 1 may appear before the version of the first pack is stored, hence the wait.
  ASSERT_TRUE(device->until([&] { return device->saved("ExternalResourceVersion") == "0.1"; }));
  // ExternalResourceVersion advances pack by pack, while FullResourceVersion moves once the
  // announced 0.2 is reached.
  EXPECT_EQ(device->saved("FullResourceVersion"), "0.0.0.0");

  const int before = requests("GET", "0.0-0.1");
  // Two spoiled answers are fewer than the client's attempts, so this start succeeds without a
  // box.
  site.spoil("0.1-0.2", Fault::rubbish, 2);
  EXPECT_EQ(start(), "started");
  EXPECT_EQ(requests("GET", "0.0-0.1"), before);
  EXPECT_EQ(device->saved("ExternalResourceVersion") + " " + device->saved("FullResourceVersion"), "0.2 0.2");
  EXPECT_EQ(device->packed("data/e") + eng::readFile(device->root + "Resources/two.u"), "e1two");
  EXPECT_FALSE(eng::folderExists(device->root + "externalResource_temp_dir"));
}

TEST_F(ExternalPacks, EndInABoxWhenTheyCannotBeUsed) {
  publishWith("<p n='short.pkg'>0</p>");
  // The name holds no pair of versions, so the list as a whole is refused.
  EXPECT_EQ(start(), "17");
  publish("externalResource0.1-0.2.pkg", "no archive");
  publishWith(fmt("<p n='externalResource0.1-0.2.pkg'>{0}</p>", md5Hex("no archive")));
  EXPECT_EQ(start(), "18 0.2");
  // Unlike with patches, the good first pack remains in use although the second can't be unpacked.
  EXPECT_EQ(device->saved("ExternalResourceVersion") + " " + device->saved("FullResourceVersion"), "0.1 0.0.0.0");
  EXPECT_EQ(device->answer(true), "quit");
}

TEST(PackTools, UnpackWhatTheyHavePacked) {
  TestEngine e;
  // Each file contains its own name, so a text that is read back also tells which file it came
  // from.
  for (auto name : {"in/a.txt", "in/b.png", "in/deep/er/c.txt"}) eng::replaceFile(e / name, name);
  eng::makeFolders(e / "in/empty");
  const auto namesIn = [](const std::string& folder) {
    return replace(join(eng::listFiles(folder, "*.*", true), " "), folder + "/", "");
  };

  PkgFileUtils::DecompressToDirectory(PkgFileUtils::CompressDirectory(e / "in/", 9, true), e / "out", nullptr);
  EXPECT_EQ(namesIn(e / "out"), "a.txt b.png deep/er/c.txt");
  // namesIn() lists files only, so the empty folder needs a check of its own.
  EXPECT_TRUE(eng::folderExists(e / "out/empty"));

  PkgFileUtils::CompressDirectory(e / "in", e / "locked.zip", 0, true);
  // The archive that CompressDirectory writes to a file is refused by UnpackFiles, while
  // DecompressToTessikFile below reads it.
  EXPECT_FALSE(PkgFileUtils::UnpackFiles(e / "locked.zip", e / "locked/"));
  TessikFileSystem::Instance()->Init(e / "pkg");
  PkgFileUtils::DecompressToTessikFile(e / "locked.zip");
  EXPECT_EQ(TessikFileSystem::Instance()->LoadTextFile("deep/er/c.txt"), "in/deep/er/c.txt");

  PkgFileUtils::PackFiles(e / "plain.zip", e / "in", "\\.txt$");
  EXPECT_TRUE(PkgFileUtils::UnpackFiles(e / "plain.zip", e / "plain/"));
  // deep/er/c.txt matches the expression too but is absent, so PackFiles takes just the files
  // directly in the folder.
  EXPECT_EQ(namesIn(e / "plain"), "a.txt");
}

TEST(InstalledContent, HealsAndFollowsItsSources) {
  TestEngine e;
  const std::string practice = std::string(kProjectDir) + "/practice", content = e / "mine", target = e / "installed";
  for (const char* part : {"keys.ini", "data/lua"}) {
    std::filesystem::create_directories(content + "/data");
    std::filesystem::copy(practice + "/" + part, content + "/" + part, std::filesystem::copy_options::recursive);
  }
  eng::replaceFile(content + "/scripts/main.lua", "first");
  const std::string version = target + "/Config/VersionInfo.xml", pkg = target + "/pkg",
                    scripts = target + "/Resources/luaasset/practice.folder";
  // Plants a version file and looks whether it survives: an installation that renews the content
  // removes it, one that finds nothing to do leaves it. The result thus tells which way was taken.
  const auto install = [&] {
    eng::replaceFile(version, "patched");
    practice::install(content, target);
    return eng::fileExists(version) ? "left alone" : "new";
  };
  EXPECT_STREQ(install(), "new");
  EXPECT_STREQ(install(), "left alone");
  // An empty pkg or script file must count as missing, although the sources haven't changed.
  for (const std::string& file : {pkg, scripts}) {  // as a power cut may leave them
    eng::replaceFile(file, "");
    EXPECT_STREQ(install(), "new");
    EXPECT_GT(eng::fileSize(file), 0);
  }
  const auto installed = [&] { return PkgFileUtils::UnpackMemory(eng::readFile(scripts)); };
  eng::replaceFile(content + "/scripts/main.lua", "second");
  EXPECT_STREQ(install(), "new") << "patches may hold older scripts";
  EXPECT_TRUE(contains(installed(), "second"));

  eng::replaceFile(content + "/scripts/main.lua", "third");
  // A folder that isn't empty now stands where the new pkg is to be written, so the installation
  // fails halfway with the third script perhaps already in place.
  eng::makeFolders(pkg + ".new/in its way");
  EXPECT_THROW(install(), Error);
  eng::deleteFolder(pkg + ".new");
  // The sources are again those of the last complete installation. Comparing them with that one
  // alone would find no change and leave a target that broke off halfway.
  eng::replaceFile(content + "/scripts/main.lua", "second");
  EXPECT_STREQ(install(), "new") << "it broke off behind the scripts";
  EXPECT_TRUE(contains(installed(), "second"));
}

TEST(InstalledContent, BringsTheTextsOfTheStart) {
  TestEngine e;
  const std::string practice = std::string(kProjectDir) + "/practice", content = eng::packagedDir(),
                    target = eng::writableDir() + "/RuntimeResource";
  // The packaged folder may hold these files already, hence overwrite_existing below.
  for (const char* part : {"keys.ini", "data/lua"}) {
    std::filesystem::create_directories(content + "/data");
    std::filesystem::copy(practice + "/" + part, content + "/" + part,
                          std::filesystem::copy_options::recursive | std::filesystem::copy_options::overwrite_existing);
  }
  // The second pass shows that a changed text replaces the installed one and that a new Driver
  // doesn't keep the first.
  for (const std::string text : {"first", "second"}) {  // what the author writes before each start
    eng::replaceFile(content + "/builtin/system_lang_kr.txt", "a:" + text + "\n");
    practice::install(content, target);
    eng::create("Driver")->add<Driver>();
    EXPECT_EQ(bootText(0), text);
  }
}

TEST(InstalledContent, NamesTheFileWithAMistake) {
  TestEngine e;
  const struct {
    const char *file, *text, *told;
  } cases[] = {{"tables/attri_effect.xml", "<table>\n<row></table>", "line 2"},
               {"tables/attri_effect.xml", "<table><row><id_i>one</id_i></row></table>", "\"one\" is no number"},
               {"actors/ACTDataActor.json", "[{]", "line 1"}};
  for (const auto& c : cases) {
    const std::string content = e / "mine";
    eng::replaceFile(content + "/" + c.file, c.text);
    try {
      practice::dataFiles(content);
      // Reached if dataFiles() accepts the broken file, which would otherwise pass unnoticed.
      ADD_FAILURE() << c.text;
    } catch (const Error& error) {
      const std::string name = std::filesystem::path(c.file).filename();
      EXPECT_TRUE(contains(error.message(), name + ": " + c.told)) << error.message();
    }
    // The next case must meet its own mistake and not the file of this one.
    eng::deleteFolder(content);
  }
}

// Else a feature would show the texts of another one, and nobody would know why.
TEST(InstalledContent, NamesTheFilesOfTwoFeaturesWithTheSameRow) {
  TestEngine e;
  const auto errors = [](const std::string& content) {
    // Errors of earlier calls would otherwise be counted again.
    eng::clearConsole();
    practice::dataFiles(content);
    std::string all;
    for (const auto& line : eng::consoleLines())
      if (line.kind == eng::LineKind::Error) all += line.text + "\n";
    return all;
  };
  EXPECT_EQ(errors(kProjectDir + std::string("/practice")), "");

  const std::string content = e / "mine";
  // The files pile up in one folder, so each call adds to the tables written before, and writing
  // the same file again replaces it. The content of a row is its file's name, which makes rows
  // with the same id differ.
  const auto errorsWith = [&](const std::string& file, const std::string& ids) {
    std::string rows;
    for (const std::string& id : split(ids, ","))
      rows += fmt("<row><id_i>{0}</id_i><content_s>{1}</content_s></row>", id, file);
    eng::replaceFile(content + "/tables/" + file, "<root>" + rows + "</root>");
    return errors(content);
  };
  EXPECT_EQ(errorsWith("chinese.xml", "7,8,8"), "") << "the first one counts, as ever";
  EXPECT_EQ(errorsWith("guild/chinese.xml", "7"), "") << "a feature may change what all share";
  EXPECT_EQ(errorsWith("market/system_info.xml", "7"), "");
  // Id 7 is now in guild/chinese.xml and market/chinese.xml, so neither has precedence and the
  // error must name both.
  const std::string error = errorsWith("market/chinese.xml", "7");
  EXPECT_TRUE(contains(error, "guild/chinese.xml") && contains(error, "market/chinese.xml")) << error;
  // market/chinese.xml is replaced and holds just 8, which it shares with the common table alone;
  // that is allowed.
  EXPECT_EQ(errorsWith("market/chinese.xml", "8"), "");
}

TEST(PublishedPatches, ReachTheWholeClientOnce) {
  TemporaryFolder folder;
  // Both clients share the site and the writable folder, so the second finds what the first has
  // stored.
  const auto start = [&] {
    return std::make_unique<PracticeClient>(practice::Server::Setup{.published = folder / "site"},
                                            eng::Options{.writableDir = folder / "run"});
  };
  auto game = start();
  practice::publish(eng::packagedDir(), folder / "site");
  for (const char* readout : {"1/2\n", "2/2\n"})
    EXPECT_TRUE(game->until([&] { return onScreen::shows(readout); })) << readout;
  ASSERT_TRUE(game->play("lib/patched"));
  EXPECT_TRUE(eng::fileExists(SystemConfig::ResourcesPath + "pictures/herald.png"));

  // The first client has to be gone before start() builds another; a plain assignment would have
  // both alive for a moment.
  game.reset();
  game = start();
  ASSERT_TRUE(game->play("lib/patched"));
  // A request for a pack would appear among the events, so its absence shows that the patch isn't
  // loaded twice.
  for (const std::string& event : game->events()) EXPECT_FALSE(contains(event, "/packages/")) << event;
}

}  // namespace
