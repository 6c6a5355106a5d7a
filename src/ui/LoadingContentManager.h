#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "kernel/List.h"
#include "tables/system/displayTables.h"

// What the loading screen shows while a map or the character scenes load. The scripts choose and move it: tips, models,
// pictures from the table loading_content. This keeps their state from load to load and does some work for them.
class LoadingContentManager : public Object, public Singleton<LoadingContentManager> {
  CLASS(LoadingContentManager, Object);
  void made() override;

  void ResetLoadingContent();  // a load begins
  void ShowLoadingContent();
  void CloseLoadingContent();  // its scene is ready
  void ResetFloatTipTimer();
  void InitialLoadInfo();
  int32_t GetLoadId();
  int32_t GetResolution();
  void LoadBackground(int32_t loadId);  // only scripts give it a body
  static void LoadDefaultBg();          // once in a run
  static std::string GetIpadImgSuffix();
  static std::string FONT_ASSET_PATH();  // in the player's language

  // Rows of the table: shuffled; in their order; the first one from `index` on, round the list, whose range of levels
  // suits the player, or -1.
  using Row = Ref<GameData::loading_content>;
  using Rows = Ref<List<Row>>;
  static void RandomList(const Ref<AnyList>& dataList);
  static int32_t SortFun(const Row& x, const Row& y);
  int32_t AdjustIndex(int32_t index, const Rows& contentList);

  float CalculateCanvasScaleFactor();
  float GetUIScale();
  void ChangeParticleScale(eng::Node* parent, float scale);
  void ChangeGameObjectLayer(eng::Node* go);        // to that of the loading screen's effects
  void RefreshSortingOrder(eng::Node* go);          // in front of the background
  static void ChangeLightDirection(eng::Node* go);  // to the opposite side

  FIELD(0, uint32_t, _floatTipTimerId);  // of TimerHeap; 0: none
  FIELD(0, int32_t, _floatTipIndex);
  using Shown = Map<int32_t, bool>;
  using Pictures = Map<int32_t, Ref<List<std::string>>>;
  FIELD(0, Ref<Shown>, firstShowDict);  // by load: is its content still to be shown?
  FIELD(0, Ref<Pictures>, imgPathDict);
  FIELD(0, bool, defaultBg);  // the plain background is in use: there is no content
  FIELD(0, int32_t, _currentLoadId, -1);
  STATIC_FIELD(bool, hasChange);
  TEXT_CONSTANT(DEFAULT_IMG_BG_PATH, "Dialog/Image/Progress_bg");
  TEXT_CONSTANT(newestBgName, "ProgressBarBg.png");
  STATIC_FIELD(Vec2, MODEL_SLOT_SIZE, 352, 427);
  STATIC_FIELD(float, MODE_SCALE_RATE, 0.8f);

 private:
  void InitProgressBarFont();
};
