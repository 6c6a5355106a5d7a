#pragma once
#include "events/EventDispatcher.h"
#include "ui/kit/Child.h"
#include "ui/kit/IKContainer.h"
#include "ui/kit/KComponentEvent.h"

class IKContainerExnted;

// The base of every view. A view names its parts as members (Child.h) and overrides the steps that it needs:
//   class PurseView : public KContainer {
//     CLASS(PurseView, KContainer);
//     void OnEnable() override {
//       listen(PlayerEvents::MONEY_CHANGED, &PurseView::Refresh);
//       Refresh();
//     }
//     void Refresh() { gold_->text(...); }
//     Child<eng::Text> gold_{this, "Label_txtGold"};
//   };
class KContainer : public eng::Component, public IKContainer {
  CLASS(KContainer, eng::Component);

  // The steps of a view. They are empty here: an override calls no base.
  virtual void OnCreate() {}   // once, when it is shown for the first time
  virtual void OnEnable() {}   // whenever it comes into view, also with its panel
  virtual void OnDisable() {}  // whenever it is hidden, also with its panel
  virtual void OnDestroy() {}

  // Listeners and timers for as long as the view is shown: they leave by themselves when it is hidden or its panel
  // closes. A method may leave out the last arguments of its event. Asking twice for one listener changes nothing.
  template<class... A, class Method> void listen(const TessikEngine::Events::Event<A...>& event, Method method) {
    listenAs<A...>(event.name, method);
  }
  template<class V, class... A> void listen(TessikEngine::Events::EventName event, void (V::*method)(A...)) {
    listenAs<std::remove_cvref_t<A>...>(event, method);  // an event without types: those of the method count
  }
  // After `startMs` and, with an interval above 0, again and again. A running timer of the same method starts anew.
  template<class V> void startTimer(uint32_t startMs, int32_t intervalMs, void (V::*method)()) {
    cancel(method);
    repeat(method, startMs / 1000.0, intervalMs / 1000.0);
    whileShown("", bind(static_cast<V*>(this), method), [this, method] { cancel(method); });
  }
  template<class V> void stopTimer(void (V::*method)()) { cancel(method); }
  void whenHidden(std::function<void()> undo) { whileShown("", {}, std::move(undo)); }  // for other kinds of listeners

  using IKContainer::GetChild;
  eng::Node* GetChild(int32_t index) const { return node().child(index); }
  bool IsActive() const { return active(); }
  bool IsDestroyed() const { return gone(); }
  void RecalculateSize();  // to the extent of its active children

  // The scripts may back a class of views with a class of their own.
  struct Extensions {
    Extensions();
    OrderedMap<std::string, std::string> luaExtendDict;  // full name of the view's class -> class of the scripts
    Callback<Ref<IKContainerExnted>(const std::string&, const Ref<eng::Component>&)> getIKContainerExnted;
  };
  static Extensions& extensions() { return eng::single<Extensions>(); }
  const Ref<IKContainerExnted>& luaExtend() const { return luaExtend_; }  // may be none

  // The engine's hooks belong to the kit's own classes.
  void wake() override;
  void enable() override;
  void disable() override;
  void destroy() override;

 private:
  struct Binding {
    std::string event;  // empty for timers
    AnyCallback method;
    std::function<void()> undo;
  };
  template<class... A, class Method> void listenAs(TessikEngine::Events::EventName name, Method method) {
    const TessikEngine::Events::Listener<A...> listener = reactionOf(this, method);
    const auto self = static_cast<typename OwnerOfMethod<Method>::type*>(this);
    listenWhileShown(name, TessikEngine::Events::signatureOf<A...>, listener, bind(self, method));
  }
  void listenWhileShown(TessikEngine::Events::EventName event, const TessikEngine::Events::Signature& types,
                        const AnyCallback& listener, const AnyCallback& method);
  bool whileShown(std::string_view event, const AnyCallback& method, std::function<void()> undo);  // is it new?
  void unbind();
  void onNodeGone(eng::Node*) { unbind(); }

  std::vector<Binding> bindings_;
  Ref<IKContainerExnted> luaExtend_;
};

// A part of a template whose content is loaded later.
class KDeferredContainer : public KContainer {
  CLASS(KDeferredContainer, KContainer);
  FIELD(0, bool, childInteractable);  // were its children built as widgets that can be pressed?
};

// A designer's remark on a node.
class KComponentComment : public eng::Component {
  CLASS(KComponentComment, eng::Component);
  FIELD(0, std::string, comment);
};
