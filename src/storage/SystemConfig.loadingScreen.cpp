/*
 * Shows changing tips and background pictures on the loading screen, both from lists that are
 * downloaded. A public Load method requests the list; when it arrives, onTips or onBackgrounds
 * parses it, stores it in a single shared object and shows the first entry. From then on each step
 * picks a random entry and sets a timer for the next step. The Stop methods only set a flag, which
 * the steps check before they go on.
 */
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/Engine.h"
#include "engine/random.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "loading/ProgressBar.h"
#include "storage/ConstString.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "storage/xml/XMLParser.h"

namespace {

// Something that changes on the loading screen. Each step brings the next; a new list takes the place of the old one.
struct Rotation {
  // Stopping leaves the timer in place: its step still runs once, sees the flag and sets no new
  // timer.
  bool stopped = false;
  uint32_t timer = TimerHeap::INVALID_ID;

  // Removes the pending timer first, so a rotation has at most one. Otherwise a new list arriving
  // while the old timer runs would start a second chain of steps.
  void next(uint32_t ms, void (*step)()) {
    TimerHeap::DelTimer(timer);
    timer = TimerHeap::AddTimer(ms, 0, step);
  }
};
struct Tips : Rotation {
  struct Tip {
    int32_t seconds;
    std::string text;
  };
  std::vector<Tip> list;
};
struct Backgrounds : Rotation {
  uint32_t interval = 0;  // ms
  std::vector<std::string> list;
};

// The list must not be empty; both callers check that first. The same entry may come twice in a
// row.
template<class T> const T& any(const std::vector<T>& list) { return list[eng::range(0, int32_t(list.size()))]; }

void showNextTip() {
  Tips& tips = eng::single<Tips>();
  if (tips.stopped || tips.list.empty()) return;
  const Tips::Tip& tip = any(tips.list);
  // Without a progress bar the tip is skipped, but the timer goes on, so tips appear once there is
  // one.
  if (ProgressBar::Instance) ProgressBar::Instance->UpdateFloatText(tip.text);
  // Each tip has its own duration: 5 seconds become 5000 ms.
  tips.next(uint32_t(tip.seconds) * 1000, &showNextTip);
}

// Where a picture is: updated on this device, else shipped.
std::string assetUrl(const std::string& path) {
  const std::string updated = SystemConfig::ResourcesPath + path;
  // The check takes the plain path; the head for file addresses is added only to the result.
  if (eng::fileExists(updated)) return std::string(ConstString::ASSET_FILE_HEAD) + updated;
  return std::string(ConstString::ASSET_FILE_HEAD) + eng::packagedDir() + "/Resources/" + path;
}

// Declared ahead because the two functions lead to each other: this one loads a picture, and
// showBackground sets the timer for the next.
void showNextBackground();
void showBackground(const std::string&, const Ref<eng::Texture>& picture) {
  Backgrounds& backgrounds = eng::single<Backgrounds>();
  if (backgrounds.stopped) return;  // while this picture was on its way
  if (ProgressBar::Instance) ProgressBar::Instance->UpdateBg(picture);
  // The interval starts when the picture is shown, not when it is requested, so a slow load
  // doesn't shorten its time.
  backgrounds.next(backgrounds.interval, &showNextBackground);
}
void showNextBackground() {
  Backgrounds& backgrounds = eng::single<Backgrounds>();
  if (backgrounds.stopped || backgrounds.list.empty()) return;
  ResLoader::LoadWwwTexture2D(assetUrl("Images$background_kr$" + any(backgrounds.list) + ".png.u"), &showBackground);
}

void load(const std::string& url, ResLoader::TextAnswer parse) {
  // Without an address nothing is requested, and a list already in place keeps running.
  if (url.empty()) return;
  const std::string address = SystemConfig::GetRandomUrl(url);
  LoggerHelper::Info(fmt("下载文件:{0}[Start]", address));
  ResLoader::LoadWwwText(address, std::move(parse), false);
}
// The list that has arrived; none when the file is empty.
Ref<XMLNode> listIn(const std::string& url, const Text& content) {
  LoggerHelper::Debug(fmt("下载文件:{0},Load {1}", url, content.isEmpty() ? "Fail" : "OK"));
  return content.isEmpty() ? nullptr : XMLLoaderGameLoader::Parse(*content);
}

void onTips(const std::string& url, const Text& content) {
  auto document = listIn(url, content);
  auto actions = document ? document->GetNodeList("root>0>Action") : nullptr;
  // A missing file or one without any Action leaves the present tips running.
  if (!actions) return;
  // Built apart and moved in as a whole, so the old list stays in use until every entry has been
  // read.
  std::vector<Tips::Tip> list;
  for (auto& action : *actions)
    list.push_back({parse<int32_t>(action->GetNode("lastTime_i>0")->GetValue("_text").view()),
                    action->GetNode("content_s>0")->GetValue("_text").str()});
  Tips& tips = eng::single<Tips>();
  tips.list = std::move(list);
  tips.stopped = false;
  showNextTip();
}

void onBackgrounds(const std::string& url, const Text& content) {
  auto document = listIn(url, content);
  if (!document) return;
  Backgrounds& backgrounds = eng::single<Backgrounds>();
  // Already in milliseconds, unlike the durations of the tips, and the same for all pictures.
  backgrounds.interval = parse<uint32_t>(document->GetNode("root>0>time>0")->GetValue("_text").view());
  // Here the old list goes even if the file names no pictures; showNextBackground then finds it
  // empty and the rotation ends.
  backgrounds.list.clear();
  if (auto items = document->GetNodeList("root>0>background>0>item"))
    for (auto& item : *items) backgrounds.list.push_back(item->GetValue("@name").str());
  backgrounds.stopped = false;
  showNextBackground();
}

}  // namespace

void SystemConfig::LoadLoadingFloatTip(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, LoadLoadingFloatTip, url);
  load(url, &onTips);
}
void SystemConfig::LoadLoadingBackground(const std::string& url) {
  SCRIPTED_STATIC(SystemConfig, LoadLoadingBackground, url);
  load(url, &onBackgrounds);
}
void SystemConfig::StopLoadingFloatTipShow() {
  SCRIPTED_STATIC(SystemConfig, StopLoadingFloatTipShow);
  eng::single<Tips>().stopped = true;
}
void SystemConfig::StopLoadingBackground() {
  SCRIPTED_STATIC(SystemConfig, StopLoadingBackground);
  // A picture still being loaded is dropped by showBackground when it arrives.
  eng::single<Backgrounds>().stopped = true;
}
