#pragma once
#include "ui/widgets/KDeferredLoadComponent.h"

// A part of a panel that costs nothing until it is first shown: then its content, a template of its own, is loaded by
// the KDeferredLoadComponent on its node.
class BaseDeferredContainer : public KContainer {
  CLASS(BaseDeferredContainer, KContainer);
  void Show(const Value& data);
  void Close();
  bool IsLoaded() const { return bool(content_); }

  // Below the content, which must be there.
  eng::Node& Content() const { return content_->node(); }
  template<class T> T* GetChildComponent(std::string_view path) const { return content_->GetChildComponent<T>(path); }
  template<class T> T* AddChildComponent(std::string_view path) const { return content_->AddChildComponent<T>(path); }

  virtual void OnLoaded(eng::Node* go) = 0;  // once, before it is first shown
  virtual void OnShow(const Value& data) = 0;
  virtual void OnClose() = 0;
  virtual void SetData(const Value& data) = 0;

  void enable() final;
  void disable() final;

 private:
  void load();
  void Loaded(eng::Node* go);
  void showContent();

  Handle<KContainer> content_;
  std::optional<Value> data_;  // until it is hidden
  bool isLoading_ = false, hasToldOfLoad_ = false;
};
