// The widgets that need the tables, scripts and actors of the whole client. SHOTS=FOLDER saves their pictures.
#include "actor/ACTActor.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/templates/Template.h"
#include "engine/ui/gestures.h"
#include "engine/window/window.h"
#include "engine/world/Renderer.h"
#include "items/itemCreators.h"
#include "PracticeClient.h"
#include "storage/SystemConfig.h"
#include "tests/shared/TestInterface.h"
#include "ui/models/ModelComponent.h"
#include "ui/models/PerspectiveModelComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "ui/widgets/effects/BlurColorRimComponent.h"
#include "ui/widgets/growing/MaterialIcon.h"
#include "ui/widgets/items/CurrencyItem.h"
#include "ui/widgets/items/RewardItem.h"
#include "ui/widgets/layout/textHelpers.h"
#include "ui/widgets/lists/CategoryList.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/people/HeadIconContainer.h"
#include "ui/widgets/people/ranks.h"
#include "ui/widgets/stars.h"
#include "ui/widgets/widgets.h"
#include "world/player/PlayerAvatar.h"

namespace {

constexpr int32_t kGoldItem = 1, kPotionItem = 7;

// Each test gets a whole practice client of its own and one panel, built by show, on which add and
// text find widgets by their path. The client is declared before the panel's handle because
// members are destroyed in reverse order.
struct WidgetGallery : testing::Test {
  // Static, because it is called while the members are still being initialised. A window, though
  // hidden, is asked for just when pictures are wanted.
  static eng::Options options() {
    eng::Options options;
    if (std::getenv("SHOTS")) options.window = "hidden";
    return options;
  }
  PracticeClient game{{}, options()};
  Handle<BasePanel> root;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain)->active(false);  // it would cover the gallery
  }
  void show(const std::string& lines) {
    // The lines continue the root's own line, so words before the first line break, such as
    // "img=panel", belong to the root and the indented lines after it become its children.
    const auto model = eng::Template::read("gallery", "node 1\ngallery 720x1440 layer=UI " + lines);
    root = eng::spawn(model, UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel))->add<BasePanel>();
    root->node().layerAll(5);
  }
  template<class T> T& add(std::string_view path) { return *Ref(root->AddChildComponent<T>(path)); }
  std::string text(std::string_view path) { return Ref(root->GetChildComponent<eng::Text>(path))->text(); }
  void shoot(const std::string& name) {
    // The half second passes whether or not a picture is saved, so a test behaves the same with
    // and without SHOTS, and the expectations after a shot may count on that time.
    game.run(0.5);
    if (const char* folder = std::getenv("SHOTS")) EXPECT_TRUE(eng::saveShot(fmt("{0}/{1}.png", folder, name)));
  }
};

TEST_F(WidgetGallery, ACountStandsOnItsBackgroundAlsoWhereTextsRunToTheLeft) {
  SystemConfig::isTestArabic = true;
  show("grown");
  auto& slot = add<MaterialIcon>("Container_slot");
  slot.SetData(kPotionItem, 25);
  // Measures from the slot's left edge. The slot's own box is subtracted because its origin need
  // not lie on that edge.
  const auto left = [&](std::string_view part) {
    return TestInterface::part(slot, part).rect()->boxIn(slot.node()).x - slot.node().rect()->box().x;
  };
  EXPECT_EQ(left("Label_txtshuliang"), 10);
  EXPECT_EQ(left("ScaleImage_sharedshuliangbg"), 11);
  EXPECT_EQ(partOf<eng::Text>(slot.node(), "Label_txtshuliang").align(), 3);
}

TEST_F(WidgetGallery, CellsShowTheirItemsAndForgetTheOnesBefore) {
  show("grown");
  auto& cell = add<ItemGrid>("Container_cell");
  cell.SetItemData(kPotionItem, 1);
  // A single item shows no number. With a second amount given, 2 of 2 and 1 of 2 are written with
  // different texts of the language table.
  EXPECT_EQ(text("Container_cell/Label_txtshuliang"), "");
  cell.SetItemDataWithGrey(kPotionItem, 2, 2);
  EXPECT_EQ(text("Container_cell/Label_txtshuliang"), ExtensionUtil::ToLanguage(19001, "2", "2"));
  cell.DecreaseHadNum();
  EXPECT_EQ(text("Container_cell/Label_txtshuliang"), ExtensionUtil::ToLanguage(19002, "1", "2"));

  // One item info is shared by several cells. The cell that keeps it must show its mark; the
  // reused one and the reward get a plain item afterwards and must drop what the first had
  // switched on.
  const auto broken = ItemInfoCreator::CreateItemInfo(kPotionItem, 25);
  broken->CellItem->item_data->is_bind = 1;
  broken->CellItem->item_data->extend = make<Map<std::string, Value>>();
  broken->CellItem->item_data->extend->set("break_state", 1);
  auto &marked = add<ItemGrid>("Container_marked"), &reused = add<ItemGrid>("Container_reused");
  marked.SetItemDataWithBaseItemInfo(broken);
  reused.SetItemDataWithBaseItemInfo(broken);
  reused.SetItemData(kGoldItem, 1234567);
  add<ItemGrid>("Container_empty").Clear();
  auto& reward = add<RewardItem>("Container_reward");
  reward.SetItemDataWithBaseItemInfo(broken.get());
  reward.SetItemData(1, 30);
  EXPECT_FALSE(reward.stack());
  auto& glowing = add<ItemGrid>("Container_glowing");
  glowing.SetItemData(kPotionItem, 3);
  int iconsLoaded = 0;
  glowing.SetLoadCallback([&](eng::Node*) { iconsLoaded++; });

  auto& icon = add<HeadIconContainer>("Container_head");
  icon.SetIcon(1);
  icon.AddSprite("star");
  // The same icon again must still replace the sprite added in between, so the holder ends with
  // "gold" and not with "star".
  icon.SetIcon(1);
  auto& gold = add<AutoUpdateCurrencyItem>("Container_gold");
  gold.SetInfo(kGoldItem);
  // From here to the clock the widgets have no expectations of their own: they are filled to
  // appear in the picture, and fail the test if they throw.
  for (const int32_t rank : {1, 2, 3, 5, 42, 100, 0}) add<RankContainer>(fmt("Container_rank{0}", rank)).SetRank(rank);
  add<StarLevelComponent>("Container_stars").SetData(3, true);
  add<ArtNumberList>("Container_power").SetNumber(90210);
  add<SlashText>("Container_price").Text("1200");
  root->GetChildComponent<eng::Text>("Label_txtLink")->text("A link");
  add<Underline>("Label_txtLink");
  add<Countdown>("Label_txtClock").StartCountdown(30);
  auto& choice = add<DropDownList>("Container_choice");
  choice.SetNames({"All", "Blue", "Gold"}, 1);
  auto& bag = add<PageableScrollView>("ScrollView_bag");
  bag.LayOut({.columns = 6, .items = 42});
  // The 200 records are the same item info, created once. The bag needs just 42 cells for them,
  // seven rows of six.
  bag.SetDataList<ItemListGrid>(std::vector(200, ItemInfoCreator::CreateItemInfo(kPotionItem, 9)));
  choice.OnClickDown();

  // The amount is changed on the server, so the label proves the whole way from there through the
  // client's player to the widget, which nobody tells to refresh.
  game.server.run("player.entity.money_gold = 4321");
  EXPECT_TRUE(game.until([&] { return text("Container_gold/Label_txtGold") == "4321"; }));
  glowing.UpdateParticle("fx_ui_glow");
  game.run(0.45);  // until its particles come out from behind the cell
  shoot("cells");
  // As the first child the glow is drawn before the rest of the cell and so lies beneath it.
  EXPECT_EQ(glowing.node().child(0)->name, "fx_ui_glow");
  EXPECT_GT(iconsLoaded, 0);
  EXPECT_TRUE(marked.node().find("holder")->activeSelf());
  EXPECT_FALSE(reused.node().find("holder")->activeSelf());
  EXPECT_EQ(icon.node().find("holder")->get<eng::Image>()->sprite()->name, "gold");

  int taps = 0;
  cell.onClick = [&] { taps++; };
  // The handler stays set both times, so the count of 1 shows that the switch alone blocks the
  // second tap.
  for (const bool isClickable : {true, false}) {
    cell.IsClickable(isClickable);
    eng::tap(cell.node().path());
    game.run(0.1);
  }
  EXPECT_EQ(taps, 1);
}

TEST_F(WidgetGallery, TheNewestModelWinsAndTurnsOnADrag) {
  show(R"(img=panel
  Container_hero 340x480 @10,-60 img=inset
  Container_boss 340x300 @370,-60 img=inset
  Container_wing 340x200 @370,-400 img=inset
  Container_path 340x300 @10,-620 img=inset
  Container_cleared 10x10
  List_categoryList 300x1440 @500,-700
    item 220x60 off
      Button_back fill
        label fill
      Button_checkmark fill img=button_gold
        label fill
        icon 48x48 @160,-6 c=00000000
)");
  auto& hero = add<ModelComponent>("Container_hero");
  int told = 0;
  // The second request comes before the first has loaded and replaces it. Had the boss been
  // reported too, told would be 101 and not 1, and a second actor might stand below the node.
  hero.LoadBossModel(1001, [&] { told += 100; });
  hero.ShowAvatar({.vocation = 1, .wing = 1}, [&](ACTActor*) { told++; });
  auto &boss = add<ModelComponent>("Container_boss"), &cleared = add<ModelComponent>("Container_cleared");
  boss.LoadBossModel(1001);
  cleared.ShowAvatar({.vocation = 2});
  // Cleared while still loading: the model must not turn up later, which is checked once the
  // others have arrived.
  cleared.ClearModelGameObject();
  add<ModelComponent>("Container_wing")
      .LoadEquipModelAlone(1, 1, EQUIPTYPE::EquipType_Wing, true,
                           make<List<float>>(std::vector<float>{1.5f, 0, 0.4f, 0, 180, 0}));
  // The third value is no number, so the load must also get past a text that can't be read
  // throughout.
  add<PathModelComponent>("Container_path").LoadModel("Characters/npc_1.prefab", "1,2,x,4,5,6,7");
  root->GetChildComponent<CategoryList>("List_categoryList")
      ->SetDataList({"Swords", "Bows", "Staffs", "Rings"}, {1, 7, 1, 7}, 0);
  ASSERT_TRUE(game.until([&] { return hero.model() && boss.model(); }));
  shoot("models");
  EXPECT_EQ(told, 1);
  EXPECT_EQ(hero.node().below<ACTActor>().size(), 1u);
  EXPECT_FALSE(cleared.model());
  // The model stands in the middle of the 340 wide frame, at x 170, and on its lower edge, at y
  // -480.
  EXPECT_EQ(hero.model()->localPos(), Vec3(170, -480, 1000));

  const Handle figure = hero.model();
  // A different wing for the same vocation is put on the figure already there. The handle taken
  // above is still used after the drag, so a newly loaded figure would fail the test.
  hero.LoadAvatarModelWithSkinAndWing(1, 0, 0);
  EXPECT_TRUE(figure == hero.model());
  hero.LoadAvatarModelWithSkinAndWing(1, 0, 1);
  eng::drag(hero.node().path(), 80, 0);
  shoot("turned");
  EXPECT_LT(figure->localEuler().y, 170);
  // The figure goes with its panel, and the handle then reads as empty instead of keeping it
  // alive.
  eng::destroyNow(&root->node());
  EXPECT_FALSE(figure);
}

TEST_F(WidgetGallery, APerspectiveModelHasItsCameraAndTheLastBackdrop) {
  show("\n  Container_hero 300x600 @390,-300\n  Container_blur 300x600 @20,-60");
  auto& hero = add<PerspectiveModelComponent>("Container_hero");
  int backdrops = 0;
  // The listener is added before either load, so a count of 1 means that the pet's backdrop,
  // replaced before it came, was not reported.
  hero.onBgLoaded.AddListener([&] { backdrops++; });
  hero.LoadPetModel(3001, 0);
  hero.LoadAvatarModelWithSkinAndWing(1, 0, 1);
  // The model's camera is recognised by its order of 25 among the active ones. It must be on while
  // the model is shown and off again after clearing, or it would go on drawing an empty scene.
  const auto isOn = [] { return std::ranges::any_of(eng::activeCameras(), [](auto c) { return c->order == 25; }); };
  ASSERT_TRUE(game.until([&] { return hero.model() && isOn(); }));
  add<BlurColorRimComponent>("Container_blur").Execute();
  shoot("perspective");
  EXPECT_EQ(backdrops, 1);
  EXPECT_EQ(eng::find("ModelBg")->get<eng::Renderer>()->shown()->texture("_MainTex")->name, "bgimage5");
  hero.ClearModelGameObject();
  EXPECT_FALSE(isOn());
}

}  // namespace
