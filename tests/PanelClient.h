/*
 * Lets a test open a panel by its id and tap parts of it, and plays frames after each step so that
 * the game can react before the test goes on.
 */
#pragma once
#include "core/ExtensionUtil.h"
#include "PracticeClient.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelManager.h"

inline bool isOpen(int32_t panel) { return PanelManager::Instance()->IsPanelShowing(panel); }
inline bool isSeen(int32_t panel) { return PanelManager::Instance()->IsPanelCanvasEnable(panel); }

// The practice client for tests that open panels and tap their parts.
//   BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
//   game.click(panel, "Container_top/Button_gunbi");
class PanelClient : public PracticeClient {
 public:
  using PracticeClient::PracticeClient;
  template<class Panel = BasePanel> Panel& open(int32_t id, const Value& data = {}) {
    ExtensionUtil::Show(id, data);
    // The panel may not be there right after Show(), so frames are played until the manager has
    // it.
    until([=] { return PanelManager::Instance()->GetPanel(id); });
    run(0.5);
    return *Ref(cast<Panel>(PanelManager::Instance()->GetPanel(id)));
  }
  void click(const eng::Component& view, std::string_view path, double thenWait = 0.1) {
    eng::tap(TestInterface::part(view, path).path());
    run(thenWait);
  }
};
