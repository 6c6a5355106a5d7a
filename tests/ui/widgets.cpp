/*
 * Checks the building blocks of the user interface: views and their parts, buttons, tabs, inputs,
 * bars and shaped images. Most tests describe a tree of nodes as text for show(), which the
 * builders turn into widgets by name or by the record after "=". They then tap, type or step the
 * engine and read what was heard through news(), which also empties the log. Clock is the view for
 * the first two tests, and its listeners, timer and parts write into one string, so their order
 * can be compared as well.
 */
#include "ui/Widgets.h"

#include "developer/ShowInformation.h"
#include "engine/ui/Canvas.h"
#include "events/PanelEvents.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/kit/images/PentagonImage.h"
#include "ui/kit/images/UVImage.h"
#include "ui/kit/KShrinkableButton.h"
#include "ui/kit/lists/KScrollbar.h"
#include "ui/kit/placing.h"

namespace {
class Clock : public KContainer {
  CLASS(Clock, KContainer);
  void OnEnable() override {
    // Everything is registered twice on purpose: the tests expect a single "data ring tick ", so a
    // repeated registration must not count again.
    for (int twice = 0; twice < 2; twice++) {
      listen(PanelEvents::ON_PANEL_DATA_RESP, &Clock::onData);
      listen("Clock_RING", &Clock::onRing);
      startTimer(1000, 1000, &Clock::tick);
    }
  }
  void onData() { seen += "data "; }
  void onRing(const std::string& text) { seen += text; }
  void tick() { seen += "tick "; }
  void onTab(int32_t index) { seen += fmt("tab{0} ", index); }

  std::string seen;
  // Must stand before reset and tabs, which are looked up below it and are initialized in the
  // order of declaration.
  Child<eng::Node> body{this, "Container_body"};
  Child<KButton> reset{body, "Button_reset", [this] { seen += "reset "; }};
  Child<KToggleGroup> tabs{body, "ToggleGroup_tabs", &Clock::onTab};
  Child<KButton> odd{this, "Container_notNamedLikeOne", &Clock::tick};
  Child<KButton> missing{this, "Button_missing", &Clock::tick, kOptional};
  Caption title{this, "Label_txtTitle", 7};
};
DESCRIBE(Clock)
}  // namespace

TEST_F(Widgets, AViewListensOnlyWhileItIsShown) {
  tables.text(7, "Time");
  show("grown");
  Clock& clock = *root->AddChildComponent<Clock>("Container_clock");
  auto whatItNotices = [&] {
    EventDispatcher::TriggerEvent(PanelEvents::ON_PANEL_DATA_RESP, 1);
    EventDispatcher::TriggerEvent("Clock_RING", "ring ");
    // Five steps of 0.25 make 1.25 seconds, enough for one tick of the timer of 1000 milliseconds
    // and too short for two.
    engine.step(0.25, 5);
    return std::exchange(clock.seen, "");
  };
  EXPECT_EQ(whatItNotices(), "data ring tick ");
  root->Visible(false);
  EXPECT_EQ(whatItNotices(), "");
  EXPECT_FALSE(EventDispatcher::ContainsEvent("Clock_RING"));
  root->Visible(true);
  EXPECT_EQ(whatItNotices(), "data ring tick ");
  EXPECT_EQ(errors(), "");
}

TEST_F(Widgets, PartsGrowWithTheirReactions) {
  tables.text(7, "Time");
  show("grown");
  Clock& clock = *root->AddChildComponent<Clock>("Container_clock");
  clock.tabs->SetLabels({"a", "b"});
  // The part is optional and absent, and using it must do no harm.
  clock.missing.show(true);
  for (const char* path :
       {"Container_body/Button_reset", "Container_body/ToggleGroup_tabs/Toggle_1", "Container_notNamedLikeOne"})
    ui.tap(clock, path);
  EXPECT_EQ(clock.seen, "reset tab1 tick ");
  EXPECT_EQ(clock.title->text(), "Time");
  EXPECT_FALSE(clock.missing);
}

TEST_F(Widgets, BuildersGoByNameAndRecord) {
  show(R"(
  Button_a_2
    Button_inner
    List_x
      item off
        Button_again
  plain =Button:shrink c=ffffff80
  bg
    Button_belowPlain
  Static_s
    Button_belowStatic
  Container_dummyBtn
    Image_i
  Button_dummyBtn
  Whatever_w
  List_later =List:deferred
  Input_name
    label "<color=red>Ann</color>")");
  // An empty string means that no widget is built. A button inside a button gets none, unless a
  // list item lies between them; nodes below a plain, bg or Static_ node get none either. The
  // ending dummyBtn counts for a Container_ but not for a Button_, and an unknown word before the
  // underscore gives a KContainer.
  const std::pair<const char*, const char*> cases[] = {{"Button_a_2", "KButton"},
                                                       {"Button_a_2/Button_inner", ""},
                                                       {"Button_a_2/List_x/item/Button_again", "KButton"},
                                                       {"plain", "KShrinkableButton"},
                                                       {"bg/Button_belowPlain", ""},
                                                       {"Static_s/Button_belowStatic", ""},
                                                       {"Container_dummyBtn", "KDummyButton"},
                                                       {"Button_dummyBtn", "KButton"},
                                                       {"Whatever_w", "KContainer"},
                                                       {"List_later", "KDeferredContainerKList"}};
  ContainerBuilder::BuildChildren(root->node(), true);  // a second time adds nothing
  for (auto [path, expected] : cases) {
    std::string widgets;
    for (const auto& component : node(path).components())
      if (component->type().name.starts_with("K") && !cast<eng::Graphic>(component)) widgets += component->type().name;
    EXPECT_EQ(widgets, expected) << path;
  }
  EXPECT_EQ(Color32(get<KButton>("plain").disabled()).a, 128);
  EXPECT_EQ(get<KInputField>("Input_name").text(), "Ann");
  EXPECT_THROW(ComponentBuilder::AddTypeBuilder(std::make_unique<ComponentBuilder>("Button")), DuplicateKey);
  EXPECT_EQ(errors(), "");

  // This comes after the check for no errors, because a ScrollView_ without its mask reports one
  // and is left without components.
  eng::Node* broken = eng::create("ScrollView_broken", &root->node());
  ContainerBuilder::BuildChildren(root->node(), true);
  EXPECT_TRUE(broken->components().empty());
  EXPECT_TRUE(contains(errors(), "ScrollView_broken has no child mask"));
}

TEST_F(Widgets, ButtonsSoundShrinkAndLookDisabled) {
  show(R"(
  item_12 =Container
    Button_buy 100x50 @100,-100 =Button:shrink
      disabledstate fill c=808080)");
  KComponentAudioCollective::playAudio() = [this](const std::string& path) { heard += path + " "; };
  auto& button = get<KShrinkableButton>("item_12/Button_buy");
  button.SetButtonDisable(true);
  tap("item_12/Button_buy");
  // The sound's path has "item" for "item_12", so the rows of a list share one sound.
  EXPECT_EQ(news(), "UIRoot/LayerUIPanel/root(Clone)/item/Button_buy ");
  EXPECT_EQ(get<eng::Image>("item_12/Button_buy/disabledstate").alpha(), 1);
  button.SetButtonDisable(false);
  tap("item_12/Button_buy");
  EXPECT_EQ(news(), "");

  engine.step(0.05, 3);
  EXPECT_FLOAT_EQ(button.node().localScale().x, 1.08f);
  // At 1.08 the width of 100 grows by 8, and half of it goes to the left: 100 - 4 = 96. Hiding the
  // button in the middle of this puts it back at 100.
  EXPECT_NEAR(button.node().rect()->at().x, 96, 1e-3);
  button.Visible(false);
  EXPECT_EQ(button.node().rect()->at(), Vec2(100, -100));
}

TEST_F(Widgets, TabsTellOfClicksOnly) {
  show(R"(
  ToggleGroup_tabs
    Toggle_a
    Toggle_b @130,0 +KToggle on=true
    Toggle_c @260,0
    ToggleGroup_inner @0,-100
      Toggle_x
      Toggle_y @130,0)",
       false);
  auto& tabs = get<KToggleGroup>("ToggleGroup_tabs");
  auto marks = [&] {
    std::string lit;
    for (auto& toggle : tabs.GetToggleList()) lit += toggle->node().find("checkmark")->activeSelf() ? "x" : "-";
    return lit;
  };
  tabs.react([this](KToggleGroup*, int32_t index) { heard += toText(index); });
  // The group is still hidden here. The choice must outlast waking and win over Toggle_b, which is
  // marked as on, and the 7 that follows is out of range and changes nothing.
  tabs.SelectIndex(2);  // before it wakes
  root->Visible(true);
  tabs.SelectIndex(7);
  EXPECT_EQ(marks(), "--x");
  tabs.RegisterToggle(&tabs[0]);
  // Just one "1" is heard: the second tap finds Toggle_b already lit, and Toggle_y belongs to the
  // inner group. The choices made by code were silent too.
  for (const char* toggle : {"Toggle_b", "Toggle_b", "ToggleGroup_inner/Toggle_y"})
    tap(fmt("ToggleGroup_tabs/{0}", toggle));
  EXPECT_EQ(marks() + news(), "-x-1");
  tabs.SelectNull();
  tap("ToggleGroup_tabs/Toggle_a");
  EXPECT_EQ(marks() + news(), "x--0");
}

TEST_F(Widgets, AnInputRefusesEmoji) {
  show("\n  Input_name");
  get<KInputField>("Input_name").onSubmit.AddListener([this](KInputField* field) { heard += field->text(); });
  tap("Input_name");
  eng::type("a😀中");
  eng::key(eng::KeyCode::Return);
  engine.step();
  EXPECT_EQ(news(), "a中");
}

TEST_F(Widgets, BarsAreAsWideAsTheirValue) {
  show(R"(
  ProgressBar_hp 200x20
  Slider_volume 300x20 @100,-100
  scrollbar 200x20 @0,-200 +KScrollbar
    handleArea 200x20
      handle 10x20 c=ffffff)");
  auto& bar = get<KProgressBar>("ProgressBar_hp");
  for (auto [value, width] : {std::pair(0.25f, 50), {NAN, 0}, {1.5f, 200}, {-2.f, 0}}) {
    bar.Value(value);
    EXPECT_EQ(node("ProgressBar_hp/bar").rect()->width(), width);
  }
  for (int32_t percent = 0; percent <= 100; percent++) {
    bar.Percent(percent);
    EXPECT_EQ(bar.Percent(), percent);
  }

  eng::setSlider(node("Slider_volume").path(), 0.5f);
  engine.step();
  EXPECT_NEAR(node("Slider_volume/fillArea/fillHolder/fill").rect()->width(), 150, 1);
  const Rect knob = node("Slider_volume/handleArea/handleHolder/handle").rect()->boxIn(root->node());
  // The slider starts at 100 and half of its 300 is 150, so the knob is at 250; the middle of its
  // height of 20 is at -110.
  EXPECT_LT(knob.centre().distance({250, -110}), 1);

  for (float size : {0.2f, 0.5f}) {
    get<KScrollbar>("scrollbar").size(size);
    engine.step();
  }
  // Half of the area's 200 and the handle's own 10 make 110. The size of 0.2 set before must leave
  // no trace in it.
  EXPECT_EQ(node("scrollbar/handleArea/handle").rect()->width(), 110);
}

TEST_F(Widgets, SixFingersOpenTheDevelopersOverlay) {
  const auto overlay = eng::create("host")->add<ShowInformation>();
  for (int finger = 0; finger < 6; finger++) {
    // Checked before each touch, so the overlay must still be shut with five fingers down.
    EXPECT_FALSE(overlay->show);
    eng::input().touch(finger, eng::TouchPhase::Began, {5, 5});
    engine.step(0.03, 2);
  }
  for (int finger = 0; finger < 6; finger++) eng::input().touch(finger, eng::TouchPhase::Ended, {5, 5});
  engine.step(0.03, 2);
  eng::tap("ShowInformation(Clone)/close");
  engine.step();
  EXPECT_FALSE(overlay->show);
}

TEST_F(Widgets, ShapedImages) {
  show(R"(
  chart 200x200 pivot=0.5,0.5 +PentagonImage
  cut 200x20 +UVScaleImage
  moved 100x50 +UVImage)");
  const auto sprite = eng::Sprite::of(eng::Texture::create(8, 8));
  auto& chart = get<PentagonImage>("chart");
  chart.SetValues2(1, 1, 0, 1, 1);
  EXPECT_THROW(chart.SetValues({1}), Error);
  ASSERT_EQ(chart.mesh().vertices.size(), 20u);
  // Five values make 5 quads of 4 vertices. This corner has the radius 100 and lies 18 degrees
  // above the horizontal: 100 * cos 18 = 95.1056, 100 * sin 18 = 30.9017. Vertex 6 belongs to the
  // second quad and to the value 0, so it falls on the centre.
  EXPECT_LT(chart.mesh().vertices[2].position.distance({95.1056f, 30.9017f}), 1e-3);
  EXPECT_EQ(chart.mesh().vertices[6].position, Vec2());

  auto& cut = get<UVScaleImage>("cut");
  cut.sprite(sprite);
  cut.node().rect()->setWidth(100);
  // 100 of the 200 are left, so half of the sprite is shown: its right half, and with Forward its
  // left one.
  EXPECT_EQ(cut.CalculateUV(), Rect(0.5f, 0, 0.5f, 1));
  cut.Direction(UVScaleDirection::Forward);
  EXPECT_EQ(cut.CalculateUV(), Rect(0, 0, 0.5f, 1));

  auto& moved = get<UVImage>("moved");
  moved.sprite(sprite);
  moved.scale({2, 2});
  moved.UpdateImage();
  // The box reaches from (0, -50) to (100, 0) with its middle at (50, -25). Doubled about that
  // middle, its lower left corner is at (50 - 100, -25 - 50).
  EXPECT_EQ(moved.mesh().vertices[0].position, Vec2(-50, -75));
}
