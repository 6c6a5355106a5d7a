#pragma once
#include "engine/assets/Asset.h"
#include "engine/Node.h"

// What all loans share; the manual stands at Loan below.
class AnyLoan {
 public:
  AnyLoan() = default;
  AnyLoan(AnyLoan&& other) noexcept { *this = std::move(other); }
  AnyLoan& operator=(AnyLoan&& other) noexcept;
  ~AnyLoan() { clear(); }

  bool loading() const { return bool(awaited_); }
  size_t size() const { return held_ ? held_->objects.size() : 0; }
  void cancel();  // the request that is on its way is no longer wanted; what is held stays
  void clear();   // the same, and what is held goes back

 protected:
  using Paths = std::vector<std::string>;

  // One request, from the question until what it brought has gone back.
  struct Request : Object {
    AnyLoan* loan = nullptr;  // none once nobody waits for it
    Callback<void(Object*)> onArrival;
    Callback<bool()> isAbandoned;         // has the receiver of onArrival ended?
    Callback<void(Object*)> giveBackOne;  // for each object that still lives
    Callback<void()> giveBackAll;         // once, also when nothing came
    std::vector<Handle<Object>> objects;
    std::vector<Ref<Object>> assets;  // keeps those of the objects alive that no scene owns
    void arrive();
    void giveBack();
  };

  void await(const Ref<Request>& request);
  Object* held(size_t i) const { return i < size() ? held_->objects[i].get() : nullptr; }
  void forgetHeld() { held_ = nullptr; }
  static void destroyInstance(Object* nodeOrComponent);
  static Callback<void()> releaseToPool(const Paths& paths);
  static void askForInstances(const Paths& paths, Callback<void(const std::vector<Handle<eng::Node>>&)> answer);
  static void askForAssets(const Paths& paths, Callback<void(const std::vector<Ref<eng::Asset>>&)> answer);

 private:
  Ref<Request> awaited_, held_;
};

// Something loaded for an owner, which keeps the loan as a member: an instance of a template (Loan<eng::Node>) or an
// asset (Loan<eng::SoundClip>, Loan<eng::Sprite>, Loan<eng::Material>).
//   Loan<eng::Node> model_;
//   model_.load("fx/glow.prefab", [this](eng::Node* model) {
//     if (model) model->parent(&node(), false);
//   });
// The newest request wins. What an overtaken or cancelled request brings goes back by itself, without a call; so does
// what is held when the next one arrives, at clear(), and when the loan ends with its owner. Hence the function may
// capture `this`. It is told none when the thing could not be had. Going back means that an instance is destroyed and
// that an asset's reference is released.
template<class T>
class Loan : public AnyLoan {
  // Asked only inside the operations, so that a header may hold a loan of a class that it has merely declared.
  template<class U> static constexpr bool kIsAsset = std::is_base_of_v<eng::Asset, U>;

 public:
  using OnArrival = Callback<void(T*)>;
  template<class U> using GiveBack = std::conditional_t<kIsAsset<U>, Callback<void()>, Callback<void(T*)>>;

  T* get() const { return (*this)[0]; }  // none while nothing is held, and once it was destroyed
  T* operator[](size_t i) const { return static_cast<T*>(held(i)); }
  T* operator->() const { return Handle<T>(get()).operator->(); }
  explicit operator bool() const { return get(); }

  // From the asset pool. What is held stays until the answer comes; clear() first where it should go at once.
  void load(const std::string& path, OnArrival onArrival = nullptr) { loadAll({path}, std::move(onArrival)); }
  // Several that arrive and go back together; the function is told the first, and loan[i] gives each.
  void loadAll(const Paths& paths, OnArrival onArrival = nullptr) {
    if constexpr (kIsAsset<T>)
      askForAssets(paths, expect(std::move(onArrival), releaseToPool(paths)));
    else
      askForInstances(paths, expect(std::move(onArrival)));
  }

  // What a lender is handed as its callback. It takes a pointer, a Ref or a Handle, or a vector of them.
  class Answer {
   public:
    template<class Given, class... Ignored> void operator()(const Given& given, const Ignored&...) const {
      take(given);
      request_->arrive();
    }

   private:
    friend class Loan;
    explicit Answer(Ref<Request> request) : request_(std::move(request)) {}
    template<class U> void take(const std::vector<U>& all) const {
      for (const U& one : all) take(one);
    }
    template<class U> void take(const Ref<U>& one) const { take(one.get()); }
    template<class U> void take(const Handle<U>& one) const { take(one.get()); }
    void take(Object* one) const {
      request_->objects.push_back(cast<T>(one));
      if (kIsAsset<T>) request_->assets.push_back(one);
    }
    Ref<Request> request_;
  };

  // From any other lender, which may answer inside the call. Without `giveBack` an instance is destroyed, and an asset
  // needs nothing (the sprites of an atlas).
  //   pools->CreateDropItemGameObject(id, model_.expect(bind(this, &Drop::place), [=](eng::Node* model) {
  //     pools->ReleaseDropItemGameObject(id, model);
  //   }));
  template<class U = T> Answer expect(OnArrival onArrival, GiveBack<U> giveBack = nullptr) {
    auto request = make<Request>();
    if (onArrival) {
      request->onArrival = [onArrival](Object* first) { onArrival(static_cast<T*>(first)); };
      request->isAbandoned = [onArrival] { return onArrival.dead(); };
    }
    if constexpr (kIsAsset<U>)
      request->giveBackAll = std::move(giveBack);
    else if (giveBack)
      request->giveBackOne = [giveBack](Object* one) {
        giveBack.callIfAlive(static_cast<T*>(one));
      };
    else
      request->giveBackOne = &destroyInstance;
    await(request);
    return Answer(request);
  }

  // Hands the instance over to somebody else (a corpse outlives its creature): the loan no longer answers for it.
  T* take() {
    static_assert(!kIsAsset<T>, "an asset goes back by its path, which only the loan knows");
    T* instance = get();
    forgetHeld();
    return instance;
  }
};
