/*
 * Plays the user of the ui widgets with taps, drags, keys and touches, then checks their values,
 * events and places. Panel provides the canvas, hit tester and event system, and its boxes give
 * each widget an image to be hit. Input takes effect in the next step, so tests step between
 * acting and looking. Boxes are placed from the upper left corner, but input counts from the
 * bottom of a screen 1440 high, hence points such as 1440 - 110.
 */
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/system/Clipboard.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Scrollbar.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
struct Panel : TestEngine {
  eng::Node* root = eng::create("root");
  Panel() {
    root->add<eng::Canvas>();
    root->add<eng::HitTester>();
    eng::create("EventSystem")->add<eng::EventSystem>();
  }
  template<class T> T* box(const char* name, Rect place, eng::Node* parent = nullptr) {
    auto node = eng::create(name, parent ? parent : root);
    // The image comes first because it brings the rectangle that the next line places. It is also
    // what a tap hits.
    node->add<eng::Image>();
    node->rect()->hang(place.min(), place.size());
    return node->add<T>();
  }
  void tap(const char* path) {
    eng::tap(path);
    step();
  }
};
}  // namespace

TEST(Buttons, ClickOnlyWhileUsable) {
  Panel e;
  auto button = e.box<eng::Button>("button", {0, 0, 100, 100});
  int clicks = 0;
  button->clicked.add([&] { ++clicks; });
  e.tap("root/button");
  EXPECT_EQ(clicks, 1);
  button->interactable(false);
  e.tap("root/button");
  EXPECT_EQ(clicks, 1);
  button->clicked.run();
  EXPECT_EQ(clicks, 2) << "code may fire it all the same";
}

TEST(Buttons, ShowTheirStateInTheTint) {
  Panel e;
  auto button = e.box<eng::Button>("button", {0, 0, 100, 100});
  button->fade(0.1f);
  button->pressed(Color::black);
  button->disabled({1, 0, 0, 0.5f});
  auto tint = [&] { return button->target()->tint(); };
  EXPECT_EQ(tint(), Color::white);
  // 40 below the upper edge, so within the button. It is not released, so the button stays
  // pressed.
  eng::input().pressButton({50, 1400});
  // The first frame takes in the press; the two after it add up to the 0.1 s of the fade.
  e.step(0.01);
  e.step(0.05, 2);
  EXPECT_EQ(tint(), Color::black);
  // The state changes while the button is off, so there is nothing to fade from when it comes
  // back.
  button->enabled(false);
  button->interactable(false);
  button->enabled(true);
  EXPECT_EQ(tint(), Color(1, 0, 0, 0.5f)) << "at once when it appears";
}

namespace {
// One digit for each toggle in the order of the tree: "010" means that only the second is on.
std::string chosen(eng::Node* root) {
  std::string all;
  for (auto toggle : root->below<eng::Toggle>()) all += toggle->on() ? '1' : '0';
  return all;
}
}  // namespace

TEST(Toggles, OfAGroupExcludeEachOther) {
  Panel e;
  auto group = e.root->add<eng::ToggleGroup>();
  std::string events;
  for (const char* name : {"a", "b", "c"}) {
    // Side by side: a starts at 0, b at 100 and c at 200.
    auto toggle = e.box<eng::Toggle>(name, {float(name[0] - 'a') * 100, 0, 100, 100});
    toggle->group(group);
    toggle->changed.add([&events, name](bool on) { events += std::string(name) + (on ? "+" : "-"); });
  }
  auto toggle = [&](const char* name) { return e.root->find(name)->get<eng::Toggle>(); };
  // Hands out the log and empties it, so each check sees only what happened since the last one.
  auto told = [&] { return std::exchange(events, ""); };
  e.tap("root/a");
  EXPECT_EQ(told(), "a+");
  e.tap("root/b");
  // The old choice reports that it is off before the new one reports that it is on.
  EXPECT_EQ(told(), "a-b+");
  e.tap("root/b");
  EXPECT_EQ(told() + chosen(e.root), "010") << "the last one stays on under a click";
  toggle("b")->on(false);
  EXPECT_EQ(told() + chosen(e.root), "b-000") << "code can turn it off";
  // Changes the state without an event, but the group knows of it, as chosen() shows.
  toggle("c")->setQuietly(true);
  EXPECT_EQ(told() + chosen(e.root), "001");
  EXPECT_EQ(group->chosen(), toggle("c"));
  group->keepOneOn = false;
  e.tap("root/c");
  EXPECT_EQ(told() + chosen(e.root), "c-000");
  toggle("a")->interactable(false);
  e.tap("root/a");
  EXPECT_EQ(told(), "");
  toggle("a")->node().active(false);
  toggle("a")->on(true);
  toggle("b")->on(true);
  EXPECT_EQ(told(), "a+b+") << "a hidden one belongs to no group";
  // Back in the group, a stays on and b, which was turned on later, has to give way.
  toggle("a")->node().active(true);
  EXPECT_EQ(told() + chosen(e.root), "b-100");
}

TEST(Sliders, FollowPlayerAndCode) {
  Panel e;
  auto slider = e.box<eng::Slider>("slider", {100, 100, 200, 20});
  auto handle = eng::create("handle", &slider->node());
  handle->makeRect();
  std::string events;
  slider->changed.add([&](float v) { events += toText(v) + " "; });
  slider->handle(handle);
  slider->most(10);
  slider->whole(true);
  // 3.4 is rounded to 3 and reported. Setting 3 again changes nothing and is silent, and 99 is
  // held to 10, which makes two events for three calls.
  slider->value(3.4f);
  slider->value(3);
  slider->value(99);
  EXPECT_EQ(events, "3 10 ");
  EXPECT_EQ(handle->rect()->anchorLo(), Vec2(1, 0));
  events.clear();
  eng::tapAt(100 + 50, 1440 - 110);
  e.step();
  EXPECT_EQ(events, "2 ") << "a quarter of the way is 2.5, which goes to the even neighbour";
  slider->direction(eng::Direction::RightToLeft);
  // The value is still 2; counted from the right, the handle stands at 1 - 2 / 10 = 0.8.
  EXPECT_EQ(handle->rect()->anchorLo(), Vec2(0.8f, 0));
  eng::setSlider("root/slider", 7);
  e.step();
  EXPECT_EQ(slider->value(), 7);
  // A smaller range takes the value along, from 7 down to 5.
  slider->most(5);
  EXPECT_EQ(slider->value(), 5);
}

TEST(Sliders, TakeTheirTemplatesInAnyOrder) {
  Panel e;
  auto source = eng::create("source");
  source->active(false);
  auto slider = source->add<eng::Slider>();
  // The value is set before the range that admits it. The node is inactive meanwhile, and 50 must
  // still be there once it wakes, and in a copy too.
  setMember(*slider, "value", 50);
  setMember(*slider, "most", 100);
  source->active(true);
  EXPECT_EQ(slider->value(), 50);
  EXPECT_EQ(eng::spawn(source)->get<eng::Slider>()->value(), 50);
}

TEST(Scrollbars, KeepTheHandleInside) {
  Panel e;
  auto bar = e.box<eng::Scrollbar>("bar", {0, 0, 20, 200});
  auto handle = eng::create("handle", &bar->node());
  handle->makeRect();
  bar->handle(handle);
  bar->direction(eng::Direction::TopToBottom);
  // The handle fills a quarter of the bar's 200, so 150 are left for it to travel.
  bar->size(0.25f);
  bar->value(1);
  // Counted from the top, the value 1 is at the bottom, and the handle ends at the edge instead of
  // passing it.
  EXPECT_EQ(handle->rect()->anchorLo().y, 0);
  EXPECT_EQ(handle->rect()->anchorHi().y, 0.25f);
  // 75 upwards is half of the 150, which takes the value from 1 to 0.5.
  eng::drag("root/bar/handle", 0, 75);
  e.step();
  EXPECT_NEAR(bar->value(), 0.5f, 1e-5f);
  // Five steps are the values 0, 0.25, 0.5, 0.75 and 1, and 0.6 is nearest to 0.5.
  bar->steps(5);
  bar->value(0.6f);
  EXPECT_EQ(bar->value(), 0.5f);
}

namespace {
// A window of 400 x 600 over a content of 400 x 900.
struct Scrolled : Panel {
  eng::ScrollArea* area = box<eng::ScrollArea>("area", {0, 0, 400, 600});
  eng::Rectangle& content = eng::create("content", &area->node())->makeRect();
  Scrolled() {
    // 900 - 600 leaves 300 to scroll; the content's y is how far it has been scrolled.
    content.hang({}, {400, 900});
    area->content = &content.node();
    area->horizontal = false;
    step();
  }
};
}  // namespace

TEST(ScrollAreas, FollowTheFingerUpToTheirEnds) {
  struct Case {
    eng::ScrollArea::Movement movement;
    float drag, at, later;
  };
  using M = eng::ScrollArea::Movement;
  // Elastic content follows less and less beyond an end. Both figures fit 0.55 * 600 * over / (600
  // + 0.55 * over): dragging 500 is 200 over and gives 92.958, dragging -100 is 100 over and gives
  // 50.382.
  for (const Case& c : {Case{M::Clamped, 100, 100, 100}, Case{M::Clamped, 500, 300, 300}, Case{M::Free, 500, 500, 500},
                        Case{M::Elastic, 200, 200, 200}, Case{M::Elastic, 500, 300 + 92.958f, 300},
                        Case{M::Elastic, -100, -50.382f, 0}}) {
    SCOPED_TRACE(toText(c.drag));
    Scrolled e;
    e.area->movement = c.movement;
    // Without inertia only the pull back to the end can move the content after the drag.
    e.area->inertia = false;
    // The 30 sideways must have no effect, as horizontal scrolling is off.
    eng::drag("root/area", 30, c.drag);
    eng::input().moveMouse({0, 0});
    // A frame without duration: the drag is carried out, but the content has no time to spring
    // back yet.
    e.step(0);
    EXPECT_NEAR(e.content.at().y, c.at, 0.01f);
    EXPECT_EQ(e.content.at().x, 0);
    e.step(0.033, 60);
    EXPECT_NEAR(e.content.at().y, c.later, 0.01f);
  }
}

TEST(ScrollAreas, HaveNormalisedPositions) {
  Scrolled e;
  std::string events;
  e.area->changed.add([&](Vec2 p) { events += toText(p) + " "; });
  // 1 is the top and 0 the bottom, so 0.5 stands for 150 of the 300.
  EXPECT_EQ(e.area->position().y, 1);
  e.area->verticalPosition(0.5f);
  EXPECT_EQ(e.content.at(), Vec2(0, 150));
  // A move by code is reported in the next frame, not within the call.
  EXPECT_EQ(events, "");
  e.step();
  EXPECT_EQ(events, "(0.0, 0.5) ");
  // Now only 700 - 600 = 100 can be scrolled, so the content at 150 is 50 beyond its end.
  e.content.extra({400, 700});
  e.step();
  EXPECT_GT(e.content.at().y, 120) << "it glides back from beyond the end";
  e.step(0.033, 60);
  EXPECT_NEAR(e.content.at().y, 100, 0.01f);
  EXPECT_NEAR(e.area->position().y, 0, 1e-4f);
  e.content.extra({400, 100});
  e.area->verticalPosition(1);
  EXPECT_NEAR(e.content.at().y, 0, 1e-4f) << "short content hangs from the top";
}

TEST(ScrollAreas, GlideOnAfterAThrow) {
  Scrolled e;
  eng::Input& i = eng::input();
  i.pressButton({200, 1000});
  // 20 for each frame of 0.033 s is a throw of about 600 a second.
  for (int step = 1; step <= 5; step++) {
    i.moveMouse({200, 1000.f + 20 * step});
    e.step(0.033);
  }
  i.releaseButton({200, 1100});
  e.step(0.033);
  float thrown = e.content.at().y;
  EXPECT_GT(e.area->velocity.y, 100);
  e.step(0.033, 10);
  EXPECT_GT(e.content.at().y, thrown + 20);
  e.step(0.033, 200);
  // The speed has to become exactly zero, not just ever smaller.
  EXPECT_EQ(e.area->velocity, Vec2());
}

TEST(ScrollAreas, GlideOnAfterAFlickWithinOneFrame) {
  Scrolled e;
  e.step(0.1);
  // Press, movement and release all fall into one frame, so there is no later frame of dragging
  // from which to take the speed.
  eng::drag("root/area", 0, 50);
  e.step(0.1);
  const float thrown = e.content.at().y;
  e.step(0.1);
  EXPECT_GT(e.content.at().y, thrown + 20);
}

TEST(ScrollAreas, StayUnderATapThatSlips) {
  constexpr double kFrame = 1.0 / 60;
  Scrolled e;
  eng::input().touch(0, eng::TouchPhase::Began, {200, 1000});
  e.step(kFrame, 5);
  // The finger rests for five frames and slips by 12 as it lifts. Taken as a throw, 12 in 1/60 s
  // would be 720 a second and carry the list far away.
  eng::input().touch(0, eng::TouchPhase::Moved, {200, 1012});
  eng::input().touch(0, eng::TouchPhase::Ended, {200, 1012});
  e.step(kFrame, 300);
  EXPECT_LT(e.content.at().y, 80);
}

// Who touches a list that he has flicked means to stop it, and no row that passes by.
TEST(ScrollAreas, StopUnderAFinger) {
  constexpr double kFrame = 1.0 / 60;
  for (const auto movement : {eng::ScrollArea::Movement::Elastic, eng::ScrollArea::Movement::Clamped}) {
    Scrolled e;
    e.content.extra({400, 9000});
    e.area->movement = movement;
    int clicks = 0;
    eng::Node* row = eng::create("row", &e.content.node());
    // The row fills the whole content, so a tap anywhere on the list lands on its button.
    row->add<eng::Image>();
    row->makeRect().hang({}, {400, 9000});
    row->add<eng::Button>()->clicked.add([&] { ++clicks; });
    const auto tap = [&] {
      eng::tapAt(200, 1000);
      e.step(kFrame, 2);
    };
    const auto flick = [&](float way) {
      eng::drag("root/area", 0, way);
      e.step(kFrame, 5);
    };
    e.step(1, 5);
    flick(100);
    const float before = e.content.at().y;
    e.step(kFrame);
    EXPECT_GT(e.content.at().y, before + 5);
    // The first tap catches the moving list and is used up by that; only the next one, on a list
    // at rest, is a click.
    tap();
    const float stopped = e.content.at().y;
    e.step(kFrame, 30);
    EXPECT_EQ(e.content.at().y, stopped);
    EXPECT_EQ(clicks, 0);
    tap();
    EXPECT_EQ(clicks, 1);

    flick(-250);
    // Clamped content stands as soon as it meets the edge, while elastic content goes past it and
    // needs time to come back.
    e.step(kFrame, movement == eng::ScrollArea::Movement::Clamped ? 10 : 120);
    EXPECT_NEAR(e.content.at().y, 0, 0.1f);
    tap();
    EXPECT_EQ(clicks, 2) << "it has come to its end, and stands";
  }
}

TEST(InputFields, TakeWhatIsTyped) {
  struct Case {
    const char* typed;
    const char* text;
    void (*set)(eng::InputField&);
  };
  using F = eng::InputField;
  using C = F::Content;
  // With a limit of 3, the emoji after "ab" needs two UTF-16 units where one is left. It is
  // dropped whole, and the c still fits. For numbers a minus counts only at the front, and a
  // second point is left out.
  for (const Case& c : {
           Case{"a1中-\xF0\x9F\x98\x80", "a1中-\xF0\x9F\x98\x80", [](F&) {}},
           {"abcdef", "abc", [](F& f) { f.limit = 3; }},
           {"ab\xF0\x9F\x98\x80"
            "c",
            "abc", [](F& f) { f.limit = 3; }},
           {"-1-2.5a", "-125", [](F& f) { f.content(C::Integer); }},
           {"-1.2.5", "-1.25", [](F& f) { f.content(C::Decimal); }},
           {"a_1 b", "a1b", [](F& f) { f.content(C::Alphanumeric); }},
           {"x@y.z, w", "x@y.zw", [](F& f) { f.content(C::Email); }},
           {"a\xF0\x9F\x98\x80z", "az",
            [](F& f) {
              // The filter is asked for each UTF-16 unit, and zero drops it. The emoji comes as
              // two surrogates, and both must go.
              f.filter = [](const std::string&, int32_t, char16_t c) { return isSurrogate(c) ? char16_t() : c; };
            }},
           {"abc", "", [](F& f) { f.readOnly = true; }},
       }) {
    SCOPED_TRACE(c.typed);
    Panel e;
    auto field = e.box<F>("field", {0, 0, 200, 40});
    c.set(*field);
    e.tap("root/field");
    // Holds for the read-only field as well: it can be entered, but takes no text.
    EXPECT_TRUE(field->editing());
    eng::type(c.typed);
    e.step();
    EXPECT_EQ(field->text(), c.text);
  }
}

TEST(InputFields, AreEditedWithKeys) {
  Panel e;
  auto field = e.box<eng::InputField>("field", {0, 0, 200, 40});
  auto label = eng::create("label", &field->node())->add<eng::Text>();
  label->node().rect()->hang({0, 0}, {200, 40});
  field->label(label);
  std::string events;
  field->changed.add([&](const std::string& t) { events += t + ","; });
  field->submitted.add([&](const std::string&) { events += "submit,"; });
  field->ended.add([&](const std::string&) { events += "end,"; });
  auto told = [&] { return std::exchange(events, ""); };
  field->text("abcd");
  // The same text again is no change and is not reported.
  field->text("abcd");
  EXPECT_EQ(told(), "abcd,");
  // Letters are 10 wide here, so 22 is nearest to the gap after the second one.
  eng::tapAt(22, 1440 - 10);
  e.step();
  EXPECT_EQ(field->caret(), 2) << "where it was touched";
  // All keys fall into one frame and must act in order. From the caret after "ab", Backspace
  // leaves "acd"; Right passes the c and Delete leaves "ac"; Home and X make "xac".
  for (auto key : {eng::KeyCode::Backspace, eng::KeyCode::Right, eng::KeyCode::Delete, eng::KeyCode::Home,
                   eng::KeyCode::X, eng::KeyCode::Return})
    eng::key(key);
  e.step();
  EXPECT_EQ(told(), "acd,ac,xac,submit,");
  EXPECT_EQ(label->text(), "xac");
  field->content(eng::InputField::Content::Password);
  EXPECT_EQ(label->text(), "***");
  // A tap outside the field ends the editing, so the z typed afterwards goes nowhere.
  eng::tapAt(600, 100);
  e.step();
  eng::type("z");
  e.step();
  EXPECT_EQ(told(), "end,");
  EXPECT_FALSE(field->editing());
}

TEST(InputFields, ScrollWithTheCaretAndAreReplacedWhenAllIsSelected) {
  Panel e;
  auto field = e.box<eng::InputField>("field", {0, 0, 104, 40});
  auto label = eng::create("label", &field->node())->add<eng::Text>();
  label->node().rect()->hang({0, 0}, {104, 40});
  field->label(label);
  // Ten letters of 10 fit into the 104, so six of the sixteen are out of sight.
  field->text("abcdefghijklmnop");
  EXPECT_EQ(label->text(), "abcdefghij") << "the beginning, while nobody writes";
  e.tap("root/field");
  const auto press = [&](std::initializer_list<eng::KeyCode> keys) {
    for (auto key : keys) eng::key(key);
    e.step();
    return label->text();
  };
  using K = eng::KeyCode;
  EXPECT_EQ(press({K::End}), "ghijklmnop");
  // Two to the left, the caret is still among the visible letters, so the view stays.
  EXPECT_EQ(press({K::Left, K::Left}), "ghijklmnop") << "no more than the caret needs";
  EXPECT_EQ(press({K::Home}), "abcdefghij");
  EXPECT_EQ(press({K::End, K::Backspace}), "fghijklmno");
  // The view begins after five letters and 12 is nearest to the gap after the first visible one: 5
  // + 1 = 6.
  eng::tapAt(12, 1440 - 10);
  e.step();
  EXPECT_EQ(field->caret(), 6) << "of the whole text";

  const auto selectAll = [&] {
    eng::input().pressKey(K::LeftControl);
    eng::input().pressKey(K::A);
    e.step();
    eng::input().releaseKey(K::A);
    eng::input().releaseKey(K::LeftControl);
    e.step();
  };
  selectAll();
  eng::type("xy");
  e.step();
  EXPECT_EQ(field->text(), "xy");
  selectAll();
  EXPECT_EQ(press({K::Delete}), "");
  field->lines = eng::InputField::Lines::Multi;
  field->text("abcdefghijklmnop");
  EXPECT_EQ(label->text(), field->text()) << "several lines wrap";
}

TEST(InputFields, SelectCopyCutAndPaste) {
  Panel e;
  auto field = e.box<eng::InputField>("field", {0, 0, 304, 40});
  auto label = eng::create("label", &field->node())->add<eng::Text>();
  label->node().rect()->hang({0, 0}, {304, 40});
  field->label(label);
  field->text("abcdef");
  e.tap("root/field");
  using K = eng::KeyCode;
  const auto with = [&](K held, std::initializer_list<K> keys) {
    eng::input().pressKey(held);
    for (const K key : keys) eng::key(key);
    // The arrows have to be handled while Shift is still down, or they would move the caret
    // without selecting.
    if (held == K::LeftShift) e.step();
    eng::input().releaseKey(held);  // Control may go up within the frame
    e.step();
    return field->text();
  };
  EXPECT_EQ(with(K::LeftControl, {K::A, K::X}), "");
  EXPECT_EQ(with(K::LeftControl, {K::V, K::V}), "abcdefabcdef");
  with(K::LeftShift, {K::Left, K::Left});
  // Copies the "ef" that Shift selected, then replaces the whole text with it.
  EXPECT_EQ(with(K::LeftControl, {K::C, K::A, K::V}), "ef");

  field->text("abcdef");
  eng::input().touch(0, eng::TouchPhase::Began, {12, 1440 - 10});
  e.step();
  // From 12 to 42 is from the gap after the first letter to that after the fourth, so "bcd" is
  // selected and the typed dash replaces it.
  eng::input().touch(0, eng::TouchPhase::Moved, {42, 1440 - 10});
  e.step();
  eng::input().touch(0, eng::TouchPhase::Ended, {42, 1440 - 10});
  eng::type("-");
  e.step();
  EXPECT_EQ(field->text(), "a-ef") << "what was dragged over";

  eng::clipboard().text("two\n\nlines\n");
  // In a field of one line, a run of line breaks becomes a single blank, and a break at the end is
  // dropped.
  EXPECT_EQ(with(K::LeftControl, {K::A, K::V}), "two lines");
  field->content(eng::InputField::Content::Integer);
  field->limit = 4;
  eng::clipboard().text("1 2\n3x45");
  // Pasted text passes the same rules as typed text: blank, line break and x fall out, and the
  // limit of 4 cuts off the 5.
  EXPECT_EQ(with(K::LeftControl, {K::A, K::V}), "1234");
  field->content(eng::InputField::Content::Password);
  // Cutting a password must also leave it in the field, not just keep it off the clipboard.
  EXPECT_EQ(with(K::LeftControl, {K::A, K::C, K::X}), "1234");
  EXPECT_EQ(eng::clipboard().text(), "1 2\n3x45") << "passwords are neither copied nor cut";
}
