#pragma once
#include "engine/assets/Skin.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "script/lua/Lua.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"

extern const char* const kProjectDir;

// What a benchmark takes from the practice content, after its engine.
namespace bench {

inline std::string practiceFolder() { return std::string(kProjectDir) + "/practice"; }
inline std::string practiceFile(const std::string& path) { return eng::readFile(practiceFolder() + "/" + path); }

inline void usePracticeSkins(std::initializer_list<const char*> names) {
  for (const char* name : names) eng::skin().add(practiceFile(fmt("skin/{0}.txt", name)));
}

// The global parameters of all features, or of one folder; after the TestTables.
inline void usePracticeParameters(const std::string& folder = "") {
  const std::string path = "scripts/config/" + folder + "global_params.lua";
  script::lua().run("local function rows() " + practiceFile(path) +
                        "\nend for _, row in ipairs(rows()) do put('global_params', row.id, row) end",
                    path);
}

inline std::string practiceTemplate(const std::string& name) {
  return practiceFile("Resources/gui/kr/prefab/" + lower(name) + ".prefab");
}

// For panels that are opened.
inline void givePracticeTemplate(TestInterface& ui, const std::string& name) {
  const std::string lines = practiceTemplate(name);
  ui.giveTemplate(name, lines.substr(lines.find('\n') + 1));
}

// The root of a panel that takes no part in the panel manager.
inline eng::Node& spawnPracticeTemplate(const std::string& name) {
  return *eng::spawn(eng::Template::read(name, practiceTemplate(name)),
                     UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIPanel));
}

}  // namespace bench
