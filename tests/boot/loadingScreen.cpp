/*
 * Checks the loading bar frame by frame, its background picture, its fit to the window and the
 * display of downloads. LoadingScreen lets the first stage make the skin and then hands it to a
 * ProgressBar, as at a real start. OnUpdate moves the bar by one frame, so percents() both
 * advances it and records the label. DownloadProgress writes its tips into whatever bar
 * ProgressBar::Instance holds, so its tests set that first.
 */
#include "boot/DefaultProgressBar.h"
#include "engine/Rectangle.h"
#include "engine/system/files.h"
#include "kernel/numbers.h"
#include "loading/DownloadProgress.h"
#include "loading/ProgressBar.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {

// The bar as the loader finds it: made and measured by the first stage.
struct LoadingScreen : TestEngine {
  using TestEngine::TestEngine;
  Ref<DefaultProgressBar> first = make<DefaultProgressBar>();
  // The comma makes the first stage let go before the new bar takes over its skin and
  // measurements. It relies on the member above being initialized earlier.
  Ref<ProgressBar> bar = (first->Dispose(), make<ProgressBar>(first->skin.get(), first->fxInitX, first->maskMaxWidth));

  eng::Node& part(const std::string& path) { return *first->skin->find("Canvas/" + path); }
  std::string text(const std::string& label) { return part("Pivot/" + label).get<eng::Text>()->text(); }
  std::string percents(int frames) {
    std::string all;
    for (int i = 0; i < frames; i++) {
      bar->OnUpdate();
      all += text("Label") + " ";
    }
    return all;
  }
};

}  // namespace

TEST(LoadingScreen, MovesByTheFrame) {
  LoadingScreen e;
  e.bar->Show(false);
  e.bar->UpdateProgressForce(0.5f, false);
  // The glide adds 3% a frame at first, then 4%, and about 1% from 32% on. It needs up to 28
  // frames to reach 50% and then stays there.
  EXPECT_EQ(e.percents(12), "3% 6% 9% 12% 16% 20% 24% 28% 32% 33% 34% 35% ");
  e.percents(14);
  EXPECT_EQ(e.percents(2), "50% 50% ");

  e.bar->UpdateProgressForce(0.1f, true);
  e.bar->TweenTo(0.3f);
  // From 10% four frames add 4% each. The next two add so little that the label stays at 26%,
  // while the mask is already 0.2608 * 600, about 156.5 wide.
  EXPECT_EQ(e.percents(6), "14% 18% 22% 26% 26% 26% ");
  EXPECT_FLOAT_EQ(e.part("Pivot/LoadBar_mask").rect()->width(), 0.26079601f * 600);
  EXPECT_EQ(e.part("Pivot/LoadBar_mask/LoadBar_fx").localPos().x, e.part("Pivot/LoadBar_mask").rect()->width());

  e.bar->Show(true);
  e.percents(21);
  EXPECT_FLOAT_EQ(e.part("Pivot/LoadBar_mask").rect()->width(), 0.802f * 600);
  // Values above 1 are cut to 100%.
  e.bar->UpdateProgressForce(1.5f, true);
  EXPECT_EQ(e.text("Label"), "100%");
}

TEST(LoadingScreen, ClosesAfterTenFramesAndCallsBackOnce) {
  LoadingScreen e;
  int closed = 0;
  // The callback shows the bar again, so a callback that isn't forgotten after its first call
  // would run once more in the frames that follow.
  auto close = [&] { e.bar->Close([&] { e.bar->Show(false), closed++; }); };
  e.bar->CloseImmediate();
  close();
  e.percents(20);
  EXPECT_EQ(closed, 0) << "a hidden bar has nothing to close";

  e.bar->Show(true);
  close();
  e.percents(9);
  EXPECT_EQ(closed, 0);
  e.percents(20);
  EXPECT_EQ(closed, 1);
  EXPECT_TRUE(e.part("").activeSelf()) << "the callback showed it again";

  // The callback used Show(false), so this bar doesn't glide and needs no further frames.
  close();
  EXPECT_EQ(closed, 2) << "one that doesn't glide closes at once";
  e.bar->Show(true);
  close();
  // Closing at once drops the waiting callback, so the count stays at 2.
  e.bar->CloseImmediate();
  e.percents(20);
  EXPECT_EQ(closed, 2);
}

TEST(LoadingScreen, ShowsNoTextsInTheAlternativeBranding) {
  LoadingScreen e;
  e.bar->Show(false);
  ProgressBar::isDevado = true;
  e.bar->UpdateProgressForce(0.5f, true);
  e.bar->UpdateTip("tip");
  e.bar->UpdateFloatText("float");
  e.bar->SetLabFloatTipVisibility(true);
  EXPECT_EQ(e.text("Label") + e.text("labTip") + e.text("labFloatTip"), "");
  EXPECT_FALSE(e.part("Pivot/labFloatTip").get<eng::Text>()->enabled());
  // Only the texts are held back; the bar itself still moves, to half of 600.
  EXPECT_FLOAT_EQ(e.part("Pivot/LoadBar_mask").rect()->width(), 300);
}

TEST(LoadingScreen, TakesADownloadedPictureBeforeAShippedOne) {
  auto colourOf = [](TestEngine& e) {
    auto bar = make<DefaultProgressBar>();
    auto image = bar->skin->find("Canvas/Image_bg")->get<eng::Image>();
    // The picture arrives some frames later, and until then the image still carries the sprite
    // named "backdrop". The limit of 500 keeps a missing picture from hanging the test.
    for (int i = 0; i < 500 && image->sprite()->name == "backdrop"; i++)
      e.step(0.01), std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return image->sprite() ? int(image->sprite()->texture->pixels()[0].r) : -1;
  };
  // The amount of red tells the pictures apart: 10 for the shipped one, 20 for the downloaded one.
  const auto picture = [](uint8_t red) { return eng::Texture::create(2, 2, {red, 0, 0})->png(); };
  TestEngine e;
  const std::string shipped = eng::packagedDir() + "/Resources/special/Progress_bg";
  const std::string downloaded = eng::writableDir() + "/RuntimeResource/Resources/special/ProgressBg/";
  eng::replaceFile(shipped + ".jpg", picture(10));
  EXPECT_EQ(colourOf(e), 10);
  // A file that is no picture must not leave the screen bare; the shipped one is used.
  eng::replaceFile(downloaded + "damaged.png", "no picture");
  EXPECT_EQ(colourOf(e), 10);
  eng::deleteFile(downloaded + "damaged.png");
  // Subfolders are searched as well, and the unfinished _tempfile beside them is passed over.
  eng::replaceFile(downloaded + "deep/new.png", picture(20));
  eng::replaceFile(downloaded + "other.png_tempfile", "half");
  EXPECT_EQ(colourOf(e), 20);
}

TEST(LoadingScreen, FitsAWindowOfAnyShape) {
  for (const std::string screen : {"720,1440", "1280,720", "2560,1080", "768,1024"}) {
    SCOPED_TRACE(screen);
    eng::Options options;
    options.set("screen", screen);
    LoadingScreen e(options);
    eng::Node& canvas = e.part("");
    const Vec2 size = canvas.rect()->size();
    // Measured from the middle of the canvas, so x = 0 is the centre and -size.y / 2 the lower
    // edge.
    const Rect bar = e.part("Pivot/LoadBar_bg").rect()->boxIn(canvas);
    EXPECT_FLOAT_EQ(bar.centre().x, 0);
    EXPECT_GT(bar.y, -size.y / 2);

    const auto picture = eng::Texture::create(300, 600);
    e.bar->UpdateBg(picture);
    e.bar->RecalculateImageSize(size.x, size.y);
    const Rect shown = e.part("Image_bg").rect()->boxIn(canvas);
    // A picture of 300 by 600 keeps its ratio of 2 and still has to reach the left and lower
    // edges, so parts of it may lie outside the window.
    EXPECT_NEAR(shown.height / shown.width, 2, 0.01);
    EXPECT_LE(shown.x, -size.x / 2 + 0.01);
    EXPECT_LE(shown.y, -size.y / 2 + 0.01);
  }
}

TEST(DownloadProgress, NamesBytesAndFiles) {
  LoadingScreen e;
  ProgressBar::Instance = e.bar;
  auto download = eng::create("Driver")->add<DownloadProgress>();
  // The total chooses the unit, which changes only above 1024: 1024 stays in bytes, 1025 is 1KB.
  // 1.5 of 12MB is 12.5%, shown as 12%. With an unknown total of 0 only the name is left, and the
  // percentage is 0. The query after the file name is cut off.
  const struct {
    int64_t done, all;
    int32_t file, files;
    std::string tip, percent;
  } cases[] = {{1536, 2048, 1, 1, "1.5/2KB\nx.u", "75%"},
               {1024 * 1536, 12 << 20, 3, 10, "3/10\n1.5/12MB\nx.u", "12%"},
               {1024, 1024, 1, 1, "1024/1024B\nx.u", "100%"},
               {0, 1025, 1, 1, "0/1KB\nx.u", "0%"},
               {7, 0, 1, 1, "x.u", "0%"}};
  // A format is used only if it fits the single value. An empty one, or one that asks for a second
  // value, gives the bare tip.
  for (std::string format : {"", "{0} of {1}", "<{0}>"}) {
    SystemConfig::langList.assign(27, format);
    for (auto& c : cases) {
      download->Show("http://host/a/x.u?type=1", c.done, c.all, c.file, c.files);
      e.step();
      EXPECT_EQ(e.text("labTip"), format == "<{0}>" ? "<" + c.tip + ">" : c.tip);
      EXPECT_EQ(e.text("Label"), c.percent);
    }
  }
  download->Close();
  // After Close the next step must not write the old tip over this one.
  e.bar->UpdateTip("mine");
  e.step();
  EXPECT_EQ(e.text("labTip"), "mine");
  EXPECT_TRUE(e.part("").activeSelf()) << "the bar belongs to its owner";
}

TEST(DownloadProgress, ForgetsARequestWithItsDisplay) {
  LoadingScreen e;
  ProgressBar::Instance = e.bar;
  auto download = eng::create("Driver")->add<DownloadProgress>();
  SystemConfig::langList.clear();
  download->Show("a/one", eng::web().get(e / "none"));
  e.step();
  EXPECT_EQ(e.text("labTip"), "one");
  download->Close();
  // Closing has to drop the request as well, or its progress would replace the numbers given here.
  download->Show("a/two", 1, 2, 1, 1);
  e.step();
  EXPECT_EQ(e.text("labTip"), "1/2B\ntwo");
}
