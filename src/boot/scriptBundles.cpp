/*
 * Turns the list of script names into bundle paths, notes them in the loader's set and asks the
 * pool for all of them in one request. Parsing and loading are timed separately.
 */
#include "boot/scriptBundles.h"

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/Regex.h"
#include "storage/packed/FileAccessManager.h"

void loadScriptBundles(const Callback<void()>& loaded) {
  const std::string names = FileAccessManager::LoadText("data/lua/lua.txt");
  eng::Stopwatch watch;
  std::vector<std::string> paths;
  // Whatever isn't a letter, digit or underscore separates names: "a,b" gives two paths, and so
  // would "a.b".
  for (const RegexMatch& name : Regex("[a-zA-Z_0-9]+").all(names)) paths.push_back("luaasset/" + name.text + ".folder");
  if (SystemConfig::isOtherBrand())
    paths.push_back("luaasset/confdevado.folder");
  auto& known = AssetLoader::luaAssetSet;
  for (const std::string& path : paths)
    if (std::ranges::find(known, path) == known.end()) known.push_back(path);
  LoggerHelper::Info(fmt("LoadLua   解析 cost:{0}ms", watch.ms()));
  watch.restart();
  // Captures by value, so that the callback and the watch outlive this function.
  ObjectPool::Instance()->GetObjects(paths, [=](auto&) {
    LoggerHelper::Info(fmt("LoadLua   加载 cost:{0}ms", watch.ms()));
    loaded();
  });
}
