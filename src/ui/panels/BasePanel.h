#pragma once
#include "engine/ui/Canvas.h"
#include "ui/kit/kit.h"
#include "ui/panels/TaskGuide.h"

class IBasePanelExnted;

// The base of every panel: a view on the root of the panel's template. Its module registers it (BaseModule.h), and
// anybody opens it by ExtensionUtil::Show(id, data). ui/dialogs/MessageBox.h is a whole one.
//   opening        OnCreate at the first time, OnEnable, then OnShow(data)
//   opening again  while it is open only SetData(data)
//   closing        OnDisable, then OnClose; what it began with `listen` and `startTimer` has ended by then
// While another panel covers it, it stays open and only its canvas is off.
class BasePanel : public KContainer {
  CLASS(BasePanel, KContainer);
  FIELD(0, Value, data);  // of the last SetData
  virtual int32_t Id() const { return registeredId_; }
  int32_t ID() const { return Id(); }

  // An override of these ends with a call of the base, which tells the panel's extension in the scripts.
  virtual void OnShow(const Value& data);
  virtual void SetData(const Value& data);
  virtual void OnClose();
  virtual void Fresh();  // OnShow again, with `data`
  virtual void EnableCanvas();
  virtual void DisableCanvas();
  virtual void OnResize();
  virtual void OnCloseBtnClick();  // Child<KButton> close_{this, "Button_close", &BasePanel::OnCloseBtnClick};
  virtual void ClosePanel();
  virtual void onBackKey();                  // the back key: closes it. Override it where the close button does more
  virtual void OnLeaveMap(int32_t mapType);  // closes it
  virtual void OnEnterMap(int32_t mapType);

  void OnDataResp();  // announces that its data is there, once in its life
  Found<eng::Canvas> Canvas();
  void CloseBtn(KButton* button);
  void ModalMask(eng::Image* mask);
  void ShowTaskGuide();
  void HideTaskGuide();
  Value extensionData() const;  // the object of the scripts that extends it; none without one

  // Full name of a panel's class -> the class of the scripts that extends it.
  static OrderedMap<std::string, std::string>& luaExtendBasePanelDict();
  const Ref<IBasePanelExnted>& luaExtend() const { return luaExtend_; }  // may be none

  void made() override;
  void wake() override;
  void enable() final;
  void disable() final;
  void destroy() override;

 private:
  void draw(bool on);

  int32_t registeredId_ = 0;
  Ref<IBasePanelExnted> luaExtend_;
  TaskGuide guide_;
  bool hasAnnouncedData_ = false;
};

// Components inside a panel that want to know when the screen has another size.
class IUIResizeHandler {
 public:
  virtual ~IUIResizeHandler() = default;
  virtual void OnResize() = 0;
};

// The data of a request that opens a panel on certain tabs.
class BasePanelParameter : public Object {
  CLASS(BasePanelParameter, Object);
  CONSTANT(int32_t, InvalidTab, 0);
  FIELD(0, int32_t, FirstTab);
  FIELD(0, int32_t, SecondTab);
  FIELD(0, int32_t, ThirdTab);
  explicit BasePanelParameter(int32_t first = InvalidTab, int32_t second = InvalidTab, int32_t third = InvalidTab)
      : FirstTab(first), SecondTab(second), ThirdTab(third) {}
};

// Shows the id of a panel in the editor.
class PanelIdInspector : public eng::Component {
  CLASS(PanelIdInspector, eng::Component);
  FIELD(0, int32_t, PanelId);
};
