/*
 * Drives the developer windows the way a person does: a test opens a window on a small object,
 * taps and writes by the texts on the screen, then looks at the object or at what is shown.
 * TestHero and TestNote exist to be inspected. Between them they have numbers, an enum, a vector,
 * texts, references and methods. The last tests on printing and on missing texts use TestNote, as
 * its reference can point to itself and its Text can be missing.
 */
#include "developer/menu/MsgPanel.h"
#include "developer/menu/ObjectConsole.h"
#include "developer/menu/ObjectExplorer.h"
#include "developer/profiling/TessikDebugUtils.h"
#include "kernel/text.h"
#include "ToolScreen.h"

// The values have a gap and don't start at 0, so a position in the list can't pass for a value:
// Angry is second but must be stored as 7.
ENUM(TestMood, int32_t, Calm = 1, Angry = 7);

struct TestHero : Object {
  CLASS(TestHero, Object);
  FIELD(0, int32_t, health, 10);
  FIELD(0, int32_t, energy, 20);
  FIELD(0, TestMood, mood, TestMood::Calm);
  FIELD(0, Vec3, place, 1, 2, 3);
  FIELD(0, std::string, title);
  FIELD(0, Ref<TestHero>, friendOfHero);
  CONSTANT(int32_t, most, 99);
  // It throws on purpose, to see that the console shows the message of a failed call and stays
  // open.
  int32_t Rage() {
    SCRIPTED(Rage);
    throw Error("too angry");
  }
  int32_t Shout(int32_t times, const std::string& word) {
    SCRIPTED(Shout, times, word);
    title = word;
    return times * 2;
  }
};
struct TestNote : Object {
  CLASS(TestNote, Object);
  FIELD(0, int32_t, number, 10);
  FIELD(0, Ref<TestNote>, next);
  FIELD(0, Text, remark);
};
DESCRIBE(TestHero, TestNote)

TEST(ObjectConsole, StoresJustTheFieldThatIsWritten) {
  ToolScreen e;
  const auto hero = make<TestHero>();
  ObjectConsole::CreateObjectConsole(hero);
  e.step(0.03, 3);
  hero->health = 11;  // the page still shows 10
  e.write("energy", "25");
  EXPECT_EQ(hero->energy, 25);
  EXPECT_EQ(hero->health, 11);

  // Text that is no number leaves the field at 25 and shows an error mark instead.
  e.write("energy", "many");
  EXPECT_EQ(hero->energy, 25);
  EXPECT_TRUE(e.shows("EX"));
  // An enum can be written by name or by number. The pair ends at Calm, which is what the unknown
  // name below must leave in place.
  for (const auto& [text, mood] : {std::pair("Angry", 7), {"1", 1}}) {
    e.write("mood", text);
    EXPECT_EQ(int(hero->mood), mood) << text;
  }
  e.write("mood", "Sleepy");
  EXPECT_EQ(hero->mood, TestMood::Calm);
  e.write("place", "4,5,6");
  EXPECT_TRUE(hero->place.same({4, 5, 6}));
}

TEST(ObjectConsole, WalksIntoObjectsAndBack) {
  ToolScreen e;
  const auto note = make<TestNote>();
  ObjectConsole::CreateObjectConsole(note);
  e.tap("Create");
  ASSERT_TRUE(note->next);
  // From here "number" means the field of the inner note. Back at the outermost object there is
  // nothing left to return to, so the Return button must be gone.
  e.tap("Details");
  e.write("number", "3");
  EXPECT_EQ(note->next->number, 3);
  e.tap("Return");
  EXPECT_FALSE(e.shows("Return"));
  e.tap("关闭");
  EXPECT_FALSE(e.shows("number"));
}

TEST(ObjectConsole, CallsMethodsAndShowsTheirAnswers) {
  ToolScreen e;
  const auto hero = make<TestHero>();
  ObjectConsole::CreateObjectConsole(hero);
  e.tap(" Field");
  e.tap(" Method");
  const auto invoke = [&](const std::string& method) {
    e.step(0.03, 3);
    // The buttons of all methods have the same text, so the one wanted is found by its path, which
    // holds the method's name. The steps before let the page be drawn, as the search goes through
    // what is shown.
    for (const auto& shown : eng::gui::shown())
      if (shown.text == "Invoke" && contains(shown.path, method)) return e.tapAt(shown.pixels);
    throw Error("there is no " + method);
  };
  invoke("Rage");
  EXPECT_TRUE(e.shows("too angry")) << "it stays";
  invoke("Shout");
  // Shout takes arguments, so its first Invoke leads to fields for them and the second makes the
  // call: 4 times 2 gives the 8 shown below.
  e.write("Arg0", "4");
  e.write("Arg1", "hey");
  e.tap("Invoke");
  EXPECT_EQ(hero->title, "hey");
  EXPECT_TRUE(e.shows("8"));
}

TEST(ObjectConsole, SaysThatItsObjectHasEnded) {
  ToolScreen e;
  eng::Node* node = eng::create("short-lived");
  ObjectConsole::CreateObjectConsole(node);
  e.step(0.03, 2);
  // The console is still open on the node when it ends. It must say so and keep its close button.
  eng::destroy(node);
  EXPECT_TRUE(e.shows("Error: object had been destroied"));
  EXPECT_TRUE(e.shows("关闭"));
}

TEST(ObjectExplorer, ListsWhatLives) {
  ToolScreen e;
  ObjectExplorer::CreateInstance();
  ObjectExplorer& explorer = *ObjectExplorer::instance();
  const auto hero = make<TestHero>();
  // The same object added twice counts once, and an empty reference not at all, which leaves one
  // entry.
  for (int i = 0; i < 2; i++) explorer.AddObject(hero);
  explorer.AddObject({});
  EXPECT_EQ(explorer.manuallyAdded().size(), 1u);
  EXPECT_FALSE(e.shows("TestHero"));
  explorer.enabled(true);
  // The search must find TestHero although case and spacing differ.
  e.write("search", "test her");
  e.tap("TestHero");
  EXPECT_TRUE(e.shows("health"));
}

TEST(MsgPanel, GroupsMessagesOfOneName) {
  ToolScreen e;
  MsgPanel& panel = *MsgPanel::instance();
  // Only neighbours of one name share a group: A twice, then B, then A again make three groups,
  // and the first holds two messages. The two hidden names make none.
  for (const char* name : {"A", "A", "B", "3_hidden", "1_0 hidden", "A"}) panel.AppendMsg(1, Text(name), MsgType::Recv);
  ASSERT_EQ(panel.groups().size(), 3u);
  EXPECT_EQ(panel.groups()[0]->msgs.size(), 2u);
  panel.appendLog("plain", "", eng::LineKind::Plain);
  panel.appendLog("An error with a text that is rather long", "", eng::LineKind::Error);
  // A long text names its group by its first 25 characters and three dots.
  EXPECT_EQ(panel.groups().back()->name, "An error with a text that...");
  MsgPanel::Toggle();
  EXPECT_TRUE(e.shows("A X2"));
  // The two words don't stand side by side in the message, so each is looked for on its own.
  e.write("search", "error text");
  EXPECT_FALSE(e.shows("A X2"));
  e.tap("An error with a text that...");
  EXPECT_TRUE(e.shows("stackTrace"));

  // Ten messages more than the limit, to see that old groups make room.
  for (int i = 0; i < MsgPanel::MaxMsgs + 10; i++) panel.AppendMsg(i, {}, MsgType::Other);
  EXPECT_LE(panel.groups().size(), size_t(MsgPanel::MaxMsgs + 1));
}

TEST(TessikDebugUtils, PrintsAnObjectInsideItselfAsNone) {
  TestEngine e;
  const auto note = make<TestNote>();
  // A note that refers to itself would be printed without end if the printer followed it. The
  // limit of 100 characters below shows that it stops.
  note->next = note;
  const std::string text = TessikDebugUtils::Print(note, "");
  EXPECT_TRUE(contains(text, "\tnumber:10,\n")) << text;
  EXPECT_LT(text.size(), 100u);
  note->next = nullptr;
  note->number = 77;
  // Neither call names a place, so what is read back is what was written last.
  TessikDebugUtils::WriteObject(note);
  EXPECT_EQ(cast<TestNote>(TessikDebugUtils::ReadObject())->number, 77);
}

TEST(ObjectConsole, TellsAMissingTextFromAnEmptyOne) {
  ToolScreen e;
  const auto note = make<TestNote>();
  // With next filled, the Create button tapped below is the one of the missing remark.
  note->next = make<TestNote>();
  ObjectConsole::CreateObjectConsole(note);
  EXPECT_TRUE(e.shows(": null"));
  e.tap("Create");
  EXPECT_EQ(note->remark, "");
  e.write("remark", "late");
  EXPECT_EQ(note->remark, "late");
  const auto& shown = eng::gui::shown();
  // Delete is looked up by its path, since the button must be the one that belongs to remark.
  // Afterwards the Text is missing again, which is not the same as the "" that Create gave it.
  e.tapAt(std::ranges::find(shown, "string remark/Delete", &eng::gui::Shown::path)->pixels);
  EXPECT_FALSE(note->remark);
}
