/*
 * Brings the client from its first object to the loader. wake reads the preferences, picks the
 * region's addresses, shows the loading screen, reads the boot texts and makes the UpdateMgr. The
 * update then needs two things, the end of wake and the notice that the SDK is ready, and
 * whichever comes second starts it. When UpdateMgr calls back, LoadGameLoaderAtIOS passes the
 * skins, measures and texts to a new LoaderDriver. The remaining methods keep the domain of the
 * alternative branding and turn texts into pairs of bytes and back.
 */
#include "boot/Driver.h"

#include "boot/LoaderDriver.h"
#include "boot/SDKMgr.h"
#include "boot/startErrors.h"
#include "core/log/DriverLogger.h"
#include "core/log/errorReport.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "loading/FileUtils.h"
#include "loading/HttpWrappr.h"
#include "loading/stages.h"
#include "storage/ResLoader.h"

DESCRIBE(Driver)

void Driver::wake() {
  DriverLogger::Info("Driver.Awake");
  auto& preferences = eng::preferences();
  if (preferences.has("openCDNBak")) {
    openCDNBak = preferences.getText("openCDNBak") == "1";
    DriverLogger::Info(fmt("-------[Driver]------- openCDNBak = {0}", openCDNBak));
  }
  // The missing key marks the first start. It is written at once, so later starts find it and
  // leave isPostLog as it is.
  if (!preferences.has("postLog")) {
    preferences.setInt("postLog", 1);
    isPostLog = true;
    DriverLogger::Info(fmt("-------[Driver]------- isPostLog={0}", isPostLog));
    SDKMgr::PostLog("engine_start");
  }
  chooseNetwork();
  Instance = this;
  try {
    DriverLogger::Info("[Driver] Awake [Start]");
    confirmBox = make<DefaultConfirmBox>();
    progressBar_ = make<DefaultProgressBar>();
    iosUpdateBox_ = make<DefaultIosUpdateBox>();
    progressBar_->Show();
    LoadSystemLanguageContent();
    // Made after the box and the bar, which it is given, and before LoadLoader, which may go
    // straight on to updateMgr_->Update when the SDK is ready already.
    updateMgr_ = make<Init::Update::UpdateMgr>(confirmBox, progressBar_);
    stageReached("boot");
    LoadLoader();
  } catch (const Error& e) {
    // An error ends the start here but not the program: frames go on, which is why update checks
    // both pointers.
    DriverLogger::Error(fmt("[Driver] Awake[Fail],reason:{0}", e.describe()));
  }
}

void Driver::update() {
  if (progressBar_) progressBar_->OnUpdate();
  if (updateMgr_) updateMgr_->Step();
}

void Driver::quit() { DriverLogger::Release(); }

// ---- the region's network and texts

Ref<TextMap> Driver::regionAddresses(const std::string& setting) {
  // Each of the eight regions gets an entry, with an empty text where the option is not set. For
  // "cdn" and "kr" the option asked for is "cdn.kr".
  auto addresses = make<TextMap>();
  for (const char* region : {"cn", "tw", "kr", "en", "ru", "jp", "de", "sa"})
    addresses->entries.add(region, eng::deviceFact(setting + "." + region));
  return addresses;
}

void Driver::chooseNetwork() {
  cdnDict = regionAddresses("cdn");
  cdnBakDict = regionAddresses("cdnBak");
  // "http" is for a Language outside the eight regions; a listed region without an address gives
  // its empty entry instead.
  cdnName = cdnDict->entries.get(Language, "http");
  cdnBakName = cdnBakDict->entries.get(Language, "http");
  // Joined without a separator, so the address has to bring its own closing slash.
  cdnRandomName = cdnName + "cdnconfig_";
  cdnBakRandomName = cdnBakName + "cdnconfig_";
}

// The text that was put on this device; "" when there is none that can be used.
static std::string storedBootTexts(const std::string& path) {
  try {
    const std::string text = FileUtils::LoadTextFile(path).str();
    // A text without a colon counts as unusable, like a file that can't be read, and the caller
    // turns to the built-in texts for both.
    return contains(text, ":") ? text : "";
  } catch (const Error& e) {
    DriverLogger::Error(fmt("[Driver] {0} [Fail],reason:{1}", path, e.message()));
    return "";
  }
}

void Driver::LoadSystemLanguageContent() {
  const std::string name = "system_lang_" + Language;
  // Set before storeBootTexts is called, as that writes to this path. For "kr" the file is
  // system_lang_kr.txt.
  langUrl = eng::writableDir() + "/RuntimeResource/Config/" + name + ".txt";
  std::string text = storedBootTexts(langUrl);
  if (!text.empty()) {
    DriverLogger::Info("外部目录加载：" + langUrl);
  } else {
    text = ResLoader::LoadStringFromResource(name);
    DriverLogger::Info("SD卡目录加载" + name + ".txt");
    // Puts the built-in texts where the next start looks first.
    storeBootTexts(text);
  }
  systemLanguageContentMD5 = md5Hex(text);  // of the bytes as they came: the server compares its own
  SystemConfig::langList = parseBootTexts(trim(text), Keyless::Nothing);
  DriverLogger::Info("多语言文件MD5:" + systemLanguageContentMD5);
}

void Driver::storeBootTexts(const std::string& text) {
  try {
    FileUtils::WriterFile(langUrl, Bytes(text));
  } catch (const Error& e) {  // a full disk: the next start reads the built-in texts again
    DriverLogger::Error(fmt("[Driver] {0} [Fail],reason:{1}", langUrl, e.message()));
  }
}

// ---- the first stage, as soon as the platform's SDK is ready

void Driver::LoadLoader() { isSdkReady_ ? startUpdate() : void(isUpdateWaiting_ = true); }

void Driver::startUpdate() { updateMgr_->Update(bind(this, &Driver::LoadGameLoaderAtIOS)); }

void Driver::OrvelSdkInitSuccess(const std::string& msg) {
  SCRIPTED(OrvelSdkInitSuccess, msg);
  DriverLogger::Info(fmt("[OrvelSdkInitSuccess] msg={0}", msg));
  if (isPostLog) SDKMgr::PostLog("orvel_sdk_init_ok");
  isSdkReady_ = true;
  // The exchange clears the flag, so a repeated notice doesn't start a second update. If the
  // notice comes before LoadLoader, the flag is still false and LoadLoader starts the update
  // itself.
  if (std::exchange(isUpdateWaiting_, false)) startUpdate();
}

// Only reports. isUpdateWaiting_ stays as it is, so a success that is told later still starts the
// update.
void Driver::OrvelSdkInitFailed(const std::string& msg) {
  SCRIPTED(OrvelSdkInitFailed, msg);
  const std::string line = fmt("[OrvelSdkInitFailed] msg={0}", msg);
  DriverLogger::Info(line);
  reportStartError(1100, line);
}

// The way that startUpdate takes on every platform, whatever the name says.
void Driver::LoadGameLoaderAtIOS() {
  stageReached("configuration");
  auto loader = node().add<LoaderDriver>();
  // The loader's own dialogs stand on the same nodes.
  progressBar_->Dispose();
  confirmBox->Dispose();
  auto arguments = make<List<Value>>();
  // Setup gets a plain list of values without names, so their order and number have to match what
  // it reads.
  arguments->items = {
      confirmBox->skin.get(), progressBar_->skin.get(), progressBar_->fxInitX, progressBar_->maskMaxWidth, ip, Language,
      SystemConfig::langList, iosUpdateBox_->skin.get()};
  loader->Setup(updateMgr_->cfgXml, updateMgr_->commonXml, false, arguments);
}

// ---- the loader as a module

void Driver::LoadGameLoaderAtAndorid() {
  loadModule("[Driver][Android平台] 从外部目录加载文件:{0} [Start]",
             "[Driver][Android平台] 从SD卡加载文件:{0} [Start]");
}
void Driver::LoadGameLoaderAtWindows() {
  loadModule("[Driver][PC平台] 从热更目录加载文件:{0} [Start]", "[Driver][PC平台] 从包内Data加载文件:{0} [Start]");
}

// Prefers the module that an update has put into the writable folder to the packaged one; the two
// lines only differ in the wording of the log. AssemblyDll gets the bytes.
void Driver::loadModule(const char* updatedLine, const char* shippedLine) {
  DriverLogger::Info("载入GameLoader [Start]");
  const std::string name = "/Resources/bytes/gameloader.bytes",
                    updated = eng::writableDir() + "/RuntimeResource" + name;
  const bool isUpdated = eng::fileExists(updated);
  const std::string url = "file://" + (isUpdated ? updated : eng::packagedDir() + name);
  DriverLogger::Info(fmt(isUpdated ? updatedLine : shippedLine, url));
  beginTime_ = eng::tickMs();
  HttpWrappr::LoadWwwData(url, bind(this, &Driver::AssemblyDll), isUpdated);
}

// The bytes are checked for being empty and not used otherwise. Both outcomes lead to the box that
// quits, with text 20 for an empty module and text 21 for any other.
void Driver::AssemblyDll(const std::string& url, const Bytes& bytes, const Bytes&) {
  if (bytes.view().empty()) {
    DriverLogger::Error(fmt("GameLoader内容为空，将退出应用:{0}", url));
    return askToQuit(*confirmBox, bootText(20));
  }
  DriverLogger::Info(fmt("载入GameLoader[OK] cost:{0}ms", eng::tickMs() - beginTime_));
  progressBar_->UpdateProgress(0.1f);
  DriverLogger::Error(fmt("找不到LoaderDriver 将退出应用:{0}", url));
  askToQuit(*confirmBox, bootText(21));
}

// ---- the alternative branding

int32_t Driver::IsDevado() const {
  // The first call stores 1, so the answer is 1 until something else writes the preference.
  if (!eng::preferences().has("IsDevado")) eng::preferences().setInt("IsDevado", 1);
  return eng::preferences().getInt("IsDevado");
}

const std::vector<std::string>& Driver::DevadoDomains() {
  constexpr int kCount = 18;
  // Starts at what is there already, so the options are read in the first call only. Index 0 holds
  // "domain.1" and index 17 "domain.18"; unset ones keep their place, which the choice by
  // encryptNo relies on.
  for (int i = int(domains_.size()); i < kCount; i++) domains_.push_back(eng::deviceFact("domain." + toText(i + 1)));
  return domains_;
}

const std::string& Driver::CurDevadoDomain() {
  if (curDomain_.empty()) {
    const auto& all = DevadoDomains();
    // With 18 domains an encryptNo of 20 gives index 2, which is "domain.3"; a negative one counts
    // as 0. The choice is kept in curDomain_, but an empty one is made anew in the next call.
    curDomain_ = devadoDomain.empty() ? all[size_t(std::max(encryptNo, 0)) % all.size()] : devadoDomain;
    CurDevadoDomain2PlayerPref(curDomain_);
  }
  return curDomain_;
}

// Unlike the choice made by the getter, this also redirects cdnRandomName. The backup's name
// stays.
void Driver::CurDevadoDomain(const std::string& value) {
  curDomain_ = value;
  CurDevadoDomain2PlayerPref(value);
  cdnRandomName = value + "cdnconfig_";
  DriverLogger::Info("[Driver] set CurDevadoDomain cdnRandomName=" + cdnRandomName);
}

std::string Driver::CurDevadoDomain2PlayerPref() const { return eng::preferences().getText("CurDevadoDomain"); }
void Driver::CurDevadoDomain2PlayerPref(const std::string& value) {
  eng::preferences().setText("CurDevadoDomain", value);
}

// ---- texts as bytes

std::string Driver::ToString(const std::string& data) {
  std::u16string units;
  // The casts to uint8_t matter: a negative char would otherwise fill the high byte with ones. The
  // bytes 0x41 0x00 give 0x0041, "A". Testing i + 1 drops an odd last byte and copes with an empty
  // text.
  for (size_t i = 0; i + 1 < data.size(); i += 2) units += char16_t(uint8_t(data[i]) | uint8_t(data[i + 1]) << 8);
  return fromU16(units);
}

std::string Driver::GetBytes(const std::string& var) {
  std::string bytes;
  // The reverse of ToString: "A" becomes 0x41 0x00. A character that takes two UTF-16 units
  // becomes four bytes.
  for (char16_t unit : toU16(var)) bytes += {char(unit & 0xFF), char(unit >> 8)};
  return bytes;
}

std::string Driver::downloadKey() { return GameLoader::errorReport::key(); }
