#pragma once
#include "loading/LoadingBar.h"

// The loading screen from the loader stage on, for the rest of the run: every phase that loads something shows, moves
// and closes this one bar. It moves a little in each frame, in OnUpdate.
class ProgressBar : public LoadingBar {
  CLASS(ProgressBar, LoadingBar);
  STATIC_FIELD(Ref<ProgressBar>, Instance);
  STATIC_FIELD(bool, isDevado);     // the alternative branding: no texts are shown
  STATIC_FIELD(int32_t, loadStep);  // 1 loader, 2 choice of a character, 3 game
  ProgressBar(eng::Node* skin, float fxInitX, float maskMaxWidth);
  void made() override;

  void Show(bool isSmothing);                                      // at 0; a smooth one glides towards 1
  void UpdateProgressForce(float progress, bool isStrongRefresh);  // at once, or step by step
  void TweenTo(float progress);                                    // glides there and never quite arrives
  void Close(Callback<void()> callBack);                           // runs to its end first; a hidden bar ignores it
  void CloseImmediate();                                           // also in place of a closing, whose callback is lost
  void OnUpdate();

  void UpdateTip(const std::string& tip);
  void UpdateFloatText(const std::string& text);
  void SetFloatTipVisibility(bool visible);     // of the tip
  void SetLabFloatTipVisibility(bool visible);  // of the floating tip
  void ShowProgressBar(bool isShow);            // without the picture
  void UpdateFont(const Ref<eng::Font>& font);
  void UpdateRefreshRate(int32_t rate);
  void RecalculateImageSize(float width, float height);
  void canvas(eng::Canvas* own) { canvas_ = own; }  // once its first one has become the root of the interface
  void UpdateSkin(eng::Node* newSkin);
  void Dispose();

  void CheckLoadingResCompelete(bool changeBak);  // fetches new pictures for the next start

  FIELD(0, int32_t, refreshRate, 5);
  Callback<void()> onShow;

 private:
  void SetSkin();
  bool isShown() const { return canvas_ && canvas_->node().activeSelf(); }
  void drawNow(float progress);
  void walk();
  void glide();
  void glideToEnd();
  void end();
  void clearTips();

  int32_t curProgress_ = 0, targetProgress_ = 0;  // in percent
  float currentProgress_ = 0, endProgress_ = 1;   // of the gliding
  bool isWalking_ = false, isSmothing_ = true, isClose_ = false;
  int32_t counter_ = 0;  // frames of the closing
  float startTime_ = 0;  // when the tip was emptied
  Callback<void()> callback_;
};
