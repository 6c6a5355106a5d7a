// A template that lacks a part costs its panel an error line, not the client. Panels open without one part after the
// other; when one of these openings ends the process, something uses that part unchecked. Each run tries every twelfth
// part. EVERY=1 TEST_SECONDS=9999 ./test EveryPart tries them all, and PANEL=27 EVERY=1 those of one panel.
#include <sanitizer/common_interface_defs.h>
#include <unistd.h>

#include "panelSamples.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

namespace {
constexpr size_t kTours = 4;  // side by side
class EveryPart : public testing::TestWithParam<size_t> {};

std::string missingPart;
void tellMissingPart() { fprintf(stderr, "without %s\n", missingPart.c_str()); }

// Taps all that can be tapped, as far as it is still there.
void tapAll(eng::Node& panel) {
  for (const Handle<eng::Component> part : panel.below<eng::Component>())
    if (part && part->active() && part->node().hears(eng::kPointerClick))
      eng::printErrors("a tap", [&] { part->pointerClick(*make<eng::PointerEvent>()); });
}

// Opens a panel, ends one of its views, taps all that is left, shows the panel its data again and closes it. Answers
// how many views it has.
size_t useWithout(size_t view, int32_t id, PracticeClient& game) {
  alarm(60);
  PanelManager& panels = *PanelManager::Instance();
  const auto show = [&] {
    eng::printErrors("opening", [&] { UIManager::Instance()->ShowPanel(id, sampleDataOf(id)); });
    for (int frame = 0; frame < 3; frame++) game.frame();
  };
  show();
  if (!panels.GetPanel(id)) return 0;
  const Handle<eng::Node> panel = &panels.GetPanel(id)->node();
  const auto views = panel->below<KContainer>();
  if (view < views.size()) {
    missingPart = std::string(views[view]->type().name) + " " + views[view]->node().path();
    if (cast<KListItemBase>(views[view]))
      eng::destroy(&views[view]->node());
    else
      eng::destroy(views[view]);
    game.frame();
    if (panel) tapAll(*panel);
    show();
  }
  eng::printErrors("closing", [&] { panels.CloseAllShowPanel(); });
  eng::printErrors("destroying", [&] { panels.DestroyPanel(id); });
  eng::destroy(panel.get());  // it stays where the view was the panel itself
  game.frame();
  return views.size();
}
}  // namespace

TEST_P(EveryPart, MayBeMissing) {
  const size_t step = numberFromEnvironment("EVERY", 12), only = numberFromEnvironment("PANEL", 0);
  if (only > 0 && GetParam() > 0) return;
  __sanitizer_set_death_callback(tellMissingPart);
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  eng::echoConsole(false);
  PanelManager& panels = *PanelManager::Instance();

  size_t parts = 0, missing = 0;  // 0: the template is whole
  const Method& place = *typeOf<PanelManager>().method("AddToUILayer");
  const Replaced takeOut(typeOf<PanelManager>(), "AddToUILayer", [&](std::span<const Value> arguments) {
    std::vector<eng::Node*> nodes;
    arguments[1].to<Ref<eng::Node>>()->each([&](eng::Node& node) { nodes.push_back(&node); });
    parts = nodes.size();
    if (missing > 0 && missing < parts) {
      missingPart = nodes[missing]->path();
      eng::destroyNow(nodes[missing]);
    }
    place.call(Method::Way::Body, arguments[0].object(), arguments.subspan(1));
  });
  const auto visit = [&](int32_t id) {
    alarm(60);
    panels.DestroyPanel(id);
    game.frame();
    for (int twice = 0; twice < 2; twice++) {
      eng::printErrors("opening", [&] { UIManager::Instance()->ShowPanel(id, sampleDataOf(id)); });
      for (int frame = 0; frame < 3; frame++) game.frame();
    }
    eng::printErrors("closing", [&] { panels.CloseAllShowPanel(); });
    game.frame();
    ASSERT_FALSE(game.ended()) << "without " << missingPart;
  };

  const std::vector<int32_t> ids = panels.RegisteredPanels();
  size_t opened = 0;
  for (size_t i = 0; i < ids.size(); i++) {
    if (isLeftOut(ids[i]) || (only > 0 ? size_t(ids[i]) != only : i % kTours != GetParam())) continue;
    parts = missing = 0;
    visit(ids[i]);
    for (missing = 1 + i / kTours % step; missing < parts; missing += step, opened++) visit(ids[i]);
  }
  alarm(0);
  EXPECT_TRUE(only > 0 || opened > 100) << "too little was tried: " << opened;
  game.takeErrors();
}

// The same for a row, or a view without its node, that a script destroys while the player uses the panel.
TEST_P(EveryPart, MayEndWhileItsPanelIsUsed) {
  const size_t step = numberFromEnvironment("EVERY", 12), only = numberFromEnvironment("PANEL", 0);
  if (only > 0 && GetParam() > 0) return;
  __sanitizer_set_death_callback(tellMissingPart);
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  eng::echoConsole(false);
  size_t number = 0, ended = 0;
  for (int32_t id : PanelManager::Instance()->RegisteredPanels()) {
    if (isLeftOut(id) || isOnlyLookedAt(id)) continue;
    if (only > 0 ? id != int32_t(only) : number++ % kTours != GetParam()) continue;
    size_t count = SIZE_MAX;  // known once it is open
    for (size_t view = number / kTours % step; view < count; view += step, ended++) count = useWithout(view, id, game);
    ASSERT_FALSE(game.ended()) << "without " << missingPart;
  }
  alarm(0);
  EXPECT_TRUE(only > 0 || ended > 100) << "too little was tried: " << ended;
  game.takeErrors();
}
INSTANTIATE_TEST_SUITE_P(Templates, EveryPart, testing::Range<size_t>(0, kTours));
