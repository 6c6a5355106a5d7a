#pragma once
#include <thread>

#include "assets/ObjectPool.h"
#include "engine/system/files.h"
#include "engine/ui/gestures.h"
#include "kernel/formats/json.h"
#include "loading/ProgressBar.h"
#include "loading/skins.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/ModuleManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

// The interface of a test or benchmark, after its engine and its TestTables: root, layers and the panels of all
// modules, without the rest of the client. Templates grow, unless the test gives one.
//   TestInterface ui;
//   auto& box = ui.open<MessageBox>(PanelName::MessageBox, message);
//   ui.tap(box, "Container_middleCenter/Button_queding");
class TestInterface {
 public:
  TestInterface() {
    ObjectPool::Instance()->Initialize("", eng::writableDir() + "/RuntimeResource/", make<BundleMap>(), 60, true);
    ProgressBar::Instance = make<ProgressBar>(makeSkin("Dialog/ProgressBar"), 0.f, 600.f);
    ProgressBar::Instance->CloseImmediate();
    UIManager::Instance();
    ModuleManager::GetInstance()->Init();
  }

  // The lines of a template, without "node 1", for the panels that are registered with this name.
  void giveTemplate(const std::string& prefab, const std::string& lines) {
    const std::string path = lower(PanelManager::Instance()->GetPanelPrefabPath(prefab));
    eng::replaceFile(eng::packagedDir() + "/Resources/" + path, "node 1\n" + lines);
  }

  template<class Panel = BasePanel> Panel& open(int32_t id, const Value& data = {}) {
    UIManager::Instance()->ShowPanel(id, data);
    settle();
    return *Ref(cast<Panel>(PanelManager::Instance()->GetPanel(id)));
  }
  void settle() {  // frames, until no template is on its way
    for (int quietFrames = 0, i = 0; quietFrames < 3 && i < 5000; i++) {
      eng::engine().step(1.0 / 1000);
      quietFrames = ObjectPool::Instance()->IsBusy() ? 0 : quietFrames + 1;
      if (quietFrames == 0) std::this_thread::sleep_for(std::chrono::microseconds(500));
    }
  }

  // By paths below a view. A tap or drag takes the normal road, and one frame.
  static eng::Node& part(const eng::Component& view, std::string_view path) { return partOf(view.node(), path); }
  static std::string text(const eng::Component& view, std::string_view path) {
    return partOf<eng::Text>(view.node(), path).text();
  }
  void tap(const eng::Component& view, std::string_view path) {
    eng::tap(part(view, path).path());
    eng::engine().step();
  }
  void drag(const eng::Component& view, std::string_view path, float dx, float dy) {
    eng::drag(part(view, path).path(), dx, dy);
    eng::engine().step();
  }
};
