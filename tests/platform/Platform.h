#pragma once
#include "boot/LoaderStage.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/deviceBridge.h"
#include "engine/system/mail.h"
#include "platform/PlatformSdkMgr.h"
#include "Replaced.h"
#include "update/VersionManager.h"

// What the loader makes of a platform, a region and a web configuration, with the platform's SDK switched on.
struct Platform : LoaderStage {
  PlatformSdkMgr* sdk;

  Platform(eng::Options options, const std::string& region, const std::string& configuration = "")
      : LoaderStage(std::move(options)) {
    LoggerHelper::SetRegEx("");  // all lines pass
    const Replaced stay(typeOf<VersionManager>(), "CheckVersion", [](auto) {});
    setUp(cfg(configuration), common("<IsUsePlatformSdk>1</IsUsePlatformSdk>"), arguments(region));
    EXPECT_TRUE(eventually([] { return bool(PlatformSdkMgr::Instance); }));
    sdk = PlatformSdkMgr::Instance.get();
  }

  // "login() pay(7, Gems)": since the last time it was asked.
  static std::string calls() {
    std::vector<std::string> texts;
    for (const auto& call : std::exchange(eng::deviceBridge().calls, {}))
      texts.push_back(call.method + "(" + ::join(call.arguments, ", ") + ")");
    return ::join(texts, " ");
  }
  void tell(const std::string& message, const std::string& text = "") {
    eng::send("Driver", message, text);
    step();
  }
  void pressBack() {
    eng::key(eng::KeyCode::Escape);
    step(0.03, 2);
  }
  static std::string log() {
    LoggerHelper::Release();  // waits for the lines that are on their way
    std::string all;
    for (const auto& line : eng::consoleLines()) all += line.text + "\n";
    return all;
  }
};
