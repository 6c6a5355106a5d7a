/*
 * Turns the scripts of practice/journeys into tests, plays each against a practice server, and
 * tests the words such scripts are written in. Registration happens while the program starts: list
 * hands the test framework a factory, which later makes a PlayedJourney. Its body plays the script
 * and any sequels in one new client after another, which share a seed and a folder for their data.
 * JourneyWords instead runs a few steps on a small form and compares the failure text, which is
 * empty on success.
 */
#include "engine/assets/AssetLibrary.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Text.h"
#include "kernel/text.h"
#include "PracticeClient.h"

namespace {

// Whatever they have done, a new day and a new week begin for all who play. An error of the server's scripts fails the test.
void endWeek(practice::Server& server) {
  server.run("for _, player in ipairs(playing()) do command.endDay(player, 7) end");
  server.advance(1);
}

struct PlayedJourney : testing::Test {
  PlayedJourney(std::string name, int64_t delay) : name(std::move(name)), delay(delay) {}
  // A journey needs a second player when a script of the same name lies in the partners folder.
  bool isForTwo() const {
    return eng::fileExists(std::string(kProjectDir) + "/practice/journeys/partners/" + name + ".lua");
  }
  void TestBody() override {
    // One seed feeds both client and server, so the printed command repeats the run with the same
    // chances.
    const int64_t seed = numberFromEnvironment("SEED", 1);
    std::cout << "To repeat this: ./test slow " << delay << " " << name << " " << seed << std::endl;
    eng::Options options;
    options.seed = uint64_t(seed);
    options.readFile(std::string(kProjectDir) + "/practice/journeys/" + name + ".ini");
    if (const char* folder = std::getenv("SHOTS")) {  // a picture of every stage
      options.shots = std::string(folder) + "/" + name;
      options.window = "hidden";
    }
    std::optional<Partner> partner;
    // The partner is made before the loop and so lives through the restarts of the main client.
    if (isForTwo()) partner.emplace(name, options.shots.empty() ? "" : options.shots + "/partner");
    const TemporaryFolder device;  // it outlasts a restart
    options.writableDir = device / "client";
    practice::Server::Setup setup;
    setup.memory = device / "accounts";
    // The delay is given in milliseconds and the server takes seconds: 300 becomes 0.3.
    setup.delay = double(delay) / 1000;
    setup.seed = options.seed;
    // Each turn builds a client and ends it before the next begins. Accounts and client files stay
    // in device, so a sequel finds what the part before it left.
    for (std::string next = name; !next.empty();) {
      PracticeClient game(setup, options);
      if (partner) game.meet(*partner);
      ASSERT_TRUE(game.play(next));
      // The result of the wait isn't needed: a partner still playing when the time is up fails the
      // next check.
      if (partner) game.until([&] { return partner->state() != Partner::State::Playing; }, 600);
      if (partner) ASSERT_EQ(partner->state(), Partner::State::Succeeded);
      for (const std::string& event : game.events()) EXPECT_FALSE(event.starts_with("unanswered")) << event;
      next = game.sequel;
      // The week ends only after the last part, and while this turn's server still lives.
      if (next.empty()) endWeek(game.server);
      // Each restart goes one folder deeper, as in name/restarted/restarted, so its pictures don't
      // overwrite the earlier ones.
      if (!options.shots.empty()) options.shots += "/restarted";
    }
  }
  const std::string name;
  const int64_t delay;  // milliseconds
};

void list(const char* suite, const std::string& journey, int64_t delay) {
  // The factory runs long after this call returns, so it copies the journey and the delay.
  testing::RegisterTest(suite, journey.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                        [=] { return new PlayedJourney(journey, delay); });
}

// Every file of practice/journeys is a test: Journeys.first. SLOW=MS plays them on a slow line, as some always are.
const bool areJourneysListed = [] {
  // This must run before main starts the tests, or they would not be known. The walk doesn't enter
  // subfolders, so the scripts in partners and lib don't become tests.
  for (const auto& file : std::filesystem::directory_iterator(std::string(kProjectDir) + "/practice/journeys"))
    if (file.path().extension() == ".lua") list("Journeys", file.path().stem(), numberFromEnvironment("SLOW", 0));
  for (const char* journey : {"mall", "fighting", "travel"}) list("SlowLine", journey, 300);
  return true;
}();

// Plays these steps on a small form, and gives the failure.
struct JourneyWords : testing::Test, TestEngine {
  eng::Node* form;
  JourneyWords() {
    eng::create("events")->add<eng::EventSystem>();
    eng::copyFile(std::string(kProjectDir) + "/practice/journeys/lib/words.lua",
                  eng::packagedDir() + "/journeys/lib/words.lua");
    // The cover spans 0 to 400 across and 90 to 190 down, so it hides the whole button at 10 to
    // 310 and 100 to 160. The file must be written before the form is loaded below.
    eng::replaceFile(eng::packagedDir() + "/builtin/form.prefab", R"(node 1
form 720x1440 +eng.Canvas +eng.HitTester
  name 300x60 @10,-10 c=ffffff +eng.InputField
  under 300x60 @10,-100 c=ffffff +eng.Button
    label fill "<b>Hidden</b> button"
  cover 400x100 @0,-90 c=000000
  closed 300x60 @10,-300 off "Closed"
)");
    form = eng::spawn(cast<eng::Template>(eng::resources().load("form"))->root.get());
  }
  // Writes the steps as a journey, plays it to its end and returns its failure, or an empty text
  // if it succeeded.
  std::string play(const std::string& steps) {
    eng::replaceFile(eng::packagedDir() + "/journeys/test.lua", steps);
    const auto journey = make<Journey>("test");
    while (journey->state() == Journey::State::Playing) step(0.5);
    return journey->failure();
  }
};

TEST_F(JourneyWords, ReachOnlyWhatAPlayerCould) {
  // The label is matched without its bold marks, and one Backspace takes away the whole Chinese
  // character, not one of its bytes.
  EXPECT_EQ(play("see 'Hidden button' gone 'Closed' write('name', 'Tom你') press 'Backspace'"), "");
  EXPECT_EQ(form->find("name")->get<eng::InputField>()->text(), "Tom");
  // Seeing the text isn't enough for a tap, as the cover lies on top. The step stands on the
  // second line, which the message must name.
  EXPECT_EQ(play("wait(1)\ntap 'Hidden button'"),
            "journeys/test.lua:2: \"Hidden button\" can't be touched; the screen shows: Hidden button");
  EXPECT_TRUE(contains(play("see 'Closed'"), "there is no"));
  // An error inside the condition has to come back as the journey's failure.
  EXPECT_TRUE(contains(play("expect(function() return nothing.here end, 'luck')"), "luck doesn't come true: "));
}

TEST_F(JourneyWords, TakeNoPieceOfANumberForTheWhole) {
  form->find("under/label")->get<eng::Text>()->text("12/10 seals, 3.5 kg");
  EXPECT_EQ(play("see '12/10' see '10 seals' see 'seals, 3.5'"), "");
  // Each piece cuts a number: 2/10 starts inside 12, 12/1 stops inside 10, 5 kg starts after the
  // point of 3.5, and the last stops before it.
  for (const char* piece : {"2/10", "12/1", "5 kg", "seals, 3"})
    EXPECT_TRUE(contains(play(fmt("see '{0}'", piece)), "there is no")) << piece;
}

TEST_F(JourneyWords, NoticeErrorsAndWarnings) {
  eng::print("all is well");
  EXPECT_EQ(play("noComplaints()"), "");
  eng::warn("thin ice");
  EXPECT_TRUE(contains(play("noComplaints()"), "thin ice"));
  // The warning is still held after noComplaints has reported it, and it stops a restart too.
  EXPECT_TRUE(contains(play("restart 'next'"), "thin ice"));
}

}  // namespace
