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
INSTANTIATE_TEST_SUITE_P(Templates, EveryPart, testing::Range<size_t>(0, kTours));
