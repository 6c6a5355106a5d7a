/*
 * Brings up the game itself in two halves around the loading of the script bundles. Before it,
 * made() settles the player's language, the render quality, the switches and the table loader.
 * After it, onScriptsLoaded runs Init for scripts, interface and actor data, and then Start for
 * the managers, the login and the first panels. The second half relies on what the first has
 * stored, such as the local language and the branding flag. The remaining functions are hooks
 * installed on the way and helpers for other code.
 */
#include "boot/Main.h"

#include "actor/ACTSystemDriver.h"
#include "actor/data/dataFiles.h"
#include "actor/loading/ACTObjectPool.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "boot/developerTools.h"
#include "boot/Driver.h"
#include "boot/EngineDriver.h"
#include "boot/scriptBundles.h"
#include "boot/startErrors.h"
#include "combat/movement/OnlineKeyboardManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "developer/KeyboardManager.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/chat/filter/FilterWordsData.h"
#include "features/chat/voice/VoiceManager.h"
#include "features/functions/function_shield_helper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/ProgressBar.h"
#include "loading/stages.h"
#include "login/GameStateManager.h"
#include "login/GameStatisticsManager.h"
#include "login/LoginManager.h"
#include "login/NetSocketManager.h"
#include "login/relays.h"
#include "net/entities/EntityMgr.h"
#include "net/HttpUtils.h"
#include "platform/GoogleInputBehaviour.h"
#include "platform/PlatformSdkMgr.h"
#include "render/quality/DeviceSetting.h"
#include "script/KCompUtil.h"
#include "script/KContainerLuaExtend.h"
#include "script/LuaManager.h"
#include "sound/VolumeController.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/packed/PkgFileUtils.h"
#include "storage/packed/runtimeLoaders.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "tables/basic/textTables.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/XMLManager.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/hud/buttons/FunctionOpenTips.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/kit/lists/KList.h"
#include "ui/panels/interfaceClaims.h"
#include "ui/panels/ModuleManager.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "ui/widgets/KDeferredLoadComponent.h"
#include "ui/widgets/lists/CategoryList.h"
#include "ui/widgets/panelHelpers.h"
#include "update/ReloadXmlManager.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"

DESCRIBE(Main, UpdateScript)

static bool isOn(const char* key) { return SystemConfig::GetValueInCfg(key) == "1"; }
// Throws instead of returning null, so Init can use the reference without a test.
static eng::Node& startNode() {
  eng::Node* node = eng::find("Driver");
  if (!node) throw NullReference("the node \"Driver\" is gone");
  return *node;
}

void Main::made() {
  // Comes first because later steps use its result: Start, for instance, chooses the font by
  // SystemConfig::LocalLanguage.
  InitLocalLanguage();
  // Used without a test below, so LoaderDriver::AddPlatformSdkScript must have put an SDK in place
  // before Main is made.
  const Handle<PlatformSdkMgr> sdk = PlatformSdkMgr::Instance;
  if (EngineDriver::isPostLog) sdk->PostLog("appstart");
  const std::string& region = SystemConfig::Language;
  if (region == "tw" || region == "ru" || region == "de") sdk->LogloadStartBeforeLogin();
  InitMain();
  DisposeResource();
}

// ---- the player's language

// What the platform says about the device, for a package with several languages: the first part that its text contains
// decides.
static std::string languageOfDevice(const std::string& region, const std::string& device) {
  using Languages = OrderedMap<std::string, std::string>;
  // The parts are tried in the order they are listed, and `otherwise` applies when none is found.
  // The parts must be in lower case, as InitLocalLanguage lowers the device's text before the
  // search.
  struct Choice {
    Languages byPart;
    std::string otherwise;
  };
  static const Choice kAmericas{{{"pt", "pt"}, {"br", "pt"}}, "en"};
  static const OrderedMap<std::string, Choice> kRegions{
      {"en",
       {{{"th", "en"},
         {"id", "en"},
         {"vi", "vn"},
         {"vn", "vn"},
         {"cn", "cn"},
         {"tw", "cn"},
         {"hk", "cn"},
         {"hans", "cn"},
         {"hant", "cn"}},
        "en"}},
      {"ru", {{{"ru", "ru"}, {"cn", "cn"}, {"tw", "cn"}, {"hk", "cn"}, {"hans", "cn"}, {"hant", "cn"}}, "en"}},
      {"de", {{{"de", "de"}}, "en"}},
      {"sa", {{{"sa", "en"}, {"ar", "en"}, {"tr", "tr"}}, "en"}}};
  // In region "en", a device text of "zh-hant-tw" first matches "tw" and gives "cn", while "en-us"
  // matches nothing and gives "en". With isForUS set, "pt-br" gives "pt". A region outside the
  // table, such as "jp", gives "cn" whatever the device says.
  const Choice* choice = region == "en" && SystemConfig::isForUS ? &kAmericas : kRegions.tryGet(region);
  if (!choice) return "cn";
  for (auto& entry : choice->byPart)
    if (contains(device, entry.key)) return entry.value;
  return choice->otherwise;
}

void Main::InitLocalLanguage() {
  SCRIPTED_STATIC(Main, InitLocalLanguage);
  const bool isMulti = SystemConfig::isMultiLanguagePackage;
  std::string language = SystemConfig::Language;
  if (isMulti) {
    auto& preferences = eng::preferences();
    // The device is asked only while no choice is stored. After that the stored language stands,
    // even when the device's own language changes.
    if (!preferences.has("local_language"))
      preferences.setText("local_language", languageOfDevice(language, lower(PlatformSdkMgr::Instance->GetLanguage())));
    language = preferences.getText("local_language");
  }
  SystemConfig::LocalLanguage = language;

  const bool isChinese = language == "cn";
  // Chinese files lie directly in the base folder and other languages have a subfolder: "vn" makes
  // the title path "fx/ui/title/vn/{0}" plus the template extension, and "cn" leaves out "vn/".
  const std::string folder = isChinese ? "" : language + "/";
  TitleData::PATH_FORMAT = "fx/ui/title/" + folder + "{0}" + std::string(eng::kTemplateExt);
  // A Chinese package with a single language leaves this second format as it was.
  if (isMulti || !isChinese) TitleData::PATH_FORMAT_WITH_LANGUAGE = TitleData::PATH_FORMAT;
  // Icons have language folders only in packages with several languages. "vn" there gives
  // "Fx/UI/Function/vn/{0}.png", while a package for "kr" alone uses "Fx/UI/Function/{0}.png".
  ModuleMainUI::FunctionOpenTips::ICON_PATH = "Fx/UI/Function/" + (isMulti ? folder : "") + "{0}.png";
  if (isMulti) PlatformSdkMgr::Instance->SetSDKLanguage(language);
}

// ---- tables and scripts

void Main::InitMain() {
  SCRIPTED(InitMain);
  auto& quality = eng::application().quality;
  quality["level"] = eng::qualityLevels().front();  // "Fastest"
  quality["pixelLightCount"] = 2;
  quality["lightmapsMode"] = 0;  // not directional
  KContainer::extensions().getIKContainerExnted = &GetIKContainerExnted;
  // Set before tables and scripts load, so code that runs during those steps already gets this
  // object from Instance().
  _instance = this;
  ProgressBar::Instance->TweenTo(0.8f);
  readSwitches();
  InitXmlData();
  LoadLua();
}

// Has to run before the scripts are loaded, because InitDevadoXmlTable and InitACTSystem go by
// Global::isDevado.
void Main::readSwitches() {
  Global::isDevado = SystemConfig::isOtherBrand();
  Global::isDelPurchase = isOn("IsDelPurchase");
  isLog = Global::isDevado;
  isLog2 = isOn("IsOpenEngineLog");
  // The configuration can only turn this on; a flag that is already set stays set.
  SystemConfig::IsXunfei = SystemConfig::IsXunfei || isOn("xunfei");
  LoggerHelper::Info(fmt("SystemConfig.IsXunfei:{0}", SystemConfig::IsXunfei));
  LoggerHelper::Info(fmt("isDevado:{0}", Global::isDevado));
  if (!Global::isDevado) return;
  HttpUtils::send(3001, "加载main函数encryptNo=" + toText(AssetLoader::encryptNo));
}

void Main::InitXmlData() {
  SCRIPTED(InitXmlData);
  LoggerHelper::Info("[Main] 正在初始化XmlData");
  // The loader is in place before the event goes out, so listeners can already read tables.
  GameData::XMLManager::dataLoader = make<XMLDataRuntimeLoader>();
  EventDispatcher::TriggerEvent(LoginEvents::ON_XMLDATA_INITED);
  ProgressBar::Instance->TweenTo(0.85f);
}

void Main::LoadLua() {
  SCRIPTED(LoadLua);
  // The callback holds a reference of its own, so the object stays alive until the bundles have
  // arrived.
  const Ref<Main> self = this;
  loadScriptBundles([self] { self->onScriptsLoaded(); });
}

void Main::onScriptsLoaded() {
  // The bundles may arrive after made() has returned, when no caller of it could catch an Error
  // any more. It is therefore turned into a failed start here.
  try {
    Init();
    Start();
  } catch (const Error& e) {
    failStart(e);
  }
}

// ---- scripts, interface and actors

void Main::Init() {
  SCRIPTED(Init);
  eng::Node& driver = startNode();
  driver.getOrAdd<UpdateScript>();
  // One field times two steps in turn: the script start here and the actor system further down.
  // Each must be logged before the next one sets it anew.
  begineTime_ = eng::tickMs();
  auto& scripts = *driver.getOrAdd<LuaManager>();
  // The scripts must be running before InitDevadoXmlTable makes its table in them and before
  // "Main.RegisterPanel" is called.
  scripts.Init(true);
  readInterfaceClaims();
  LoggerHelper::Info(fmt("LuaManager.Instance.Init(true)   cost:{0}ms", eng::tickMs() - begineTime_));
  stageReached("scripts");
  InitDevadoXmlTable();
  ModuleManager::GetInstance()->Init();
  scripts.CallLuaFunction("Main.RegisterPanel");
  ComponentBuilder::AddSpecificBuilder(std::make_unique<CategoryListItemBuilder>());
  ComponentBuilder::AddSpecificBuilder(std::make_unique<CategoryListBuilder>());
  stageReached("modules");
  UIManager::Instance();
  // From here on ExtendComponentHelper is the hook for the component types that need extra set-up.
  KExtendComponentHelper::onCreatedFunc() = bind(this, &Main::ExtendComponentHelper);
  if (EngineDriver::isPostLog) PlatformSdkMgr::Instance->PostLog("lua_init");
  LocalSetting::Init();
  begineTime_ = eng::tickMs();
  InitACTSystem();
  InitEntityType();
  LoggerHelper::Info(fmt("InitACTSystem cost:{0}ms", eng::tickMs() - begineTime_));
}

// On development machines: the tables of the alternative branding, each name under itself.
void Main::InitDevadoXmlTable() {
  SCRIPTED_STATIC(Main, InitDevadoXmlTable);
  // An existing table is kept, so the folder is listed only once.
  if (!Global::isDevado || devadoXmlTable) return;
  devadoXmlTable = script::lua().newTable();
  for (const std::string& path : eng::listFiles(eng::programDir() + "/../../Lua2/confDevado"))
    devadoXmlTable->set(StringExternsions::TrimSuffix(path), StringExternsions::TrimSuffix(path));
}

void Main::InitACTSystem() {
  SCRIPTED(InitACTSystem);
  const bool isReleased = SystemConfig::ReleaseMode;
  if (isReleased) LoggerHelper::Info("正在初始化pbuf");
  auto data = make<ACTSerializableData>();
  // A released game reads the packed files through SeriPbuf; development reads loose files by
  // their path. Both give an empty result for the checks below to judge.
  auto read = [&](const std::string& path) {
    return isReleased ? SeriPbuf(path) : ResLoader::LoadByteFile(StringExternsions::GetPath(path));
  };
  for (const ActorDataFile& file : actorDataFiles()) {
    const std::string name = file.name;
    const Bytes bytes = read(DATA_PBUFS + name);
    // The basic file is required, and its absence stops the start. The branding's file below is
    // optional: it is read into the same data after the basic one, and skipped when it is missing.
    if (!bytes) throw FileError("there is no file " + name);
    file.readInto(*data, *bytes);
    if (const Bytes more = Global::isDevado ? read(DEVADO_DATA_PBUFS + name) : Bytes()) file.readInto(*data, *more);
  }
  if (isReleased) ProgressBar::Instance->TweenTo(0.9f);

  // Launched only after all files have been read, so the driver receives the complete data.
  curACTSystemDriver_ = ACTSystemDriver::launch(data);
  curACTSystemDriver_->soundVolume = VolumeController::chosenSoundVolume();
  ShaderRuntime::loader = make<ShaderRuntimeLoader>();
  ShaderRuntime::inGameRuntime = true;
  ProgressBar::Instance->TweenTo(0.95f);
}

// Returns empty bytes for a missing file instead of throwing, because only the caller knows
// whether the file is required.
Bytes Main::SeriPbuf(const std::string& filePath) {
  SCRIPTED(SeriPbuf, filePath);
  if (FileAccessManager::IsFileExist(filePath))
    return PkgFileUtils::UnpackMemory(*FileAccessManager::LoadBytes(filePath));
  LoggerHelper::Debug(fmt("pbuf文件:{0},{1}", filePath, "找不到"));
  return {};
}

// By the names of the entity definitions. Of a class that isn't there yet the server's entities are plain ones.
void Main::InitEntityType() {
  SCRIPTED(InitEntityType);
  static constexpr const char* kClasses[][2] = {{"Avatar", "EntityAvatar"},
                                                {"Account", "PlayerAccount"},
                                                {"PlayerAvatar", "PlayerAvatar"},
                                                {"Dummy", "EntityDummy"},
                                                {"NPC", "EntityNPC"},
                                                {"Monster", "EntityMonster"},
                                                {"ClientDropItem", "EntityDeathDropItem"},
                                                {"DropItem", "EntityDropItemServer"},
                                                {"DropItemClient", "EntityDropItemClient"},
                                                {"Puppet", "EntityPuppet"},
                                                {"Portal", "EntityPortal"},
                                                {"CombatPortal", "EntityCombatPortal"},
                                                {"Agent", "EntityAgent"},
                                                {"Bullet", "EntityBulletServer"},
                                                {"BulletClient", "EntityBulletClient"},
                                                {"Robot", "EntityRobot"},
                                                {"Trap", "EntityTrapItem"}};
  for (auto& [entity, className] : kClasses) {
    // The class is looked up by its text at run time, so renaming a class without changing the
    // table still compiles, but its entities then become plain Entity objects.
    const Type* type = Type::find(className);
    EntityMgr::Instance()->RegisterEntityType(entity, type ? *type : typeOf<Entity>());
  }
}

// ---- the game

void Main::Start() {
  SCRIPTED(Start);
  constexpr int32_t kConnectingText = 200061, kEmptyListText = 409026;
  CameraManager::GetInstance()->InitCameraGameObject();
  DeviceSetting::GetDeviceConfig();
  isUpdateProgress = true;
  DramaManager::GetInstance();
  NetSocketManager::GetInstance();
  GameStatisticsManager::GetInstance();
  GameData::system_info::table->ContainsKey(1);  // reads the table before the first tip needs it
  stageReached("tables");
  FilterWordsData::Instance();
  // Uses the language that InitLocalLanguage settled, which in a package with several languages
  // can differ from SystemConfig::Language.
  ObjectPool::Instance()->SetFontAssetPath(SystemConfig::LocalLanguage);
  LoginManager::InistTipDict();
  GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
  // Hides the floating tip that LoaderDriver switched on after the version check; the line of text
  // below it now tells of the connection.
  ProgressBar::Instance->SetLabFloatTipVisibility(false);
  ProgressBar::Instance->UpdateTip(ExtensionUtil::ToLanguage(kConnectingText));

  const Handle<PlatformSdkMgr> sdk = PlatformSdkMgr::Instance;
  if (EngineDriver::isPostLog) sdk->PostLog("sdk_login");
  // Installed before the login starts, so that downloads reported from then on show up on the
  // loading bar.
  GameStateManager::showDownloads = &OnLoadExternal;
  LoginManager::Instance()->StartLoginSDK();
  for (int32_t panel : {PanelName::Blur, PanelName::FloatTips, PanelName::TitleObtainTips})
    if (PanelManager::Instance()->IsRegistered(panel)) UIManager::Instance()->ShowPanel(panel, {}, true);
  if (isOn("OpenKeyboardInput")) OnlineKeyboardManager::Instance()->Register();
  openDeveloperTools();
  const std::string& platform = eng::engine().options.platform;
  if (platform == "windowsEditor" || platform == "macEditor") KeyboardManager::Instance()->Register();
  if (SystemConfig::IsXunfei) VoiceManager::Instance()->initIflyVoice();
  AdvManager::Instance()->Init();
  RealNameManager::Instance()->Init();
  KList::emptyStr = ExtensionUtil::ToLanguageNew(kEmptyListText);

  const std::string gameId = sdk->OrvelGameId(), name = sdk->PlatformName(), channel = sdk->PfChannel();
  LoggerHelper::Info(fmt("[Android sdk] gameId={0} ,platform={1} ,channel={2}", gameId, name, channel));
  GameData::function_shield_helper::InitShieldFuncSet(gameId, name, channel);
  LuaManager::Instance()->CallLuaFunction("Main.RegisterMonkey");
  LuaManager::Instance()->CallLuaFunction("Main.Start");
  // LoaderDriver began with 30 frames per second. A setting of "60" raises that to 60, while "0",
  // a negative number or a text that is no number leaves the rate alone.
  if (const auto fps = tryParse<int32_t>(SystemConfig::GetValueInCfg("FPSValueSetting")); fps && *fps > 0)
    eng::frameRate(*fps);
  if (isOn("OpenGoogleInput")) {
    eng::Node* input = eng::create("GoogleInput");
    input->keep();
    input->add<GoogleInputBehaviour>();
  }
}

// Init puts this component on the "Driver" node, and through it the damage numbers advance at the
// fixed step.
void UpdateScript::fixed() { DamageManager::Instance()->FixedUpdate(); }

// ---- for others

Ref<Main> Main::Instance() { return _instance; }

// Static, so Start can install it as a plain function. The count is filled into the text with the
// given number.
void Main::OnLoadExternal(int32_t count) {
  SCRIPTED_STATIC(Main, OnLoadExternal, count);
  constexpr int32_t kDownloadingText = 200062;
  ProgressBar::Instance->UpdateFloatText(ExtensionUtil::ToLanguage(kDownloadingText, count));
}

// Turns codes into text, one character each. A code with bit 0x80 set becomes "?", and otherwise
// the low seven bits count: 72, 105, 200 give "Hi?". Since higher bits are not looked at, 300
// (0x12C) gives a comma, 0x2C.
std::string Main::MapConstString(const std::vector<int16_t>& acsiiArray) {
  SCRIPTED_STATIC(Main, MapConstString, acsiiArray);
  std::string text;
  for (int16_t code : acsiiArray) text += (code & 0x80) ? '?' : char(code & 0x7F);
  return text;
}

// Goes the other way and lists the codes separated by commas, with 63, the code of "?", for
// whatever is not ASCII: "Aé" gives "65,63". It counts UTF-16 units, so a character outside the
// basic plane, such as an emoji, gives "63,63".
std::string Main::AsciiStringFunc(const std::string& tmpStr) {
  SCRIPTED_STATIC(Main, AsciiStringFunc, tmpStr);
  std::vector<std::string> codes;
  for (char16_t unit : toU16(tmpStr)) codes.push_back(toText(unit < 128 ? int32_t(unit) : 63));
  return join(codes, ",");
}

std::string Main::GetString(const std::string& id) {
  SCRIPTED_STATIC(Main, GetString, id);
  return EngineDriver::literalDict->entries[id];
}

// InitMain installs this as the hook of KContainer, which thereby gets an extension bound to the
// script of the given name without knowing the script classes.
Ref<IKContainerExnted> Main::GetIKContainerExnted(const std::string& scriptName, const Ref<eng::Component>& container) {
  SCRIPTED_STATIC(Main, GetIKContainerExnted, scriptName, container);
  return make<KContainerLuaExtend>(scriptName, container);
}

// The meaning of `param` depends on the type: the name of a background or the path of a child
// prefab. Other types are left as they are.
void Main::ExtendComponentHelper(const std::string& type, const std::string& param, eng::Node* sceneObject) {
  SCRIPTED(ExtendComponentHelper, type, param, sceneObject);
  if (type == "BackgroundComponent") {
    const auto background = sceneObject->add<BackgroundComponent>();
    // The name must be set before AddSprite, which is called without arguments and has only the
    // component's fields to go by.
    background->bgName = param;
    background->AddSprite();
  }
  if (type == "KDeferredLoadComponent") sceneObject->add<KDeferredLoadComponent>()->childPrefabPath = param;
}

void Main::EnterLoginSceneCallBack() {
  SCRIPTED(EnterLoginSceneCallBack);
  // The listener takes itself off the event, so it has to be added again to hear of a later entry.
  EventDispatcher::RemoveEventListener(LoginEvents::ON_ENTER_LOGIN_SCENE, bind(this, &Main::EnterLoginSceneCallBack));
}

void Main::DisposeResource() {
  SCRIPTED(DisposeResource);
  // LoaderDriver makes this box only when the first stage hands over a node for it, hence the
  // test.
  if (IOSUpdateMessageBox::Instance) IOSUpdateMessageBox::Instance->Dispose();
}

void Main::CheckReloadXML() {
  SCRIPTED(CheckReloadXML);
  ReloadXmlManager::GetInstance()->ReloadFromLocal();
}

void Main::Update() {
  SCRIPTED(Update);
  LuaManager::Instance()->update();
}

void Main::dwnel(const std::string& json) { SCRIPTED(dwnel, json); }

const Type* Main::GetType(const std::string& name) {
  SCRIPTED(GetType, name);
  return KCompUtil::GetType(name);
}
