#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "kernel/Value.h"

// Something that can be called with boxed values: a script function, a method found by name.
class Callable : public Object {
 public:
  virtual Value call(std::span<const Value> arguments) = 0;
  virtual std::string name() const = 0;  // for logs
  // The same for callers who need a certain kind of result; what else it returns goes to `more`. Scripts have rules of
  // their own for truth and whole numbers.
  virtual Value answer([[maybe_unused]] Kind wanted, std::span<const Value> arguments,
                       [[maybe_unused]] std::vector<Value>* more = nullptr) {
    return call(arguments);
  }
};
[[noreturn]] void throwWrongAnswer(const Callable& from);  // names it; call inside a catch block

// What all callbacks share: whom they call and how. Two are equal when target and method are.
class AnyCallback {
 public:
  explicit operator bool() const { return call_; }
  bool operator==(const AnyCallback& other) const {
    return call_ == other.call_ && owner_ == other.owner_ && watched_ == other.watched_ &&
           std::memcmp(method_, other.method_, sizeof method_) == 0;
  }
  // A callback whose watched target has ended is skipped by those who would call it.
  bool dead() const { return !call_ || (watches_ && !watched_); }
  Object* target() const { return watches_ ? watched_.object() : const_cast<Object*>(owner_.object()); }
  std::string name() const;  // class of the target, for logs

 private:
  template<class F> friend class Callback;
  using AnyCall = void (*)();
  Ref<Object> owner_;       // keeps the target alive, or
  Handle<Object> watched_;  // only watches it
  bool watches_ = false;
  AnyCall call_ = nullptr;
  alignas(8) char method_[16]{};
};

template<class F> class Callback;

// A callable with identity: listeners can be refused twice and removed by an equal callback made anew.
template<class R, class... A>
class Callback<R(A...)> : public AnyCallback {
 public:
  using Result = R;
  Callback() = default;
  Callback(std::nullptr_t) {}

  // Calls a method. A plain pointer or Handle is only watched; a Ref keeps its object alive.
  template<class T, class M> static Callback bind(T* target, M method) {
    Callback c;
    c.watched_ = target;
    c.watches_ = true;
    c.setMethod<std::remove_const_t<T>>(method);
    return c;
  }
  template<class T, class M> static Callback bind(const Ref<T>& target, M method) {
    Callback c;
    c.owner_ = target;
    c.setMethod<std::remove_const_t<T>>(method);
    return c;
  }
  // Calls a free function: equal to every other callback of that function.
  Callback(R (*function)(A...)) {
    if (!function) return;
    std::memcpy(method_, &function, sizeof function);
    call_ = AnyCall(static_cast<Call>([](const AnyCallback& c, A... a) -> R {
      R (*f)(A...);
      std::memcpy(&f, c.method_, sizeof f);
      return f(std::forward<A>(a)...);
    }));
  }
  // Calls a lambda: equal only to its own copies.
  template<class F>
    requires(std::is_invocable_r_v<R, F&, A...> && !std::is_base_of_v<AnyCallback, std::remove_cvref_t<F>> &&
             !std::is_convertible_v<F, R (*)(A...)>)
  Callback(F function) {
    struct Lambda : Object {
      explicit Lambda(F f) : function(std::move(f)) {}
      F function;
    };
    owner_ = new Lambda(std::move(function));
    call_ = AnyCall(static_cast<Call>([](const AnyCallback& c, A... a) -> R {
      const Ref<Object> alive = c.owner_;  // the call may overwrite its own callback
      return R(static_cast<Lambda*>(alive.get())->function(std::forward<A>(a)...));
    }));
  }
  template<class F>
    requires(std::is_convertible_v<F, R (*)(A...)> && !std::is_pointer_v<F> && !std::is_same_v<F, std::nullptr_t>)
  Callback(F function) : Callback(static_cast<R (*)(A...)>(function)) {}
  // Calls something that takes boxed values, such as a script function.
  Callback(Ref<Callable> callable) {
    if (!callable) return;
    owner_ = callable;
    call_ = AnyCall(static_cast<Call>([](const AnyCallback& c, A... a) -> R {
      const Value values[sizeof...(A) + 1]{Value(a)...};
      const Ref<Callable> callable = static_cast<Callable*>(c.owner_.get());
      if constexpr (std::is_void_v<R>) callable->answer(Kind::None, {values, sizeof...(A)});
      else {
        const Value result = callable->answer(kindOf<R>(), {values, sizeof...(A)});
        try {
          return result.template to<std::remove_cvref_t<R>>();
        } catch (const std::exception&) {
          throwWrongAnswer(*callable);
        }
      }
    }));
  }

  // Calling an empty or dead one throws NullReference.
  R operator()(A... a) const {
    if (dead()) [[unlikely]] throwNullReference("a callback without target was called");
    return reinterpret_cast<Call>(call_)(*this, std::forward<A>(a)...);
  }
  // The usual way to hand an answer to whoever asked: nothing happens when nobody did, or the asker has ended.
  void callIfAlive(A... a) const {
    if (!dead()) reinterpret_cast<Call>(call_)(*this, std::forward<A>(a)...);
  }
  // Calls what is known to be a callback of this kind and alive: for lists of listeners.
  static R invoke(const AnyCallback& c, A... a) { return reinterpret_cast<Call>(c.call_)(c, std::forward<A>(a)...); }
  // A callback without parameters that calls this one with these values, and dies with it.
  Callback<void()> with(std::remove_cvref_t<A>... a) const {
    Callback<void()> call = [self = *this, a...]() mutable { self(a...); };
    call.watched_ = watched_;
    call.watches_ = watches_;
    return call;
  }
  // A call with boxed values; missing ones count as none.
  Value callWith(std::span<const Value> arguments) const { return unpack(arguments, std::index_sequence_for<A...>{}); }

 private:
  using Call = R (*)(const AnyCallback&, A...);
  template<class T, class M> void setMethod(M method) {
    static_assert(sizeof method <= sizeof method_);
    std::memcpy(method_, &method, sizeof method);
    call_ = AnyCall(static_cast<Call>([](const AnyCallback& c, A... a) -> R {
      M m;
      std::memcpy(static_cast<void*>(&m), c.method_, sizeof m);
      Object* target = c.target();
      const Ref<Object> alive = target->ownerCount() ? target : nullptr;  // the call may end its own target
      return (static_cast<T*>(target)->*m)(std::forward<A>(a)...);
    }));
  }
  template<size_t... I> Value unpack(std::span<const Value> v, std::index_sequence<I...>) const {
    auto at = [&](size_t i) { return i < v.size() ? v[i] : Value(); };
    if constexpr (std::is_void_v<R>) {
      (*this)(at(I).template to<std::remove_cvref_t<A>>()...);
      return {};
    } else {
      return (*this)(at(I).template to<std::remove_cvref_t<A>>()...);
    }
  }
};

template<class T, class C, class R, class... A> Callback<R(A...)> bind(T* target, R (C::*method)(A...)) {
  return Callback<R(A...)>::bind(target, method);
}
template<class T, class C, class R, class... A> Callback<R(A...)> bind(T* target, R (C::*method)(A...) const) {
  return Callback<R(A...)>::bind(target, method);
}
template<class T, class C, class R, class... A> Callback<R(A...)> bind(const Ref<T>& target, R (C::*method)(A...)) {
  return Callback<R(A...)>::bind(target, method);
}

// To the scripts a callback is a Callable. What has crossed, in either direction, goes back as it was.
template<class F> struct Crossing<Callback<F>> {
  struct Boxed : Callable {
    explicit Boxed(const Callback<F>& callback) : callback(callback) {}
    Value call(std::span<const Value> arguments) override { return callback.callWith(arguments); }
    std::string name() const override { return callback.name(); }
    const Callback<F> callback;
  };
  static Ref<Callable> box(const Callback<F>& callback) {
    if (!callback) return nullptr;
    Callable* original = cast<Callable>(callback.target());
    return original ? original : new Boxed(callback);
  }
  static Callback<F> unbox(const Value& value) {
    if (auto boxed = cast<Boxed>(value.object())) return boxed->callback;
    return value.to<Ref<Callable>>();
  }
};

// What all lists of listeners share.
class AnyCallbackList {
 public:
  bool has(const AnyCallback& callback) const;
  bool remove(const AnyCallback& callback);
  bool removeLast(const AnyCallback& callback);
  void clear();
  size_t size() const;
  bool empty() const;

 protected:
  // While a run goes by position, a removed listener leaves an empty place behind.
  struct Running {
    explicit Running(const AnyCallbackList& list) : list(list) { list.runs_.count++; }
    ~Running();
    const AnyCallbackList& list;
  };
  void append(const AnyCallback& callback);
  mutable std::vector<AnyCallback> entries_;

 private:
  void removeAt(size_t i);
  void dropDead() const;
  struct Runs {  // a copy of the list takes no part in them
    Runs() = default;
    Runs(const Runs&) {}
    void operator=(const Runs&) {}
    int count = 0;
  };
  mutable Runs runs_;
};

// Listeners in order of adding. They may add and remove listeners while they run: one removed meanwhile is not called,
// one added waits for the next run. Those whose target has ended leave by themselves.
template<class... A>
class CallbackList : public AnyCallbackList {
 public:
  using Entry = Callback<void(A...)>;
  Entry add(Entry callback) {
    append(callback);
    return callback;
  }
  bool addOnce(const Entry& callback) {
    if (has(callback)) return false;
    append(callback);
    return true;
  }

  void run(A... a) const {
    if (entries_.empty()) return;
    const Running running(*this);
    for (size_t i = 0, end = entries_.size(); i < end && i < entries_.size(); i++)
      if (!entries_[i].dead()) Entry::invoke(entries_[i], a...);
  }
};
