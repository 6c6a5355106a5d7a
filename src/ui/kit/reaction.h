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

template<class Method> struct OwnerOfMethod;
template<class R, class C> struct OwnerOfMethod<R C::*> { using type = C; };

// A listener that calls a method of the view, or a lambda, as long as the view lives. It may leave out the last
// arguments of its event, or all of them.
template<class F> auto reactionOf(Object* view, F function) {
  return [view = Handle<Object>(view), function](const auto&... arguments) {
    const Ref<Object> alive = view.get();
    if (!alive) return;
    if constexpr (std::is_member_function_pointer_v<F>) {
      auto self = static_cast<typename OwnerOfMethod<F>::type*>(alive.get());
      callWithFirst<sizeof...(arguments) + 1>(function, std::tie(self, arguments...));
    } else {
      callWithFirst<sizeof...(arguments)>(function, std::tie(arguments...));
    }
  };
}
