/*
 * Runs the downloaders against a local host and checks when they ask the player, which callback
 * they call and what they leave on disk. In the first fixture serve() sets the answer behind url,
 * and the callbacks made by tell() append to one string, so a single comparison shows which of
 * them ran and in what order. The second fixture lets ReloadXmlManager follow a list published on
 * the site and turns the resulting folder into one line of text. The last test loads an external
 * file in the background and collects the events.
 */
#include "assets/Content.h"
#include "engine/system/application.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/formats/gzip.h"
#include "Replaced.h"
#include "update/BackgroundDownloadManager.h"
#include "update/BreakPointDownload.h"
#include "update/Device.h"
#include "update/DownloadMgr.h"
#include "update/ReloadXmlManager.h"
#include "update/WebClientDownload.h"

namespace {

struct Downloaders : Updating {
  const std::string file = folder / "run/file", url = site.host.url("/file");
  std::string told;
  // The callback ignores its argument and appends the given word, so told must be cleared before
  // it serves another case, as the loop in FinishOnlyWholeFiles does.
  Callback<void(const std::string&)> tell(const char* what) {
    return [=, this](const std::string&) { told += what; };
  }
  // The stated length may differ from the body's: a large one with an empty body tests the
  // question without a transfer, and one that is too large tests a transfer that ends early.
  void serve(const std::string& body, int64_t statedLength = HostAnswer::kTrue) {
    HostAnswer answer(body);
    answer.length = statedLength;
    site.host.answer("/file", answer);
  }
};

// The size must exceed the limit: on "carrier" 4194304 bytes (4 MiB) pass and one byte more asks.
// PkgConfirmSize counts KiB, so 1000 means 1000 * 1024 = 1024000 bytes. The last case sets 4194304
// KiB, which is 2^32 bytes; in 32 bits that would wrap to 0 and the small file would ask.
TEST_F(Downloaders, AskBeforeLargeFilesByTheConfiguredRule) {
  const struct {
    const char *network, *key, *value, *more;
    int64_t size;
    bool asks;
  } cases[] = {{"carrier", "", "", "", 4194304, false},
               {"carrier", "", "", "", 4194305, true},
               {"lan", "", "", "", 4194305, false},
               {"carrier", "IsHidePkgConfirm", "1", "", 4194305, false},
               {"lan", "PkgConfirmSize", "1000", "", 1024000, false},
               {"lan", "PkgConfirmSize", "1000", "", 1024001, true},
               {"lan", "PkgConfirmSize", "1000", "IsCloseWifiPkgCheck", 1024001, false},
               {"carrier", "PkgConfirmSize", "1000", "IsCloseWifiPkgCheck", 1024001, true},
               {"none", "PkgConfirmSize", "1000", "", 1024001, false},
               {"lan", "PkgConfirmSize", "4194304", "", 1024001, false}};
  for (const auto& c : cases) {
    // Settings must not outlive a restart: the fourth case sets IsHidePkgConfirm, and the sixth
    // still expects a question.
    restart({.network = c.network});
    SystemConfig::CfgNodeData->entries.set(c.key, c.value);
    SystemConfig::CfgNodeData->entries.set(c.more, "1");
    serve("", c.size);
    make<BreakPointDownload>()->Download(url, file, true, 1, 1, {}, {});
    EXPECT_EQ(Device::asks(), c.asks) << c.network << " " << c.value << " " << c.size;
  }
}

TEST_F(Downloaders, AskAgainWhileTheNetworkStaysMobile) {
  restart({.network = "carrier"});
  // 5 << 20 is 5242880 bytes, or 5 MiB: above the limit of 4 MiB, and shown in the box as 5.00.
  serve(std::string(5 << 20, 'x'));
  const auto download = make<BreakPointDownload>();
  download->Download(url, file, true, 1, 1, tell("done"), tell("failed"));
  EXPECT_EQ(device->outcome(), "12 5.00");
  EXPECT_EQ(device->answer(false), "13");
  // Agreeing in box 13 leads back to box 12 while the network is still the carrier's. After the
  // change of reachability below, the same press lets the transfer run to its end.
  EXPECT_EQ(device->answer(true), "12 5.00");
  EXPECT_EQ(device->answer(false), "13");
  eng::application().reachability = eng::Reachability::ReachableViaLocalAreaNetwork;
  device->press(true);
  EXPECT_TRUE(device->until([&] { return told == "done"; }));
}

TEST_F(Downloaders, NameTheCauseOfAFailure) {
  serve("bytes");
  const auto download = make<BreakPointDownload>();
  // The temporary listener is gone at the end of this statement, which leaves a port number that
  // nobody listens on.
  const int closedPort = eng::Listener().port();
  download->Download(fmt("http://127.0.0.1:{0}/file", closedPort), file, true, 1, 1, {}, tell("again"));
  EXPECT_EQ(device->outcome(), "0");
  device->press(true);
  EXPECT_EQ(told, "again");

  const std::string full = folder / "run/full403";
  // Writes to /dev/full fail for lack of space, so the link stands for a full disk without filling
  // one.
  std::filesystem::create_symlink("/dev/full", full);
  download->Download(url, full, true, 1, 1, {}, {});
  EXPECT_EQ(device->outcome(), "2");
  EXPECT_EQ(device->answer(false), "quit");
}

TEST_F(Downloaders, TellOnlyOfTheTransferThatIsStillWanted) {
  serve("text");
  const auto download = make<WebClientDownload>();
  const auto take = [&](const std::string&, const std::string& text) { told += text; };
  download->AsyncDownloadFile(url, file, false, 1, 1, tell("disposed"), tell("disposed"));
  // Both callbacks of the disposed transfer would add "disposed", so the comparison at the end
  // notices either of them.
  download->Dispose();
  download->AsyncDownloadString(url, false, take, tell("failed"));
  // Two requests in a row may yield just one "text"; told would otherwise begin with "texttext".
  download->AsyncDownloadString(url, false, take, tell("dropped"));
  ASSERT_TRUE(device->until([&] { return !told.empty(); }));
  serve("");
  download->AsyncDownloadString(url, false, take, tell(" empty"));
  // "text" has 4 characters, so the wait ends at the next callback. An empty body counts as a
  // failure: " empty" comes from the last argument, while take would have added nothing.
  device->until([&] { return told.size() > 4; });
  EXPECT_EQ(told, "text empty");
}

TEST_F(Downloaders, FinishOnlyWholeFiles) {
  // A shorter file is continued: "0123" plus the last six bytes matches the digest, while "abcd"
  // becomes "abcd456789", fails it and is deleted. A file longer than the answer is replaced. When
  // 20 bytes are stated and 10 arrive, the call reports an error, yet the ten stay on disk.
  const struct {
    const char* present;
    int64_t statedLength;
    std::string digest;
    const char *told, *stored;
  } cases[] = {{"0123", HostAnswer::kTrue, md5Hex("0123456789"), "done", "0123456789"},
               {"old and longer", -1, "", "done", "0123456789"},
               {"", 20, "", "error", "0123456789"},
               {"abcd", HostAnswer::kTrue, md5Hex("0123456789"), "error", "none"}};
  for (const auto& c : cases) {
    told.clear();
    eng::replaceFile(file, c.present);
    serve("0123456789", c.statedLength);
    DownloadMgr::AsyncDownloadFile(url, file, c.digest, {}, tell("done"), tell("error"));
    // Nothing waits here, so the callback must have run before AsyncDownloadFile returns.
    EXPECT_EQ(told + " " + eng::readFileIfAny(file).value_or("none"), fmt("{0} {1}", c.told, c.stored));
  }
}

TEST_F(Downloaders, UnpackCompressedTexts) {
  HostAnswer answer(gzip("words"));
  // The coding is written in capitals because its name has to be recognised in either case.
  answer.headers = {{"Content-Encoding", "GZIP"}};
  site.host.answer("/file", answer);
  EXPECT_EQ(DownloadMgr::SyncDownloadFile(url, file), "words");
  EXPECT_EQ(trim(eng::readFile(file)), "words");
  // No answer is set for this address. SyncDownloadFile throws, whereas SyncDownloadString below
  // turns the same failure into its second callback.
  EXPECT_THROW(DownloadMgr::SyncDownloadFile(url + "s", file), eng::HttpError);
  DownloadMgr::SyncDownloadString(url + "s", tell("text"), [&] { told += "error"; });
  EXPECT_EQ(told, "error");
}

struct Reloading : Updating {
  const std::string here = folder / "run/Config/reload/";
  // The files after a check, each with its content.
  std::string check() {
    SystemConfig::RemoteMonkeyUpdateUrl = site.host.url("");
    ReloadXmlManager::GetInstance()->CheckMonkeyUpdate();
    // The first call still holds _lock, so this one must return without a request of its own.
    ReloadXmlManager::GetInstance()->CheckMonkeyUpdate();
    EXPECT_TRUE(device->until([] { return !ReloadXmlManager::GetInstance()->_lock; }));
    std::string files;
    // The search begins one level above reload, so a file that left the folder through "../" would
    // show up with its full path.
    for (const std::string& path : eng::listFiles(folder / "run/Config", "*.xml", true))
      files += replace(path, here, "") + "=" + eng::readFile(path) + " ";
    return files;
  }
};

TEST_F(Reloading, FollowsTheServersListAndLosesNothingToAFailure) {
  for (auto name : {"a.xml", "b.xml", "sub/c.xml", "escaped.xml"}) publish(name, "1");
  // Blanks and \r around an entry are cut off and a third field is ignored. The empty line, the
  // line without a version and the path that leaves the folder are skipped, which leaves a.xml and
  // b.xml.
  publish("update_files.txt", " a.xml,1 \r\n\nb.xml,2,more\nlonely\n../escaped.xml,5");
  EXPECT_EQ(check(), "a.xml=1 b.xml=1 ");
  EXPECT_EQ(requests("GET", "update_files"), 1) << "the second trigger is dropped";

  for (const auto fault : {practice::Fault::missing, practice::Fault::portal, practice::Fault::stall}) {
    site.spoil("update_files", fault, 1);
    restart();
    // A stalled answer ends by this limit, so a low value keeps the check short.
    eng::web().silence = 1;
    EXPECT_EQ(check(), "a.xml=1 b.xml=1 ");
  }

  publish("b.xml", "2");
  publish("update_files.txt", "b.xml,3\nsub/c.xml,4");
  site.spoil("c.xml", practice::Fault::fail, 1);
  // a.xml is no longer listed and gets deleted, b.xml has a new version and is loaded again, and
  // c.xml failed and has to wait for the next check.
  EXPECT_EQ(check(), "b.xml=2 ");
  {
    // The exception must neither undo the loaded file nor leave _lock set, or the wait in check()
    // would fail.
    const Replaced script(typeOf<ReloadXmlManager>(), "ReloadDataFromDownload",
                          [](auto) { throw Error("of a script"); });
    EXPECT_EQ(check(), "b.xml=2 sub/c.xml=1 ");
  }
  check();
  // One load came from the first list and one from the change to version 3; the later checks must
  // find b.xml up to date.
  EXPECT_EQ(requests("GET", "b.xml"), 2);
  EXPECT_EQ(eng::readFile(here + "update_files.txt"), "b.xml,3\nsub/c.xml,4");
}

struct BackgroundDownload : Content {};

TEST_F(BackgroundDownload, BringsTheExternalBundlesAndTellsOfIt) {
  HttpHost host;
  host.answerRest([](auto&) { return "words"; });
  begin("{}");
  ObjectPool::RemoteURL(host.url("/"));
  pool->SetExternalInfo(fromJson<TextMap>(R"({"far.txt": "far.txt"})"), "");
  // A set, so a progress message that is repeated counts once. The listeners are added before
  // Start() so that they miss no event.
  std::set<std::string> told;
  EventDispatcher::AddEventListener(MainUIEvents::LOAD_EXTERNAL_PROGRESS_CHANGE,
                                    [&](int32_t done, int32_t total, const std::string& name) {
                                      told.insert(fmt("{0}/{1} {2}", done, total, name));
                                    });
  EventDispatcher::AddEventListener(MainUIEvents::ALL_EXTERNAL_LOADED, [&] { told.insert("all"); });
  BackgroundDownloadManager::GetInstance()->Start();
  eventually([] { return !BackgroundDownloadManager::GetInstance()->isStart; });
  EXPECT_EQ(told, (std::set<std::string>{"1/1 far.txt", "all"}));
}

}  // namespace
