/*
 * Tests what the client downloads at its start: single files, the loading screen's pictures and
 * assets on demand. A test host serves the answers and records the requests, so tests can check
 * both what arrived and how often it was asked for. Frames and short real pauses alternate,
 * because the web needs real time while results are handled in engine steps.
 */
#include "assets/ObjectPool.h"
#include "boot/RemoteLoaderMgr.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "loading/FileUtils.h"
#include "loading/HttpWrappr.h"
#include "loading/LoadingPictures.h"
#include "server/HttpHost.h"
#include "TestEngine.h"

namespace {

struct StartDownloads : testing::Test {
  TestEngine engine;
  HttpHost host;
  std::string config = eng::writableDir() + "/RuntimeResource/Config/";

  template<class F> bool eventually(F condition) {
    for (int i = 0; i < 3000 && !condition(); i++) {
      engine.step(0.01);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
  }
  // Counts by the start of the path, so "/a" would also count "/a.jpg".
  size_t asked(const std::string& path) {
    return std::ranges::count_if(host.requests(), [&](auto& r) { return startsWith(r.path, path); });
  }
};

std::string zipped(const std::string& name, const std::string& content) {
  ZipWriter zip;
  zip.add(name, content);
  return zip.finish();
}
// Keeps null ("none") apart from empty ("<>"), a difference the table of cases below depends on.
std::string text(const Bytes& bytes) { return bytes ? "<" + *bytes + ">" : "none"; }

}  // namespace

TEST_F(StartDownloads, OnlyWholeFilesCount) {
  HostAnswer half("half a file");
  // Four of the 11 bytes arrive before the connection breaks, and this part must not be delivered
  // as a file.
  half.breakAfter = 4;
  host.answer("/good", "file");
  host.answer("/half", half);
  const std::string packed = zipped("loader.txt", "code"), pictures = zipped("a.wav", "no text");  // they name the time
  host.answer("/packed", packed);
  host.answer("/pictures", pictures);
  // The same answer looks different through each of the three calls. On failure the first two
  // deliver empty bytes and the last one null. An archive is unpacked by the first two, which give
  // null for the one that holds only a.wav, while the last passes the archive on as it came.
  const struct {
    std::string path, data, data1, special;
  } cases[] = {{"/good", "<file>", "<file>", "<file>"},
               {"/half", "<>", "<> error", "none"},
               {"/missing", "<>", "<> error", "none"},
               {"/packed", "<code>", "<code>", "<" + packed + ">"},
               {"/pictures", "none", "none error", "<" + pictures + ">"}};
  for (auto& c : cases) {
    // Empty means not yet answered, since text() gives at least "<>" or "none".
    std::string data, data1, special;
    HttpWrappr::LoadWwwData(
        host.url(c.path), [&](auto&, auto& bytes, auto&) { data = text(bytes); }, false);
    auto note1 = [&](auto&, auto& bytes, auto&, auto& error) { data1 = text(bytes) + (error ? " error" : ""); };
    HttpWrappr::LoadWwwData1(host.url(c.path), note1, false);
    HttpWrappr::LoadWwwDataForSpecial(host.url(c.path), [&](auto&, auto& bytes) { special = text(bytes); });
    ASSERT_TRUE(eventually([&] { return !data.empty() && !data1.empty() && !special.empty(); }));
    EXPECT_EQ(data, c.data) << c.path;
    EXPECT_EQ(data1, c.data1) << c.path;
    EXPECT_EQ(special, c.special) << c.path;
  }
}

TEST_F(StartDownloads, BlockingTextsAreAskedForTwiceWhenEmpty) {
  std::string heard;
  auto note = [&](auto&, const Text& content, const Text& error) {
    // Without an error the space still stands at the end, hence "<text> " below.
    heard = fmt("{0} {1}", content ? "<" + *content + ">" : "none", error.isEmpty() ? "" : "error");
  };
  host.answer("/good", "text");
  // Blocks until the answer has been heard, so no step is needed before the check.
  HttpWrappr::DownloadGzipString(host.url("/good"), note);
  EXPECT_EQ(heard, "<text> ");
  HttpWrappr::DownloadGzipString(host.url("/missing"), note);
  EXPECT_EQ(heard, "none error");
  host.answer("/empty", "");
  // Still holds "none error", which would end the wait below at once.
  heard = "";
  HttpWrappr::DownloadGzipString(host.url("/empty"), note);
  ASSERT_TRUE(eventually([&] { return !heard.empty(); }));
  EXPECT_EQ(heard, "<> ");
  EXPECT_EQ(asked("/empty"), 2u);
}

TEST_F(StartDownloads, FilesAreReplacedWhole) {
  const std::string path = config + "a/b.txt";
  EXPECT_FALSE(FileUtils::LoadTextFile(path));
  // Backslashes lead to the same file. Text gets a line end, so even an empty one is stored as
  // "\n", while the bytes written next stay as they are.
  FileUtils::WriterFile(replace(path, "/", "\\"), std::string());
  EXPECT_EQ(FileUtils::LoadTextFile(path), "\n");
  FileUtils::WriterFile(path, Bytes("bytes"));
  EXPECT_EQ(FileUtils::LoadByteFile(path), Bytes("bytes"));
  EXPECT_EQ(FileUtils::CreateMD5(""), "d41d8cd98f00b204e9800998ecf8427e");
  HostAnswer half("half a file");
  // Announces 100 bytes but sends 11, so the load must throw instead of returning the short
  // content.
  half.length = 100;
  host.answer("/half", half);
  EXPECT_THROW(FileUtils::LoadByteFromHttp(host.url("/half")), Error);
}

// ---- pictures of the loading screen

struct Pictures : StartDownloads {
  std::string folder = eng::writableDir() + "/RuntimeResource/Resources/special/";
  Pictures() {
    // The picture check takes its addresses from this static map, so it has to be filled before
    // check() runs.
    SystemConfig::CfgNodeData = new TextMap{{"LoadingMd5FileUrl", host.url("/list")}, {"LoadingFileUrl", host.url()}};
  }
  void list(const std::string& entries) { host.answer("/list", "<pl>" + entries + "</pl>"); }
  void check() {
    const size_t before = asked("/list");
    // The only reference ends with this statement, so the work must go on without the caller
    // holding the object.
    make<LoadingPictures>()->check(false);
    ASSERT_TRUE(eventually([&] { return asked("/list") > before; }));
    // The request for the list only marks the beginning; the pictures come during these rounds.
    for (int i = 0; i < 50; i++) engine.step(0.01), std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
};

TEST_F(Pictures, OnlyChangedOnesAreFetched) {
  // Each path is answered with its own name, so a stored file tells where it came from.
  for (const char* path : {"/Progress/ipad/a.jpg", "/login/horizontal/b&c.jpg", "/other.jpg"}) host.answer(path, path);
  // The last entry has another tag and extra spaces. It counts all the same and is written back
  // trimmed, as a <p>.
  list("<p n='Progress/ipad/a.jpg'>1</p><p n='login/horizontal/b&amp;c.jpg'>1</p><x n=' other.jpg '> 1 </x>");
  check();
  // Known folders of the list get other names on the device, and names outside them keep their
  // place.
  EXPECT_EQ(eng::readFile(folder + "ProgressBgIpad/a.jpg"), "/Progress/ipad/a.jpg");
  EXPECT_EQ(eng::readFile(folder + "LoginBgHorizontal/b&c.jpg"), "/login/horizontal/b&c.jpg");
  EXPECT_EQ(eng::readFile(folder + "other.jpg"), "/other.jpg");
  EXPECT_EQ(eng::readFile(config + "loading.xml"),
            "<pl>\n<p n='Progress/ipad/a.jpg'>1</p>\n<p n='login/horizontal/b&amp;c.jpg'>1</p>\n"
            "<p n='other.jpg'>1</p>\n</pl>\n");
  const size_t requests = host.requests().size();
  check();
  EXPECT_EQ(host.requests().size(), requests + 1) << "the list alone";
  list("<p n='Progress/ipad/a.jpg'>1</p><p n='login/horizontal/b&amp;c.jpg'>1</p><p n='other.jpg'>2</p>");
  check();
  // The check before added 1 for the list. This one adds 2, the list again and other.jpg, whose
  // mark went from 1 to 2.
  EXPECT_EQ(host.requests().size(), requests + 3);
}

TEST_F(Pictures, OneThatIsMissingIsAskedForAgain) {
  host.answer("/b.jpg", "b");
  list("<p n='a.jpg'>1</p><p n='b.jpg'>1</p>");
  check();
  EXPECT_EQ(eng::readFile(folder + "b.jpg"), "b");
  // a.jpg failed and must not be noted as present, so it is asked for again, while b.jpg is not.
  check();
  EXPECT_EQ(asked("/a.jpg"), 2u);
  EXPECT_EQ(asked("/b.jpg"), 1u);
}

TEST_F(Pictures, NamesStayInTheirFolder) {
  // Any path gets an answer here, so a name that is wrongly accepted would leave a file behind.
  host.answerRest([](auto&) { return HostAnswer("evil"); });
  list("<p n='x\\..\\..\\..\\evil.txt'>1</p><p n='a/..'>1</p><p n='b/'>1</p><p n='c:d'>1</p>");
  check();
  // Only the last part of the first name is used, which puts evil.txt directly into the folder.
  EXPECT_EQ(eng::listFiles(eng::writableDir(), "*evil*", true), std::vector<std::string>{folder + "evil.txt"});
  EXPECT_EQ(eng::listFiles(folder, "*.*", true).size(), 1u);
}

// ---- assets on demand

TEST_F(StartDownloads, AssetsComeWithAllThatTheyNeed) {
  // Has to come first, since RuntimeResourcePath is read in the next call.
  SystemConfig::SetRuntimeFolders();
  ObjectPool::Instance()->Initialize(
      "", SystemConfig::RuntimeResourcePath,
      fromJson<BundleMap>(R"({"a.u": ["shared.u", "../../evil.u"], "shared.u": [], "b.u": ["shared.u"]})"), 60, true);
  auto loader = make<GameMain::RemoteLoader::RemoteLoaderMgr>();
  loader->httpUrl = host.url();
  for (const char* path : {"/a.u", "/shared.u", "/evil.u"}) host.answer(path, path);
  // The second b.u and the empty name must cause no request of their own. The host has no answer
  // for b.u yet, so that download fails.
  loader->LoadList({"a.u", "b.u", "b.u", ""});
  ASSERT_TRUE(eventually([&] { return asked("/b.u"); }));
  EXPECT_EQ(asked("/shared.u"), 1u) << "it is there for the second one";
  EXPECT_EQ(eng::readFile(loader->localPath + "a.u"), "/a.u");
  // a.u also names "../../evil.u" as a need. The host would serve it, but no such file may appear
  // anywhere under the engine's path.
  EXPECT_EQ(eng::listFiles(engine.path, "*evil*", true).size(), 0u);

  loader->PauseLoad();
  // Only queued during the pause: the count stays at 1 through 50 rounds. StartLoad() then fetches
  // it, which also shows that an earlier failure doesn't bar a new try.
  loader->Load("b.u");
  for (int i = 0; i < 50; i++) engine.step(0.01), std::this_thread::sleep_for(std::chrono::milliseconds(1));
  EXPECT_EQ(asked("/b.u"), 1u);
  host.answer("/b.u", "late");
  loader->StartLoad();
  EXPECT_TRUE(eventually([&] { return eng::fileExists(loader->localPath + "b.u"); }));
}
