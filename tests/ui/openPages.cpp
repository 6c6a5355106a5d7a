// What the player gains and spends while a panel lies open shows there, too. Every registered panel is opened by a poor
// man, who then gets rich and rises some levels; it must say the same as when he opens it anew. Then he loses all
// again. PANELS=27,99 takes only those.
#include "engine/ui/Selectable.h"
#include "PanelClient.h"
#include "panelSamples.h"
#include "ui/kit/lists/KListItemBase.h"
#include "ui/panels/PanelName.h"

namespace {

constexpr const char* kPurse = R"(
  local things = {}
  for _, name in ipairs { "item_common", "item_equipment", "mith_animals_equip", "rune_data", "item_shengyin" } do
    for id in pairs(tables[name]) do things[bags.home(id)] = things[bags.home(id)] or {} end
  end
  function getPoor()
    for type, kept in pairs(things) do
      for cell, item in pairs(bags.cells(player, type)) do kept[cell] = item end
      for cell in pairs(kept) do bags.put(player, type, cell) end
    end
    for _, purse in pairs(bags.purses) do player.entity[purse] = 0 end
  end
  function getRich()
    for type, kept in pairs(things) do
      for cell, item in pairs(kept) do bags.put(player, type, cell, item) end
    end
    for _, purse in pairs(bags.purses) do player.entity[purse] = 1000000 end
  end
)";

// These stay with what they offer him until he has answered; wardrobe and forge with the piece that he looks at, and a
// race's ranking with the moment at which he has opened it. Others close by themselves, or leave their order or the
// choice to chance.
bool isLeftAlone(int32_t panel) {
  const OrderedSet<int32_t> ids{PanelName::ItemUse,       PanelName::ItemUseMulti,    PanelName::BagSellPopup,
                                PanelName::DressUp,       PanelName::ItemGainFloat,   PanelName::FirstChargeTips,
                                PanelName::GuildCreate,   PanelName::StrengthenPanel, PanelName::ManorTitle,
                                PanelName::SprintRankRank};
  return ids.has(panel);
}

// A row that he hasn't scrolled to shows its record when he does.
bool waitsToBeSeen(const eng::Component& part) {
  for (auto row = part.node().above<KListItemBase>(); row; row = row->node().parent()->above<KListItemBase>())
    if (row->IsDataDirty) return true;
  return false;
}

class Visitor {
 public:
  testing::AssertionResult begin() {
    const auto entered = game_.play("lib/veteran");
    game_.server.run(kPurse);
    server("command.join(player, 'Stone Tower') getPoor()");
    return entered;
  }

  // What differs without any change is a clock, or was chosen by chance.
  void visit(int32_t id) {
    SCOPED_TRACE(fmt("the panel {0}-{1}", id, panels().GetPanelClassName(id)));
    server("player.entity.level = 20");
    openAnew(id);
    if (!panels().IsPanelShowing(id)) return;
    const Shown restless = outdatedAfter("", id);
    const auto expectCurrentAfter = [&](const char* change) {
      for (const auto& [part, difference] : outdatedAfter(change, id))
        EXPECT_TRUE(restless.has(part)) << part << difference << ", after " << change;
    };
    expectCurrentAfter("player.entity.level = 60 fire('levelled', player) getRich()");
    expectSameButtonsAfter("give(player, 101, 1) give(player, 1, 1) give(player, 3, 1)", id);
    expectCurrentAfter("getPoor()");
  }

 private:
  using Shown = OrderedMap<std::string, std::string>;  // the texts and the state of the buttons, by their paths
  static constexpr const char* kUnseen = "not seen yet";
  static PanelManager& panels() { return *PanelManager::Instance(); }

  void server(const char* change) {
    game_.server.run(change);
    game_.run(1.2);
  }

  Shown openAnew(int32_t id) {
    for (int round = 0; round < 2; round++) {
      panels().CloseAllShowPanel();
      game_.run(0.2);
    }
    try {
      UIManager::Instance()->ShowPanel(id, sampleDataOf(id));
    } catch (const Error&) {
      eng::printCurrentError("a panel");  // it has nothing to show him
    }
    game_.until([=] { return !panels().IsPanelLoaded(id); }, 5);
    game_.run(1);
    return shownBy(id);
  }

  static Shown shownBy(int32_t id) {
    Shown shown;
    if (!panels().IsPanelShowing(id)) return shown;
    const eng::Node& panel = panels().GetPanel(id)->node();
    for (const eng::Text* label : panel.below<eng::Text>())
      if (label->active()) shown.set(label->node().path(), waitsToBeSeen(*label) ? kUnseen : label->text());
    for (const eng::Selectable* control : panel.below<eng::Selectable>())
      if (control->active())
        shown.set(control->node().path() + " as a control", control->interactable() ? "usable" : "resting");
    return shown;
  }

  Shown outdatedAfter(const char* change, int32_t id) {
    server(change);
    const Shown open = shownBy(id), anew = openAnew(id);
    Shown outdated;
    for (const auto& [part, says] : anew)
      if (open.get(part) != says && open.get(part) != kUnseen && says != kUnseen)
        outdated.set(part, fmt(" says \"{0}\" in place of \"{1}\"", open.get(part), says));
    return outdated;
  }

  // He fights on behind the panel. Where each thing made its buttons anew, or hid and showed them, taps would be lost.
  void expectSameButtonsAfter(const char* change, int32_t id) {
    struct Seen {
      Handle<const eng::Selectable> button;
      std::string path;
      double since;
    };
    if (!panels().IsPanelShowing(id)) return;
    std::vector<Seen> usable;
    for (const eng::Selectable* control : panels().GetPanel(id)->node().below<eng::Selectable>())
      if (control->active() && control->interactable())
        usable.push_back({control, control->node().path(), control->node().activeSince()});
    server(change);
    for (const auto& [button, path, since] : usable)
      EXPECT_TRUE(button && button->active() && button->node().activeSince() == since)
          << path << " is new, after " << change;
  }

  PanelClient game_;
};

class OpenPages : public testing::TestWithParam<size_t> {};

}  // namespace

TEST_P(OpenPages, TellTheTruth) {
  Visitor visitor;
  ASSERT_TRUE(visitor.begin());
  for (const int32_t id : panelsOfShare(GetParam()))
    if (!isLeftAlone(id)) visitor.visit(id);
}
INSTANTIATE_TEST_SUITE_P(Panels, OpenPages, testing::Range<size_t>(0, kPanelShares));
