/*
 * Tests what the engine keeps and reports about the application: preferences, notices of the
 * platform, facts of the device and the options on the command line. The preference tests start
 * engines on one temporary folder, so that the files of one run are there for the next. The
 * notices are gathered in one string, heard, whose order of words is the order of delivery.
 */
#include "engine/system/application.h"

#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
// The folder belongs to the caller and has to outlive the engines that write into it.
eng::Options lasting(const TemporaryFolder& folder) {
  eng::Options options;
  options.clock = "manual";
  options.writableDir = folder.path;
  return options;
}

std::string heard;
// Writes down each notice it gets. The last method is called by name with a text, which the
// brackets make visible even when it is empty.
class Listening : public eng::Component {
  CLASS(Listening, eng::Component);
  void pause(bool on) override { heard += on ? "pause " : "resume "; }
  void focus(bool on) override { heard += on ? "focus " : "blur "; }
  void OrvelSdkInitSuccess(const std::string& text) {
    SCRIPTED(OrvelSdkInitSuccess, text);
    heard += "[" + text + "] ";
  }
};
}  // namespace
DESCRIBE(Listening)

TEST(Preferences, LastFromRunToRun) {
  TemporaryFolder folder;
  std::string id;
  {
    eng::Engine e(lasting(folder));
    auto& p = eng::preferences();
    p.setInt("int", -7);
    p.setFloat("float", 0.1f);
    // Three bytes of UTF-8, a line break and a quote: each would be spoiled by a file that isn't
    // escaped or read properly.
    p.setText("text", "\xe4\xbd\xa0\n\"");
    p.setText("number", "2.5");
    p.setInt("gone", 1);
    p.remove("gone");
    id = eng::deviceFact("uniqueId");
    // Read while the engine still runs, since a program that is killed has no end at which to
    // save.
    EXPECT_TRUE(contains(eng::readFile(folder / "preferences.json"), "2.5")) << "at once, not at the end";
  }
  eng::Engine e(lasting(folder));
  auto& p = eng::preferences();
  EXPECT_EQ(p.getInt("int"), -7);
  // Values convert on reading: the number -7 reads as text, the text "2.5" as the integer 2. A
  // text that is no number gives the default, here 5.
  EXPECT_EQ(p.getText("int"), "-7");
  EXPECT_EQ(p.getFloat("float"), 0.1f);
  EXPECT_EQ(p.getText("text"), "\xe4\xbd\xa0\n\"");
  EXPECT_EQ(p.getInt("number"), 2);
  EXPECT_EQ(p.getInt("text", 5), 5);
  EXPECT_FALSE(p.has("gone"));
  EXPECT_EQ(eng::deviceFact("uniqueId"), id);
}

TEST(Preferences, BeginAnewWhenDamaged) {
  TemporaryFolder folder;
  // The object is never closed, as when writing was cut off. The engine starts with no
  // preferences, and the damaged text is kept beside them under another name.
  eng::replaceFile(folder / "preferences.json", "{\"a\": \"1\", ");
  eng::echoConsole(false);
  eng::Engine e(lasting(folder));
  EXPECT_FALSE(eng::preferences().has("a"));
  EXPECT_EQ(eng::readFile(folder / "preferences.json.damaged"), "{\"a\": \"1\", ");
}

TEST(Application, DeliversNoticesWithTheNextFrame) {
  heard = "";
  TestEngine e;
  e.step();
  eng::create("Driver")->add<Listening>();
  e.step(0.02, 3);
  EXPECT_EQ(heard, "[] ") << "the platform greets once";
  // Forgets the greeting, so that what follows holds just the notices sent below.
  heard = "";
  auto& app = eng::application();
  app.onMemoryLow.add([] { heard += "low "; });
  app.onPause.add([](bool on) { heard += on ? "1 " : "0 "; });
  app.pause(true);
  app.memoryLow();
  app.pause(false);
  app.focus(true);
  // Nothing is delivered inside the calls. The next frame hands the notices out in the order they
  // were sent, and a component hears of a pause before the listeners of onPause do.
  EXPECT_EQ(heard, "");
  e.step();
  EXPECT_EQ(heard, "pause 1 low resume 0 focus ");
}

TEST(Application, KnowsItsDevice) {
  eng::Options options;
  options.platform = "android";
  options.network = "carrier";
  options.device = {{"model", "Tablet"}, {"launchAddress", "http://a/?b=c"}};
  TestEngine e(options);
  // Only the model was given above; the type and the memory are filled in by the engine.
  EXPECT_EQ(eng::deviceFact("model") + eng::deviceFact("type") + eng::deviceFact("memory"), "TabletHandheld4096");
  EXPECT_EQ(eng::deviceFact("launchAddress"), "http://a/?b=c");
  EXPECT_EQ(eng::deviceFact("unheard of", "-"), "-");
  EXPECT_EQ(toText(Value(eng::reachability())), "ReachableViaCarrierDataNetwork");
  eng::openUrl("http://127.0.0.1/");
  // The address is noted in openedUrls, where a test can look it up.
  EXPECT_EQ(eng::application().openedUrls, std::vector<std::string>{"http://127.0.0.1/"});
}

// It reads them from the sources, and so needs no build.
TEST(Options, AreNamedByTheHelpOfRun) {
  // The script gets an empty environment with just a PATH, so settings of the person who runs the
  // tests can't change its help.
  const std::string command = "env -i PATH=/usr/bin:/bin '" + std::string(kProjectDir) + "/run' --help";
  const std::unique_ptr<FILE, int (*)(FILE*)> output(popen(command.c_str(), "r"), pclose);
  std::string help(10000, '\0');
  // fread gives the number of bytes it read, and the text is cut to it. Help longer than 10000
  // bytes would be compared only in part.
  help.resize(fread(help.data(), 1, help.size(), output.get()));
  for (const std::string& line : splitNonEmpty(eng::Options::help(), "\n"))
    if (!contains(line, "device.NAME")) EXPECT_TRUE(contains(help, line)) << line;
}
