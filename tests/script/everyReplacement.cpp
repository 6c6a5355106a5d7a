// No script ends the client by what it puts in place of a method. Each replaceable method is replaced for a while, in
// which a panel opens and closes, by a function that fails, or that answers nothing, a list or -1. When one of these
// ends the process, something has used an answer unchecked. REPLACED=BagManager ./test EveryReplacement tries the
// methods with that in their name.
#include <sanitizer/common_interface_defs.h>
#include <unistd.h>

#include "kernel/Method.h"
#include "panelSamples.h"
#include "PracticeClient.h"
#include "script/lua/Lua.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

namespace {
constexpr const char* kAnswers[] = {"error('a slip')", "return", "return { 1, 2, 3 }", "return -1"};
class EveryReplacement : public testing::TestWithParam<const char*> {};

std::string visit;
void tellVisit() { fprintf(stderr, "during %s\n", visit.c_str()); }

std::vector<std::string> replaceableMethods() {
  const char* only = getenv("REPLACED");
  std::vector<std::string> names;
  for (const Type* type : Type::all())
    for (const Method* method : type->methods())
      if (method->replaceable && contains(method->fullName(), only ? only : "")) names.push_back(method->fullName());
  return names;
}
}  // namespace

TEST_P(EveryReplacement, LeavesTheClientRunning) {
  __sanitizer_set_death_callback(tellVisit);
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  eng::echoConsole(false);
  const std::vector<std::string> names = replaceableMethods();
  const std::vector<int32_t> panels = PanelManager::Instance()->RegisteredPanels();
  const auto replace = script::lua().load(
      fmt("local name, isIn = ... replace(name, isIn and function() {0} end or nil)", GetParam()), "replacing");
  size_t opened = 0;
  for (size_t i = 0; i < panels.size(); i++) {
    if (isLeftOut(panels[i])) continue;
    visit = fmt("the panel {0}:", panels[i]);
    alarm(60);
    for (size_t n = i; n < names.size(); n += panels.size()) {
      visit += " " + names[n];
      replace->call(std::vector<Value>{names[n], true});
    }
    eng::printErrors("opening", [&] { UIManager::Instance()->ShowPanel(panels[i], sampleDataOf(panels[i])); });
    for (int frame = 0; frame < 4; frame++) game.frame();
    eng::printErrors("counting", [&] { opened += PanelManager::Instance()->IsPanelShowing(panels[i]); });
    eng::printErrors("closing", [&] { PanelManager::Instance()->CloseAllShowPanel(); });
    game.frame();
    for (size_t n = i; n < names.size(); n += panels.size()) replace->call(std::vector<Value>{names[n], false});
  }
  alarm(0);
  EXPECT_GT(opened, panels.size() / 2) << "too little was tried";
  game.takeErrors();
}
INSTANTIATE_TEST_SUITE_P(Scripts, EveryReplacement, testing::ValuesIn(kAnswers));
