/*
 * Checks the file functions against a real file system: replacing, copying, listing, path
 * handling, the claim on a folder and the storing of preferences. Failures are provoked with means
 * of the system, such as a size limit, /dev/full or a running program, and read back as messages.
 * Files are made in temporary folders or in the folders of the test engine.
 */
#include "engine/system/files.h"

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/system/claim.h"
#include "engine/system/preferences.h"
#include "kernel/Error.h"
#include "TestEngine.h"

namespace {
// Returns an empty text if nothing failed. Errors other than FileError pass through and fail the
// test.
std::string failureOf(const std::function<void()>& action) {
  try {
    action();
  } catch (const FileError& e) {
    return e.message();
  }
  return "";
}

// While it lives, files can't grow beyond the size: a full disk without filling one.
struct FileLimit {
  explicit FileLimit(rlim_t size) {
    // By default this signal ends the process; ignored, it lets the write fail with an error that
    // can be checked.
    signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &old);
    // Only the soft limit shrinks. The hard one stays, since without it the destructor couldn't
    // raise the limit again.
    rlimit small{size, old.rlim_max};
    setrlimit(RLIMIT_FSIZE, &small);
  }
  ~FileLimit() { setrlimit(RLIMIT_FSIZE, &old); }
  rlimit old;
};
}  // namespace

TEST(Files, AreReplacedWholeOrNotAtAll) {
  TemporaryFolder folder;
  std::string path = folder / "new folder/a.txt";
  eng::replaceFile(path, "old");
  eng::replaceFile(path, std::string(70000, 'x'), true);
  EXPECT_EQ(eng::readFile(path), std::string(70000, 'x'));
  {
    // The limit lies between the 70000 bytes that are there and the 90000 to come, so the writing
    // breaks off midway.
    FileLimit limit(80000);
    EXPECT_NE(failureOf([&] { eng::replaceFile(path, std::string(90000, 'y')); }), "");
  }
  EXPECT_EQ(eng::readFile(path), std::string(70000, 'x'));
  EXPECT_EQ(eng::listFiles(folder / "new folder").size(), 1u) << "nothing is left behind";
  // A folder already has the name, so the replacement must fail, again without leaving a file
  // beside it.
  eng::makeFolders(folder / "taken/inside");
  EXPECT_NE(failureOf([&] { eng::replaceFile(folder / "taken", "x"); }), "");
  EXPECT_EQ(eng::listFiles(folder.path).size(), 0u);
}

TEST(Files, TellWhatWentWrong) {
  // Linux answers every write to this device as if the disk were full.
  EXPECT_TRUE(failureOf([] { eng::File("/dev/full", eng::File::Write).write("x"); }).starts_with("Disk full"));
  TemporaryFolder folder;
  std::string program = folder / "program";
  {
    FileLimit limit(10000);
    EXPECT_TRUE(failureOf([&] { eng::copyFile("/bin/sleep", program); }).starts_with("File too large"));
  }
  eng::copyFile("/bin/sleep", program);
  std::filesystem::permissions(program, std::filesystem::perms::owner_all);
  pid_t running = fork();
  // The child becomes the copied program. If that fails it must leave at once, or it would run the
  // rest of the tests a second time.
  if (running == 0) {
    execl(program.c_str(), "sleep", "60", nullptr);
    _exit(1);
  }
  std::string text;
  // The file is refused only once the child has started the program, so this tries for about a
  // second. Opening for Write doesn't empty the file, so early attempts leave the program intact.
  for (int i = 0; i < 1000 && text.empty(); i++) {
    usleep(1000);
    text = failureOf([&] { eng::File(program, eng::File::Write); });
  }
  EXPECT_EQ(text, "Sharing violation on path " + program);
  kill(running, SIGKILL);
  waitpid(running, nullptr, 0);
  EXPECT_NE(failureOf([&] { eng::readFile(folder / "missing"); }), "");
  EXPECT_FALSE(eng::readFileIfAny(folder / "missing"));
}

TEST(Files, AreOpenForSeveralAtOnce) {
  TemporaryFolder folder;
  eng::File writer(folder / "log", eng::File::Append), reader(folder / "log");
  writer.write("one two");
  // What was written is visible to the other handle at once, and a read returns just what is
  // there.
  EXPECT_EQ(reader.read(100), "one two");
  reader.seek(4);
  EXPECT_EQ(reader.read(2), "tw");
  EXPECT_EQ(reader.position(), 6);
  // Write keeps the content: "one two" becomes "onlytwo", is cut to "only", and the older writer
  // still appends at the new end.
  eng::File patch(folder / "log", eng::File::Write);
  patch.seek(2);
  patch.write("ly");
  patch.truncate(4);
  writer.write("!");
  EXPECT_EQ(eng::readFile(folder / "log"), "only!");
}

TEST(Files, AreListedMovedAndDeleted) {
  TemporaryFolder folder;
  for (auto name : {"b.TXT", "a.txt", "noDot", "in/c.txt", "in/[1].txt"}) eng::replaceFile(folder / name, name);
  auto names = [&](const char* pattern, bool deep) {
    std::string all;
    for (auto& path : eng::listFiles(folder.path, pattern, deep)) all += path.substr(folder.path.size() + 1) + " ";
    return all;
  };
  // Patterns look at the file name without its folder and ignore letter case. "*.*" also takes
  // names without a dot, and brackets stand for themselves.
  EXPECT_EQ(names("*.*", false), "a.txt b.TXT noDot ");
  EXPECT_EQ(names("*.txt", true), "a.txt b.TXT in/[1].txt in/c.txt ");
  EXPECT_EQ(names("[1]*", true), "in/[1].txt ");
  EXPECT_EQ(names("?.txt", false), "a.txt b.TXT ");
  EXPECT_EQ(eng::listFiles(folder / "missing").size(), 0u);
  // Folders missing at the target are made, and the copy below overwrites the a.txt that exists.
  eng::moveFile(folder / "in\\c.txt", folder / "deep/er/a.txt");
  eng::copyFile(folder / "deep/er/a.txt", folder / "a.txt");
  EXPECT_EQ(eng::readFile(folder / "a.txt"), "in/c.txt");
  EXPECT_FALSE(eng::fileExists(folder / "in/c.txt"));
  eng::deleteFolder(folder / "deep");
  // The file went with its folder; deleting what is missing is no failure.
  eng::deleteFile(folder / "deep/er/a.txt");
  EXPECT_EQ(eng::listFolders(folder.path), std::vector{folder / "in"});
}

TEST(Files, PathsTakeBothSlashes) {
  EXPECT_EQ(eng::joinPath("a\\b", "c"), "a/b/c");
  EXPECT_EQ(eng::joinPath("a/", "c"), "a/c");
  EXPECT_EQ(eng::joinPath("a", "/c"), "/c");
  EXPECT_EQ(eng::joinPath("", "c"), "c");
}

TEST(Files, PackagedOnesAreFoundInAnyLetterCase) {
  TestEngine e;
  eng::replaceFile(eng::packagedDir() + "/Resources/Gui/one.u", "1");
  eng::replaceFile(eng::packagedDir() + "/Resources/two.u", "2");
  eng::replaceFile(eng::packagedDir() + "/Resources/TWO.u", "3");
  // The second round shows that a repeated lookup still succeeds but doesn't warn again.
  for (int i = 0; i < 2; i++) EXPECT_EQ(eng::readFile(eng::packagedDir() + "/resources\\GUI/One.u"), "1");
  EXPECT_EQ(eng::consoleLines().size(), 1u) << "one warning per name";
  EXPECT_TRUE(eng::fileExists(eng::packagedDir() + "/Resources/two.u"));
  EXPECT_FALSE(eng::fileExists(eng::packagedDir() + "/Resources/Two.u")) << "two stored names are like it";
  eng::replaceFile(eng::writableDir() + "/a", "1");
  EXPECT_FALSE(eng::fileExists(eng::writableDir() + "/A"));
}

TEST(Folders, BelongToWhoClaimedThemUntilHeIsGone) {
  const TemporaryFolder folder;
  // The pipe tells the parent when the claim is made; without it the refusal could be asked for
  // too early.
  int ready[2];
  ASSERT_EQ(pipe(ready), 0);
  const pid_t other = fork();
  if (!other) {
    eng::claimFolder(folder.path);
    const bool hasBrowser = system("sleep 20 &") == 0;  // it outlives him, and doesn't inherit the folder
    if (hasBrowser && write(ready[1], "", 1) == 1) pause();
    _exit(1);
  }
  char byte;
  ASSERT_EQ(read(ready[0], &byte, 1), 1);
  const auto refusal = [&] {
    try {
      eng::claimFolder(folder.path, 0);
    } catch (const Error& e) {
      return e.message();
    }
    return std::string();
  };
  EXPECT_EQ(refusal(), "the game already runs in " + folder.path + " (tests, process " + std::to_string(other) +
                           "); end it first");
  // A killed process can't tidy up, so the claim has to end with the process itself, though its
  // sleep still runs. Waiting makes sure that he is gone before the next attempt.
  kill(other, SIGKILL);
  waitpid(other, nullptr, 0);
  EXPECT_EQ(refusal(), "");
}

TEST(Preferences, HoldOnAFullDisk) {
  TemporaryFolder folder;
  eng::echoConsole(false);
  eng::Engine engine({.writableDir = folder.path});
  {
    // Not a single byte can be stored, yet setInt doesn't throw: it reports to the console and
    // keeps the value.
    FileLimit limit(0);
    eng::preferences().setInt("first", 1);
  }
  EXPECT_TRUE(eng::consoleHas("the preferences can't be stored"));
  eng::preferences().setInt("second", 2);
  // Makes the preferences anew, so that the value below comes from the disk and not from memory.
  eng::renewSingle<eng::Preferences>();
  EXPECT_EQ(eng::preferences().getInt("first"), 1) << "stored with the next one";
}
