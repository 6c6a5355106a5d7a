#pragma once
#include "core/ExtensionUtil.h"
#include "practice/TestInterface.h"
#include "PracticeClient.h"
#include "ui/panels/PanelManager.h"

// The practice client for tests that open panels and tap their parts.
//   BasePanel& panel = game.open(PanelName::Pet, PetType::Pet);
//   game.click(panel, "Container_top/Button_gunbi");
class PanelClient : public PracticeClient {
 public:
  using PracticeClient::PracticeClient;
  BasePanel& open(int32_t id, const Value& data = {}) {
    ExtensionUtil::Show(id, data);
    until([=] { return PanelManager::Instance()->GetPanel(id); });
    run(0.5);
    return *Handle(PanelManager::Instance()->GetPanel(id));
  }
  void click(const BasePanel& panel, std::string_view path) {
    eng::tap(TestInterface::part(panel, path).path());
    run(0.1);
  }
};
