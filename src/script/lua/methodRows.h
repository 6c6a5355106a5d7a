#pragma once
#include "kernel/Method.h"

// Opens many methods to the scripts in one table, for classes whose methods have no hook. `beside` takes a function
// whose first parameter is the object.
//   constinit Method rows[] = {call<&KList::RemoveAll>("RemoveAll"), beside<&childAt>("GetChild")};
//   const bool listed = enlist({rows});
namespace script {

template<class F> struct ClassOf;
template<class R, class C> struct ClassOf<R C::*> { using type = C; };
template<class R, class C, class... A> struct ClassOf<R (*)(C&, A...)> { using type = std::remove_const_t<C>; };

template<class How, class C> constexpr Method entry(std::string_view name, MethodForm form, int line) {
  return {name, &C::classType, form, line, How::parameters, How::result, false, &How::invoke};
}
template<auto F> constexpr Method call(std::string_view name, int line = __builtin_LINE()) {
  return entry<scripted::Pointed<F>, typename ClassOf<decltype(F)>::type>(name, MethodForm::Call, line);
}
template<auto F>
constexpr Method beside(std::string_view name, MethodForm form = MethodForm::Call, int line = __builtin_LINE()) {
  return entry<scripted::OnObject<F>, typename ClassOf<decltype(F)>::type>(name, form, line);
}
template<class C, auto F> constexpr Method function(std::string_view name, int line = __builtin_LINE()) {
  return entry<scripted::Pointed<F>, C>(name, MethodForm::Static, line);
}
template<auto M> using Owner = typename ClassOf<decltype(M)>::type;
// The halves of a property that is written as two methods of one name.
template<class C, class T, T (C::*F)() const> constexpr Method getter(std::string_view name) {
  return entry<scripted::Pointed<F>, C>(name, MethodForm::Getter, 0);
}
template<class C, class T, void (C::*F)(T)> constexpr Method setter(std::string_view name) {
  return entry<scripted::Pointed<F>, C>(name, MethodForm::Setter, 0);
}

inline bool enlist(std::initializer_list<std::span<Method>> tables) {
  for (std::span<Method> rows : tables)
    for (Method& row : rows) Method::enlist(row);
  return true;
}

}  // namespace script
