/*
 * Carries out the update before the game starts, as a chain of callbacks: the system configuration
 * on the device leads to cfg.xml, that to common.xml, and that perhaps to another one for the
 * installed program version. load() gets each text, and take() checks it, keeps it and calls the
 * next step, both guided by the table in configOf(). parserCommonFile() then decides whether a
 * newer loader file is downloaded, and finish() passes control on. Failed downloads of these files
 * end in ask(), which keeps the step to run again. versionDoc_ has to be filled before common.xml
 * is judged.
 */
#include "boot/UpdateMgr.h"

#include "boot/Driver.h"
#include "boot/startErrors.h"
#include "core/log/DriverLogger.h"
#include "core/log/LogUploader.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/deviceBridge.h"
#include "engine/system/files.h"
#include "engine/system/mail.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "loading/FileUtils.h"
#include "storage/ResLoader.h"

namespace Init::Update {

DESCRIBE(UpdateMgr)

struct UpdateMgr::Config {
  const char* code;       // what the player sees when it can't be had
  const char* localName;  // a file on this device that takes its place
  // Keeps the raw text, once isComplete has accepted it.
  std::string UpdateMgr::*text;
  // Tells the wanted document from others that can be parsed as well.
  bool (UpdateMgr::*isComplete)(const XMLNode&) const;
  void (UpdateMgr::*next)(const Ref<XMLNode>&);
};
// The number of the source is the index, so the rows must stay in the order of the enumeration.
// Source::Other goes straight to download() and has no row. The last two rows share commonXml: the
// text for the program version replaces the general one.
const UpdateMgr::Config& UpdateMgr::configOf(Source source) {
  using M = UpdateMgr;
  static constexpr Config kConfigs[] = {{"(E0003)", "", &M::platformXml, &M::isPlatformCfg, &M::LoadPlatformConfig},
                                        {"(E0003)", "cfg.xml", &M::cfgXml, &M::isCfg, &M::onCfgLoaded},
                                        {"(E0004)", "common.xml", &M::commonXml, &M::isCommon, &M::onCommonLoaded},
                                        {"(E00041)", "", &M::commonXml, &M::hasVersions, &M::onVersionCommonLoaded}};
  return kConfigs[int(source)];
}

namespace {

int32_t since(int32_t begin) { return eng::tickMs() - begin; }
std::string pathOf(const std::string& name) { return eng::writableDir() + "/RuntimeResource/Config/" + name; }

// The text of an element below the root; none when it is absent.
Text textOf(const XMLNode& document, const std::string& element) {
  return document.GetValue("root>0>" + element + ">0>_text");
}
// The version file has "config" as its root, unlike the texts from the web with their "root".
Text versionOf(const XMLNode& versions, const std::string& name) {
  return versions.GetValue("config>0>" + name + ">0>_text");
}

// An unreadable file counts as an absent one, so that callers can fall back on something else.
Text readOrNone(const std::string& path) {
  try {
    return FileUtils::LoadTextFile(path);
  } catch (const Error&) {
    return {};
  }
}
Ref<XMLNode> parseOrNone(const std::string& text) {
  try {
    return XMLLoader::Parse(text);
  } catch (const Error&) {
    return nullptr;
  }
}

// For example "system_config_android" on an Android phone, "system_config_pc" on Windows and
// "system_config" on other desktops.
std::string systemConfigName() {
  const std::string& platform = eng::engine().options.platform;
  if (eng::isPhone()) return "system_config_" + platform;
  return platform == "windows" ? "system_config_pc" : "system_config";
}

}  // namespace

UpdateMgr::UpdateMgr(Ref<DefaultConfirmBox> confirmBox, Ref<DefaultProgressBar> progressBar)
    : confirmBox_(std::move(confirmBox)), progressBar_(std::move(progressBar)) {}

// The callback waits in callback_ until finish(), which is reached with or without a new loader.
void UpdateMgr::Update(Callback<void()> callback) {
  callback_ = std::move(callback);
  progressBar_->UpdateTip(bootText(23));
  LoadSystemConfig();
}

// The posted task holds the callback itself and needs nothing of this object when it runs.
void UpdateMgr::finish() {
  // The next stage begins outside of whatever guards this one.
  eng::post([callback = std::exchange(callback_, {})] {
    try {
      callback.callIfAlive();
    } catch (const Error& e) {
      failStart(e);
    }
  });
}

// ---- problems

void UpdateMgr::ask(const std::string& message, std::function<void()> again, bool isRepeated) {
  // One question is open at a time: a new one replaces the step kept for the last. With
  // isRepeated, Step() may answer in the player's place.
  again_ = std::move(again);
  isRepeated_ = isRepeated;
  askTime_ = eng::tickMs();
  confirmBox_->Show(message, bind(this, &UpdateMgr::onExit), bootText(6), bootText(7), true);
}

void UpdateMgr::onExit(bool isRetry) {
  isRepeated_ = false;
  // Taken out before it runs, because the step may fail at once and call ask(), which stores the
  // next one in again_.
  const auto again = std::exchange(again_, {});
  isRetry ? again() : eng::quit();
}

void UpdateMgr::Step() {
  constexpr int32_t kPause = 3000;  // ms; the player has a moment to answer
  // All three must hold: the question allows it, there is a network, and the pause is over. Asked
  // at 10000 ms, it is answered by the first call from 13000 ms on.
  if (!isRepeated_ || eng::reachability() == eng::Reachability::NotReachable || since(askTime_) < kPause) return;
  confirmBox_->Close();
  onExit(true);
}

// ---- the system configuration

void UpdateMgr::LoadSystemConfig() {
  const std::string name = systemConfigName();
  // Set inside the try but used after it, so that an error in the loads below isn't taken for a
  // bad system configuration.
  bool isPlatformRoute = false;
  try {
    beginTime_ = eng::tickMs();
    DriverLogger::Info(fmt("[UpdateMgr] 载入文件:{0} [Start]", name));
    const std::string path = pathOf(name + ".xml");
    // A copy in the writable folder goes before the one among the resources.
    const Text stored = FileUtils::LoadTextFile(path);
    DriverLogger::Info(stored ? "外部目录加载：" + path : "SD卡目录加载" + name + ".xml");
    const auto document = XMLLoader::Parse(stored ? *stored : ResLoader::LoadStringFromResource(name));
    const auto cfg = document->GetNode("config>0>cfg>0");
    if (!cfg) throw MissingKey(name + " names no cfg.xml");
    cfgUrl_ = eng::deviceFact("config", cfg->GetValue("@url").str());
    const Text flag = document->GetValue("config>0>useplatformflag>0>@is_use_platform_url");
    DriverLogger::Info("is_use_platform_url-----------" + flag.str());
    // A stored copy also switches the platform's route off, whatever its flag says.
    isPlatformRoute = flag == "1" && !stored;
    platformUrl_ = document->GetValue("config>0>platformcfg>0>@platform_url").str();
    // Has to come before any load, as isCommon() and parserCommonFile() read versionDoc_. Inside
    // the try, a version file that can't be parsed from the resources ends in the same (E0002).
    LoadLocalVersionInfo();
  } catch (const Error& e) {
    DriverLogger::Error(fmt("载入文件:{0} [Fail],reason:{1}", name, e.describe()));
    reportStartError(1001, fmt("载入文件:{0}失败，原因:{1}", name, e.stack()));
    return askToQuit(*confirmBox_, withStorageFault(bootText(19) + "(E0002)", e.message()));
  }
  // This detour may replace cfgUrl_; LoadPlatformConfig() then loads cfg.xml itself.
  if (isPlatformRoute) {
    DriverLogger::Info("LoadPlatformCfg-----------" + platformUrl_);
    return load(Source::Platform, platformUrl_);
  }
  DriverLogger::Info(fmt("文件:{0}载入[OK],cost:{1}ms", name, since(beginTime_)));
  progressBar_->UpdateProgress(0.02f);
  load(Source::Cfg, cfgUrl_);
}

// What the last update of the loader wrote down, unless it is damaged, else what this version came with.
void UpdateMgr::LoadLocalVersionInfo() {
  const std::string path = pathOf("VersionInfo.xml");
  if (const Text stored = readOrNone(path)) versionDoc_ = parseOrNone(*stored);
  // Both are needed later: ProgramVersion picks the matching common.xml, and GameLoaderVersion is
  // compared with the server's. A stored file that lacks either is dropped as a whole.
  const bool isUsable =
      versionDoc_ && versionOf(*versionDoc_, "ProgramVersion") && versionOf(*versionDoc_, "GameLoaderVersion");
  DriverLogger::Info(isUsable ? fmt("外部目录载入:{0}", path) : "SD卡载入:VersionInfo.xml");
  if (!isUsable) versionDoc_ = XMLLoader::Parse(ResLoader::LoadStringFromResource("VersionInfo"));
}

// ---- the texts from the web

void UpdateMgr::load(Source source, const std::string& url) {
  beginTime_ = eng::tickMs();
  // Local files and downloads both end in take(), so a local one has to pass the same test.
  auto answer = [=, this](const Arrived& arrived) { take(source, url, arrived); };
  const std::string localName = configOf(source).localName, path = pathOf(localName);
  // Platform and VersionCommon have no local name and are always downloaded. The name is tested
  // first because the path of an empty one is the folder itself.
  if (!localName.empty() && eng::fileExists(path)) {
    DriverLogger::Info(fmt("本地载入文件:{0} [Start]", path));
    return deliver(answer, {path, readOrNone(path).str(), "", "", true});
  }
  // The last argument runs only when the backup domain has failed too. With the backup switched
  // off, a failed download reaches take() as an empty text and shows the code of its source
  // instead.
  download(kText, url, source, answer, [=, this](const Arrived&) {
    ask(
        bootText(5) + "(C0001)", [=, this] { load(source, url); }, isRepeated(source));
  });
}

// A page that is not the file, such as the login of a hotel, counts as nothing.
void UpdateMgr::take(Source source, const std::string& url, const Arrived& arrived) {
  const Config& config = configOf(source);
  const auto document = parseOrNone(arrived.data);
  if (document && (this->*config.isComplete)(*document)) {
    const char* line = isRepeated(source) ? "下载文件:{0}[OK],cost:{1}ms" : "下载文件:{0}[OK] cost:{1}ms";
    DriverLogger::Info(fmt(line, arrived.url, since(beginTime_)));
    // Stored before the next step starts, and only after the check, so a wrong page never
    // overwrites the member.
    this->*config.text = arrived.data;
    return (this->*config.next)(document);
  }
  reportOnce(source, arrived);
  DriverLogger::Error(fmt("下载文件:{0} 内容为空[Fail]", arrived.url));
  ask(
      bootText(19) + config.code, [=, this] { load(source, url); }, isRepeated(source));
}

void UpdateMgr::reportOnce(Source source, const Arrived& arrived) {
  if (source == Source::Platform) return;
  const bool isCfg = source == Source::Cfg;
  // The conditional yields the flag itself, which exchange() then sets. Common and VersionCommon
  // share one flag: together they send 1003 at most once, however many retries follow.
  if (std::exchange(isCfg ? isCfgReported_ : isCommonReported_, true)) return;
  if (isCfg)
    reportStartError(1002, fmt("下载文件{0}报错，错误信息:{1}", arrived.url, arrived.errorMsg.view()));
  else
    reportStartError(1003, fmt("{0},错误日志:{1}", arrived.url, arrived.errorMsg.view()));
}

// A root is enough. An entry for this platform may be absent, since cfgUrl_ then keeps the address
// from the system configuration.
bool UpdateMgr::isPlatformCfg(const XMLNode& document) const { return bool(document.GetNode("root>0")); }

void UpdateMgr::LoadPlatformConfig(const Ref<XMLNode>& document) {
  const auto& sdk = eng::deviceBridge();
  const std::string platform = sdk.value("platformName"), channel = sdk.value("pfChannel");
  const std::string game = sdk.value("orvelGameId") + "_" + platform;
  DriverLogger::Info("获取平台名称:" + platform);
  // From the most special to the most general; the first that exists wins. With game id 7,
  // platform "abc" and channel "x" the elements tried are game_7_abc_x, game_7_abc and game_abc.
  // Without a channel the first is skipped.
  const std::pair<const char*, std::string> keys[] = {
      {"chNode", channel.empty() ? "" : game + "_" + channel}, {"pfNode", game}, {"node", platform}};
  for (auto& [kind, key] : keys) {
    if (key.empty()) continue;
    const Text url = textOf(*document, "game_" + key);
    DriverLogger::Info(fmt("platform {0}Name={1}, platformnode={2}", kind, key, url.view()));
    if (!url) continue;
    cfgUrl_ = *url;
    DriverLogger::Info(fmt("动态获取平台环境:{0}-----------------{1}", platform, cfgUrl_));
    break;
  }
  DriverLogger::Info(fmt("platformName:{0}-----------------{1}", platform, cfgUrl_));
  load(Source::Cfg, cfgUrl_);
}

// "parent" holds the address of common.xml, which onCfgLoaded() loads next.
bool UpdateMgr::isCfg(const XMLNode& document) const { return bool(textOf(document, "parent")); }

void UpdateMgr::onCfgLoaded(const Ref<XMLNode>& document) {
  progressBar_->UpdateProgress(0.04f);
  load(Source::Common, textOf(*document, "parent").str());
}

// ---- "common.xml"

static std::string ownCommonUrl(const XMLNode& common, const XMLNode& versions) {
  // The element is named after the installed version: 1.2.0 looks for "V1.2.0". Empty when the
  // server lists no such version.
  return textOf(common, "V" + versionOf(versions, "ProgramVersion").str()).str();
}

// These six are required. The switches for the digest check and the log upload, and the language
// entries, may be absent.
bool UpdateMgr::hasVersions(const XMLNode& document) const {
  return std::ranges::all_of(std::to_array<const char*>({"ProgramVersion", "ResourceVersion", "GameLoaderVersion",
                                                         "ProgressBarBgVersion", "GameLoaderUrl", "GameLoaderMd5"}),
                             [&](const char* name) { return bool(textOf(document, name)); });
}
// Either it points to a text for this program version or it holds the versions itself.
// LoadProgram() relies on this: when it finds no address, the document is known to be complete.
bool UpdateMgr::isCommon(const XMLNode& document) const {
  return !ownCommonUrl(document, *versionDoc_).empty() || hasVersions(document);
}

void UpdateMgr::onCommonLoaded(const Ref<XMLNode>& document) {
  progressBar_->UpdateProgress(0.06f);
  const Text digest = textOf(*document, "langMD5"), url = textOf(*document, "langUrl");
  // Without a digest, or with that of the texts in use, there is nothing to fetch.
  if (!digest || *digest == Driver::systemLanguageContentMD5) return LoadProgram(document);
  DriverLogger::Info("本地多语言信息需要更新");
  if (url.isEmpty()) return LoadProgram(document);
  auto answer = [=, this](const Arrived& arrived) {
    OnLangUrlLoaded(arrived.data);
    LoadProgram(document);
  };
  // The same function serves success and defeat, since new texts are optional: a failure brings an
  // empty content, which OnLangUrlLoaded() turns down, and the start goes on.
  download(kText, *url, Source::Other, answer, answer);
}

// New boot texts; without them the old ones stay. The lines that dialogs need tell them from any other page.
void UpdateMgr::OnLangUrlLoaded(const std::string& content) {
  const auto lines = split(content, "\n");
  // Indexes from 0, the same numbers that bootText() gets in this file; a further one used here
  // belongs in this list too. A content of 23 lines ends at index 22 and is refused.
  for (size_t needed : {5, 6, 7, 19, 22, 23})
    if (needed >= lines.size() || !contains(lines[needed], ":")) return;
  SystemConfig::langList = parseBootTexts(content, Keyless::WholeLine);
  Driver::storeBootTexts(content);
}

void UpdateMgr::LoadProgram(const Ref<XMLNode>& document) {
  const std::string url = ownCommonUrl(*document, *versionDoc_);
  if (url.empty()) {
    DriverLogger::Info("没找到本地版本对应的common.xml下载地址");
    return parserCommonFile(*document);
  }
  const std::string version = versionOf(*versionDoc_, "ProgramVersion").str();
  DriverLogger::Info(fmt("本地版本:V{0} 对应的commmon文件下载地址:{1}", version, url));
  // This source is checked by hasVersions() alone, so its text can't send the loader on to yet
  // another address.
  load(Source::VersionCommon, url);
}

void UpdateMgr::onVersionCommonLoaded(const Ref<XMLNode>& document) {
  progressBar_->UpdateProgress(0.07f);
  parserCommonFile(*document);
}

void UpdateMgr::parserCommonFile(const XMLNode& document) {
  auto& uploader = GameLoader::LogUploader::GetInstance();
  auto text = [&](const char* name) { return textOf(document, name).str(); };
  serverGameLoaderVersion_ = text("GameLoaderVersion");
  gameLoaderUrl_ = text("GameLoaderUrl");
  gameLoaderMd5_ = text("GameLoaderMd5");
  isCheckGameLoadermd5_ = text("IsCheckGameLoaderMd5") == "1";
  // Without the element the address set before stays, whereas NeedUploadLog is switched off by
  // anything but "1", absence included.
  if (const Text url = textOf(document, "UploadLogUrl")) uploader.UploadLogUrl = *url;
  uploader.NeedUploadLog = text("NeedUploadLog") == "1";

  constexpr const char* kVersions[] = {"ProgramVersion", "ResourceVersion", "GameLoaderVersion",
                                       "ProgressBarBgVersion"};
  for (const char* name : kVersions) DriverLogger::Info(fmt("[UpdateMgr] Server {0}:{1}", name, text(name)));
  DriverLogger::Info(fmt("[UpdateMgr] Server isCheckGameLoadermd5:{0}", isCheckGameLoadermd5_));
  DriverLogger::Info(fmt("[UpdateMgr] Server gameLoaderUrl:{0}", gameLoaderUrl_));
  DriverLogger::Info(fmt("[UpdateMgr] Server gameLoaderMd5:{0}", gameLoaderMd5_));
  DriverLogger::Info(fmt("[UpdateMgr] Server uploadLogUrl:{0}", uploader.UploadLogUrl));
  DriverLogger::Info(fmt("[UpdateMgr] Server needUploadLog:{0}", uploader.NeedUploadLog));
  for (const char* name : kVersions)
    DriverLogger::Info(fmt("[UpdateMgr] Local {0}:{1}", name, versionOf(*versionDoc_, name).view()));

  progressBar_->UpdateProgress(0.07f);
  const std::string installed = versionOf(*versionDoc_, "GameLoaderVersion").str();
  // Only a higher version on the server leads to a download; an equal or lower one ends the update
  // here.
  if (Compare(split(serverGameLoaderVersion_, "."), split(installed, ".")) == 1) return DownloadGameLoader();
  DriverLogger::Info("GameLoader没有可更新");
  finish();
}

// ---- the loader file

int32_t UpdateMgr::Compare(const std::vector<std::string>& ver1, const std::vector<std::string>& ver2) {
  // Gives 1 when ver1 is higher and -1 when it is lower. Versions with different numbers of parts,
  // such as 1.2 and 1.2.0, give 0 and thus no download.
  if (ver1.size() != ver2.size()) return 0;
  // The first differing part decides alone, and as a number: 1.10.0 against 1.9.5 compares 10 with
  // 9 and gives 1, where a comparison of texts would put "10" first. A part that isn't a number
  // gives -1.
  const auto [a, b] = std::ranges::mismatch(ver1, ver2);
  if (a == ver1.end()) return 0;
  const auto part1 = tryParse<int32_t>(*a), part2 = tryParse<int32_t>(*b);
  return part1 && part2 && *part1 > *part2 ? 1 : -1;
}

void UpdateMgr::DownloadGameLoader() {
  auto again = [this] { DownloadGameLoader(); };
  beginTime_ = eng::tickMs();
  // With a backup domain, (C0002) appears after both have failed; without one, the failure goes to
  // onGameLoaderLoaded() as empty data.
  download(
      kBytes, gameLoaderUrl_, Source::Other, [this](const Arrived& arrived) { onGameLoaderLoaded(arrived); },
      [=, this](const Arrived&) { ask(bootText(5) + "(C0002)", again); });
}

void UpdateMgr::onGameLoaderLoaded(const Arrived& arrived) {
  auto again = [this] { DownloadGameLoader(); };
  if (arrived.data.empty()) {
    DriverLogger::Error(fmt("下载文件:{0} 内容为空[Fail]", arrived.url));
    return ask(bootText(19) + "(E0005)", again);
  }
  // Taken over srcData, the other of the two byte strings that the request delivers, while data is
  // what gets stored. The result counts only if the server asked for the check.
  const std::string digest = md5Hex(arrived.srcData);
  if (isCheckGameLoadermd5_ && digest != gameLoaderMd5_) {
    DriverLogger::Error(fmt("GameLoader md5 check fail srcmd5:{0},curmd5:{1}", gameLoaderMd5_, digest));
    return ask(bootText(22), again);
  }
  DriverLogger::Info(fmt("下载文件:{0}[OK] cost:{1}ms", arrived.url, since(beginTime_)));
  try {
    storeGameLoader(arrived.data);
  } catch (const Error& e) {  // a full disk
    DriverLogger::Error(fmt("[UpdateMgr] {0} [Fail],reason:{1}", arrived.url, e.describe()));
    // A retry downloads the file again, as nothing keeps the bytes that couldn't be written.
    return ask(withStorageFault(bootText(19) + "(E0005)", e.message()), again);
  }
  progressBar_->UpdateProgress(0.09f);
  progressBar_->UpdateTip("Download And Update GameLoader OK");
  finish();
}

void UpdateMgr::storeGameLoader(const std::string& data) {
  beginTime_ = eng::tickMs();
  const bool isWindows = eng::engine().options.platform == "windows";
  // On Windows the file goes below the program's own folder, elsewhere below the writable one.
  const std::string path =
      (isWindows ? eng::programDir() : eng::writableDir() + "/RuntimeResource") + "/Resources/bytes/gameloader.bytes";
  // The loader has to be written before its version. If this fails, the version file still names
  // the old one and the next start tries again; in the reverse order it would claim a loader that
  // never arrived.
  FileUtils::WriterFile(path, Bytes(data));
  DriverLogger::Info(fmt("写入文件:{0}，总字节:{1}[OK],cost:{2}ms", path, data.size(), since(beginTime_)));

  // Changes one entry of the document in memory and writes it out whole, so the other versions are
  // kept.
  versionDoc_->GetNode("config>0>GameLoaderVersion>0")->entries.set("_text", serverGameLoaderVersion_);
  FileUtils::WriterFile(pathOf("VersionInfo.xml"), versionDoc_->GetXml());
  DriverLogger::Info(fmt("GameLoader 版本:{0}已写入本地文件:{1}", serverGameLoaderVersion_, pathOf("VersionInfo.xml")));
}

}  // namespace Init::Update
