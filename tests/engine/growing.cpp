/*
 * Checks that a view can make the children it declares when its panel comes from a bundle, and
 * that the result can be saved as a template. The views name children by path; adding a view fills
 * them in before it wakes, and an import step then reshapes the buttons. Nodes created by hand
 * don't grow, so there a missing child stays null and is reported.
 */
#include "engine/assets/AssetLibrary.h"
#include "engine/assets/Bundle.h"
#include "engine/ChildOf.h"
#include "engine/Rectangle.h"
#include "engine/templates/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
class ItemView : public eng::Component {
  CLASS(ItemView, eng::Component);
  eng::ChildOf<eng::Text> name{this, "Label_name"};
};
class MarketView : public eng::Component {
  CLASS(MarketView, eng::Component);
  eng::ChildOf<eng::Button> close{this, "Container_top/Button_close"};
  eng::ChildOf<eng::Text> title{this, "Container_top/Label_title"};
  eng::ChildOf<eng::Node> item{this, "ScrollView_goods/mask/content/item"};
  eng::ChildOf<eng::Image> hint{this, "Image_hint", eng::kOptional};
  // Uses a child at once, which works only if the children are there before wake runs.
  void wake() override { title->text("awake"); }
};

// Stands for the interface kit: buttons become buttons, with a part that it moves the label into.
int imported = 0;
void importButtons(eng::Node& root) {
  for (int i = 0; i < root.childCount(); i++) {
    eng::Node* child = root.child(i);
    // Goes down first, so the holder made below isn't visited itself.
    importButtons(*child);
    if (!child->name.starts_with("Button")) continue;
    imported++;
    child->add<eng::Button>();
    auto holder = make<eng::Node>("holder");
    holder->makeRect();
    holder->parent(child, false);
    holder->rect()->at({7, -7});
    // The label moves one level down, to "holder/label", so a view that names the button must not
    // rely on where its label is.
    child->find("label")->parent(holder.get());
  }
}
}  // namespace
DESCRIBE(ItemView, MarketView)

TEST(Growing, MakesWhatAViewDeclares) {
  TestEngine e;
  // The counter is global and outlives an engine, so it starts anew here.
  imported = 0;
  eng::assets().importStep = &importButtons;
  auto panel = eng::spawn(eng::Bundle::read("Resources/gui/container_market.prefab")->main());
  EXPECT_EQ(panel->childCount(), 0);
  auto view = panel->add<MarketView>();
  EXPECT_EQ(view->title->text(), "awake");
  EXPECT_EQ(imported, 1);
  // The import step and the view both want a Button on this node; there must be just one.
  EXPECT_EQ(view->close->node().all<eng::Button>().size(), 1u);
  // Both paths begin with Container_top, which must be made once and shared.
  EXPECT_EQ(view->close->node().parent(), view->title->node().parent());
  EXPECT_FALSE(view->close->node().rect()->at() == view->title->node().rect()->at());
  EXPECT_EQ(view->item->parent()->role, "List");
  // The item serves as a pattern for the copies spawned from it, so it stays hidden itself.
  EXPECT_FALSE(view->item->activeSelf());
  EXPECT_EQ(view->hint.get(), nullptr);
  EXPECT_EQ(panel->find("Image_hint"), nullptr) << "looking grows nothing";
  EXPECT_TRUE(eng::findOrGrow<eng::Image>(*panel, "Container_icons/3"));

  auto item = eng::spawn(view->item, view->item->parent());
  EXPECT_EQ(item->add<ItemView>()->name->text(), "") << "usable before the item was active";
}

TEST(Growing, GivesAFirstDraftOfTheTemplate) {
  TestEngine e;
  eng::assets().importStep = &importButtons;
  auto panel = eng::spawn(eng::Bundle::read("Resources/gui/container_market.prefab")->main());
  panel->name = "container_market";
  panel->add<MarketView>();
  // The view goes before saving, while the children that it grew remain.
  eng::destroyNow(panel->get<MarketView>());
  std::string draft = eng::save(*panel);
  // What the import step adds must stay out of the draft, because the step runs again when the
  // draft is read.
  EXPECT_EQ(draft.find("holder"), draft.npos) << draft;
  EXPECT_EQ(draft.find("+eng.Button"), draft.npos) << draft;
  EXPECT_EQ(join(eng::check("draft", draft), "\n"), "");
  auto again = eng::spawn(eng::Template::read("draft", draft));
  // The root gets the same name as before, so that the two texts can be compared whole.
  again->name = "container_market";
  EXPECT_EQ(eng::save(*again), draft);
  EXPECT_TRUE(again->add<MarketView>()->close->node().find("holder/label"));
}

TEST(Growing, IsForGrownTreesOnly) {
  TestEngine e;
  auto panel = eng::create("panel");
  auto view = panel->add<MarketView>();
  EXPECT_EQ(view->close.get(), nullptr);
  // The missing child shows when it is used. The console names its full path, but says nothing of
  // the optional one.
  EXPECT_THROW(view->close->clicked.run(), NullReference);
  EXPECT_TRUE(eng::consoleHas("MarketView misses the Button panel/Container_top/Button_close"));
  EXPECT_FALSE(eng::consoleHas("Image_hint"));
  EXPECT_EQ(eng::findOrGrow(*panel, "a"), nullptr);
}
