// Every registered panel, in the whole client: opened, clicked through and closed. SHOTS=FOLDER saves its picture
// (./test shots), PANELS=27,99 takes only those, SCREEN=720,1280 opens them on a screen of that size.
#include "core/log/LoggerHelper.h"
#include "engine/ui/EventSystem.h"
#include "engine/window/window.h"
#include "loading/ProgressBar.h"
#include "panelSamples.h"
#include "PracticeClient.h"
#include "ui/kit/lists/KListItemBase.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/lists/PageableScrollView.h"

namespace {

std::string fromEnvironment(const char* name) { return std::getenv(name) ? std::getenv(name) : ""; }

class PanelTour {
 public:
  PanelTour() : game_({}, options()) {}

  testing::AssertionResult begin() {
    const auto entered = game_.play("lib/enter");
    if (entered) ProgressBar::Instance->CloseImmediate();
    // Some clicks send the hero hunting, and the bars and numbers of a fight would count as nodes of the open panel.
    game_.server.run(R"(for _, monster in ipairs(entities(player.map, "Monster")) do monster:remove() end
                        function settleMonster() end)");
    game_.run(1);
    takeErrors();
    return entered;
  }

  // The first visit may leave what stays for good: the panel of a permanent module, a cached model. Later ones may not.
  void visit(int32_t id) {
    const std::string name = fmt("{0}-{1}", id, panels().GetPanelClassName(id));
    SCOPED_TRACE("the panel " + name);
    closeAll();
    if (!open(id)) return;
    if (const std::string folder = fromEnvironment("SHOTS"); !folder.empty())
      EXPECT_TRUE(eng::saveShot(folder + "/" + name + ".png"));
    if (!isOnlyLookedAt(id)) clickThrough(id);
    closeAll();
    if (open(id)) closeAll();
    EXPECT_TRUE(leavesNothing(id)) << "nodes pile up with each opening";
    EXPECT_EQ(takeErrors(), "");
  }

 private:
  static eng::Options options() {
    eng::Options options;
    if (!fromEnvironment("SHOTS").empty()) options.window = "hidden";
    if (const std::string size = fromEnvironment("SCREEN"); !size.empty()) options.set("screen", size);
    return options;
  }
  static PanelManager& panels() { return *PanelManager::Instance(); }

  // A panel may close itself at once, when it has nothing to show.
  bool open(int32_t id) {
    UIManager::Instance()->ShowPanel(id, sampleDataOf(id));
    EXPECT_TRUE(game_.until([=] { return !panels().IsPanelLoaded(id); }, 5)) << "it doesn't load";
    game_.run(0.2);
    EXPECT_EQ(takeErrors(), "");
    return panels().IsPanelShowing(id);
  }

  void closeAll() {
    for (int round = 0; round < 2; round++) {  // a panel may open another one when it closes
      panels().CloseAllShowPanel();
      game_.run(0.15);
    }
    for (int32_t id : panels().RegisteredPanels())
      if (const BasePanel* closed = panels().GetPanel(id); closed && !panels().IsPanelShowing(id))
        EXPECT_FALSE(closed->node().activeSelf()) << id << " is closed, but active";
    EXPECT_TRUE(!panels().CanShowMainUILayer() ||
                UIManager::Instance()->GetLayerVisibility(TessikUILayer::LayerUIMain));
  }

  // Each button, toggle and first item of a list once, also those that come into view by an earlier click.
  void clickThrough(int32_t id) {
    constexpr size_t kMostClicks = 60;
    OrderedSet<std::string> clicked;
    while (clicked.size() < kMostClicks && (panels().IsPanelCanvasEnable(id) || open(id))) {
      eng::Component* target = nextTarget(*panels().GetPanel(id), clicked);
      if (!target) return;
      const std::string path = target->node().path();
      click(*target);
      game_.run(0.1);
      EXPECT_EQ(takeErrors(), "") << "after a click on " << path;
      if (const BasePanel* panel = panels().GetPanel(id)) expectFullLists(*panel);
    }
  }

  // An endless list moves its few items along. While it scrolls it needs two rows more than its window shows.
  static void expectFullLists(const BasePanel& panel) {
    for (PageableScrollView* view : panel.node().below<PageableScrollView>()) {
      KList& list = *view->List();
      const float row = list.ItemSize().y + float(list.TopToDownGap());
      const auto rows = float(list.Count() / list.LeftToRightCount() - 2);
      if (list.Count() < list.dataCount)
        EXPECT_LE(view->ScrollRect()->node().rect()->height(), rows * row) << view->node().path();
    }
  }

  // What closes the panel comes last, so that a panel which is made anew each time shows all it has.
  static eng::Component* nextTarget(const BasePanel& panel, OrderedSet<std::string>& clicked) {
    auto parts = panel.node().below<eng::Component>();
    std::ranges::stable_partition(parts, [](auto* part) { return !contains(lower(part->node().name), "close"); });
    for (eng::Component* part : parts) {
      const bool isFirstItem = cast<KListItemBase>(part) && cast<KListItemBase>(part)->Index == 0;
      const bool isWidget = cast<eng::Button>(part) || cast<eng::Toggle>(part);
      const KListItemBase* row = part->node().above<KListItemBase>();
      if ((isFirstItem || isWidget) && part->active() && (!row || row->Index == 0) && clicked.add(part->node().path()))
        return part;
    }
    return nullptr;
  }

  // Past the pointer: what a window or another panel hides is tried as well.
  static void click(eng::Component& target) {
    try {
      target.pointerClick(*make<eng::PointerEvent>());
    } catch (...) {
      eng::printCurrentError("a click");
    }
  }

  // The world goes on meanwhile, and may add to the main interface once.
  bool leavesNothing(int32_t id) {
    for (int round = 0; round < 3; round++) {
      const size_t before = nodesOfInterface();
      if (open(id)) closeAll();
      if (nodesOfInterface() <= before) return true;
    }
    return false;
  }

  static size_t nodesOfInterface() {
    size_t count = 0;
    UIManager::Instance()->UIRoot()->each([&](eng::Node&) { count++; });
    return count;
  }

  static std::string takeErrors() {
    LoggerHelper::Release();
    std::string errors;
    for (const eng::ConsoleLine& line : eng::consoleLines())
      if (line.kind != eng::LineKind::Plain) errors += line.text.substr(0, 600) + "\n";
    eng::clearConsole();
    return errors;
  }

  PracticeClient game_;
};

class EveryPanel : public testing::TestWithParam<size_t> {};

}  // namespace

TEST_P(EveryPanel, OpensTakesClicksAndCloses) {
  PanelTour tour;
  ASSERT_TRUE(tour.begin());
  for (const int32_t id : panelsOfShare(GetParam())) tour.visit(id);
}
INSTANTIATE_TEST_SUITE_P(Panels, EveryPanel, testing::Range<size_t>(0, kPanelShares));
