/*
 * Moves the loading bar in three ways: drawNow() sets it at once, walk() steps whole percents
 * toward targetProgress_, and glide() creeps toward endProgress_ without any reports. OnUpdate()
 * drives the last two and has to be called for each frame. Show() resets the bar, and Close() ends
 * it at once or lets a gliding bar run out first, then calls back. With isDevado set, the texts
 * are kept blank.
 */
#include "loading/ProgressBar.h"

#include "core/log/LoggerHelper.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "loading/LoadingPictures.h"
#include "loading/skins.h"
#include "storage/SystemConfig.h"

DESCRIBE(ProgressBar)

static void hideText(eng::Text& label) {
  label.enabled(false);
  label.text("");
}

ProgressBar::ProgressBar(eng::Node* node, float fxInitX, float maskMaxWidth) {
  skin = node;
  this->fxInitX = fxInitX;
  this->maskMaxWidth = maskMaxWidth;
}

void ProgressBar::made() {
  skin->keep();
  SetSkin();
  isDevado = SystemConfig::isOtherBrand();
}

// UpdateSkin runs this again for its new node, so whatever a label needs is set here. bindSkin()
// goes first, as the lines after it use the handles it finds.
void ProgressBar::SetSkin() {
  bindSkin();
  outline(*labProgress_, Color32(0, 0, 0, 204));
  labTip_->align(7);
  labTip_->wrap(false);
  labTip_->cut(false);
  drawNow(0);
}

// ---- progress

void ProgressBar::drawNow(float progress) {
  isWalking_ = false;
  // Current and target become equal, which leaves no old gap for walk(). The fraction is cut, not
  // rounded: 0.999 shows 99%.
  curProgress_ = targetProgress_ = trunc32(progress * 100);
  draw(progress, curProgress_);
  if (isDevado) hideText(*labProgress_);
}

void ProgressBar::UpdateProgressForce(float progress, bool isStrongRefresh) {
  SCRIPTED(UpdateProgressForce, progress, isStrongRefresh);
  if (isStrongRefresh) return drawNow(progress);
  // Nothing is drawn yet; OnUpdate() walks there from curProgress_.
  targetProgress_ = trunc32(std::clamp(progress, 0.f, 1.f) * 100);
  isWalking_ = true;
}

void ProgressBar::TweenTo(float progress) {
  SCRIPTED(TweenTo, progress);
  endProgress_ = progress;
  // Starts from the percent on the screen, so 40% continues at 0.4 without a jump.
  currentProgress_ = float(curProgress_) / 100;
  isSmothing_ = true;
}

void ProgressBar::Show(bool isSmothing) {
  SCRIPTED(Show, isSmothing);
  isClose_ = false;
  // True lets the bar creep on by itself; with false it waits for reported progress.
  isSmothing_ = isSmothing;
  endProgress_ = 1;
  currentProgress_ = 0;
  drawNow(0);
  labTip_->text("");
  canvas_->node().active(true);
  onShow.callIfAlive();
}

void ProgressBar::Close(Callback<void()> callBack) {
  SCRIPTED(Close, callBack);
  // If the bar is not shown, callBack is neither stored nor called.
  if (!isShown()) return;
  endProgress_ = 1;
  startTime_ = 0;
  callback_ = std::move(callBack);
  curProgress_ = targetProgress_ = counter_ = 0;
  isClose_ = true;
  // A gliding bar is ended by glideToEnd() some frames later; otherwise the bar is hidden and the
  // callback runs within this call.
  if (!isSmothing_) end();
}

void ProgressBar::CloseImmediate() {
  SCRIPTED(CloseImmediate);
  startTime_ = 0;
  drawNow(0);
  isSmothing_ = false;
  // The pending callback is dropped without a call, unlike in end().
  callback_ = {};
  canvas_->node().active(false);
}

void ProgressBar::end() {
  isSmothing_ = false;
  canvas_->node().active(false);
  // callback_ is emptied before the call, so the callback may itself Show and Close the bar and
  // leave a new one there.
  std::exchange(callback_, {}).callIfAlive();
}

void ProgressBar::OnUpdate() {
  if (!skin || !isShown()) return;
  try {
    if (isWalking_) walk();
    // Gliding overrides walking: it draws through drawNow(), which clears isWalking_.
    if (isSmothing_) isClose_ ? glideToEnd() : glide();
    if (isDevado) clearTips();
  } catch (const Error& e) {
    LoggerHelper::Except(e, "[ProgressBar.OnUpdate]");
  }
}

void ProgressBar::walk() {
  const int32_t gap = targetProgress_ - curProgress_;
  if (gap == 0) return;
  // A gap of 45 shrinks by 3 to 42 and 39, then by 4 down to 19, then by 1. A negative gap is
  // closed in a single frame, since min() picks the lower target: 80 drops straight to 30.
  const int32_t step = gap < 20 ? 1 : gap < 40 ? 4 : 3;
  curProgress_ = std::min(curProgress_ + step, targetProgress_);
  draw(float(curProgress_) / 100, curProgress_);
  if (isDevado) hideText(*labProgress_);
}

void ProgressBar::glide() {
  constexpr float kSpeed = 0.04f, kLateSpeed = 0.01f;
  // Toward 1 the bar gains 0.04 a frame up to 0.8, then a hundredth of the rest, 0.002 at first,
  // so it keeps slowing down before the end.
  currentProgress_ += currentProgress_ < 0.8f * endProgress_ ? kSpeed : (endProgress_ - currentProgress_) * kLateSpeed;
  drawNow(currentProgress_);
}

void ProgressBar::glideToEnd() {
  constexpr int32_t kFrames = 10;
  // Each frame covers a fifth of the rest: 0.5, 0.6, 0.68 and about 0.95 after ten frames. Frames
  // are counted because the value only approaches the end.
  currentProgress_ += 0.2f * (endProgress_ - currentProgress_);
  drawNow(currentProgress_);
  if (++counter_ == kFrames) end();
}

void ProgressBar::clearTips() {
  // Blanks the tip again each time realTime has moved on by 0.9, not on every frame.
  if (eng::realTime() - startTime_ < 0.9f) return;
  startTime_ = eng::realTime();
  labTip_->text("");
}

// ---- texts and picture

void ProgressBar::UpdateTip(const std::string& tip) {
  SCRIPTED(UpdateTip, tip);
  if (!isDevado) labTip_->text(tip);
}

void ProgressBar::UpdateFloatText(const std::string& text) {
  SCRIPTED(UpdateFloatText, text);
  isDevado ? hideText(*labFloatTip_) : labFloatTip_->text(text);
}

void ProgressBar::SetFloatTipVisibility(bool visible) {
  SCRIPTED(SetFloatTipVisibility, visible);
  // Acts on labTip_; labFloatTip_ is switched by SetLabFloatTipVisibility.
  if (!isDevado) labTip_->node().active(visible);
}

void ProgressBar::SetLabFloatTipVisibility(bool visible) {
  SCRIPTED(SetLabFloatTipVisibility, visible);
  isDevado ? hideText(*labFloatTip_) : labFloatTip_->node().active(visible);
}

void ProgressBar::ShowProgressBar(bool isShow) {
  SCRIPTED(ShowProgressBar, isShow);
  for (const char* part : {"LoadBar_bg", "LoadBar_mask", "labTip", "Label"}) partOf(*anchor_, part).active(isShow);
}

void ProgressBar::UpdateFont(const Ref<eng::Font>& font) {
  SCRIPTED(UpdateFont, font);
  labTip_->font(font);
  labFloatTip_->font(font);
}

void ProgressBar::UpdateRefreshRate(int32_t rate) {
  SCRIPTED(UpdateRefreshRate, rate);
  if (rate > 0) refreshRate = rate;
}

// The picture keeps its shape and covers the screen.
void ProgressBar::RecalculateImageSize(float width, float height) {
  SCRIPTED(RecalculateImageSize, width, height);
  if (!imageBg_) return;
  // A picture without a size takes the given one. The larger ratio covers both sides: 1000 x 500
  // on 800 x 600 is scaled by 1.2 to 1200 x 600 and overhangs in width.
  const Vec2 picture = imageBg_->naturalSize(), shape = picture.x > 0 && picture.y > 0 ? picture : Vec2(width, height);
  imageBg_->node().rect()->size(shape * std::max(width / shape.x, height / shape.y));
}

void ProgressBar::UpdateSkin(eng::Node* newSkin) {
  SCRIPTED(UpdateSkin, newSkin);
  if (!newSkin) return eng::error("[ProgressBar]皮肤为空，无法更换！");
  // Destroys the current node, so newSkin has to be a different one.
  Dispose();
  skin = newSkin;
  SetSkin();
}

void ProgressBar::Dispose() {
  SCRIPTED(Dispose);
  eng::destroy(skin.get());
  skin = nullptr;
  imageBg_ = nullptr;
  fx_ = nullptr;
  labTip_ = labFloatTip_ = labProgress_ = nullptr;
}

void ProgressBar::CheckLoadingResCompelete(bool changeBak) {
  SCRIPTED(CheckLoadingResCompelete, changeBak);
  // No reference is kept here; the object lives on through its pending request.
  make<LoadingPictures>()->check(changeBak);
}
