/*
 * Checks the text format for trees of nodes: reading it into a template, spawning copies, saving a
 * tree as text, using one template inside another, and reporting errors. Most cases go through
 * Template::read, which stops at the first damage with a FormatError, while check gathers the
 * problems into a list. One sample text and one sample component serve both the reading and the
 * saving test, so a change to either affects both.
 */
#include "engine/templates/Template.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/assets.h"
#include "engine/Rectangle.h"
#include "engine/system/files.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "kernel/text.h"
#include "TestEngine.h"

// Has a member for each kind of value that the sample text sets: numbers, words, an enum, vectors,
// lists, and references to nodes, components and sprites.
class TemplateSample : public eng::Component {
  CLASS(TemplateSample, eng::Component);
  NESTED_ENUM(Mood, int32_t, Calm, Angry);
  FIELD(0, int32_t, number, 7);
  FIELD(0, bool, flag);
  FIELD(0, std::string, words);
  FIELD(0, Mood, mood, Mood::Calm);
  FIELD(0, Vec3, place);
  FIELD(0, Color, color);
  FIELD(0, std::vector<std::string>, list);
  FIELD(0, Handle<eng::Node>, other);
  FIELD(0, Ref<eng::Sprite>, sprite);
  FIELD(0, std::vector<Ref<eng::Text>>, labels);
};

namespace {
// The first line gives the version of the format, and two blanks of indentation make one level.
// After the name come size, @position, quoted text and key=value settings. A plus sign adds a
// component, and the settings after it go to that component's members. Prefixes such as Label_ and
// Button_ bring components and children of their own. The string is raw, so its backslashes reach
// the reader unchanged.
constexpr const char* kMarket = R"(node 1
# The market.
Container_market 720x1440
  Label_txtTitle 300x30 @210,-30 "Market \"1\"" fs=24 al=4
  Button_close 64x64 @640,-20 c=ff0000cc
  ScrollView_goods 680x900 @20,-120
    mask fill
      content =List:pageable 680x900
        item 680x96 off
          Image_icon 80x80 @8,-8 img=sword
  "two words" scale=2 rot=0,90,0 layer=Terrain tag=Player
    plain +TemplateSample number=-3 flag=true words="a b" mood=Angry place=1,2,3 list=x;y\;z other=../../Button_close sprite=sword labels=../../Label_txtTitle enabled=false
)";
}  // namespace
DESCRIBE(TemplateSample)

TEST(Templates, SayWhatIsInATree) {
  TestEngine e;
  Ref<eng::Template> market = eng::Template::read("market", kMarket);
  eng::Node* root = eng::spawn(market);
  // Spawning marks the copy in its name; the saving test has to undo this.
  EXPECT_EQ(root->name, "Container_market(Clone)");
  EXPECT_EQ(root->rect()->size(), Vec2(720, 1440));

  eng::Node* title = root->find("Label_txtTitle");
  EXPECT_EQ(title->get<eng::Text>()->text(), "Market \"1\"");
  EXPECT_EQ(title->get<eng::Text>()->size(), 24);
  EXPECT_EQ(title->get<eng::Text>()->align(), 4);
  EXPECT_EQ(title->rect()->at(), Vec2(210, -30));

  // Colours are written as red, green, blue and alpha in hex: cc is 204.
  EXPECT_EQ(root->find("Button_close")->get<eng::Image>()->color(), Color(Color32(255, 0, 0, 204)));
  // The text doesn't list this child or the next one; they come from the prefix Button_.
  EXPECT_TRUE(root->find("Button_close/label")->get<eng::Text>()) << "buttons have a label";
  EXPECT_FALSE(root->find("Button_close/sharedtishi")->activeSelf());

  eng::Node* item = root->find("ScrollView_goods/mask/content/item");
  EXPECT_FALSE(item->activeSelf());
  EXPECT_EQ(item->parent()->role, "List:pageable");
  // The mask has no size of its own and takes the 680x900 of the scroll view through the word
  // fill.
  EXPECT_EQ(item->parent()->parent()->rect()->size(), Vec2(680, 900)) << "it fills its parent";
  EXPECT_EQ(item->find("Image_icon")->get<eng::Image>()->sprite()->name, "sword");

  eng::Node* odd = root->find("two words");
  EXPECT_EQ(odd->layer, 9);
  EXPECT_EQ(odd->tag, "Player");
  TemplateSample* sample = odd->find("plain")->get<TemplateSample>();
  EXPECT_EQ(sample->number, -3);
  EXPECT_TRUE(sample->flag);
  EXPECT_EQ(sample->mood, TemplateSample::Mood::Angry);
  EXPECT_EQ(sample->place, Vec3(1, 2, 3));
  // A semicolon parts the entries, and a backslash before it makes it part of the text: x;y\;z
  // gives "x" and "y;z".
  EXPECT_EQ(sample->list, (std::vector<std::string>{"x", "y;z"}));
  // Paths start at the node that holds the component: from plain, two steps up lead to the root,
  // then down to the button.
  EXPECT_EQ(sample->other, root->find("Button_close")) << "of the copy, not of the template";
  // The path names a node, but the member gets the text component on it.
  EXPECT_EQ(sample->labels.at(0), title->get<eng::Text>());
  EXPECT_EQ(sample->sprite, item->find("Image_icon")->get<eng::Image>()->sprite());
  EXPECT_FALSE(sample->enabled());
}

TEST(Templates, AreSavedAsTheyWereRead) {
  TestEngine e;
  eng::Node* root = eng::spawn(eng::Template::read("market", kMarket));
  root->name = "Container_market";
  // Takes away a child that the name alone would create again on reading, so the saved text has to
  // prevent that. It does so with the lone = after Button_close.
  eng::destroyNow(root->find("Button_close/label"));
  // The prefix Label_ stands for a text only, so the image has to be written out as an added
  // component.
  root->find("Label_txtTitle")->add<eng::Image>()->color({0.1f, 0.2f, 0.3f, 0.4f});
  std::string saved = eng::save(*root);
  EXPECT_NE(saved.find("Label_txtTitle 300x30 @210,-30 \"Market \\\"1\\\"\" fs=24 al=4 +eng.Image"), saved.npos)
      << saved;
  EXPECT_NE(saved.find("Button_close = 64x64"), saved.npos) << "its name would bring the label back";
  EXPECT_NE(saved.find("other=../../Button_close"), saved.npos);
  Ref<eng::Template> again = eng::Template::read("saved", saved);
  // Reading and saving again must give the very same text, which also covers the fractions of the
  // colour.
  EXPECT_EQ(eng::save(*again->root), saved);
}

TEST(Templates, TakeOtherTemplates) {
  TestEngine e;
  std::string folder = e.options.packagedDir + "/Resources/gui";
  eng::replaceFile(folder + "/box.prefab", "node 1\nbox 100x50\n  Label_a \"old\"\n  Label_b \"stays\"\n");
  // This template uses itself; reading it must end in an error instead of an endless descent.
  eng::replaceFile(folder + "/loop.prefab", "node 1\nloop 100x50\n  deeper use=gui/loop.prefab\n");
  // Lines below a use change the tree that was taken over: Label_a exists and gets a new text,
  // Label_c is added, and Label_b stays untouched, which makes three children.
  auto made = eng::Template::read(
      "t", "node 1\nroot 500x500\n  first use=gui/box.prefab @5,-5\n    Label_a \"new\"\n    Label_c\n");
  eng::Node* first = made->root->find("first");
  EXPECT_EQ(first->rect()->size(), Vec2(100, 50));
  EXPECT_EQ(first->rect()->at(), Vec2(5, -5));
  EXPECT_EQ(first->childCount(), 3);
  EXPECT_EQ(first->find("Label_a")->get<eng::Text>()->text(), "new");
  EXPECT_EQ(first->find("Label_b")->get<eng::Text>()->text(), "stays");
  EXPECT_THROW(eng::Template::read("t", "node 1\nroot use=gui/loop.prefab\n"), FormatError);
}

TEST(Templates, NameThePlaceOfDamage) {
  TestEngine e;
  // Each text is paired with a part of the expected message. Lines and columns count from 1: in "a
  // 10x10 blah" the unknown word starts at column 9.
  const std::pair<const char*, const char*> cases[] = {
      {"", "line 1, column 1: the first line"},
      {"node 2\na", "line 1, column 1"},
      {"node 1\n", "one root, not 0"},
      {"node 1\na\nb", "one root, not 2"},
      {"node 1\na\n   b", "line 3, column 4: each level is indented by two blanks"},
      {"node 1\na\n    b", "line 3, column 5: the line is indented too far"},
      {"node 1\na \"b", "line 2, column 3: the quotes are not closed"},
      {"node 1\na \"\\x\"", "line 2, column 4: an unknown escape"},
      {"node 1\na 10x10 blah", "line 2, column 9: the word \"blah\" is unknown"},
      {"node 1\na 10x10 fs=big", "line 2, column 9: \"big\""},
      {"node 1\na +Nothing", "line 2, column 3: there is no component class Nothing"},
      {"node 1\na +TemplateSample nmber=1", "line 2, column 19: TemplateSample has no member \"nmber\""},
      {"node 1\na +TemplateSample other=b/c", "line 2, column 19: \"b/c\" leads to no eng.Node"},
      {"node 1\na +eng.Node", "line 2, column 3: eng.Node can't be added"},
  };
  for (auto& [text, problem] : cases) {
    try {
      eng::Template::read("box.prefab", text);
      // Reached only if the damaged text was read without an exception.
      ADD_FAILURE() << text;
    } catch (const FormatError& error) {
      EXPECT_NE(error.message().find(problem), std::string::npos) << error.message();
      EXPECT_TRUE(error.message().starts_with("box.prefab: ")) << error.message();
    }
  }
}

TEST(Templates, AreChecked) {
  TestEngine e;
  auto problems = eng::check("x", "node 1\nButton_a 10x10 blah img=missing\n  label\n  sharedtishi\nToggle_b 9x9\n");
  // Stops the test on a wrong count, since the lines below index the list.
  ASSERT_EQ(problems.size(), 3u) << join(problems, "\n");
  EXPECT_EQ(problems[0], "x: line 2, column 16: the word \"blah\" is unknown");
  // Button_a lists its children and draws no complaint, unlike the empty Toggle_b.
  EXPECT_EQ(problems[1], "x: line 5, column 1: Toggle_b should have back, image, checkmark");
  EXPECT_EQ(problems[2], "x: line 2, column 21: there is no Sprite missing");
}
