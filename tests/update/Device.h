/*
 * Plays the start of an application against a host of its own, so that tests can follow the
 * version check from outside. Updating owns the folder and the site and builds a Device on them;
 * restart() replaces the Device while the files stay, as on a real second start. A test ships and
 * publishes files, calls check() and gets the outcome as text, then goes on with answer() for as
 * long as a box asks. Afterwards packed(), saved() and requests() tell what was written and
 * fetched.
 */
#pragma once
#include "boot/DefaultProgressBar.h"
#include "core/time/TimerHeap.h"
#include "engine/system/files.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Text.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "loading/DownloadProgress.h"
#include "loading/IOSUpdateMessageBox.h"
#include "PracticeClient.h"
#include "server/packing.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/SystemConfig.h"
#include "update/VersionManager.h"

// One start of an application, as far as the version check needs it. The folder outlasts it: "app" is what the
// application ships with, "run" what it writes. Boot text 7 reads "7", and 14 "14 {0} {1}".
struct Device : TestEngine {
  Device(const std::string& folder, const std::string& site, eng::Options options = {})
      : TestEngine(within(folder, site, std::move(options))), root(folder + "/run/RuntimeResource/") {
    eng::create("Driver")->add<eng::EventSystem>();
    // The texts read as their own numbers, so the text of a box tells a test which message it is.
    for (int i = 0; i < 32; i++) SystemConfig::langList.push_back(toText(i));
    for (int i : {12, 18, 26, 27}) SystemConfig::langList[i] += " {0}";
    SystemConfig::langList[14] += " {0} {1}";
    const auto firstBox = make<DefaultConfirmBox>();
    const auto firstBar = make<DefaultProgressBar>();
    firstBox->Dispose();
    firstBar->Dispose();
    // The box and the bar take over the skins of the default ones, so those two must be kept until
    // here, though they are disposed.
    ConfirmBox::Instance = make<ConfirmBox>(firstBox->skin.get());
    ProgressBar::Instance = make<ProgressBar>(firstBar->skin.get(), firstBar->fxInitX, firstBar->maskMaxWidth);
    eng::find("Driver")->add<DownloadProgress>();

    SystemConfig::SetRuntimeFolders();
    SystemConfig::CfgNodeData = make<TextMap>();
    SystemConfig::ProgramVersion = SystemConfig::ResourceVersion = version("1.0");
    SystemConfig::FullResourceVersion = SystemConfig::ProgressBarBgVersion = SystemConfig::CDNVersion = version("0.0");
    SystemConfig::PackageUrl = SystemConfig::ExternalResourceUrl = site + "/";
    SystemConfig::PackageMd5Url = site + "/packages.xml";
    SystemConfig::ExternalResourceMd5Url = site + "/external.xml";
    VersionManager::Instance = make<VersionManager>();
  }

  // Static, because it runs before the base class is constructed: the folders and keys.ini must be
  // there when the engine starts.
  static eng::Options within(const std::string& folder, const std::string& site, eng::Options options) {
    options.packagedDir = folder + "/app";
    options.writableDir = folder + "/run";
    options.programDir = folder + "/program";
    options.device["monitorUrl"] = site + "/monitor";
    eng::copyFile(std::string(kProjectDir) + "/practice/keys.ini", folder + "/app/keys.ini");
    return options;
  }
  static Ref<VersionCodeInfo> version(const std::string& text) { return make<VersionCodeInfo>(text); }
  static VersionInfo& local() { return *VersionManager::Instance->localVersion; }

  // Installs an application: `versions` are elements of its version file.
  void ship(const practice::Files& data, const std::string& versions) {
    practice::writePackedFile(eng::packagedDir() + "/pkg", data);
    eng::replaceFile(eng::packagedDir() + "/builtin/VersionInfo.xml", "<config>" + versions + "</config>");
  }

  bool until(const std::function<bool()>& holds) {
    // The limit is 30 real seconds, while each turn moves the engine by 0.06. The short sleep
    // gives other threads time to work, and the condition is asked once more at the end.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (!holds() && std::chrono::steady_clock::now() < end) {
      std::this_thread::sleep_for(std::chrono::microseconds(100));
      step(0.06);
      TimerHeap::Tick();
    }
    return holds();
  }

  // How it goes on: "started", "quit", or the text of the box that it waits at.
  std::string outcome() {
    // A start is looked at first, then quitting, then the box. starts isn't set back, so a Device
    // that has started once says "started" from then on, and another check needs a restart().
    if (!until([&] { return starts || quitting() || asks(); })) return "stands still";
    return starts ? "started" : quitting() ? "quit" : box().find("Canvas/labTip")->get<eng::Text>()->text();
  }
  std::string check() {
    VersionManager::Instance->CheckVersion([this] { starts++; }, true);
    return outcome();
  }
  void press(bool isFirstButton) {
    eng::tap(box().path() + (isFirstButton ? "/Canvas/btnConfirm" : "/Canvas/btnCancel"));
    // A step without time lets the tap take effect, or outcome() could read the box that was just
    // answered.
    step(0);
  }
  std::string answer(bool isFirstButton) {
    press(isFirstButton);
    return outcome();
  }
  static eng::Node& box() { return *ConfirmBox::Instance->skin; }
  static bool asks() { return box().activeSelf(); }

  // As the next start would find them; they leave the running update alone.
  std::string packed(const std::string& name) const {
    TessikFileSystem file;
    file.Init(root + "pkg");
    return file.LoadTextFile(name);
  }
  std::string saved(const std::string& name) const {
    const auto element = XmlElement::parse(eng::readFile(root + "Config/VersionInfo.xml"))->child(name);
    // "none" tells a missing element from an empty one.
    return element ? element->text : "none";
  }

  const std::string root;
  int starts = 0;
};

// A device with version 1.0 of a small application, and a host. The test publishes what it needs there.
struct Updating : testing::Test {
  // The order matters: the device goes first at the end, then the site and last the folder that
  // both use.
  TemporaryFolder folder;
  practice::Site site{{folder / "site"}, 0};
  std::optional<Device> device;

  Updating() {
    site.open([](auto&) { return std::nullopt; });
    // ship() writes where the running engine has its packaged folder, so a Device must exist
    // before it.
    restart();
    device->ship({{"data/a", "a0"}, {"data/b", "b0"}},
                 "<ProgramVersion>1.0</ProgramVersion><ResourceVersion>1.0</ResourceVersion>"
                 "<FullResourceVersion>0.0</FullResourceVersion>");
  }
  // Ends the old start before the next begins. References to the old Device are no longer valid
  // after this.
  Device& restart(eng::Options options = {}) {
    device.reset();
    return device.emplace(folder.path, site.host.url(""), std::move(options));
  }
  void publish(const std::string& name, const std::string& bytes) {
    eng::replaceFile(folder / ("site/" + name), bytes);
  }
  std::string pack(const std::string& name, const practice::Files& files) {
    return practice::writePack(folder / ("site/" + name), files);
  }
  int requests(const std::string& method, const std::string& part) const {
    // restart() leaves the host alone, so requests of earlier starts are counted as well. The
    // method must match exactly, the path just has to contain the part.
    return int(std::ranges::count_if(
        site.host.requests(), [&](const HostRequest& r) { return r.method == method && contains(r.path, part); }));
  }
};
