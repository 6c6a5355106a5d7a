/*
 * Gives widget tests a running engine, tables and an interface, and builds one template on the
 * panel layer. A test calls show first, since node, get and tap all look below the root it sets.
 */
#pragma once
#include "core/log/LoggerHelper.h"
#include "engine/templates/Template.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"

// The interface with one built template on it.
struct Widgets : testing::Test {
  // Declared first, so it is built before the members below and destroyed after them.
  TestEngine engine;
  TestTables tables;
  TestInterface ui;
  Handle<KContainer> root;
  std::string heard;

  void show(const std::string& lines, bool isActive = true) {
    // The lines continue the root's own line, so child nodes must begin with a line break.
    const auto model = eng::Template::read("test", fmt("node 1\nroot 720x1440 {0}{1}\n", isActive ? "" : "off", lines));
    eng::Node* copy = eng::spawn(model, UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel));
    root = copy->add<KContainer>();
    engine.step();
  }
  eng::Node& node(std::string_view path) { return ui.part(*root, path); }
  template<class T> T& get(std::string_view path) { return partOf<T>(root->node(), path); }
  void tap(std::string_view path) { ui.tap(*root, path); }
  // Empties heard, so each call tells what came since the last.
  std::string news() { return std::exchange(heard, ""); }
  static std::string errors() {  // and forgets them
    LoggerHelper::Release();
    std::string all;
    for (const auto& line : eng::consoleLines())
      if (line.kind != eng::LineKind::Plain) all += line.text + "\n";
    eng::clearConsole();
    return all;
  }
};
