/*
 * Sets up what the loader finds when it starts: an engine, a web host, the first stage's dialogs
 * and a LoaderDriver. A test builds its argument list with arguments(), passes it to setUp() with
 * the two XML texts, then drives frames with eventually() and clicks with answer().
 */
#pragma once
#include "boot/DefaultProgressBar.h"
#include "boot/LoaderDriver.h"
#include "engine/system/files.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Text.h"
#include "kernel/format.h"
#include "kernel/text.h"
#include "loading/ConfirmBox.h"
#include "loading/IOSUpdateMessageBox.h"
#include "server/HttpHost.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

// Comes before TestEngine in the list of bases, because bases are built in that order and with()
// needs the host's address for the engine's options.
struct SiteFirst {
  HttpHost host;
  eng::Options with(eng::Options options) const {
    options.device["monitorUrl"] = host.url("/monitor");
    return options;
  }
};

// What the first stage hands over to the loader, and a web server for all that the client asks for.
struct LoaderStage : SiteFirst, TestEngine {
  Ref<DefaultConfirmBox> box;
  Ref<DefaultProgressBar> bar;
  Ref<DefaultIosUpdateBox> updateBox;
  LoaderDriver* loader;

  explicit LoaderStage(const std::string& platform = "windows") : LoaderStage(eng::Options{.platform = platform}) {}
  explicit LoaderStage(eng::Options options) : TestEngine(with(std::move(options))) {
    eng::create("events")->add<eng::EventSystem>();
    // Static, so entries from an earlier test would otherwise still be there.
    SystemConfig::langList.clear();
    box = make<DefaultConfirmBox>();
    bar = make<DefaultProgressBar>();
    updateBox = make<DefaultIosUpdateBox>();
    // Lets go of the buttons but keeps the skins, which arguments() hands to the loader.
    box->Dispose(), bar->Dispose();
    loader = eng::create("Driver")->add<LoaderDriver>();
  }
  // Position alone tells these values apart, so their order must not change.
  std::vector<Value> arguments(const std::string& language = "kr") const {
    std::vector<std::string> texts;
    for (int i = 0; i < 32; i++) texts.push_back("text " + toText(i));
    return {box->skin, bar->skin, bar->fxInitX, bar->maskMaxWidth, "", language, texts, updateBox->skin};
  }
  static std::string cfg(const std::string& more = "") { return "<root><parent>x</parent>" + more + "</root>"; }
  static std::string common(const std::string& more = "") {
    return "<root><serverlist>s</serverlist><ProgramVersion>1</ProgramVersion><ResourceVersion>1</ResourceVersion>"
           "<ProgressBarBgVersion>1</ProgressBarBgVersion><PackageUrl/><PackageMd5List/><ApkUrl/><ApkMd5/>" +
           more + "</root>";
  }
  void setUp(const std::string& cfgXml, const std::string& commonXml, const std::vector<Value>& args) {
    loader->Setup(cfgXml, commonXml, false, make<List<Value>>(args));
  }

  // Until it holds; web answers take some real time.
  template<class F> bool eventually(F condition) {
    // Gives up after 3000 rounds, which is 60 seconds of engine time and at least 3 real ones.
    for (int i = 0; i < 3000 && !condition(); i++) {
      step(0.02);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return condition();
  }
  bool asks() const { return box->skin->activeSelf(); }
  std::string message() const { return box->skin->find("Canvas/labTip")->get<eng::Text>()->text(); }
  void answer(bool isOk) {
    eng::tap(box->skin->path() + (isOk ? "/Canvas/btnConfirm" : "/Canvas/btnCancel"));
    // Handles the click without moving the time on.
    step(0);
  }
};
