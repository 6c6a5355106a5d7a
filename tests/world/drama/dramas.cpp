/*
 * Writes small drama files to the engine's folder, lets the DramaManager play them in frames of
 * 0.1 s and counts two things: how often one harmless action ran and how often a drama ended. A
 * drama is a list of records that run in order until one holds it back, such as a sleep or an
 * awaited event. Marks in the list serve as goals for jumps and as borders of sections. The
 * listeners are set in the fixture, before any drama starts, so that no beat or end is missed.
 */
#include "engine/system/files.h"
#include "events/CGEvent.h"
#include "events/DramaEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/text.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "world/drama/DramaManager.h"
#include "world/drama/DramaResource.h"
#include "world/drama/DramaUtils.h"

namespace {
struct Dramas : testing::Test {
  TestEngine engine;
  DramaManager* manager = DramaManager::GetInstance();
  int beats = 0;  // how often "HideBossIntroduce" has run
  int ends = 0;

  Dramas() {
    SystemConfig::ReleaseMode = false;
    SystemConfig::RuntimeResourcePath = engine.path + "/";
    std::filesystem::create_directories(engine / "data/dramas");
    // While this is set, dramas stand still until the server's counts have arrived; the last test
    // but one sets it again for that reason.
    manager->isBlockingUpdate = false;
    EventDispatcher::AddEventListener(CGEvent::HIDE_BOSS_INTRODUCE, Callback<void()>([this] { beats++; }));
    whenEnded([this] { ends++; });
  }
  static void whenEnded(std::function<void()> reaction) {
    EventDispatcher::AddEventListener(DramaEvents::DRAMA_END, Callback<void(int32_t, const std::string&)>(
                                                                  [=](int32_t, const std::string&) { reaction(); }));
  }
  // Each record is its keyword and its arguments, with blanks between them.
  void write(const std::string& name, const std::vector<std::string>& records) {
    std::string text;
    for (const auto& record : records) {
      const auto words = split(record, " ");
      text += "<r><act>" + words[0] + "</act>";
      for (size_t i = 1; i < words.size(); i++) text += "<a" + toText(i) + ">" + words[i] + "</a" + toText(i) + ">";
      text += "</r>";
    }
    eng::replaceFile(engine / ("data/dramas/" + name + ".xml"), "<root>" + text + "</root>");
  }
  void play(const std::vector<std::string>& records) {
    write("play", records);
    // The pool keeps dramas by name and the name here is the same each time, so without this an
    // earlier "play" could be used in place of the new file.
    DramaDataPool::ClearPool();
    manager->RunDrama(1, "play", "");
  }
  void frames(int count) { engine.step(0.1, count); }
};
}  // namespace

TEST_F(Dramas, FilesAndInlineListsAreRead) {
  write("marks", {"__a", "_ON_END", "__a"});
  // Of two marks with the same name the later counts, here record 2 and not 0. The closing
  // section's keyword is not a mark at all.
  EXPECT_EQ(DramaDataPool::GetDramaData("marks")->GetMark("__a"), 2);
  EXPECT_EQ(DramaDataPool::GetDramaData("marks")->GetMark("_ON_END"), -1);
  write("short", {"x"});
  EXPECT_THROW(manager->RunDrama(1, "short", ""), FormatError);
  EXPECT_EQ(manager->GetDramas()->size(), 0);

  const auto actions = DramaUtils::StringToActions("PlaySound:1,2|0:lost;null;End;Sleep:1");
  ASSERT_EQ(actions->size(), 2);
  EXPECT_EQ(argumentOf((*actions)[0], 2), "0");
  EXPECT_EQ(DramaUtils::StringToActions(";End")->size(), 0);
}

TEST_F(Dramas, SleepsWaitsAndFailuresHoldBackOnlyAsLongAsTheySay) {
  // The negated condition holds, so Judge sleeps 1000 ms and does not end the drama. The unknown
  // action and the sleep without a number are passed over.
  play({"__a", "Judge !Unknown Sleep:1000 End", "HideBossIntroduce", "Nonsense", "Sleep x", "WaitingEvent TAP 1",
        "HideBossIntroduce", "WaitingEvent TAP 1 500", "End"});
  frames(8);
  EXPECT_EQ(beats, 0);
  frames(30);
  manager->TriggerWaitEvent("TAP", "2");
  // An event with another argument releases nothing. The right one lets the drama go on within the
  // call, without a frame in between.
  EXPECT_EQ(beats, 1);
  manager->TriggerWaitEvent("TAP", "1");
  EXPECT_EQ(beats, 2);
  // The second wait has a limit of 500 ms: after 0.4 s it still holds, after 0.8 s the drama has
  // ended by itself.
  frames(4);
  EXPECT_EQ(ends, 0);
  frames(4);
  EXPECT_EQ(ends, 1);
}

TEST_F(Dramas, ASkipRunsOnlyTheClosingSection) {
  play({"Sleep 9000", "HideBossIntroduce", "End", "_ON_END", "HideBossIntroduce", "__next", "HideBossIntroduce"});
  manager->SkipDrama("play");
  // A repeated skip must not play the closing section twice. That section stops at the mark
  // __next, which leaves one beat.
  manager->SkipDrama("play");
  frames(5);
  EXPECT_EQ(beats, 1);
  EXPECT_EQ(ends, 1);
}

TEST_F(Dramas, ALoopOfJudgementsLetsTheFrameEnd) {
  // The jump leads back to the mark without any wait, so the manager itself has to break off for
  // the frame, or this test would never return.
  play({"__again", "Judge !Unknown Goto:__again null", "End"});
  frames(2);
  EXPECT_TRUE(manager->IsRunning());
}

TEST_F(Dramas, ASuccessorStartedAtTheEndIsHeld) {
  // The successor bears the same name and starts while the first is still ending, so clearing away
  // the first by its name would take the second with it.
  whenEnded([this] { manager->RunDrama(2, "play", ""); });
  play({"WaitingEvent TAP 1", "End"});
  manager->TriggerWaitEvent("TAP", "1");
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(manager->IsRunning("play", ""));
}

TEST_F(Dramas, NothingMovesBeforeTheCountsWhichBelongToOneCharacter) {
  manager->isBlockingUpdate = true;
  manager->OnPlayerEnterWorld(7);
  play({"HideBossIntroduce", "End"});
  // This reply alone does not set the drama going; the one numbered 2262 does.
  manager->OnDramaResp(2261, 0, Bytes(std::string()));
  frames(3);
  EXPECT_EQ(beats, 0);
  manager->OnDramaResp(2262, 0, Bytes(std::string("\x0a\x04\x08\x0c\x10\x03")));
  frames(1);
  EXPECT_EQ(beats, 1);
  // The same character keeps the counts on entering again, while another one starts from 0.
  manager->OnPlayerEnterWorld(7);
  EXPECT_EQ(manager->GetTriggerCount(12), 3);
  manager->OnPlayerEnterWorld(8);
  EXPECT_EQ(manager->GetTriggerCount(12), 0);
}

TEST_F(Dramas, ASectionNeedsWhatStandsBeforeTheMarkBehindItsEnd) {
  // The section at __m runs past __inner and its End into the closing section and stops at __n. So
  // "before" and "after" stay out, and "a" is listed once although two records name it.
  write("film", {"PlayVisualFX before", "__m", "PlayVisualFX a", "__inner", "PlayVisualFX a", "End", "_ON_END",
                 "PlayCameraAnimation b", "__n", "PlayVisualFX after"});
  const auto paths = make<List<std::string>>();
  DramaResource::GetDramaMarkPreloadResource(paths, "film", "__m");
  EXPECT_EQ(paths->items, (std::vector<std::string>{"a", "b"}));
}
