/*
 * Keeps the state of the loading screen from load to load and offers tools for its background, its
 * rows of content and the nodes shown on it. ResetLoadingContent marks the plain background as in
 * use, and ShowLoadingContent does nothing until CloseLoadingContent has cleared that mark. What
 * the player sees changes through ProgressBar::Instance.
 */
#include "ui/LoadingContentManager.h"

#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/Effect.h"
#include "engine/layers.h"
#include "engine/random.h"
#include "engine/Screen.h"
#include "engine/system/files.h"
#include "engine/world/Renderer.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "loading/ProgressBar.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(LoadingContentManager)

void LoadingContentManager::made() {
  InitProgressBarFont();
  // ShowLoadingContent reads firstShowDict, so the maps must exist before anything is shown.
  InitialLoadInfo();
}

std::string LoadingContentManager::FONT_ASSET_PATH() {
  STATIC_GETTER(LoadingContentManager, FONT_ASSET_PATH);
  return fmt("font/{0}/fzzhunyuan-m02s.ttf", SystemConfig::LocalLanguage);
}

void LoadingContentManager::InitProgressBarFont() {
  SCRIPTED(InitProgressBarFont);
  ObjectPool::Instance()->GetObject(FONT_ASSET_PATH(), [](const Ref<eng::Asset>& asset) {
    // An asset that is not a font is ignored, and the bar keeps the one it has.
    if (auto font = cast<eng::Font>(asset)) ProgressBar::Instance->UpdateFont(font);
  });
}

// ---- from load to load

void LoadingContentManager::ResetLoadingContent() {
  SCRIPTED(ResetLoadingContent);
  ResetFloatTipTimer();
  InitialLoadInfo();
  // No load has the id -1, so the next content cannot be mistaken for a repeat.
  _currentLoadId = -1;
  ProgressBar::Instance->SetFloatTipVisibility(true);
  defaultBg = true;
}

void LoadingContentManager::ShowLoadingContent() {
  SCRIPTED(ShowLoadingContent);
  if (defaultBg) return;
  const int32_t id = GetLoadId();
  // Skips a repeat: once load 1 has been shown, its flag is false and _currentLoadId is 1, so a
  // second call ends here. InitialLoadInfo raises the flags again.
  if (!firstShowDict->entries[id] && id == _currentLoadId) return;
  _currentLoadId = id;
  ProgressBar::Instance->SetFloatTipVisibility(false);
  firstShowDict->entries[id] = false;
}

void LoadingContentManager::CloseLoadingContent() {
  SCRIPTED(CloseLoadingContent);
  ResetFloatTipTimer();
  defaultBg = false;
}

void LoadingContentManager::ResetFloatTipTimer() {
  SCRIPTED(ResetFloatTipTimer);
  // The field is cleared while its old value is handed over, so a second call passes 0, which
  // stands for no timer.
  TimerHeap::DelTimer(std::exchange(_floatTipTimerId, 0));
}

void LoadingContentManager::InitialLoadInfo() {
  SCRIPTED(InitialLoadInfo);
  firstShowDict = new Shown{{1, true}, {2, true}};
  imgPathDict = make<Pictures>();
}

int32_t LoadingContentManager::GetLoadId() {
  SCRIPTED(GetLoadId);
  return 1;
}
int32_t LoadingContentManager::GetResolution() {
  SCRIPTED(GetResolution);
  return 0;
}

// ---- background

void LoadingContentManager::LoadBackground(int32_t loadId) { SCRIPTED(LoadBackground, loadId); }

std::string LoadingContentManager::GetIpadImgSuffix() {
  SCRIPTED_STATIC(LoadingContentManager, GetIpadImgSuffix);
  const std::string suffix = LoadingBar::GetIpadImgSuffix();
  if (!suffix.empty()) LoggerHelper::Info("[mm]  is Ipad");
  return suffix;
}

void LoadingContentManager::LoadDefaultBg() {
  SCRIPTED_STATIC(LoadingContentManager, LoadDefaultBg);
  // The flag is static and set before anything loads, so the first call is the only one that acts,
  // even if its picture fails to load.
  if (std::exchange(hasChange, true)) return;
  auto show = [](const Ref<eng::Asset>& asset) { ProgressBar::Instance->UpdateBg(cast<eng::Texture>(asset)); };
  const std::string suffix = GetIpadImgSuffix(), downloaded = newestBgName + suffix;
  // A downloaded picture takes precedence over the built-in one. The file on disk ends in ".u",
  // while the pool is asked for the name without it.
  if (eng::fileExists(eng::writableDir() + "/RuntimeResource/Resources/" + downloaded + ".u"))
    ObjectPool::Instance()->GetObject(downloaded, show);
  else
    show(eng::resources().load(DEFAULT_IMG_BG_PATH + suffix));
}

// ---- rows of the table loading_content

void LoadingContentManager::RandomList(const Ref<AnyList>& dataList) {
  SCRIPTED_STATIC(LoadingContentManager, RandomList, dataList);
  const auto count = int32_t(dataList->size());
  for (int32_t i = 0; i < count; i++) {
    // Each place is swapped with one drawn from itself to the end, which shuffles the list in
    // place. This relies on eng::range leaving out its upper bound, since an index equal to count
    // would lie past the end.
    const auto other = size_t(eng::range(i, count));
    const Value row = dataList->at(size_t(i));
    dataList->set(size_t(i), dataList->at(other));
    dataList->set(other, row);
  }
}

int32_t LoadingContentManager::SortFun(const Row& x, const Row& y) {
  SCRIPTED_STATIC(LoadingContentManager, SortFun, x, y);
  // Orders 2 and 5 give -3, which puts x first. The difference of two orders has to fit into
  // int32_t.
  return x->order() - y->order();
}

int32_t LoadingContentManager::AdjustIndex(int32_t index, const Rows& contentList) {
  SCRIPTED(AdjustIndex, index, contentList);
  const auto player = PlayerAvatar::Player();
  const int32_t level = player ? player->level() : 0;
  const size_t count = contentList->size(), first = size_t(std::max(index, 0));
  for (size_t i = 0; i < count; i++) {
    // Wraps round the end: with 5 rows and index 3 the places tried are 3, 4, 0, 1, 2. A negative
    // index starts at 0, and an empty list never reaches the division.
    const size_t at = (first + i) % count;
    const auto& levels = (*contentList)[at]->level();
    // Both ends of the range count. Without a player there is no level to compare, so the first
    // place tried is taken.
    if (!player || ((*levels)[0] <= level && level <= (*levels)[1])) return int32_t(at);
  }
  return -1;
}

// ---- sizes and looks

float LoadingContentManager::CalculateCanvasScaleFactor() {
  SCRIPTED(CalculateCanvasScaleFactor);
  const Vec2 size = eng::screen().size();
  // The larger ratio wins: a screen of 1440 by 2160 gives 2 and 1.5, so the factor is 2.
  return std::max(size.x / 720, size.y / 1440);
}
float LoadingContentManager::GetUIScale() {
  SCRIPTED(GetUIScale);
  // The same screen gives 2 * 10 / 2160, about 0.0093.
  return CalculateCanvasScaleFactor() * 10 / eng::screen().size().y;
}

void LoadingContentManager::ChangeParticleScale(eng::Node* parent, float scale) {
  SCRIPTED(ChangeParticleScale, parent, scale);
  // Scales the present size, so calls add up: 0.5 applied twice leaves a quarter.
  for (eng::Effect* effect : parent->below<eng::Effect>()) effect->startSize *= scale;
}
void LoadingContentManager::ChangeGameObjectLayer(eng::Node* go) {
  SCRIPTED(ChangeGameObjectLayer, go);
  go->layerAll(eng::layerOf("LoadBarFx"));
}
void LoadingContentManager::RefreshSortingOrder(eng::Node* go) {
  SCRIPTED(RefreshSortingOrder, go);
  for (eng::Renderer* renderer : go->below<eng::Renderer>()) renderer->sortOrder = 2;
}
void LoadingContentManager::ChangeLightDirection(eng::Node* go) {
  SCRIPTED_STATIC(LoadingContentManager, ChangeLightDirection, go);
  // Flipping the signs means that a second call on the same node turns the light back. Renderers
  // without own values, or without the named number, are passed over.
  for (eng::Renderer* renderer : go->below<eng::Renderer>())
    for (const std::string name : {"_LightDirX", "_LightDirZ"})
      if (const auto& own = renderer->own(); own && own->has(name)) own->set(name, -own->number(name));
}
