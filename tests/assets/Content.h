#pragma once
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/system/files.h"
#include "kernel/formats/json.h"
#include "kernel/text.h"
#include "TestEngine.h"

// A client with a few bundles: files below the packaged folder, and the manifest that lists them.
struct Content : testing::Test {
  static eng::Options strict() {
    eng::Options options;
    options.content = "strict";
    return options;
  }
  TestEngine engine{strict()};
  ObjectPool* pool = ObjectPool::Instance();
  std::string root = eng::writableDir() + "/RuntimeResource/Resources/";

  void begin(const std::string& manifest) {
    pool->Initialize("", eng::writableDir() + "/RuntimeResource/", fromJson<BundleMap>(manifest), 60, true);
  }
  void put(const std::string& name, const std::string& bytes) {
    eng::replaceFile(eng::packagedDir() + "/Resources/" + name, bytes);
  }
  // Until the condition holds; loads and web answers take some frames and some real time.
  template<class F> bool eventually(F condition) {
    for (int i = 0; i < 3000 && !condition(); i++) {
      engine.step();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
  }
  std::string counts() {  // "a 2, b 1"
    std::vector<std::string> all;
    auto references = ObjectPool::assetReferenceCountDict();
    for (auto& [name, count] : *references) all.push_back(name + " " + toText(count));
    std::sort(all.begin(), all.end());
    return join(all, ", ");
  }
  std::vector<std::string> errors() {  // and forgets them
    std::vector<std::string> texts;
    for (auto& line : eng::consoleLines())
      if (line.kind != eng::LineKind::Plain) texts.push_back(line.text);
    eng::clearConsole();
    return texts;
  }
};
