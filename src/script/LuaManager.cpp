/*
 * Starts the scripts, drives them frame by frame and lets the client call their functions by name.
 * Init sets up the Lua environment and its search for modules, runs the main module, and only then
 * connects the entity manager. The global functions found after that run are kept and called at
 * each stage of the component's life. Calls by name look a function up among the globals, and
 * those for the entity manager go through a cache.
 */
#include "script/LuaManager.h"

#include <algorithm>

#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/entities/EntityMgr.h"
#include "protocol/TessikProtoUtils.h"
#include "script/Claims.h"
#include "script/CSharpCallLuaUtils.h"
#include "script/LuaProtoUtility.h"
#include "script/LuaTableConverter.h"
#include "script/LuaUtil.h"

DESCRIBE(LuaManager)
OPEN_METHOD(LuaManager, DoReloadScript, &LuaManager::DoReloadScript);
OPEN_METHOD(LuaManager, HaveLuaFunction, &LuaManager::HaveLuaFunction);

script::Claims& script::claims() { return eng::single<Claims>(); }

// ---- modules

namespace {
// "ui.Bag" becomes "ui/Bag.lua".
std::string fileOf(const std::string& module) { return replace(module, ".", "/") + ".lua"; }

Value load(const std::string& module, std::string_view source) {
  try {
    // Lua takes a chunk name that begins with @ for a file name and shows it so in its messages.
    // The chunk is only compiled here, not run.
    return script::lua().load(source, "@" + fileOf(module));
  } catch (const script::LuaError& e) {
    throw Error(fmt("error loading module {0} from resource, {1}", module, e.message()));
  }
}

// Bundles know a module by a flat name in small letters: "UI/Bag" is looked up as "ui.bag.bytes".
// A missing one gives a text and does not throw, so the search can go on and require can show the
// text if nothing is found.
Value loadFromBundles(const std::string& module, std::string_view miss) {
  const Bytes source = ObjectPool::Instance()->GetLuaAssets(lower(replace(module, "/", ".")) + ".bytes");
  return source ? load(module, *source) : Value(fmt(miss, fileOf(module)));
}

Value findModule(const std::string& module) {
  if (LuaManager::loadByAb) return loadFromBundles(module, "no such resource ! '{0}'");
  // The file's path keeps the module's capitals, unlike the name in the bundles.
  const auto source = eng::readFileIfAny(eng::programDir() + "/../../Lua2/" + fileOf(module));
  return source ? load(module, *source) : Value(fmt("no such resource ?'{0}'", fileOf(module)));
}

// The codec, for messages that only the scripts know by name: pb.decode("PbItem", bytes), pb.encode(item).
Value openCodec() {
  const auto module = script::lua().newTable();
  module->set("decode", Callback<Ref<Object>(const std::string&, const Bytes&)>(&TessikProtoUtils::ParseProto));
  module->set("encode", Callback<Bytes(const Ref<Message>&)>(&TessikProtoUtils::BuildProto));
  return module;
}
}  // namespace

// ---- start

void LuaManager::Init(bool ab) {
  // The switch only goes on here: false leaves loadByAb as it was.
  if (ab) loadByAb = true;
  InitLua();
  const auto entities = EntityMgr::Instance();
  entities->CallLuaFunc = Value(bind(this, &LuaManager::GetAndCallLuaFunction)).to<Ref<Callable>>();
  entities->HaveluaFunc = Value(bind(this, &LuaManager::HaveLuaFunction)).to<Ref<Callable>>();
  LuaProtoUtility::Start();
}

void LuaManager::InitLua() {
  m_LuaEnv = &script::lua();
  LuaUtil::FillLists();
  LuaProtoUtility::ServeMessages();
  // The codec, the searches and luaMgr must be there before main runs, since main and what it
  // requires may use them at once.
  m_LuaEnv->builtIn("pb", openCodec);
  m_LuaEnv->searchModules(findModule);
  // This search uses the bundles whatever loadByAb says, so a module without a file can still come
  // from there.
  m_LuaEnv->searchModules([](auto& module) { return loadFromBundles(module, "no such resource2 ! '{0}'"); }, true);
  script::ScriptTable& globals = m_LuaEnv->globals();
  globals.set("luaMgr", this);
  m_LuaEnv->run("require 'main'", "main");
  // Looked up after main, which has to define them by then. A function that is missing stays empty
  // and its stage is skipped.
  m_LuaStart = globals.function("Start");
  m_LuaUpdate = globals.function("Update");
  m_LuaLateUpdate = globals.function("LateUpdate");
  m_LuaOnDestroy = globals.function("OnDestroy");
  m_LuaOnReloadScript = globals.function("OnReloadScript");
  // It throws when its table is missing, so Awake does not run in that case.
  readClaims();
  if (const Callback<void()> awake = globals.function("Awake")) awake();
  CSharpCallLuaUtils::InitLuaEnv();
}

Ref<script::ScriptTable> script::startTable(const char* name) {
  if (auto table = script::lua().globals().table(name)) return table;
  throw Error(fmt("the scripts have no table {0}", name));
}

void LuaManager::readClaims() {
  script::Claims& claims = script::claims();
  // The set drops duplicates, and reading again only adds to what is there.
  const auto trees = script::startTable("luaBTNode")->get<std::vector<uint32_t>>("allNodes");
  claims.behaviourTrees.insert(trees.begin(), trees.end());
}

// ---- frames

void LuaManager::start() {
  if (m_LuaStart) m_LuaStart();
}
void LuaManager::update() {
  if (m_LuaUpdate) m_LuaUpdate(eng::realTimeD());
}
void LuaManager::late() {
  if (m_LuaLateUpdate) m_LuaLateUpdate(eng::realTimeD());
}
void LuaManager::destroy() {
  SingletonMonoBehavior::destroy();
  m_LuaStart = nullptr;
  m_LuaUpdate = nullptr;
  // The handle is emptied before the call, so the scripts hear of the end only once, even if
  // destroy comes again during it.
  if (const auto end = std::exchange(m_LuaOnDestroy, nullptr)) end();
}
void LuaManager::DoReloadScript() {
  if (m_LuaOnReloadScript) m_LuaOnReloadScript();
}

// ---- calls by name

Ref<Callable> LuaManager::functionAt(std::string_view path) const {
  return m_LuaEnv ? m_LuaEnv->globals().function(path) : nullptr;
}

void LuaManager::CallLuaFunc(const std::string& funcName) {
  if (!m_LuaEnv) return;
  // What stands under the name may be no function; then nothing is called.
  if (const auto function = m_LuaEnv->globals().at(funcName); function.is<Callable>())
    function.as<Ref<Callable>>()->answer(Kind::None, {});
}

void LuaManager::CallLuaFunction(const std::string& name) {
  if (const auto function = functionAt(name)) function->answer(Kind::None, {});
}

Ref<List<Value>> LuaManager::CallLuaFunction(const std::string& name, const std::vector<Value>& args) {
  const auto function = functionAt(name);
  // Null tells the caller that there is no such function; otherwise a list comes back, filled with
  // the results.
  if (!function) return nullptr;
  auto results = make<List<Value>>();
  function->answer(Kind::None, args, &results->items);
  return results;
}

// Only hits are kept. A name that is missing now is looked up again next time, so a function
// defined later is found, while one found once stays in use under its name.
Ref<Callable> LuaManager::cached(const std::string& name) {
  Ref<Callable> function = m_LuaFuntionCache.get(name);
  if (!function && (function = functionAt(name))) m_LuaFuntionCache.add(name, function);
  return function;
}

bool LuaManager::HaveLuaFunction(const std::string& name) { return bool(cached(name)); }

// The result says whether the function exists, not what it answered.
bool LuaManager::GetAndCallLuaFunction(const std::string& name, const std::vector<Value>& args) {
  const Ref<Callable> function = cached(name);
  if (function) function->answer(Kind::None, args);
  return bool(function);
}
