/*
 * Runs a loading screen: a progress bar, a tip, floating tips that take turns, and a background
 * picture. SetSkin binds and measures the nodes before drawing, for the first skin as for a later
 * one. pickBackground queues addresses and tryBackground takes them one by one; onBackgroundRead
 * goes back for the next when an answer yields no picture. The floating tips change only while
 * OnUpdate is being called.
 */
#include "boot/DefaultProgressBar.h"

#include "core/log/DriverLogger.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/random.h"
#include "engine/Rectangle.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/text.h"
#include "loading/HttpWrappr.h"
#include "loading/skins.h"

DESCRIBE(DefaultProgressBar)

void DefaultProgressBar::made() {
  skin = makeSkin("Dialog/ProgressBar");
  SetSkin();
  pickBackground();
}

// The bar is measured as it was designed, before anything is drawn.
void DefaultProgressBar::SetSkin() {
  bindSkin();
  fitBackground();
  maskMaxWidth = mask_->rect()->width();
  fxInitX = fx_->localPos().x;
  outline(*labFloatTip_, Color32(59, 19, 0, 204));
  outline(*labTip_, Color32(59, 19, 0, 204));
  outline(*labProgress_, Color32(0, 0, 0, 204));
  UpdateProgress(0);
}

// The picture covers the whole canvas.
void DefaultProgressBar::fitBackground() {
  if (!imageBg_) return;
  eng::Rectangle& image = *imageBg_->node().rect();
  const Vec2 canvas = canvas_->node().rect()->size(), design = image.size();
  // The larger ratio fills both directions: a 1000 x 500 design on a 1500 x 1000 canvas grows by
  // 2, not 1.5, to 2000 x 1000 and hangs over at the sides.
  if (design.x > 0 && design.y > 0) image.size(design * std::max(canvas.x / design.x, canvas.y / design.y));
}

void DefaultProgressBar::Show() {
  UpdateTip("");
  UpdateProgress(0);
  skin->active(true);
}
void DefaultProgressBar::Close() {
  UpdateProgress(0);
  skin->active(false);
}

void DefaultProgressBar::UpdateProgress(float progress) {
  progress = std::clamp(progress, 0.f, 1.f);
  draw(progress, trunc32(progress * 100));
}
void DefaultProgressBar::UpdateTip(const std::string& tip) { labTip_->text(tip); }

void DefaultProgressBar::UpdateSkin(eng::Node* newSkin) {
  if (!newSkin) return DriverLogger::Info("[DefaultProgressBar]皮肤为空，无法更换！");
  Dispose();
  skin = newSkin;
  SetSkin();
}

// The skin itself is kept, since Driver still reads it afterwards to hand it on. With isUpdate_
// off, OnUpdate returns at once, although Driver goes on calling it.
void DefaultProgressBar::Dispose() {
  isUpdate_ = false;
  labTip_ = labProgress_ = nullptr;
  fx_ = anchor_ = mask_ = nullptr;
}

// ---- floating tips

void DefaultProgressBar::UpdateFloatTip(std::vector<std::string> list) {
  floatTipList_ = std::move(list);
  index_ = -1;
  // Dated back by 2000 ms, so the next OnUpdate shows the first tip without a wait.
  beginTime_ = eng::tickMs() - 2000;
}

void DefaultProgressBar::OnUpdate() {
  if (!isUpdate_ || floatTipList_.empty() || !skin->activeSelf()) return;
  if (eng::tickMs() - beginTime_ <= 1999) return;
  beginTime_ = eng::tickMs();
  // From -1 the first step gives 0; three tips then run 0, 1, 2, 0. The check for an empty list
  // above keeps this from dividing by zero.
  index_ = (index_ + 1) % int32_t(floatTipList_.size());
  labFloatTip_->text(floatTipList_[index_]);
}

// ---- background

static std::vector<std::string> downloadedBackgrounds(const std::string& suffix) {
  const std::string folder =
      eng::writableDir() + "/RuntimeResource/Resources/special/" + (suffix.empty() ? "ProgressBg" : "ProgressBgIpad");
  std::vector<std::string> files = eng::listFiles(folder, "*.*", true);
  std::erase_if(files, [](const std::string& file) {  // left over from a broken download
    return contains(file, "/.") || file.ends_with("_tempfile");
  });
  return files;
}

void DefaultProgressBar::pickBackground() {
  const std::string suffix = GetIpadImgSuffix();
  if (auto files = downloadedBackgrounds(suffix); !files.empty())
    backgrounds_.push_back("file:///" + files[eng::range(0, int32_t(files.size()))]);
  const std::string shipped = "file://" + eng::packagedDir() + "/Resources/special/Progress_bg" + suffix;
  // 0 stands for the picture without a number, 3 for "Progress_bg3.jpg". The plain one is queued
  // once more below, in case the numbered one can't be read.
  const int32_t number = eng::range(0, 6);
  backgrounds_.push_back(shipped + (number == 0 ? "" : toText(number)) + ".jpg");
  backgrounds_.push_back(shipped + ".jpg");
  tryBackground();
}

void DefaultProgressBar::tryBackground() {
  if (backgrounds_.empty()) {
    auto builtIn = cast<eng::Texture>(eng::resources().load("Dialog/Image/Progress_bg" + GetIpadImgSuffix()));
    return UpdateBg(builtIn);
  }
  // A copy, because the erase destroys the element. Taking the address out before the request
  // makes each failure move on, until the built-in texture is left.
  const std::string url = backgrounds_.front();
  backgrounds_.erase(backgrounds_.begin());
  HttpWrappr::LoadWwwDataForSpecial(url, bind(this, &DefaultProgressBar::onBackgroundRead));
}

void DefaultProgressBar::onBackgroundRead(const std::string&, const Bytes& bytes) {
  auto picture = eng::Texture::decodeLater(std::string(bytes.view()));
  picture ? UpdateBg(picture) : tryBackground();
}
