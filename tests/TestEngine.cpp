/*
 * Gives a test an engine of its own, with a manual clock, preferences in memory and a fresh
 * temporary folder. The folder is the base class named before the engine, so its path exists when
 * forTests() builds the engine's options from it. For the same reason it is removed only after the
 * engine has been torn down.
 */
#include "TestEngine.h"

#include <fstream>
#include <unistd.h>

#include "kernel/numbers.h"

int64_t numberFromEnvironment(const char* name, int64_t otherwise) {
  const char* text = std::getenv(name);
  return text && *text ? parse<int64_t>(text) : otherwise;
}

static std::string freshFolder() {
  std::string name = (std::filesystem::temp_directory_path() / "client-test-XXXXXX").string();
  if (!mkdtemp(name.data())) throw std::runtime_error("no temporary folder");
  return name;
}
TemporaryFolder::TemporaryFolder() : path(freshFolder()) {}
TemporaryFolder::~TemporaryFolder() {
  // A destructor must not throw, so a failed removal goes unreported.
  std::error_code ignored;
  std::filesystem::remove_all(path, ignored);
}

static eng::Options forTests(eng::Options options, const std::string& folder) {
  eng::Options usual;
  options.clock = "manual";
  options.prefs = "memory";
  if (options.writableDir == usual.writableDir) options.writableDir = folder + "/run";
  // A caller who names a content folder keeps it as it is: no keys.ini is written there.
  const bool ownContent = options.packagedDir == usual.packagedDir;
  if (ownContent) options.packagedDir = folder + "/content";
  std::filesystem::create_directories(options.writableDir);
  std::filesystem::create_directories(options.packagedDir);
  if (ownContent)
    std::ofstream(options.packagedDir + "/keys.ini")
        << "index=0123456789abcdef\npacks=fedcba9876543210\nmask=123456789\npackets=3,1,4,1,5,9,2,6,5,3,5,8,9,7,9,3\n";
  return options;
}

TestEngine::TestEngine(eng::Options options) : eng::Engine(forTests(std::move(options), path)) {
  eng::clearConsole();
  eng::echoConsole(false);
}
