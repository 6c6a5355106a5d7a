// The root of the interface, and how it follows the screen.
#include "ui/panels/UIManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "engine/layers.h"
#include "engine/Screen.h"
#include "engine/Sound.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Scaler.h"
#include "events/PanelEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "loading/ProgressBar.h"
#include "loading/skins.h"
#include "sound/AudioManager.h"
#include "sound/UIAudioManager.h"
#include "storage/SystemConfig.h"
#include "ui/builders/ComponentBuilder.h"
#include "ui/kit/lists/KList.h"
#include "ui/kit/placing.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "ui/widgets/input/halfScreenInput.h"
#include "ui/widgets/input/VoiceDriver.h"

DESCRIBE(UIResizer)

// Far to the side, where the camera of the world doesn't look.
static void moveAside(eng::Node& node) { node.localPos(node.localPos() - Vec3(4000, 0, 0)); }

// The order matters. The camera comes first, because the bar and the root are attached to it. The
// bar must take the old content out of the canvas before the layers are created there, or they
// would move into the bar along with it. VoiceDriver and HalfScreenInputDriver need LayerUIMain,
// so they follow the layers.
void UIManager::made() {
  eng::Node& skin = *ProgressBar::Instance->skin;
  eng::Node& canvas = partOf<eng::Canvas>(skin, "Canvas").node();
  skin.name = "UI";
  moveAside(skin);
  CreateUICamera(partOf(skin, "LoadBarUICamera"));
  takeOverLoadingBar(canvas);
  InitUIAssetProvider();
  CreateEventSystem();
  CreateUIRoot(canvas);
  CreateUIAudio();
  CreateUnderlay();
  UILayerManager::CreateUILayers(&canvas);
  // The bar was added before the layers. Its new place behind LayerGuide gives it a higher number
  // than the guide when the tree is numbered. On a horizontal screen it hangs beside the canvas,
  // out of reach of the numbering, and keeps its fixed order.
  if (loadingBar_->parent() == &canvas) loadingBar_->after(canvas.find("LayerGuide"));
  AddSdkInteractiveComponent();
  ProgressBar::Instance->onShow = &SortOrderedRenderAgent::RebuildAll;
  loadingBar_->add<SortOrderedRenderAgent>();
  SortOrderedRenderAgent::RebuildAll();
  ComponentBuilder::BuildTemplatesOnImport();
  EventDispatcher::AddEventListener(PanelEvents::SHOW_PANEL, [this](int32_t id) {
    if (PanelManager::Instance()->IsRegistered(id)) ShowPanel(id);  // its module may be left out
  });
  EventDispatcher::AddEventListener(PanelEvents::CLOSE_PANEL, [this](int32_t id) {
    if (PanelManager::Instance()->IsRegistered(id)) ClosePanel(id);
  });
}

// What the canvas has shown so far moves into a canvas of its own, which the bar switches from now on.
void UIManager::takeOverLoadingBar(eng::Node& canvas) {
  // Counted before the bar joins the canvas, so that the bar isn't moved into itself.
  const int parts = canvas.childCount();
  loadingBar_ = eng::create("ProgressBar", &canvas);
  loadingBar_->layer = UI_LAYER;
  // The bar inherits whether the canvas was showing. The canvas itself must be on from now on,
  // since the whole interface hangs below it.
  loadingBar_->active(canvas.activeSelf());
  canvas.active(true);
  fillParent(*loadingBar_);
  const auto own = loadingBar_->add<eng::Canvas>();
  own->ownSorting = true;
  loadingBar_->add<eng::HitTester>();
  ProgressBar::Instance->canvas(own);
  // Outside the canvas the bar inherits neither camera nor scaling, so it gets its own. This needs
  // camera_, which CreateUICamera has set by then.
  if (IsHorizontalScreen()) {
    loadingBar_->parent(canvas.parent(), false);
    own->camera(camera_);
    own->order = 6000;
    loadingBar_->add<eng::Scaler>()->match(1);
  }
  // Each move brings the next part to the front, so child 0 is right every time: with three parts,
  // three moves empty the canvas of its old content.
  for (int i = 0; i < parts; i++) canvas.child(0)->parent(loadingBar_.get(), false);
}

void UIManager::CreateEventSystem() {
  eng::Node* node = eng::create("EventSystem");
  node->keep();
  const auto events = node->add<eng::EventSystem>();
  events->navigation = false;
  events->dragThreshold = 1;
}

void UIManager::CreateUICamera(eng::Node& cameraNode) {
  cameraNode.tag = "Untagged";
  moveAside(cameraNode);
  camera_ = &partOf<eng::Camera>(cameraNode, "");
  // Only depth is cleared, so the picture of the world stays beneath the interface. The mask below
  // admits UI_LAYER alone: a node on another layer isn't drawn by this camera.
  camera_->clear = eng::Camera::Clear::Depth;
  camera_->orthographic = true;
  camera_->order = 20;
  camera_->samples = 1;
  camera_->highRange = false;
  camera_->layers = eng::bit(UI_LAYER);
}

void UIManager::CreateUIRoot(eng::Node& canvas) {
  root_ = &canvas;
  root_->name = "UIRoot";
  root_->layer = UI_LAYER;
  root_->get<eng::Canvas>()->camera(camera_);
  root_->get<eng::Canvas>()->planeDistance(100);
  root_->getOrAdd<eng::Scaler>()->reference({PANEL_WIDTH, PANEL_HEIGHT});
  // Must be set before the two steps below, which divide by its height.
  safeSize_ = eng::screen().safeArea().size();
  // On a screen of 1080 by 2160, all of it safe, the factor is 1.5 and the scale 10 / 2160 * 1.5,
  // about 0.0069: the designed height of 1440 spans 10 units of the world.
  scale = 10 / safeSize_.y * CalculateCanvasScaleFactor();
  AdjustScalerHeight();
  root_->add<UIResizer>();
  // After the scaler is fitted, since that decides the size of the root, and before InitKList,
  // which passes the measured size on.
  measureCanvas();
  InitKList();
}

void UIManager::CreateUIAudio() {
  eng::Node* node = eng::create("UIAudio");
  node->keep();
  audio_ = node->add<UIAudioManager>();
  EnableAudio(true);
  KComponentAudioCollective::audioVolume = VolumeController::chosenSoundVolume();
  AudioManager::Instance()->AddAudioListener();
  if (!Global::isDevado) return;
  eng::soundVolume(0);
  node->localPos({0, 0, -100});
}

void UIManager::AddSdkInteractiveComponent() {
  const Handle layer = UILayerManager::GetUILayerTransform(TessikUILayer::LayerUIMain);
  layer->getOrAdd<VoiceDriver>();
  layer->getOrAdd<HalfScreenInputDriver>();
}

// ---- Root, camera and screen

Found<eng::Node> UIManager::UIRoot() const {
  GETTER(UIRoot);
  return root_.get();
}

Vec3 UIManager::UIRootScale() const {
  GETTER(UIRootScale);
  return root_ ? root_->localScale() : Vec3::one;
}

Found<eng::Camera> UIManager::UICamera() const {
  GETTER(UICamera);
  return camera_.get();
}

Found<eng::Node> UIManager::UICameraTransform() const {
  GETTER(UICameraTransform);
  return &camera_->node();
}

bool UIManager::IsHorizontalScreen() const {
  GETTER(IsHorizontalScreen);
  // The initial -1 and 0 both count as upright.
  return _isHorizontalScreen > 0;
}

bool UIManager::IsPointerOverUI() const {
  SCRIPTED(IsPointerOverUI);
  return eng::pointerOverUi();
}

bool UIManager::IsInEditor() { return eng::engine().options.platform.ends_with("Editor"); }

Vec2 UIManager::GetUIStartPosition() {
  SCRIPTED_STATIC(UIManager, GetUIStartPosition);
  return m_startPosition;
}

int32_t UIManager::GetAspect() {
  SCRIPTED_STATIC(UIManager, GetAspect);
  // Compares with 8:5 without dividing: 720 by 1440 gives 3600 against 11520, so LessOrEqual8To5.
  // Exactly 8:5 counts as GreaterOrEqual8To5.
  return CANVAS_WIDTH * 5 >= CANVAS_HEIGHT * 8 ? UIAspect::GreaterOrEqual8To5 : UIAspect::LessOrEqual8To5;
}

// Besides returning the factor, it stores it in Global::Scale and sets m_startPosition. A screen
// of 1080 by 2400 gives 1.5 by width and 1.67 by height. The smaller wins, the screen measures 720
// by 1600 units, and the 160 to spare put the start at (0, -80). On a wide screen the spare width
// is halved instead.
float UIManager::CalculateCanvasScaleFactor() {
  SCRIPTED_STATIC(UIManager, CalculateCanvasScaleFactor);
  const Vec2 screen = eng::screen().size();
  const float byWidth = screen.x / PANEL_WIDTH, byHeight = screen.y / PANEL_HEIGHT;
  Global::Scale = std::min(byWidth, byHeight);
  const Vec2 spare = screen / Global::Scale - Vec2(PANEL_WIDTH, PANEL_HEIGHT);
  m_startPosition = byWidth <= byHeight ? Vec2(0, -spare.y / 2) : Vec2(spare.x / 2, 0);
  return Global::Scale;
}

void UIManager::AdjustScalerHeight() {
  SCRIPTED(AdjustScalerHeight);
  const float ratio = safeSize_.x / safeSize_.y, designed = PANEL_WIDTH / PANEL_HEIGHT;
  LoggerHelper::Info(
      fmt("分辨率适应调整: width = {0}, height = {1}, PANEL_WIDTH = {2}, PANEL_HEIGHT = {3}, width/height = {4}, "
          "PANEL_WIDTH/PANEL_HEIGHT = {5}",
          safeSize_.x, safeSize_.y, PANEL_WIDTH, PANEL_HEIGHT, ratio, designed));
  // Fitted to the height, the interface would lose its right edge on a narrow screen, whatever a notch takes of that.
  const Vec2 screen = eng::screen().size();
  // With a screen of 1125 by 2436 and a safe area of 1125 by 2202, the safe area alone (0.51)
  // would pass as wide enough against 0.5. The full screen (0.46) doesn't, so the width decides.
  const bool isNarrow = ratio <= designed || screen.x / screen.y <= designed;
  if (!IsHorizontalScreen()) root_->get<eng::Scaler>()->match(isNarrow ? 0 : 1);
}

void UIManager::OnResize() {
  SCRIPTED_STATIC(UIManager, OnResize);
  Instance()->measureCanvas();
}

void UIManager::measureCanvas() {
  CANVAS_WIDTH = roundEven<float>(root_->makeRect().width());
  CANVAS_HEIGHT = roundEven<float>(root_->makeRect().height());
  ProgressBar::Instance->RecalculateImageSize(CANVAS_WIDTH, CANVAS_HEIGHT);
}

void UIManager::InitKList() {
  SCRIPTED(InitKList);
  KList::SetCanvas(roundEven<int32_t>(CANVAS_WIDTH), roundEven<int32_t>(CANVAS_HEIGHT));
}

void UIManager::Update() {
  SCRIPTED(Update);
  const Vec2 safeSize = eng::screen().safeArea().size();
  // The new size is stored before AdjustScalerHeight runs, because that reads safeSize_. An
  // unchanged size leaves the scaler alone.
  if (!std::exchange(safeSize_, safeSize).same(safeSize)) AdjustScalerHeight();
}

void UIResizer::wake() { CheckUIScaler = SystemConfig::GetValueInCfg("IsCloseCheckUIScaler") != "1"; }

void UIResizer::update() {
  // lastScreen_ starts at zero, so the first frame in the editor counts as a change too.
  if (UIManager::IsInEditor() && !std::exchange(lastScreen_, eng::screen().size()).same(eng::screen().size())) {
    UIManager::OnResize();
    PanelManager::Instance()->OnResize();
  }
  if (CheckUIScaler) UIManager::Instance()->Update();
  // Watches the canvas rather than the screen, and outside the editor too: its size also depends
  // on how the scaler is fitted.
  const Vec2 canvas = node().makeRect().size();
  if (!std::exchange(lastCanvas_, canvas).same(canvas)) PanelManager::Instance()->followScreen();
}

// ---- Sound

bool UIManager::EnableAudio() const {
  GETTER(EnableAudio);
  return audio_->EnableAudio();
}

void UIManager::EnableAudio(bool enable) {
  SETTER(EnableAudio, enable);
  audio_->EnableAudio(enable);
}

void UIManager::PlayAudio(const std::string& audioPath) {
  SCRIPTED(PlayAudio, audioPath);
  audio_->PlayAudio(audioPath);
}
