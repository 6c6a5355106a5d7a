#pragma once
#include "kernel/Method.h"

// Has something else run in place of a method of the game, as a script would, until the end of the scope.
//   Replaced close(typeOf<DownloadProgress>(), "Close", [&](auto arguments) { closed++; });
class Replaced {
 public:
  using Body = std::function<void(std::span<const Value> arguments)>;  // the object comes first
  Replaced(const Type& type, std::string_view name, Body body) : methods_(type.methodsNamed(name)) {
    replacement_ = make<Replacement>(std::move(body));
    set(replacement_.get());
  }
  ~Replaced() { set(nullptr); }
  Replaced(const Replaced&) = delete;

 private:
  struct Replacement : Callable {
    explicit Replacement(Body body) : body(std::move(body)) {}
    Value call(std::span<const Value> arguments) override { return body(arguments), Value(); }
    std::string name() const override { return "test"; }
    Body body;
  };
  void set(Callable* replacement) {
    for (const Method* method : methods_) method->replaceBy(replacement);
  }
  std::span<const Method* const> methods_;
  Ref<Replacement> replacement_;
};
