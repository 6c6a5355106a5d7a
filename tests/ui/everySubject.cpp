// What a panel shows belongs to what it was opened for, and to what was chosen in it. Every registered panel shows one
// thing, and then is asked for another while the server is silent: nothing may be left that its late answer replaces.
// PANELS=27,99 takes only those.
#include "features/functions/function_helper.h"
#include "kernel/text.h"
#include "PanelClient.h"
#include "panelSamples.h"
#include "ui/kit/KToggleGroup.h"
#include "ui/kit/lists/KListItemBase.h"

namespace {

// A visit opens a panel for one subject and asks for the next, then goes through tabs and list
// rows of the first one. Both ways end in changeSubject, which marks the labels, holds the
// server's calls back and compares what stands before and after they are answered.
class SubjectTour {
 public:
  testing::AssertionResult begin() {
    const auto entered = game_.play("lib/enter");
    game_.server.run(R"(player.entity.level = 30
                        for _, monster in ipairs(entities(player.map, "Monster")) do monster:remove() end
                        function settleMonster() end
                        local map = tables.instance[2622].map_ids[1]  -- two territories differ by who is there
                        fire("killed", nil, entities(map, "Monster")[1]))");
    game_.run(1);
    return entered;
  }

  void visit(int32_t id) {
    SCOPED_TRACE(fmt("the panel {0}-{1}", id, panels().GetPanelClassName(id)));
    const std::vector<Value> subjects = subjectsOf(id);
    // Neighbours make the pairs: subjects A, B and C give A to B and B to C. A single subject
    // gives no pair and leaves just the choices below; the list must not be empty, as its front is
    // used there.
    for (size_t i = 1; i < subjects.size(); i++) {
      if (!open(id, subjects[i - 1])) continue;
      changeSubject(id, "opened for another", [&] { UIManager::Instance()->ShowPanel(id, subjects[i]); });
    }
    tryChoices(id, subjects.front());
    closeAll();
    eng::clearConsole();
  }

 private:
  static PanelManager& panels() { return *PanelManager::Instance(); }

  bool open(int32_t id, const Value& data) {
    closeAll();
    UIManager::Instance()->ShowPanel(id, data);
    game_.until([=] { return !panels().IsPanelLoaded(id); }, 5);
    game_.run(0.5);
    return panels().IsPanelShowing(id);
  }
  // The second round also closes what has appeared in the 0.15 s after the first.
  void closeAll() {
    for (int round = 0; round < 2; round++) {
      panels().CloseAllShowPanel();
      game_.run(0.15);
    }
  }

  void tryChoices(int32_t id, const Value& data) {
    constexpr size_t kMostChoices = 12;
    OrderedSet<std::string> tried;
    // A choice may close its panel. It is then opened again for the same data, and the tour ends
    // if that fails, after twelve choices, or when nothing untried is left.
    while (tried.size() < kMostChoices && (panels().IsPanelCanvasEnable(id) || open(id, data))) {
      eng::Component* choice = nextChoice(*panels().GetPanel(id), tried);
      if (!choice) return;
      changeSubject(id, choice->node().path(), [=] { choice->pointerClick(*make<eng::PointerEvent>()); });
    }
  }
  // The rows of a page come before the tab of the next one.
  static eng::Component* nextChoice(const BasePanel& panel, OrderedSet<std::string>& tried) {
    auto parts = panel.node().below<eng::Component>();
    std::ranges::stable_partition(parts, [](auto* part) { return bool(cast<KListItemBase>(part)); });
    for (eng::Component* part : parts) {
      const auto item = cast<KListItemBase>(part);
      const bool isTab = cast<KToggle>(part) && part->node().parent()->get<KToggleGroup>();
      // The path is added last, so a part that is inactive now isn't counted as tried and may
      // still be taken later. Of the rows, those with index 0 and 1 will do.
      if ((isTab || (item && item->Index < 2)) && part->active() && tried.add(part->node().path())) return part;
    }
    return nullptr;
  }

  // By its path, for a list that is filled anew has other labels.
  struct Mark {
    // A label that read "Lv. 5" and is marked "#3" was wrong if it reads "Lv. 7" after the answer.
    // It was not if it still reads "#3" or reads "Lv. 5" again.
    std::string path, before, mark;
    std::string shown() const {
      const auto node = eng::find(path);
      return node && node->activeInTree() ? node->get<eng::Text>()->text() : "";
    }
    bool stands() const { return shown() == mark; }
    // What both have in common may be told once more.
    bool wasWrong() const { return !stands() && shown() != before; }
  };
  static std::vector<Mark> markTexts(const BasePanel& panel) {
    std::vector<Mark> marks;
    for (eng::Text* label : panel.node().below<eng::Text>()) {
      marks.push_back({label->node().path(), label->text(), fmt("#{0}", marks.size())});
      label->text(marks.back().mark);
    }
    return marks;
  }

  // Long enough for what counts the seconds.
  void changeSubject(int32_t id, const std::string& how, const std::function<void()>& change) {
    std::vector<Mark> marks = markTexts(*panels().GetPanel(id));
    // Calls are kept with their argument count, because table.unpack would otherwise stop short at
    // a nil among them.
    game_.server.run(R"(heard, answering = {}, host.called
                        function host.called(player, method, ...)
                          local isClock = method == "sync_time_req"  -- the HUD shows the delay of this answer
                          if isClock then return answering(player, method, ...) end
                          table.insert(heard, table.pack(player, method, ...))
                        end)");
    change();
    game_.run(1.1);
    // What the panel has rewritten without the server is in order and drops out. The marks that
    // remain can be changed by nothing but the answers or later frames.
    std::erase_if(marks, [](const Mark& mark) { return !mark.stands(); });
    game_.server.run(R"(host.called = answering
                        for _, call in ipairs(heard) do answering(table.unpack(call, 1, call.n)) end)");
    game_.run(0.5);
    std::string left;
    for (const Mark& mark : marks) {
      if (mark.wasWrong()) left += fmt("\n{0}: \"{1}\", then \"{2}\"", mark.path, mark.before, mark.shown());
      // The old text has to return, for the next choice in the same open panel reads the labels
      // anew and would take a leftover mark for their real text.
      if (mark.stands()) eng::find(mark.path)->get<eng::Text>()->text(mark.before);
    }
    if (panels().IsPanelShowing(id)) EXPECT_EQ(left, "") << how << " it shows the former thing until the answer";
  }

  PanelClient game_;
};

class EveryPanelsSubject : public testing::TestWithParam<size_t> {};

}  // namespace

TEST_P(EveryPanelsSubject, LeavesWithIt) {
  SubjectTour tour;
  ASSERT_TRUE(tour.begin());
  for (const int32_t id : panelsOfShare(GetParam())) tour.visit(id);
}
INSTANTIATE_TEST_SUITE_P(Panels, EveryPanelsSubject, testing::Range<size_t>(0, kPanelShares));
