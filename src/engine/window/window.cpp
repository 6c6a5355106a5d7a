/*
 * Ties display, painter and speaker to the steps of the engine and hands out pictures of what they
 * draw. `openWindow` picks a shown or a hidden window by the start options; a shown one polls at
 * the beginning of each frame and paints at its end, a hidden one paints only when asked or when
 * textures need it. The free functions all go through one shared `Window`, whose `painter_` is
 * null until opening has succeeded. Named pictures of stages wait in `StageShots` until the
 * drawing step.
 */
#include "engine/window/window.h"

#include "engine/Engine.h"
#include "engine/Input.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/window/Display.h"
#include "engine/window/Painter.h"
#include "engine/window/Speaker.h"
#include "kernel/Error.h"
#include "kernel/format.h"
#include "kernel/text.h"

namespace eng {

namespace {
class Window {
 public:
  void open(Display::Kind kind) {
    // Only the first call does anything, whether it succeeds or not. The exception is a shown
    // window that failed: it resets the flag below, so that a hidden one can still be tried.
    if (std::exchange(tried_, true)) return;
    try {
      display_ = std::make_unique<Display>(kind);
      painter_ = std::make_unique<Painter>();
    } catch (const Error& e) {
      // The display may be there already when the painter throws; both have to be absent together.
      display_ = nullptr;
      // With "auto" a missing window is an accepted outcome and merely printed; otherwise it is a
      // warning.
      const bool isAsAsked = kind == Display::Shown && engine().options.window == "auto";
      (isAsAsked ? print : warn)("The game goes on without a window: " + e.message());
      tried_ = kind == Display::Hidden;  // pictures need no display
      return;
    }
    if (kind == Display::Shown) return joinFrames();
    engine().join(Engine::Step::Draw, [this] { keepTargets(); });
  }

  void measureByFont() { letters_ = std::make_unique<Letters>(nullptr); }

  // Opens a hidden window if none was tried yet, and paints anew, so the picture shows the present
  // state. Unlike `paint`, it lets errors through to the caller.
  Ref<Texture> shoot() {
    open(Display::Hidden);
    if (!painter_) return nullptr;
    painter_->paint();
    return painter_->gpu().read(nullptr);
  }
  Ref<Texture> read(Texture& target) {
    if (!painter_) return Texture::create(target.width(), target.height(), {0, 0, 0, 255});
    painter_->paint();
    return painter_->gpu().read(&target);
  }
  // True for a hidden window as well.
  bool isOpen() const { return bool(painter_); }
  int drawCalls() const { return painter_ ? painter_->gpu().drawCalls : 0; }

 private:
  void joinFrames() {
    engine().join(Engine::Step::Begin, [this] { display_->poll(); });
    screen();  // both take what was polled in the same frame
    input();
    speaker_ = std::make_unique<Speaker>();
    engine().join(Engine::Step::Draw, [this] { show(); });
  }

  // A hidden window draws only for pictures, and when a frame has new draws into textures, which later ones may show.
  void keepTargets() {
    // Paints when more draws have a texture as target than in the frame before. For counts of 0,
    // 2, 2, 3 that is the second and the fourth frame. A drop only lowers the mark, so the next
    // rise paints again.
    const size_t count = std::ranges::count_if(
        draws(), [](const Draw& draw) { return std::visit([](auto& one) { return bool(one.target); }, draw); });
    if (count > std::exchange(drawsAside_, count)) paint();
  }

  bool paint() {
    try {
      painter_->paint();
      return true;
    } catch (...) {
      printCurrentError("the window");
      return false;
    }
  }

  // Sound goes on while the window is minimised or painting fails. After a failure nothing is
  // swapped, so the last picture stays.
  void show() {
    speaker_->follow();
    if (display_->minimised() || !paint()) return;
    painter_->gpu().present(display_->picture());
    display_->swap();
  }

  size_t drawsAside_ = 0;
  bool tried_ = false;
  std::unique_ptr<Letters> letters_;  // where there is nothing to draw them on
  // Members are destroyed from the last to the first, so speaker and painter go before the
  // display.
  std::unique_ptr<Display> display_;
  std::unique_ptr<Painter> painter_;
  std::unique_ptr<Speaker> speaker_;
};

struct StageShots {
  StageShots() {
    engine().join(Engine::Step::Draw, [this] { save(); });
  }
  void save() {
    try {
      // The list is emptied before the first picture is saved: after an error the remaining names
      // are dropped, not tried again in each frame.
      for (const std::string& name : std::exchange(due, {}))
        saveShot(joinPath(engine().options.shots, fmt("{0:D2}-{1}.png", ++count, name)));
    } catch (const Error& e) {
      warn("A picture can't be saved: " + e.message());
    }
  }
  std::vector<std::string> due;
  int count = 0;
};
}  // namespace

void openWindow() {
  const Options& options = engine().options;
  if (options.window == "on" || options.window == "auto") single<Window>().open(Display::Shown);
  // With a window already open this does nothing. If the shown one failed, pictures still get a
  // hidden one.
  if (options.window == "hidden" || !options.shots.empty()) single<Window>().open(Display::Hidden);
  if (options.metrics == "font" && !Typeface::current) single<Window>().measureByFont();
}

Ref<Texture> takeShot() { return single<Window>().shoot(); }

Ref<Texture> captureScreen() {
  const Ref<Texture> shot = single<Window>().isOpen() ? takeShot() : nullptr;
  return shot ? shot : Texture::create(int(screen().size().x), int(screen().size().y), {0, 0, 0, 255});
}

Ref<Texture> captureTarget(Texture& target) { return single<Window>().read(target); }

bool saveShot(const std::string& pngFile) {
  const Ref<Texture> shot = takeShot();
  if (shot) replaceFile(pngFile, shot->png());
  return bool(shot);
}

void shootStage(std::string_view name) {
  // A slash would otherwise name a folder: "shop/front door" becomes "shop-front-door".
  if (!engine().options.shots.empty()) single<StageShots>().due.push_back(replace(replace(name, " ", "-"), "/", "-"));
}

Ref<Texture> lettering(std::string_view text, int pixels) { return single<FontFile>().line(text, pixels); }

int drawCalls() { return single<Window>().drawCalls(); }

}  // namespace eng
