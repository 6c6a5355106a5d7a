/*
 * Fetches content through ResLoader, directly from files and with callbacks from a local HTTP
 * host. The callbacks add pieces ending in a semicolon to answers, and wait runs frames of the
 * engine until enough of them have come, so one string shows what arrived and in which order. Much
 * of it is about failures, since the calls differ in how they tell that nothing came.
 */
#include "boot/LoaderDriver.h"
#include "engine/assets/Bundle.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "loading/DownloadProgress.h"
#include "net/HttpUtils.h"
#include "Replaced.h"
#include "server/HttpHost.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {

struct Loader : testing::Test {
  TestEngine engine;
  HttpHost host;
  std::string answers;

  // Frames until so many answers came.
  const std::string& wait(size_t count = 1) {
    // After ten seconds it gives up, so an answer that does not come fails the comparison and does
    // not hang the run.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (size_t(std::count(answers.begin(), answers.end(), ';')) < count && std::chrono::steady_clock::now() < end) {
      engine.step();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return answers;
  }
  // Keeps an empty text, shown as two quotes, apart from no text at all.
  static std::string shown(const Text& text) { return text ? "\"" + *text + "\"" : "none"; }
  auto noteContent() {
    return [this](const std::string& url, const Text& text, const Text& error) {
      answers += fmt("{0} {1} {2};", url, shown(text), shown(error));
    };
  }
};

TEST_F(Loader, ReadsLocalAndBuiltInFiles) {
  ResLoader::WriterFile(engine / "new\\folder\\a.txt", "a longer text");
  // The shorter text must replace the longer one entirely, and both spellings of the path name the
  // same file. What is read back ends with a line break that was not passed in.
  ResLoader::WriterFile(engine / "new/folder/a.txt", "text");
  EXPECT_EQ(ResLoader::LoadFile(engine / "new/folder/a.txt"), "text\n");
  EXPECT_EQ(ResLoader::LoadStream(engine / "new/folder/a.txt")->part(1, 3), "ext");
  EXPECT_THROW(ResLoader::LoadStream(engine / "new/folder/a.txt")->part(3, 3), IndexError);

  EXPECT_EQ(ResLoader::LoadFile(engine / "none"), "");
  EXPECT_TRUE(eng::consoleHas("不存在文件:"));
  // For an absent file LoadFile gives an empty text, but these two give none.
  EXPECT_FALSE(ResLoader::LoadByteFile(engine / "none"));
  EXPECT_FALSE(ResLoader::LoadStream(engine / "none"));

  eng::replaceFile(eng::packagedDir() + "/builtin/system_config_android.xml", "built in");
  EXPECT_EQ(ResLoader::LoadStringFromSystem("system_config_android.xml"), "built in");
  // A file of this name in the runtime folder goes before the built-in one.
  eng::replaceFile(eng::writableDir() + "/RuntimeResource/Config/system_config_android.xml", "own");
  EXPECT_EQ(ResLoader::LoadStringFromSystem("system_config_android.xml"), "own");
  EXPECT_EQ(ResLoader::LoadStringFromResource("nothing"), "");
  EXPECT_TRUE(eng::consoleHas("nothing open error"));
}

TEST_F(Loader, ReadsFromADevelopmentHost) {
  // With this address set, the plain calls take a URL and return the content themselves, without a
  // callback.
  LoaderDriver::ip = "127.0.0.1";
  host.answer("/a", "text");
  EXPECT_EQ(ResLoader::LoadFile(host.url("/a")), "text");
  EXPECT_EQ(ResLoader::LoadByteFile(host.url("/a")), "text");
  EXPECT_EQ(ResLoader::LoadFile(host.url("/none")), "");
  EXPECT_FALSE(ResLoader::LoadStream(host.url("/none")));
}

TEST_F(Loader, NeverTakesAnErrorPageForContent) {
  const std::string missing = host.url("/missing"), saved = engine / "saved";
  // Four calls meet the same 404. LoadWwwText passes on an empty text, LoadWwwBytes passes none,
  // LoadWwwText1 passes none with the error, and the call that saves to a file reports False and
  // keeps the old file.
  host.answer("/missing", {"<html>sorry</html>", 404});
  eng::replaceFile(saved, "old");
  ResLoader::LoadWwwText(missing, [&](auto&, const Text& text) { answers += shown(text) + ";"; });
  EXPECT_EQ(wait(), "\"\";");
  ResLoader::LoadWwwBytes(missing, [&](auto&, const Bytes& bytes) { answers += bytes ? "bytes;" : "none;"; });
  EXPECT_EQ(wait(2), "\"\";none;");
  answers.clear();
  ResLoader::LoadWwwText1(missing, noteContent());
  EXPECT_EQ(wait(), missing + " none \"responseCode:404\";");
  answers.clear();
  ResLoader::LoadWwwBytes(missing, saved, [&](bool ok) { answers += toText(ok) + ";"; });
  EXPECT_EQ(wait(), "False;");
  EXPECT_EQ(eng::readFile(saved), "old");

  host.answer("/good", "new");
  ResLoader::LoadWwwBytes(host.url("/good"), saved, [&](bool ok) { answers += toText(ok) + ";"; });
  EXPECT_EQ(wait(2), "False;True;");
  EXPECT_EQ(eng::readFile(saved), "new");
}

TEST_F(Loader, CallsAgainWithoutDataAfterAFailure) {
  host.answer("/a", "text");
  // It throws only when it is given data, so the second call, which brings none, ends the matter.
  auto failOnce = [&](auto&, auto& data) {
    answers += data ? "data;" : "none;";
    if (data) throw Error("the listener fails");
  };
  ResLoader::LoadWwwText(host.url("/a"), failOnce);
  EXPECT_EQ(wait(2), "data;none;");
  EXPECT_EQ(HttpUtils::code, 0);
  ResLoader::LoadWwwBytes(host.url("/a"), failOnce);
  EXPECT_EQ(wait(4), "data;none;data;none;");
  EXPECT_EQ(HttpUtils::code, 1114);
  ResLoader::LoadWwwBytes("", failOnce);
  EXPECT_EQ(answers, "data;none;data;none;none;");  // at once
}

TEST_F(Loader, OpensBundlesAndPictures) {
  host.answer("/a.png", eng::Texture::create(3, 2)->png());
  host.answer("/a.txt", "text");
  auto picture = [&](auto&, const Ref<eng::Texture>& it) { answers += it ? toText(it->width()) + ";" : "none;"; };
  ResLoader::LoadWwwTexture2D(host.url("/a.png"), picture);
  EXPECT_EQ(wait(), "3;");
  ResLoader::LoadWwwTexture2D(host.url("/a.txt"), picture);
  EXPECT_EQ(wait(2), "3;none;");
  // The text that was no picture does open as a bundle, and its first name is that of the file.
  ResLoader::LoadAssetBundle(host.url("/a.txt"), [&](auto&, auto& it) { answers += it->names().at(0) + ";"; });
  EXPECT_EQ(wait(3), "3;none;a.txt;");
}

TEST_F(Loader, TriesTheBackupNetworkOnce) {
  HttpHost backup;
  SystemConfig::cdnName = host.url("/");
  SystemConfig::cdnRandomName = host.url("/cdnconfig_");
  SystemConfig::cdnBakName = backup.url("/");
  SystemConfig::openCDNBak = true;
  // To HTTP 204 is a success, but it brings no content, so the loader turns to the backup.
  host.answerRest([](auto&) { return HostAnswer("", 204); });
  backup.answerRest([](auto&) { return HostAnswer("text"); });

  ResLoader::DownloadCdnResources2Text(host.url("/a"), noteContent());
  EXPECT_TRUE(wait().ends_with("/a \"text\" \"\";")) << answers;
  // The listener is told the address that answered, not the one that was asked for.
  EXPECT_TRUE(answers.starts_with(backup.url("/cdnconfig_")));
  EXPECT_TRUE(eng::consoleHas("error = responseCode:204,启动备用cdn域名下载"));

  answers.clear();
  backup.answerRest([](auto&) { return HostAnswer("", 500); });
  ResLoader::DownloadCdnResources2Text(host.url("/a"), noteContent());
  EXPECT_TRUE(wait().ends_with("/a none \"responseCode:500\";")) << answers;
  // Two downloads asked each host once: when the backup fails too, no further try follows.
  EXPECT_EQ(host.requests().size(), 2);
  EXPECT_EQ(backup.requests().size(), 2);
}

TEST_F(Loader, LeavesTheProgressBarOfOthers) {
  int shown = 0, closed = 0;
  eng::create("Driver")->add<DownloadProgress>();
  Replaced show(typeOf<DownloadProgress>(), "Show", [&](auto) { shown++; });
  Replaced close(typeOf<DownloadProgress>(), "Close", [&](auto) { closed++; });
  host.answer("/a", "text");
  // Only the first of the two downloads asks for the bar, hence one Show.
  for (bool isShown : {true, false})
    ResLoader::LoadWwwText(
        host.url("/a"), [&](auto&, auto&) { answers += ";"; }, isShown);
  wait(2);
  EXPECT_EQ(shown, 1);
  EXPECT_EQ(closed, 0) << "it closes only what it has shown itself";
}

}  // namespace
