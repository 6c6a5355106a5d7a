/*
 * Plays each Lua journey in the practice folder as a test of its own. They are registered while
 * static variables are initialised, because their names are known only once the folder is read.
 */
#include "engine/files.h"
#include "PracticeClient.h"

namespace {

struct PlayedJourney : testing::Test {
  explicit PlayedJourney(std::string name) : name(std::move(name)) {}
  void TestBody() override { EXPECT_TRUE(PracticeClient().play(name)); }
  const std::string name;
};

// Every file of practice/journeys is a test: Journeys.first
const bool areJourneysListed = [] {
  for (const auto& file : std::filesystem::directory_iterator(std::string(kProjectDir) + "/practice/journeys")) {
    const std::string name = file.path().stem();
    if (file.path().extension() != ".lua") continue;
    // The factory keeps a copy of the name, as it is called after the loop has ended.
    testing::RegisterTest("Journeys", name.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [=] { return new PlayedJourney(name); });
  }
  return true;
}();

}  // namespace
