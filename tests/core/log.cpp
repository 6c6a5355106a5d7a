/*
 * Logs through the game and boot loggers and then reads the files and the console to see what
 * arrived. The fixture holds the clock still and gathers files by the start of their names.
 * Further tests run a LogWriter directly, at once or on a thread of its own, and take away its
 * folder, its disk space or the engine while it is in use.
 */
#include <thread>

#include "core/log/DriverLogger.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "kernel/text.h"
#include "TestEngine.h"

using GameLoader::Utils::LogEntry;
using GameLoader::Utils::LogLevel;
using GameLoader::Utils::LogWriter;

namespace {
struct GameLog : testing::Test {
  TestEngine engine;
  // The clock stands at a full second, which is why the lines can be expected to carry ",000".
  GameLog() { eng::setWallClock(Date(2019, 3, 7, 12, 0, 0, 0, DateKind::Utc)); }
  std::string folder() { return eng::writableDir() + "/RuntimeResource/log"; }
  std::string written(const std::string& name = "log_") {
    std::string all;
    // Files of one kind are joined, so a test need not know the date in their names.
    for (auto& file : eng::listFiles(folder(), name + "*")) all += eng::readFile(file);
    return all;
  }
};
}  // namespace

TEST_F(GameLog, LinesUpToWarningNeedThePattern) {
  LoggerHelper::Info("unseen");
  // The false leaves out the calling method, which the warning below shows as "log.TestBody(): ".
  LoggerHelper::Info("Zub seen", false);
  LoggerHelper::Error("failure", false);
  std::string text = written();
  EXPECT_FALSE(contains(text, "unseen"));
  EXPECT_TRUE(contains(text, ",000 [INFO]: Zub seen\n"));
  EXPECT_TRUE(contains(text, " [ERROR]: failure\n"));
  EXPECT_TRUE(eng::consoleHas(" [INFO]: Zub seen"));
  EXPECT_TRUE(contains(text, " [SYS_ERROR]: ")) << text;  // the echo, captured

  // A lone bracket is no valid pattern. The warning after it has no "Zub" and is still written, so
  // a bad pattern filters nothing.
  LoggerHelper::SetRegEx("(");  // none at all
  LoggerHelper::Warning(12.5);
  EXPECT_TRUE(contains(written(), " [WARNING]: log.TestBody(): 12.5\n")) << written();
  // With INFO alone switched on even an error is dropped, though errors need no pattern.
  LoggerHelper::CurrentLogLevels(int(LogLevel::INFO));
  LoggerHelper::Error("silent");
  EXPECT_FALSE(contains(written(), "silent"));
}

// A terminal obeys such sequences, and players write some of what is logged.
TEST_F(GameLog, LinesControlNoTerminal) {
  // The literal is split after \x9b because a hex escape takes every hex digit that follows, and
  // would swallow the 2 of "2J". The bytes c2 9b are the UTF-8 form of a single control character
  // that opens a sequence like ESC [ does.
  LoggerHelper::Error(
      "Mira: \x1b]0;owned\a\x1b[2J \xc2\x9b"
      "2J \r\x7f\tgood\nbye 你好",
      false);
  // This goes to the console without the logger, so the console has to clean its lines too.
  eng::error("\x1b[2J");
  std::string shown = written();
  for (const eng::ConsoleLine& line : eng::consoleLines()) shown += line.text;
  EXPECT_TRUE(contains(shown, "\tgood\nbye 你好"));
  for (const char* control : {"\x1b", "\a", "\xc2\x9b", "\r", "\x7f"}) EXPECT_FALSE(contains(shown, control));
}

TEST_F(GameLog, DebugLinesHaveChannelsAndNumbers) {
  LoggerHelper::SetRegEx("");
  LoggerHelper::Debug("a", false);
  // While a filter is set, "b" without a channel and "c" of another channel are dropped. The index
  // counts written lines without a channel: a is 0 and e is 1, with no gap for b.
  LoggerHelper::SetDebugFilterStr("net");
  LoggerHelper::Debug("b");
  LoggerHelper::Debug("ui", "c");
  LoggerHelper::Debug("net", "d", false);
  LoggerHelper::SetDebugFilterStr("");
  LoggerHelper::Debug("e", false);
  std::string lines;
  for (auto& line : split(written(), "\n"))
    if (size_t at = line.find("[DEBUG]: "); at != line.npos && !contains(line, "SYS"))
      lines += line.substr(at + 9) + "|";
  // The expected text has 26 characters, so cutting at 30 still lets an unwanted further line
  // show.
  EXPECT_EQ(lines.substr(0, 30), "a Index = 0|d|e Index = 1|") << written();
}

TEST_F(GameLog, ExceptionsTellTheFirstCause) {
  try {
    try {
      throw FormatError("inner");
    } catch (...) {
      // This has to run inside the catch, while the inner exception is still the current one.
      throw Error::causedByCurrent("outer");
    }
  } catch (const Error& e) {
    LoggerHelper::Except(e, "while reading");
  }
  EXPECT_TRUE(contains(written(), " [EXCEPT]: while reading\nouter")) << written();
}

TEST_F(GameLog, KeepsTheNewestFilesOfEachKind) {
  auto left = [&](int game, int boot, int others) {
    eng::deleteFolder(folder());
    for (int i = 0; i < game; i++) eng::replaceFile(folder() + "/log_2018010" + toText(i) + ".txt", "");
    for (int i = 0; i < boot; i++) eng::replaceFile(folder() + "/driver_2018010" + toText(i) + ".txt", "");
    for (int i = 0; i < others; i++) eng::replaceFile(folder() + "/other" + toText(i), "");
    // The old files must exist before this line, since the writer clears them away as it is made.
    LogWriter writer("log", LogWriter::AtOnce);
    return eng::listFiles(folder()).size() - 1;  // without today's
  };
  // Seven files are over the limit and are cut to three of each kind, 3 + 3. Six files stay as
  // they are, even if all are of one kind. In the last case the five others are left alone: 5 + 3
  // + 3 = 11.
  EXPECT_EQ(left(4, 3, 0), 6u);
  EXPECT_EQ(left(6, 0, 0), 6u);
  EXPECT_EQ(left(5, 5, 5), 11u);
  EXPECT_FALSE(eng::fileExists(folder() + "/log_20180101.txt"));
  EXPECT_TRUE(eng::fileExists(folder() + "/log_20180102.txt"));
}

TEST_F(GameLog, AThreadOfItsOwnWritesAllBeforeItsRelease) {
  LogWriter writer("behind", LogWriter::Behind);
  std::vector<std::thread> threads;
  for (int t = 0; t < 4; t++)
    threads.emplace_back([&, t] {
      for (int i = 0; i < 1000; i++)
        writer.WriteLog({eng::utcNow(), " " + toText(t) + " " + toText(i), LogLevel::INFO, false});
    });
  for (auto& t : threads) t.join();
  // The file is read after the release, which has to wait until the thread has written what is
  // queued.
  writer.Release();
  auto lines = splitNonEmpty(written("behind_"), "\n");
  EXPECT_EQ(lines.size(), 4000u);
  int next[4]{};
  for (auto& line : lines) {  // whole lines, in the order of each thread
    auto words = split(line, " ");
    // The message begins with a blank and follows two words of the writer's own, so words 2 and 3
    // are the thread and its counter.
    ASSERT_EQ(words.size(), 4u) << line;
    EXPECT_EQ(parse<int>(words[3]), next[parse<int>(words[2])]++);
  }
  // After the release a line still reaches the console but no longer the file, and a second
  // release is allowed.
  writer.WriteLog({eng::utcNow(), " late", LogLevel::INFO, true});
  writer.Release();
  EXPECT_TRUE(eng::consoleHas(" late"));
  EXPECT_FALSE(contains(written("behind_"), "late"));
}

// The clock runs as in the game: with one that moves by hand nothing is written behind the frames.
TEST(Logs, OutliveTheirWriters) {
  eng::echoConsole(false);
  for (int round = 0; round < 20; round++) {
    TemporaryFolder folder;
    const std::string file = folder / "RuntimeResource/log/log_" + eng::localNow().format("yyyyMMdd") + ".txt";
    // The counter stands outside the block of the engine because the jobs use it by reference
    // until the engine has ended.
    std::atomic<int> writing = 0;
    {
      eng::Engine engine({.writableDir = folder.path, .prefs = "memory"});
      for (int job = 0; job < 4; job++)
        eng::work([&] {
          writing++;
          while (!eng::ending().stop_requested()) LoggerHelper::Info("Zub busy");
          // This is logged after the engine has begun to end, so the log must stay open until the
          // jobs are done.
          LoggerHelper::Info("Zub the last word");
        });
      while (writing < 4) std::this_thread::yield();
    }
    // Eight occurrences split the text into nine parts.
    EXPECT_EQ(split(eng::readFile(file), "the last word").size(), 9u) << "each of the four, and its echo";
  }
}

TEST_F(GameLog, GoesOnWithoutItsFolder) {
  LoggerHelper::Error("one", false);
  eng::deleteFolder(folder());
  LoggerHelper::Error("two", false);
  EXPECT_TRUE(contains(written(), "two"));
  eng::deleteFolder(folder());
  // A file with the name of the folder keeps the folder from being made again, unlike the plain
  // deletion above.
  eng::replaceFile(folder(), "a file in its place");
  eng::clearConsole();
  for (int i = 0; i < 3; i++) LoggerHelper::Error("three", false);
  EXPECT_EQ(eng::consoleLines().size(), 4u);  // one complaint
}

TEST_F(GameLog, ComplainsOnceAboutAFullDisk) {
  eng::makeFolders(folder());
  // On Linux every write to /dev/full fails for lack of space. The link takes the place of today's
  // file, so the name must match the one the writer will open.
  std::filesystem::create_symlink("/dev/full", folder() + "/log_" + eng::localNow().format("yyyyMMdd") + ".txt");
  for (int i = 0; i < 3; i++) LoggerHelper::Error("lost", false);
  auto lines = eng::consoleLines();
  EXPECT_EQ(lines.size(), 4u);
  EXPECT_EQ(std::count_if(lines.begin(), lines.end(), [](auto& line) { return contains(line.text, "Disk full"); }), 1);
}

TEST_F(GameLog, BootLogIsApart) {
  DriverLogger::Info("started", false);
  EXPECT_TRUE(contains(written("driver_"), " [INFO]: started,0")) << written("driver_");
  EXPECT_FALSE(contains(written(), "started"));
}

TEST(LogText, Durations) {
  // Parts that are zero are left out, as in "1h". Exactly 1000 is still told in milliseconds,
  // while 61001 is split into 1 minute, 1 second and 1 millisecond.
  for (auto [ms, text] : {std::pair{1000, "1000ms"}, {3'600'000, "1h"}, {61'001, "1m1s1ms"}})
    EXPECT_EQ(LoggerHelper::formatTime(ms), text);
}
