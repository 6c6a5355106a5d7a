/*
 * Takes a panel through creation, showing, covering and closing, and passes the steps on to the
 * script object in luaExtend_, if there is one. Closing is asked of UIManager or ExtensionUtil by
 * the panel's id; the node is not switched off here. Covering goes through draw, which leaves the
 * panel enabled.
 */
#include "ui/panels/BasePanel.h"

#include "common/TessikUtils.h"
#include "core/ExtensionUtil.h"
#include "engine/world/Renderer.h"
#include "events/PanelEvents.h"
#include "events/TaskEvent.h"
#include "kernel/Method.h"
#include "ui/panels/BasePanelLuaExtend.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

DESCRIBE(BasePanel, BasePanelParameter, PanelIdInspector)
OPEN_GETTER(BasePanel, Id, &BasePanel::Id);
OPEN_GETTER(BasePanel, ID, &BasePanel::ID);
OPEN_GETTER(BasePanel, luaExtend, &BasePanel::luaExtend);
OPEN_NEW(BasePanelParameter, int32_t, int32_t, int32_t);

OrderedMap<std::string, std::string>& BasePanel::luaExtendBasePanelDict() {
  // The local type gives this map a single instance of its own, apart from other maps from string
  // to string.
  struct ExtendedPanels : OrderedMap<std::string, std::string> {};
  return eng::single<ExtendedPanels>();
}

// ---- Its life

void BasePanel::made() { registeredId_ = PanelManager::Instance()->IdOfInstance(node()); }

void BasePanel::wake() {
  OnCreate();
  // OnCreate has run by now, so the script object meets a panel that is already set up. The name
  // is copied, so it stays valid even if scripts run by Create change the map.
  if (const std::string* scriptName = luaExtendBasePanelDict().tryGet(type().name))
    luaExtend_ = BasePanelLuaExtend::Create(std::string(*scriptName), this);
}

void BasePanel::enable() {
  if (UIManager::IsInEditor()) node().getOrAdd<PanelIdInspector>()->PanelId = Id();
  listen(TaskEvent::SHOW_TASK_GUIDE, &BasePanel::ShowTaskGuide);
  KContainer::enable();
  ShowTaskGuide();
  if (luaExtend_) luaExtend_->OnEnable();
}

void BasePanel::disable() {
  HideTaskGuide();
  KContainer::disable();
  if (luaExtend_) luaExtend_->OnDisable();
}

void BasePanel::destroy() {
  KContainer::destroy();
  // The member is emptied before the call: a script that asks for luaExtend during OnDestroy finds
  // none, and a second destroy tells it nothing.
  if (const auto extension = std::exchange(luaExtend_, nullptr)) extension->OnDestroy();
}

Value BasePanel::extensionData() const { return luaExtend_ ? luaExtend_->GetData() : Value(); }

void BasePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  if (luaExtend_) luaExtend_->OnShow(data);
}

void BasePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  this->data = data;
  if (luaExtend_) luaExtend_->SetData(data);
}

void BasePanel::Fresh() {
  SCRIPTED(Fresh);
  // Passes a copy, because an OnShow that calls SetData would overwrite `data` while its argument
  // still refers to it. The extension hears OnShow first, then Fresh.
  OnShow(Value(data));
  if (luaExtend_) luaExtend_->Fresh();
}

void BasePanel::OnClose() {
  SCRIPTED(OnClose);
  if (luaExtend_) luaExtend_->OnClose();
}

void BasePanel::OnDataResp() {
  SCRIPTED(OnDataResp);
  // The flag is set before the event goes out, so a handler that leads back here triggers no
  // second one. Reopening the panel does not reset it.
  if (!std::exchange(hasAnnouncedData_, true)) EventDispatcher::TriggerEvent(PanelEvents::ON_PANEL_DATA_RESP, Id());
}

void BasePanel::OnEnterMap(int32_t mapType) { SCRIPTED(OnEnterMap, mapType); }

void BasePanel::OnLeaveMap(int32_t mapType) {
  SCRIPTED(OnLeaveMap, mapType);
  ExtensionUtil::Close(Id());
}

// ---- Closing

void BasePanel::CloseBtn(KButton* button) {
  SETTER(CloseBtn, button);
  button->clicked.addOnce(bind(this, &BasePanel::OnCloseBtnClick));
}

void BasePanel::OnCloseBtnClick() {
  SCRIPTED(OnCloseBtnClick);
  ClosePanel();
  // With the base ClosePanel, the extension has already heard ClosePanel when it hears of the
  // click.
  if (luaExtend_) luaExtend_->OnCloseBtnClick();
}

void BasePanel::ClosePanel() {
  SCRIPTED(ClosePanel);
  UIManager::Instance()->ClosePanel(Id());
  if (luaExtend_) luaExtend_->ClosePanel();
}

void BasePanel::onBackKey() { ExtensionUtil::Close(Id()); }

// ---- Its look

Found<eng::Canvas> BasePanel::Canvas() {
  GETTER(Canvas);
  return node().get<eng::Canvas>();
}

void BasePanel::ModalMask(eng::Image* mask) {
  SETTER(ModalMask, mask);
  TessikUtils::AdaptScreen(mask);
}

// Models and effects go on playing, on a layer that no camera draws.
void BasePanel::draw(bool on) {
  // No earlier state is remembered: switching on enables each canvas found and puts each renderer
  // found on UI_LAYER, whatever it had before.
  for (eng::Canvas* canvas : node().below<eng::Canvas>(true)) canvas->enabled(on);
  for (eng::Renderer* renderer : node().below<eng::Renderer>(true))
    renderer->node().layer = on ? UIManager::UI_LAYER : UIManager::Nothing_LAYER;
}

void BasePanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  draw(true);
  if (luaExtend_) luaExtend_->EnableCanvas();
}

void BasePanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  draw(false);
  if (luaExtend_) luaExtend_->DisableCanvas();
}

void BasePanel::OnResize() {
  SCRIPTED(OnResize);
  for (KList* list : node().below<KList>(true))
    list->AspectChange(roundEven<int32_t>(UIManager::CANVAS_WIDTH), roundEven<int32_t>(UIManager::CANVAS_HEIGHT));
  // Lists have their new size by now, so a handler can build on it. Inactive parts are passed
  // over. BasePanel has an OnResize but does not derive from IUIResizeHandler, so this loop does
  // not by itself lead back here.
  for (eng::Component* part : node().below<eng::Component>())
    if (auto handler = cast<IUIResizeHandler>(part); handler && part->active()) handler->OnResize();
  // Comes after the handlers, so that it also covers graphics they have just altered.
  for (eng::Graphic* graphic : node().below<eng::Graphic>()) graphic->changeAll();
  if (luaExtend_) luaExtend_->OnResize();
}

void BasePanel::ShowTaskGuide() {
  SCRIPTED(ShowTaskGuide);
  guide_.Show(node(), Id());
}

void BasePanel::HideTaskGuide() {
  SCRIPTED(HideTaskGuide);
  guide_.Hide();
}
