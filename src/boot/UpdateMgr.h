#pragma once
#include "boot/DefaultProgressBar.h"
#include "loading/ConfirmBox.h"
#include "storage/xml/XMLNode.h"

namespace Init::Update {

// The first stage of the start-up. It fetches, one after the other
//   the system configuration, and on some platforms the one that it leads to
//   "cfg.xml"
//   "common.xml", new boot texts, and the "common.xml" of the installed version, where that has one
//   a newer loader file.
// What can't be had is asked for again when the player says so; all up to "cfg.xml" also without him.
class UpdateMgr : public Object {
 public:
  CLASS(UpdateMgr, Object);
  UpdateMgr(Ref<DefaultConfirmBox> confirmBox, Ref<DefaultProgressBar> progressBar);
  void Update(Callback<void()> callback);  // it is called once, when everything is there
  void Step();                             // in every frame

  std::string platformXml, cfgXml, commonXml;

  static std::string GetRandomUrl(const std::string& url);  // passes every cache on the way
  static std::string GetBakUrl(const std::string& url);
  // 1 when the first is newer. Versions with different numbers of parts, or with a part that is no number, never are.
  static int32_t Compare(const std::vector<std::string>& ver1, const std::vector<std::string>& ver2);

 private:
  // ---- downloads, from the backup network, too, where it is switched on (UpdateMgr.downloads.cpp)
  enum class Source : uint8_t { Platform, Cfg, Common, VersionCommon, Other };
  struct Arrived {
    std::string url, data, srcData;
    Text errorMsg;
    bool isComplete = false;
  };
  struct Kind;
  static const Kind kText, kBytes;
  using Answer = std::function<void(const Arrived&)>;
  void download(const Kind& kind, const std::string& url, Source source, Answer answer, Answer defeated);
  static void deliver(const Answer& answer, const Arrived& arrived);
  void SendErrorCodeByType(Source source, bool isBackup, const Arrived& arrived);

  // The texts that the stage can't do without.
  struct Config;
  static const Config& configOf(Source source);
  static bool isRepeated(Source source) { return source <= Source::Cfg; }

  void LoadSystemConfig();
  void LoadLocalVersionInfo();
  void load(Source source, const std::string& url);
  void take(Source source, const std::string& url, const Arrived& arrived);
  void reportOnce(Source source, const Arrived& arrived);
  bool isPlatformCfg(const XMLNode& document) const;
  bool isCfg(const XMLNode& document) const;
  bool isCommon(const XMLNode& document) const;
  bool hasVersions(const XMLNode& document) const;
  void LoadPlatformConfig(const Ref<XMLNode>& document);
  void onCfgLoaded(const Ref<XMLNode>& document);
  void onCommonLoaded(const Ref<XMLNode>& document);
  void onVersionCommonLoaded(const Ref<XMLNode>& document);
  void OnLangUrlLoaded(const std::string& content);
  void LoadProgram(const Ref<XMLNode>& document);
  void parserCommonFile(const XMLNode& document);
  void DownloadGameLoader();
  void onGameLoaderLoaded(const Arrived& arrived);
  void storeGameLoader(const std::string& data);
  void finish();

  // Puts a problem to the player, who tries again or quits. A repeated one is tried again by itself.
  void ask(const std::string& message, std::function<void()> again, bool isRepeated = false);
  void onExit(bool isRetry);

  const Ref<DefaultConfirmBox> confirmBox_;
  const Ref<DefaultProgressBar> progressBar_;
  Callback<void()> callback_;
  int32_t beginTime_ = 0, attemptTime_ = 0, askTime_ = 0;  // ms
  std::string cfgUrl_, platformUrl_;
  Ref<XMLNode> versionDoc_;  // of the installed version
  std::string gameLoaderUrl_, gameLoaderMd5_, serverGameLoaderVersion_;
  bool isCheckGameLoadermd5_ = false;
  std::function<void()> again_;
  bool isRepeated_ = false;
  bool isCfgReported_ = false, isCommonReported_ = false;
  std::vector<Source> failedSources_;
};

}  // namespace Init::Update
