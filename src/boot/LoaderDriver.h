#pragma once
#include "kernel/List.h"
#include "loading/Loader.h"
#include "loading/StartBox.h"

// The second stage of the start-up: it reads the configuration, brings in the platform's SDK, has the versions checked,
// opens the packed data file and adds EngineDriver. It stays for the whole run, drives the timers and hosts routines.
class LoaderDriver : public Loader {
  CLASS(LoaderDriver, Loader);
  STATIC_FIELD(Handle<LoaderDriver>, Instance);

  void made() override;
  void update() override;

  // `args` are what the first stage made: 0 confirm box, 1 loading bar (nodes), 2 and 3 its spark's place and its
  // width, and, where they are set, 4 the development host, 5 the language, 6 the boot texts, 7 the update box.
  void Setup(const std::string& cfgXml, const std::string& commonXml, bool isIphoneTest, const Ref<AnyList>& args);
  void LoadClient();               // makes the game's main object
  static void LoadCoInvestList();  // which package names the server lists go by

  FIELD(0, std::string, versionNo);  // "Version:" and that of the web configuration
  CallbackList<> onUpdate;           // every frame

 private:
  void Tick();
  void takeArguments(const AnyList& args);
  static void chooseNetwork();
  void makeDialogs(const AnyList& args);

  void LoadLangUrl(bool result, bool downloadCfgResult);
  void OnLangUrlLoaded(const std::string& url, const Text& content);
  void InitSystemConfigCallback(bool result, bool downloadCfgResult);
  void askAgain(bool downloadCfgResult);
  void OnSetNetwork(bool result);
  void OnConfirm(bool result);
  void OnResetGame(bool result);
  void AddPlatformSdkScript();
  void checkVersion();
  void OnUpdateVersionCallback();
  void LoadEngine();
  void InitFileSystem();
  static void OnCoInvestListLoaded(const std::string& urls, const Text& contents);

  std::string cfgXml_, commonXml_;
  int32_t beginTime_ = 0;  // ms; of the step that is being timed
};
