/*
 * Starts the world and the pool of assets, then pumps the network for as long as the game runs.
 * start calls InitEngine, which ends by handing OnInitObjectPool to InitObjectPool; that callback
 * comes once the bundle lists are in place and has LoaderDriver load the client. pause and quit
 * take care of the server connection, and the platform's notices are passed on as events or kept
 * in fields.
 */
#include "boot/EngineDriver.h"

#include "assets/AssetLoader.h"
#include "boot/Driver.h"
#include "boot/LoaderDriver.h"
#include "boot/scriptBundles.h"
#include "boot/startErrors.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/ProgressBar.h"
#include "loading/stages.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "platform/PlatformSdkMgr.h"
#include "script/KCompUtil.h"
#include "script/LuaManager.h"
#include "storage/packed/runtimeLoaders.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/ResLoader.h"
#include "tables/XMLManager.h"

DESCRIBE(EngineDriver)

void EngineDriver::start() {
  eng::neverSleep();
  Instance = this;
  running = this;
  // Has to be known before InitEngine, because the loading of the manifests branches on it.
  isDevado = SystemConfig::isOtherBrand();
  try {
    InitEngine();
  } catch (const Error& e) {
    failStart(e);
  }
}

void EngineDriver::InitEngine() {
  SCRIPTED(InitEngine);
  auto& quality = eng::application().quality;
  quality["vSyncCount"] = 0;
  quality["lodBias"] = eng::engine().options.platform == "windows" ? 1.5f : 1.f;
  quality["blendWeights"] = 2;

  beginTime = eng::tickMs();
  TessikWorld::Init();
  stageReached("world");
  ProgressBar::Instance->TweenTo(0.4f);
  LoggerHelper::Info(fmt("[EngineDriver] TessikWorld.Init cost:{0}ms", eng::tickMs() - beginTime));
  // Starts the clock again, so that OnInitObjectPool logs the time of the manifests without that
  // of the world.
  beginTime = eng::tickMs();

  AssetLoader::encryptNo = Driver::encryptNo;
  isPostLog = Driver::isPostLog;
  if (isPostLog) {
    PlatformSdkMgr::Instance->PostLog("engine_driver");
    PlatformSdkMgr::Instance->PostLog("start_init_object_pool");
  }
  InitObjectPool(bind(this, &EngineDriver::OnInitObjectPool));
}

void EngineDriver::OnInitObjectPool() {
  SCRIPTED(OnInitObjectPool);
  stageReached("manifests");
  LoggerHelper::Info(fmt("[EngineDriver] OnInitObjectPool cost:{0}ms,isCallbackLoadClient={1}",
                         eng::tickMs() - beginTime, isCallbackLoadClient));
  ProgressBar::Instance->TweenTo(0.6f);
  // This can be reached more than once, after a repeated download or through LoadLua, but the
  // client is loaded only the first time.
  if (std::exchange(isCallbackLoadClient, true)) return;
  node().get<LoaderDriver>()->LoadClient();
}

void EngineDriver::fixed() {
  ServerProxy::Instance()->Process();
  ServerProxy::Instance()->Update();
}

void EngineDriver::pause(bool paused) {
  // Anything but exactly "0" in the setting leaves the reconnection to needReconnect.
  const bool reconnect = needReconnect && SystemConfig::GetValueInCfg("SuspendReconnect") != "0";
  const Ref<ServerProxy> server = ServerProxy::Instance();
  if (paused) {
    if (reconnect) {
      // Set before Disconnect, so the server object already knows of the pause while it closes the
      // connection.
      server->isApplicationPause = true;
      server->Disconnect();
    } else {
      // The connection is kept, so its timeout is switched off for the pause; the branch for
      // resuming switches it on again in both cases.
      server->enableTimeout(false);
    }
  } else {
    if (reconnect) server->ReConnect();
    server->enableTimeout(true);
  }
  LoggerHelper::Info(fmt(paused ? "[game pause] pauseState:{0}" : "[game start] pauseState:{0}", paused));
  onApplicationPause.run(paused);
}

// On every platform: no thread may outlive the program.
void EngineDriver::quit() {
  TessikFileSystem::Instance()->Close();
  ServerProxy::Instance()->Disconnect();
  ServerProxy::Instance()->Release();
  // Last, so that the steps before it can still log.
  LoggerHelper::Release();
}

// ---- the platform's notices

void EngineDriver::OnStartRecordOK(const std::string& result) {
  SCRIPTED(OnStartRecordOK, result);
  EventDispatcher::TriggerEvent("OnStartRecordOK", result);
}
void EngineDriver::OnStopRecordOK(const std::string& result) {
  SCRIPTED(OnStopRecordOK, result);
  EventDispatcher::TriggerEvent("OnStopRecordOK", result);
}
void EngineDriver::OnAstarEvent(const std::string& result) {
  SCRIPTED(OnAstarEvent, result);
  LoggerHelper::Info(fmt("OnAstarEvent result:{0}", result));
  EventDispatcher::TriggerEvent("OnAstarEvent", result);
}
void EngineDriver::OnLocationOk(const std::string& result) {
  SCRIPTED(OnLocationOk, result);
  LoggerHelper::Info(fmt("OnLocationOk location:{0}", result));
  std::vector<std::string> parts = split(result, "#");
  // Makes the four reads below valid for any input: "A#B" leaves the last two fields empty, and
  // parts after the fourth are dropped.
  parts.resize(4);
  province = parts[0];
  locality = parts[1];
  subLocality = parts[2];
  thoroughfare = parts[3];
}

void EngineDriver::LoadLua() {
  SCRIPTED(LoadLua);
  GameData::XMLManager::dataLoader = make<XMLDataRuntimeLoader>();
  const Handle<LuaManager> scripts = node().getOrAdd<LuaManager>();
  // The scripts are initialised before OnInitObjectPool, which may load the client.
  loadScriptBundles([=, self = Handle<EngineDriver>(this)] {
    scripts->Init(true);
    self->OnInitObjectPool();
  });
}

// The callback is taken by value because the routine goes on after its caller has returned.
// Without a text, literalDict keeps what it had and the callback runs all the same.
eng::Routine EngineDriver::Loadliteral(Callback<void()> callback) {
  co_await eng::nextFrame();
  if (const std::string text = ResLoader::LoadStringFromResource("literal"); !text.empty())
    literalDict = fromJson<TextMap>(text);
  callback();
}

const Type* EngineDriver::GetType(const std::string& name) {
  SCRIPTED(GetType, name);
  return KCompUtil::GetType(name);
}
