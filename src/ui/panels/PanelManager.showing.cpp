// From the request for a panel until it is seen.
#include "ui/panels/PanelManager.h"
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "developer/gm/GMManager.h"
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Presses.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/HttpUtils.h"
#include "ui/kit/placing.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/LuaBasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/SortOrderedRenderAgent.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UILayerManager.h"
#include "ui/panels/UIManager.h"

// Takes a panel from the request to a window on the screen. ShowPanel sends a panel without a view
// to LoadPanel, and its template comes back through onArrival to OnPrefabLoaded, which builds the
// window in attach and hands over the data in showFirst. A panel that has its view goes straight
// to showAgain. The steps of showing run at once or wait in commands_, which Update works off. The
// Panel record carries the state between them: `load` while a template is pending, `view` once the
// window is built, isOnShowQueued while OnShow waits. Switching a canvas also brings or removes
// the backdrop, the tab strip and the main interface.
constexpr Vec2 kDesigned{UIManager::PANEL_WIDTH, UIManager::PANEL_HEIGHT}, kUpperLeft{0, 1};

static void reportOpening(int32_t id, const BasePanel* loaded) {
  std::string message = fmt("打开游戏面板encryptNo={0} ,panelName={1}", AssetLoader::encryptNo, id);
  if (loaded) message += fmt(" ,panelName={0}", loaded->type().shortName());
  HttpUtils::send(3013, message);
}

void PanelManager::ShowPanel(int32_t panelName, const Value& data, bool isPreload) {
  SCRIPTED(ShowPanel, panelName, data, isPreload);
  Panel* panel = findOrComplain(panelName);
  if (!panel) return;
  if (!isPreload) panel->requests++;
  if (Global::isDevado && panelName != PanelName::FloatTips) reportOpening(panelName, panel->view.get());
  if (!panel->view) {
    LoadPanel(*panel, data, isPreload);
    panel->module->OnBeforeShowPanel(panelName);
  } else if (!isPreload) {
    CloseMutexPanel(panelName);
    ToupperCurPanel(panelName);
    showAgain(*panel, data);
  }
}

// ---- Loading

// A second request to show keeps the data of the first, unless the panel takes all.
void PanelManager::LoadPanel(Panel& panel, const Value& data, bool isPreload) {
  if (!panel.load) {
    // Noted before the pool is asked: an answer that came at once would otherwise find no load and
    // be given up. The callback may hold `panel` by reference because the entries of panels_ never
    // go.
    panel.load = Load{++lastSerial_, isPreload, data};
    panel.loadBegan = eng::realTimeD();
    const Handle<PanelManager> self = this;
    ObjectPool::Instance()->GetUIGameObject(panel.path, [self, &panel, serial = lastSerial_](eng::Node* go) {
      if (self) self->onArrival(panel, serial, go);
    });
  } else if (panel.load->isPreload && !isPreload) {
    // A request to show turns a pending preload into a real load and brings its own data. If the
    // template is already waiting, no further answer will come, so the window is built here.
    panel.load->isPreload = false;
    panel.load->data = data;
    if (panel.load->waiting) OnPrefabLoaded(panel, panel.load->waiting.get());
  } else if (panel.takesAll && !isPreload) {
    panel.load->next.push_back(data);
  }
}

void PanelManager::onArrival(Panel& panel, uint32_t serial, eng::Node* go) {
  // The answer may belong to a load that was dropped in the meantime. If load 7 was cancelled and
  // load 8 has begun, the template for 7 finds 8 here and is destroyed.
  if (!panel.load || panel.load->serial != serial) return giveUp(panel, go);
  if (!go || !panel.load->isPreload) return OnPrefabLoaded(panel, go);
  go->active(false);
  panel.load->waiting = go;
}

void PanelManager::OnPrefabLoaded(Panel& panel, eng::Node* go) {
  const Load load = *std::exchange(panel.load, std::nullopt);
  try {
    if (!go) throw NullReference("the template could not be loaded");
    ResetText(go);
    const Type* panelClass = panel.isScript ? &typeOf<LuaBasePanel>() : Type::find(panel.className);
    const bool isPanelClass = panelClass && panelClass->is(typeOf<BasePanel>());
    if (!isPanelClass) LoggerHelper::Error(fmt("AddPanel的时候{0}的panelClassName错了{1}", panel.id, panel.className));
    if (!isPanelClass || GMManager::GetInstance()->CloseUILogic) return giveUp(panel, go);
    // Rivals close only now that the class is known to be usable. A template that fails earlier
    // leaves them open.
    CloseMutexPanel(panel.id);
    attach(panel, *go, *panelClass);
    showFirst(panel, load.data);
    for (const Value& data : load.next) showAgain(panel, data);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("UI:{0} 错误信息:{2} 打开失败:{1} ", panel.path, e.stack(), e.message()));
    if (!panel.view) giveUp(panel, go);  // one that failed in OnShow stays, so that it can be closed
  }
}

// A load has ended without a panel: whatever went dark for it comes back.
void PanelManager::giveUp(Panel& panel, eng::Node* go) {
  if (go) {
    go->active(false);
    eng::destroy(go);
  }
  DoCleanWork(panel.id);
  const Ids open = openOfLayer_.get(panel.layer);
  // Nothing has to come back if the layer has no open panel or its topmost one is seen. A newer
  // request to show that is still loading, as after an outdated answer, settles this when it
  // arrives.
  if (open.empty() || IsPanelCanvasEnable(open.back()) || panel.isAwaited()) return;
  if (UIManager::Instance()->GetLayerVisibility(panel.layer)) RecoverTopPanel(panel.id);
}

void PanelManager::attach(Panel& panel, eng::Node& go, const Type& panelClass) {
  AddToUILayer(&go, panel.id);
  panel.instance = &go;
  const Handle view = static_cast<BasePanel*>(go.add(panelClass));
  go.add<SortOrderedRenderAgent>();
  if (auto scripted = cast<LuaBasePanel>(view.get()); scripted && panel.isScript) scripted->RegisterLua(panel.id, &go);
  if (view->ID() != panel.id)
    eng::error(fmt("AddPanel时的PanelId({0})和Panel类里的ID({1})不一致", panel.id, view->ID()));
  // Set last, because an empty view tells OnPrefabLoaded that the window was never finished and
  // has to be destroyed.
  panel.view = view;
}

// What hung from one point of a window hangs from another. Parts of the designed size cover it all from now on.
static void rehang(eng::Node& window, Vec2 from, Vec2 to) {
  for (int i = 0; i < window.childCount(); i++) {
    eng::Node& part = *window.child(i);
    if (!part.rect()) continue;
    eng::Rectangle& rect = *part.rect();
    if (rect.anchorLo().same(from) && rect.anchorHi().same(from)) {
      // The part's upper left corner, measured from its anchor. With the pivot {0.5, 0.5}, the
      // size 720 x 1440 and `at` {360, -720} it is {360 - 360, -720 + 720}, so the part fills the
      // designed area exactly and is stretched.
      const Vec2 corner = rect.at() + (kUpperLeft - rect.pivot()) * rect.extra();
      if (rect.extra().same(kDesigned) && corner.same({})) {
        rect.anchors({0, 0}, {1, 1});
        rect.at({});
        rect.extra({});
      } else {
        rect.anchors(to, to);
      }
    }
    // Tested after the change above, so that a part just stretched is entered too. On a later call
    // this test finds it again, although it no longer hangs from `from`.
    const bool coversAll = rect.anchorLo().same({0, 0}) && rect.anchorHi().same({1, 1}) && rect.extra().same({});
    const KContainer* container = part.get<KContainer>();
    const bool isPlain = container && &container->type() == &KContainer::classType();  // a list places its items itself
    if (coversAll && isPlain) rehang(part, from, to);
  }
}

// Windows are designed for 720 x 1440. On a screen of another shape their parts hang from the corner of an area of that
// size in its middle. So `at` keeps its meaning for the code and the scripts that place a part. A part that the
// template anchors elsewhere stays there.
void PanelManager::standInMiddle(Panel& panel, eng::Node& window) {
  const Vec2 size = window.rect()->size();
  if (panel.layer == TessikUILayer::LayerUIMain || size.x <= 0 || size.y <= 0) return;
  // A window of 720 x 1440 gives {0, 1}, the upper left, and nothing moves. One of 720 x 1600
  // gives y = 0.5 + 720 / 1600 = 0.95, which leaves 80 units free above the area and 80 below.
  const Vec2 corner{0.5f - kDesigned.x / 2 / size.x, 0.5f + kDesigned.y / 2 / size.y};
  if (!corner.same(panel.corner)) rehang(window, std::exchange(panel.corner, corner), corner);
}

void PanelManager::followScreen() {
  if (UIManager::Instance()->IsHorizontalScreen()) return;
  for (const auto& [id, panel] : panels_)
    if (panel->instance) standInMiddle(*panel, *panel->instance);
}

void PanelManager::AddToUILayer(eng::Node* go, int32_t panelId) {
  SCRIPTED(AddToUILayer, go, panelId);
  Panel* panel = findOrComplain(panelId);
  eng::Node* layer = panel ? UILayerManager::GetUILayerTransform(panel->layer) : nullptr;
  if (!layer) return eng::error(fmt("未找到面板的目标放置UILayer: {0}", panelId));
  go->parent(layer, false);
  go->name = go->grown ? panel->prefab : replace(go->name, "(Clone)", "");
  go->layer = UIManager::UI_LAYER;
  fillParent(*go);
  if (!go->get<eng::Canvas>()) {
    go->add<eng::Canvas>();
    go->add<eng::HitTester>();
  }
  go->get<eng::Canvas>()->ownSorting = true;
  // The parts of a new window hang from the upper left, so the first rehang has to start there.
  // The name and fillParent come before the next line, which needs the one for the scripts' table
  // and the other for the size.
  panel->corner = kUpperLeft;
  UIManager::Instance()->IsHorizontalScreen() ? fitToWideScreen(*go, *panel) : standInMiddle(*panel, *go);
}

// ---- Showing

bool PanelManager::isBuffered(const Panel& panel) const {
  return UsePanelCmdBuff && commands_ && panel.id != PanelName::Blur;
}

void PanelManager::queue(const Panel& panel, Steps steps) {
  for (const auto& step : steps) commands_->AddCmd(panel.id, step);
}

void PanelManager::Update() {
  SCRIPTED(Update);
  if (UsePanelCmdBuff && commands_) commands_->Update();
}

void PanelManager::showFirst(Panel& panel, const Value& data) {
  if (isBuffered(panel)) {
    AddToShowingPanelSet(panel);
    // The panel counts as open from here, though OnShow comes some steps later. A request in
    // between finds the flag and queues SetData behind it, not a second OnShow.
    panel.isOnShowQueued = true;
    queue(panel, {[this, &panel] { SetPanelEnable(panel.id); }, [&panel] { panel.view->Visible(true); },
                  [this, &panel, data] { ExcutePanelOnShow(panel, data); },
                  [this, &panel, data] { finishShow(panel, data); }});
  } else {
    showAgain(panel, data);
  }
  openSeconds_.set(panel.id, float(eng::realTimeD() - panel.loadBegan));
}

void PanelManager::showAgain(Panel& panel, const Value& data) {
  // Worked out before `raise`, which marks the panel as showing. Asked any later, a closed panel
  // would look open and get SetData in place of OnShow.
  const bool isOpen = IsPanelShowing(panel.id) || panel.isOnShowQueued;
  auto activate = [&panel] { panel.view->node().active(true); };
  auto raise = [this, &panel] {
    AddToShowingPanelSet(panel);
    SetPanelEnable(panel.id);
  };
  auto tell = [this, &panel, data, isOpen] { isOpen ? panel.view->SetData(data) : ExcutePanelOnShow(panel, data); };
  if (!isBuffered(panel)) {
    activate();
    raise();
    if (IsPanelShowing(panel.id)) tell();  // a listener of its canvas may have closed it
    return finishShow(panel, data);
  }
  // A closed panel goes through five steps: raise, activate, tell, tab strip, rebuild. An open one
  // is active already and needs four.
  queue(panel, {raise});
  if (!isOpen) {
    panel.isOnShowQueued = true;
    queue(panel, {activate});
  }
  queue(panel, {tell, [this, &panel, data] { ShowTabPanel(panel.id, data); }, &SortOrderedRenderAgent::RebuildAll});
}

void PanelManager::ExcutePanelOnShow(Panel& panel, const Value& data) {
  panel.isOnShowQueued = false;
  panel.view->OnShow(data);
  if (panel.view) recognise(panel);
}

// Rows that only show something, such as winnings, may be others each time.
static void addWords(const eng::Node& node, std::string& words) {
  if (!node.activeSelf() || (node.renewed && node.below<KButton>().empty())) return;
  // The line break keeps labels apart: "ab" and "c" must not read the same as "a" and "bc".
  if (const auto label = node.get<eng::Text>()) words += label->text() + "\n";
  for (int i = 0; i < node.childCount(); i++) addWords(*node.child(i), words);
}

// A window that his last tap has closed, and that comes back with the same words, is nothing new to him: he taps on, as
// on "Draw again".
void PanelManager::recognise(Panel& panel) {
  eng::Node& window = panel.view->node();
  // Cleared first, because addWords skips a renewed node without buttons. A window recognised last
  // time would otherwise yield no words at all.
  window.renewed = false;
  std::string words;
  addWords(window, words);
  window.renewed = words == panel.words && !eng::presses().anySince(panel.closedAt);
  panel.words = words;
}

void PanelManager::finishShow(Panel& panel, const Value& data) {
  if (IsPanelShowing(panel.id)) ShowTabPanel(panel.id, data);  // it may have closed itself
  SortOrderedRenderAgent::RebuildAll();
}

void PanelManager::AddToShowingPanelSet(Panel& panel) {
  Ids& open = openOfLayer_.getOrAdd(panel.layer);
  // An id stands in the list once, and the topmost last: raising 5 in {3, 5, 8} gives {3, 8, 5}.
  std::erase(open, panel.id);
  open.push_back(panel.id);
  showing_.add(panel.id);
  modules_[panel.moduleName].hasShown = true;
}

void PanelManager::ToupperCurPanel(int32_t panelName) {
  SCRIPTED(ToupperCurPanel, panelName);
  if (BasePanel* view = GetPanel(panelName)) view->node().last();
}

void PanelManager::SwapPanel(int32_t panelName1, int32_t panelName2) {
  SCRIPTED(SwapPanel, panelName1, panelName2);
  if (!IsPanelShowing(panelName1)) return;
  Ids& open = openOfLayer_[find(panelName1)->layer];
  const auto first = std::ranges::find(open, panelName1), second = std::ranges::find(open, panelName2);
  // Only a first panel that lies below the second in the same layer moves. In {4, 7, 9}, swapping
  // 4 and 9 gives {9, 7, 4}, while swapping 9 and 4 changes nothing. The nodes below follow the
  // list.
  if (second == open.end() || first >= second) return;
  std::iter_swap(first, second);
  find(panelName1)->view->node().swap(&find(panelName2)->view->node());
  SortOrderedRenderAgent::RebuildAll();
}

// ---- The canvas, and what comes and goes with it

// The backdrop and the tab strip belong to modules that the configuration may leave out.
void PanelManager::showCompanion(int32_t id, const Value& data) {
  if (IsRegistered(id)) UIManager::Instance()->ShowPanel(id, data);
}
void PanelManager::closeCompanion(int32_t id) {
  if (IsRegistered(id)) UIManager::Instance()->ClosePanel(id);
}

void PanelManager::ShowTabPanel(int32_t panelId, const Value& data) {
  SCRIPTED(ShowTabPanel, panelId, data);
  Panel* panel = find(panelId);
  if (!panel || panel->tabType == TabType::None) return;
  if (!data.isNone()) panel->tabData = data;
  // As it was shown it may have opened another panel, which covers it by now, and would lie below the strip.
  const bool isCovered = IsPanelShowing(panelId) && !IsPanelCanvasEnable(panelId) &&
                         UIManager::Instance()->GetLayerVisibility(panel->layer);
  // Other tab types only keep their data. In a hidden layer the canvas is off without the panel
  // being covered, so the strip is still asked for.
  if (panel->tabType == TabType::Have && !isCovered) showCompanion(PanelName::Tab, Value(panel->tabData));
}

void PanelManager::SetPanelEnable(int32_t panelName) {
  SCRIPTED(SetPanelEnable, panelName);
  if (const Panel* panel = findOrComplain(panelName))
    UIManager::Instance()->GetLayerVisibility(panel->layer) ? EnablePanelCanvas(panelName)
                                                            : DisablePanelCanvas(panelName);
}

// Panels that hide one another's layers would take turns for ever.
Meanwhile<int32_t> PanelManager::switching(int32_t panelId) {
  // Enabling a panel can hide a layer, which can switch off panels there, each call inside the one
  // before. Sixteen may nest; the next finds switches_ at 16 and throws.
  constexpr int32_t kMostInTurn = 16;
  if (switches_ == kMostInTurn) throw Error(fmt("the panel {0} and others hide one another", panelId));
  return {switches_, switches_ + 1};
}

void PanelManager::EnablePanelCanvas(int32_t panelId) {
  SCRIPTED(EnablePanelCanvas, panelId);
  const auto turn = switching(panelId);
  const Panel* panel = find(panelId);
  if (!panel) return;
  EventDispatcher::TriggerEvent(GetEnablePanelCanvasEventName(panelId), panelId);
  if (panel->blurType == BlurPanelType::Show) showCompanion(PanelName::Blur, panelId);
  if (IsPanelMutexWithMainUILayer(panelId)) UIManager::Instance()->HideLayer(TessikUILayer::LayerUIMain);
  // The view is checked only here, since a listener of the event or a companion may have closed
  // the panel by now. The event goes out even if the canvas was on already.
  if (panel->view && panel->view->Canvas() && !panel->view->Canvas()->enabled()) panel->view->EnableCanvas();
}

void PanelManager::DisablePanelCanvas(int32_t panelId) {
  SCRIPTED(DisablePanelCanvas, panelId);
  const auto turn = switching(panelId);
  const Panel* panel = find(panelId);
  if (!panel) return;
  EventDispatcher::TriggerEvent(GetDisablePanelCanvasEventName(panelId), panelId);
  if (IsPanelShowingAndCanvasEnabled(panelId)) {
    panel->view->DisableCanvas();
    DisableTab(panelId);
  }
  if (IsPanelMutexWithMainUILayer(panelId)) UIManager::Instance()->ShowLayer(TessikUILayer::LayerUIMain);
  if (panel->blurType == BlurPanelType::Show) closeCompanion(PanelName::Blur);
}

void PanelManager::OnResize() {
  SCRIPTED(OnResize);
  // The loop runs over a copy, because a panel may open or close others in its OnResize. Those
  // closed on the way are skipped.
  for (int32_t id : OrderedSet(showing_))
    if (IsPanelShowing(id)) find(id)->view->OnResize();
}
