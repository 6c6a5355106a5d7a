#pragma once
#include <functional>
#include <tuple>

#include "kernel/Handle.h"

// Calls a function with as many of the first arguments as it takes.
template<size_t Count, class F, class... A> void callWithFirst(const F& function, const std::tuple<A...>& arguments) {
  [&]<size_t... I>(std::index_sequence<I...>) {
    if constexpr (std::is_invocable_v<const F&, std::tuple_element_t<I, std::tuple<A...>>...>)
      std::invoke(function, std::get<I>(arguments)...);
    else if constexpr (Count > 0)
      callWithFirst<Count - 1>(function, arguments);
    else
      static_assert(sizeof(F) == 0, "the reaction can't take the arguments of its event");
  }
  (std::make_index_sequence<Count>());
}

template<class F, class Tuple, size_t Count = std::tuple_size_v<Tuple>> consteval bool takesFirst() {
  return []<size_t... I>(std::index_sequence<I...>) {
    if constexpr (std::is_invocable_v<const F&, std::tuple_element_t<I, Tuple>...>)
      return true;
    else if constexpr (Count > 0)
      return takesFirst<F, Tuple, Count - 1>();
    else
      return false;
  }
  (std::make_index_sequence<Count>());
}

// A pointer on its way to a reaction. Unlike a plain one it never passes for a flag: a toggle tells (KToggle*, bool
// isOn).
template<class T> struct Told {
  T* pointer;
  template<class P>
  requires std::is_convertible_v<T*, P*>
  operator P*() const { return pointer; }
};
template<class T> Told<T> told(T* const& pointer) { return {pointer}; }
template<class T> const T& told(const T& value) { return value; }
template<class... A> auto tellAll(const A&... arguments) {
  return std::tuple<decltype(told(arguments))...>(told(arguments)...);
}

template<class F, class Self, class... A>
void callReaction(const F& function, const Self& self, const A&... arguments) {
  const auto all = std::tuple_cat(self, tellAll(arguments...));
  if constexpr (takesFirst<F, decltype(all)>())
    callWithFirst<std::tuple_size_v<decltype(all)>>(function, all);
  else
    [&](const auto&, const auto&... rest) {
      const auto others = std::tuple_cat(self, tellAll(rest...));
      callWithFirst<std::tuple_size_v<decltype(others)>>(function, others);
    }(arguments...);
}

template<class Method> struct OwnerOfMethod;
template<class R, class C> struct OwnerOfMethod<R C::*> { using type = C; };

// A listener that calls a method of the view, or a lambda, as long as the view lives. It may leave out the last
// arguments of its event, or all of them, or the sender in front: a list tells (KList* list, int32_t index).
template<class F> auto reactionOf(Object* view, F function) {
  return [view = Handle<Object>(view), function](const auto&... arguments) {
    const Ref<Object> alive = view.get();
    if (!alive) return;
    if constexpr (std::is_member_function_pointer_v<F>) {
      auto self = static_cast<typename OwnerOfMethod<F>::type*>(alive.get());
      callReaction(function, std::tie(self), arguments...);
    } else {
      callReaction(function, std::tuple<>(), arguments...);
    }
  };
}
