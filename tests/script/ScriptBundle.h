#pragma once
#include "assets/Content.h"
#include "script/LuaManager.h"

// A client whose scripts come in a bundle, as the game's do.
struct ScriptBundle : Content {
  // What every start needs, followed by the lines of the test.
  static std::string mainWith(const std::string& lines) {
    return "PanelClassDef, ViewClassDef, UIPanelClassDef, luaBTNode = {}, {}, {}, { allNodes = {} }\n" + lines;
  }
  LuaManager& start(const std::string& lines) { return start({{"main.bytes", mainWith(lines)}}); }
  // Modules by the names of their files: "main.bytes".
  LuaManager& start(std::initializer_list<std::pair<std::string, std::string>> modules) {
    for (auto& [name, source] : modules) put("luaasset/main.folder/" + name, source);
    return start();
  }
  LuaManager& start() {
    begin(R"({"luaasset/main.folder": []})");
    AssetLoader::luaAssetSet = {"luaasset/main.folder"};
    bool isLoaded = false;
    pool->GetObjects({"luaasset/main.folder"}, [&](auto&) { isLoaded = true; });
    if (!eventually([&] { return isLoaded; })) throw Error("the scripts can't be loaded");
    auto manager = eng::create("Driver")->add<LuaManager>();
    manager->Init(true);
    return *manager;
  }

  template<class T> T global(const char* name) { return script::lua().globals().get<T>(name); }
};
