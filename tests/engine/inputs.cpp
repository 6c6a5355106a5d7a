/*
 * Feeds keys and touches to the input and checks what the game sees frame by frame. Events are
 * collected and count from the next step on, so each test sends some, steps the engine and then
 * looks. Several events within one frame must neither hide a press nor mix up two touches.
 */
#include "engine/Input.h"

#include "TestEngine.h"

using eng::KeyCode;
using eng::TouchPhase;

TEST(Inputs, HaveTheirEdgesInOneFrame) {
  TestEngine e;
  eng::Input& i = eng::input();
  i.pressKey(KeyCode::A, 'a');
  EXPECT_FALSE(i.key(KeyCode::A)) << "it counts from the next frame on";
  e.step();
  EXPECT_TRUE(i.key(KeyCode::A) && i.keyDown(KeyCode::A) && i.anyKey() && i.anyKeyDown());
  e.step();
  EXPECT_TRUE(i.key(KeyCode::A));
  EXPECT_FALSE(i.keyDown(KeyCode::A));
  i.releaseKey(KeyCode::A);
  i.pressKey(KeyCode::Escape);
  // Pressed and released within one frame, the key shows both edges though it is never seen as
  // held.
  i.releaseKey(KeyCode::Escape);
  e.step();
  EXPECT_TRUE(i.keyUp(KeyCode::A) && i.keyDown(KeyCode::Escape) && i.keyUp(KeyCode::Escape));
  EXPECT_FALSE(i.anyKey());
}

TEST(Inputs, TheFirstFingerIsAlsoTheMouse) {
  TestEngine e;
  eng::Input& i = eng::input();
  i.touch(5, TouchPhase::Began, {10, 20});
  i.touch(6, TouchPhase::Began, {100, 200});
  e.step();
  ASSERT_EQ(i.touches().size(), 2u);
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Began);
  EXPECT_EQ(i.mouse(), Vec2(10, 20));
  EXPECT_TRUE(i.buttonDown());
  i.touch(5, TouchPhase::Moved, {15, 20});
  // Two moves in one frame add up: from (10, 20) to (20, 25) is (10, 5).
  i.touch(5, TouchPhase::Moved, {20, 25});
  e.step();
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Moved);
  EXPECT_EQ(i.touches()[0].movement, Vec2(10, 5));
  // A finger without news stays in the list as Still.
  EXPECT_EQ(i.touches()[1].phase, TouchPhase::Still);
  i.touch(5, TouchPhase::Ended, {20, 25});
  e.step();
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Ended);
  EXPECT_TRUE(i.buttonUp());
  // A lifted finger is listed for one frame as Ended and then dropped, which leaves the second
  // one.
  e.step();
  EXPECT_EQ(i.touches().size(), 1u);
}

TEST(Inputs, AShortTouchIsSeenToBeginAndToEnd) {
  TestEngine e;
  eng::Input& i = eng::input();
  i.touch(0, TouchPhase::Began, {10, 20});
  // Both events come in one frame, but a touch has one phase at a time, so the end is held back
  // for the next frame.
  i.touch(0, TouchPhase::Ended, {10, 20});
  e.step();
  ASSERT_EQ(i.touches().size(), 1u);
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Began);
  e.step();
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Ended);
  e.step();
  EXPECT_TRUE(i.touches().empty());
}

TEST(Inputs, AFingerThatReturnsWithinAFrameBeginsAnew) {
  TestEngine e;
  eng::Input& i = eng::input();
  const auto touch = [&](TouchPhase phase, float x) { i.touch(0, phase, {x, 20}); };
  const auto isNewAt = [&](float x) {
    e.step();
    // The movement must be zero: a jump from the old place to the new one would look like a drag.
    return i.touches().size() == 1 && i.touches()[0].phase == TouchPhase::Began &&
           i.touches()[0].position == Vec2(x, 20) && i.touches()[0].movement == Vec2();
  };
  touch(TouchPhase::Began, 10);
  touch(TouchPhase::Ended, 10);
  touch(TouchPhase::Began, 30);
  EXPECT_TRUE(isNewAt(30));
  e.step();
  EXPECT_EQ(i.touches()[0].phase, TouchPhase::Still) << "the first lift counts no longer";
  // Here the finger was already known in earlier frames; its lift gives way to the new beginning.
  touch(TouchPhase::Ended, 30);
  touch(TouchPhase::Began, 50);
  EXPECT_TRUE(isNewAt(50));
}

TEST(Inputs, KeysHaveFixedNames) {
  const EnumType& keys = enumTypeOf(KeyCode());
  // The numbers are part of the contract, not just the names. A to Z have the codes of the small
  // letters, 97 to 122, and F1 to F12 follow each other from 282 to 293.
  for (auto [name, value] : {std::pair{"Digit9", 57},
                             {"A", 97},
                             {"Z", 122},
                             {"Keypad9", 265},
                             {"Left", 276},
                             {"F1", 282},
                             {"F12", 293},
                             {"LeftControl", 306}}) {
    ASSERT_TRUE(keys.entry(name)) << name;
    EXPECT_EQ(keys.entry(name)->value, value) << name;
  }
}
