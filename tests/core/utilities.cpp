/*
 * Checks small helpers used all over the game: messages to the player, rounding, random names and
 * numbers, type checks for values from scripts, geometry on the ground, and work on scene nodes
 * and their texts. The fixture enters the texts and parameters the helpers look up. Where a helper
 * opens a window or a tip, the test replaces that method and inspects the arguments. Nodes are
 * created in the test engine's scene, whose positions and colliders the helpers then read.
 */
#include "common/TessikUtils.h"
#include "core/Global.h"
#include "core/random/RandomHelper.h"
#include "engine/Camera.h"
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/Rectangle.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/world/Collider.h"
#include "net/entities/Entity.h"
#include "net/HttpUtils.h"
#include "render/objects/TessikTweenUtils.h"
#include "Replaced.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/tips/ToolTipsManager.h"

namespace {
// The parameter 7:70 lists a closed function and the number its message mentions. The other one
// gives each language its way of writing discounts.
struct Utilities : testing::Test {
  TestEngine engine;
  TestTables tables;
  Utilities() {
    tables.text(77605, "closed {0}");
    tables.text(98, "{0} and {1}");
    tables.param(1546, "7:70");
    tables.param(280, "en:0,cn:1");
  }
};

ENUM(EquipmentType, int32_t, Ring = 3);

}  // namespace

TEST_F(Utilities, TellThePlayer) {
  std::string tips, box;
  // Takes the place of the real method and records what it is called with, so no tip has to be
  // drawn.
  Replaced show(typeOf<ToolTipsManager>(), "ShowTip",
                [&](auto arguments) { tips += fmt("{0}:{1};", arguments[1], arguments[2]); });
  EXPECT_FALSE(TessikUtils::IsDevadoFunc(7));
  // Nothing counts as closed until this flag is set, and then just the listed functions do. The
  // three calls together produce exactly one tip, for 7.
  Global::isDevado = true;
  EXPECT_FALSE(TessikUtils::IsDevadoFunc(8));
  EXPECT_TRUE(TessikUtils::IsDevadoFunc(7));
  EXPECT_EQ(tips, "32:closed 70;");
  EXPECT_EQ(HttpUtils::code, 3020);

  // With 30 bound diamonds and a price of 100 the question has to name both what the player has
  // and the missing 70.
  makeTestPlayer()->money_bind_diamond = 30;
  Replaced ask(typeOf<MessageBox>(), "ShowWithoutLabel", [&](auto arguments) { box = toText(arguments[2]); });
  TessikUtils::UseDiamondReplaceBindDiamond(100, nullptr, nullptr);
  EXPECT_EQ(box, "30 and 70");
}

TEST_F(Utilities, CountAndRound) {
  // Here a discount is the part still to be paid, and 80 is shortened to 8 while 85 stays. In
  // English it is the part saved: 100 - 80 = 20.
  EXPECT_EQ(TessikUtils::GetDiscount(80), 8);
  EXPECT_EQ(TessikUtils::GetDiscount(85), 85);
  SystemConfig::Language = "en";
  EXPECT_EQ(TessikUtils::GetDiscount(80), 20);
  EXPECT_EQ(TessikUtils::CeilToLong(-1.5f), -1);
  EXPECT_EQ(TessikUtils::DoubleCeilToLong(2.1), 3);
  // Cuts towards zero, so -1.5 gives -1 and not -2.
  EXPECT_EQ(TessikUtils::FloorToLong(-1.5f), -1);
  // A half goes to the even neighbour, which makes -2.5 into -2. 1e19 is beyond 64 signed bits and
  // throws.
  EXPECT_EQ(TessikUtils::DoubleRountToLong(-2.5), -2);
  EXPECT_THROW(TessikUtils::DoubleRountToLong(1e19), Overflow);
  // The comparison is exact: negative zero is zero, but the tiniest amount isn't.
  EXPECT_TRUE(TessikUtils::IsZeroFloat(-0.f) && !TessikUtils::IsZeroFloat(1e-38f));
  // The server's number is the upper 32 bits of the id.
  EXPECT_EQ(TessikUtils::GetServerId(7ull << 32 | 5), 7);
  EXPECT_EQ(TessikUtils::getSortId(~0u), -1);
}

TEST_F(Utilities, MakeNamesOutOfParts) {
  tables.row("name_cute_first", 5, "name = 'c5'");
  // The sixth letter of the table's name, m or f, starts each name, so a result tells which table
  // it came from.
  for (int32_t id : {1, 2, 3})
    for (auto table : {"name_male", "name_female"}) tables.row(table, id, fmt("name = '{0}{1}'", table[5], id));
  std::set<std::string> names;
  // 200 draws from 6 combinations miss one of them with a chance of about 1 in 10 to the 15th. The
  // single first part has id 5, so ids needn't start at 1.
  for (int i = 0; i < 200; i++) names.insert(TessikUtils::GetRandomName());
  EXPECT_EQ(names, (std::set<std::string>{"c5f1", "c5f2", "c5f3", "c5m1", "c5m2", "c5m3"}));
}

TEST_F(Utilities, KnowTheClassOfWhatScriptsHandOver) {
  Value payer = make<PlayerAvatar>();
  EXPECT_TRUE(TessikUtils::IsTypeof(payer, std::string(typeOf<PlayerAvatar>().name)));
  EXPECT_FALSE(TessikUtils::IsTypeof(payer, "TessikEngine.RPC.Entity")) << "only the very class";
  // The two checks treat null differently: this one throws, the next one answers false.
  EXPECT_THROW(TessikUtils::IsTypeof(Value(), "x"), NullReference);
  EXPECT_FALSE(TessikUtils::IsDataClassType(Value(), "x"));
  EXPECT_TRUE(TessikUtils::IsDataPbMopUpReward(Type::find("Common.Structs.ProtoBuf.PbMopUpReward")->make()));
  EXPECT_FALSE(TessikUtils::IsDataPbMopUpReward(payer));
  // An enum value gives its number, while a plain integer gives 0.
  EXPECT_EQ(TessikUtils::CheckAndGetData(EquipmentType::Ring), 3);
  EXPECT_EQ(TessikUtils::CheckAndGetData(5), 0);
}

TEST_F(Utilities, MeasureTheGround) {
  // Puts the points at one height, as the tests on the ground use x and z.
  auto at = [](float x, float z) { return Vec3(x, 7, z); };
  struct {
    Vec3 p1, p2, q1, q2;
    bool meet, old;
  } cases[]{{at(0, 0), at(2, 2), at(0, 2), at(2, 0), true, true},
            {at(0, 0), at(1, 0), at(2, 0), at(3, 0), false, false},
            {at(0, 0), at(1, 1), at(1, 1), at(2, 0), true, true}};
  // The three cases are a proper crossing, two pieces of the same line that lie apart, and two
  // segments that touch at their ends, which counts as meeting.
  for (auto& c : cases) {
    EXPECT_EQ(TessikUtils::CrossPoint(c.p1, c.p2, c.q1, c.q2), c.meet);
    EXPECT_EQ(TessikUtils::CrossPointOld(c.p1, c.p2, c.q1, c.q2), c.old);
  }
  EXPECT_TRUE(TessikUtils::InRect(at(5, 5), at(0, 0), at(10, 0), at(10, 10), at(0, 10)));
  EXPECT_TRUE(TessikUtils::InRect(at(5, 5), at(0, 5), at(5, 0), at(100, 5), at(5, 10))) << "level with two corners";
  EXPECT_FALSE(TessikUtils::InRect(at(15, 5), at(0, 0), at(10, 0), at(10, 10), at(0, 10)));
  Vec3 point;
  EXPECT_FALSE(TessikUtils::GetPointInTerrain(1, 2, point));
  // Without ground below, the result is false, but the point is still filled in, at height 50.
  EXPECT_EQ(point, Vec3(1, 50, 2));
  eng::Node* ground = eng::create("ground");
  // The ray finds ground by its layer. The box is 6 high, so its top lies at 3, and the point is
  // placed 0.2 above it.
  ground->layer = eng::layerOf("Terrain");
  ground->add<eng::BoxCollider>()->size({10, 6, 10});
  EXPECT_TRUE(TessikUtils::GetPointInTerrain(1, 2, point));
  EXPECT_LT(point.distance({1, 3.2f, 2}), 0.001f);
}

TEST_F(Utilities, FindTheirWayThroughTheScene) {
  auto root = eng::create("root"), menu = eng::create("menu", root), close = eng::create("close", menu);
  EXPECT_EQ(TessikUtils::GetChild(root, "close"), close);
  EXPECT_EQ(TessikUtils::GetChild(root, "none"), nullptr);
  // The path is refused until the node carries a component such as a button, whose name then
  // follows the path. The path leaves out the root.
  EXPECT_FALSE(TessikUtils::CopyGameObjectPath(close));
  EXPECT_TRUE(eng::consoleHas("无效路径:menu/close"));
  close->add<eng::Button>();
  EXPECT_EQ(TessikUtils::CopyGameObjectPath(close)->items, (std::vector<std::string>{"menu/close", "Button"}));
  close->active(false);
  // Inactive nodes are counted as well.
  EXPECT_EQ(TessikUtils::GetAllChild(root)->size(), 2u);

  menu->pos({5, 0, 0});
  // With its parent at 5 and itself at 1, the node has an offset of -4. Sorting goes by the
  // distance from root, so 1 comes before 5. Mounting keeps the offset, which puts the node at -4
  // under root.
  close->pos({1, 0, 0});
  auto nodes = make<List<Handle<eng::Node>>>(std::vector<Handle<eng::Node>>{menu, close});
  TessikUtils::SortByDistance(root, nodes);
  EXPECT_EQ((*nodes)[0], close);
  TessikUtils::MountToSomeObjWithoutPosChange(close, root);
  EXPECT_EQ(close->pos(), Vec3(-4, 0, 0));
}

TEST_F(Utilities, UnderlineATextOnce) {
  TestInterface ui;
  eng::Node* node = eng::create("name", UIManager::Instance()->UIRoot());
  // The rectangle hangs downwards from the top, so 20 becomes -20 in the position. A node outside
  // the interface's root has no such position and throws.
  node->makeRect().hang({10, 20}, {200, 24});
  EXPECT_EQ(TessikUtils::GetPosition3D(node), Vec3(10, -20, 0));
  EXPECT_THROW(TessikUtils::GetPosition3D(eng::create("elsewhere")), NullReference);

  auto text = node->add<eng::Text>();
  text->text("abcde");
  // A child beside the text shows that it isn't carried over into the underline.
  eng::create("icon", node);
  for (int i = 0; i < 3; i++) TessikUtils::CreateUnderline(text);
  // Three calls leave the icon and one underline. The assertion ends the test here, because the
  // lines below use the found node without a check.
  ASSERT_EQ(node->childCount(), 2);
  auto line = node->find("Underline");
  EXPECT_EQ(line->get<eng::Text>()->text(), "_____");
  EXPECT_EQ(line->childCount(), 0);
  // The underline must not take clicks meant for the text.
  EXPECT_FALSE(line->get<eng::Text>()->hit);
  EXPECT_EQ(line->rect()->size(), Vec2(200, 24));
  text->text("");
  TessikUtils::CreateUnderline(text);
  // The existing underline is updated to the new length but never gets shorter than one stroke.
  EXPECT_EQ(node->find("Underline")->get<eng::Text>()->text(), "_");
}

TEST_F(Utilities, DrawRandomNumbersWithinTheirBounds) {
  using R = Tessik::Util::RandomHelper;
  using L = GameLoader::Utils::RandomHelper;
  std::set<int32_t> below;
  for (int i = 0; i < 200; i++) below.insert(L::GetRandomIntWithMax(-3));
  // The bound itself is left out for negative numbers too: -3 allows -2, -1 and 0. For the same
  // reason 0 and 1 both leave nothing but 0.
  EXPECT_EQ(below, (std::set<int32_t>{-2, -1, 0}));
  EXPECT_EQ(R::GetRandomInt(0) + R::GetRandomInt(1), 0);
  EXPECT_EQ(R::GetRandomInt(7, 3), 3);
  EXPECT_EQ(L::GetRandomFloatWithMinAndMax(5, 5), 5);
  // An alpha outside 0 to 255 is brought to the nearer end.
  EXPECT_EQ(R::GetRandomColor(300).a, 255);
  EXPECT_EQ(L::GetRandomColorWithAlpha(-4).a, 0);
  EXPECT_EQ(L::GetRandomVector3WithMax(2).z, 0);
  EXPECT_NEAR(R::GetRandomNormalVector3().length(), 1, 1e-5);
  // The circle lies flat: the second argument becomes the height, and the radius limits x and z
  // alone.
  const Vec3 point = R::GetRandomVector3InRangeCircle(3, 1.5f);
  EXPECT_TRUE(point.y == 1.5f && point.flat().length() <= 3);
}
