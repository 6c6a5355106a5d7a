#pragma once
#include "kernel/Method.h"

// Has something else run in place of a method of the game, as a script would, until the end of the scope.
//   Replaced close(typeOf<DownloadProgress>(), "Close", [&](auto arguments) { closed++; });
class Replaced {
 public:
  using Body = std::function<void(std::span<const Value> arguments)>;  // the object comes first
  Replaced(const Type& type, std::string_view name, Body body)
      : Replaced(type, name, Answer{[body](auto arguments) {
                   body(arguments);
                   return Value();
                 }}) {}
  // The same for a method with a result: Replaced(typeOf<BagData>(), "GetItemNum", Replaced::Answer{[](auto) { return
  // 3; }}).
  struct Answer {
    std::function<Value(std::span<const Value> arguments)> give;
  };
  Replaced(const Type& type, std::string_view name, Answer answer) : methods_(type.methodsNamed(name)) {
    if (methods_.empty()) throw MissingKey(std::string(name) + " has no hook, so nothing would be replaced");
    replacement_ = make<Replacement>(std::move(answer));
    set(replacement_.get());
  }
  ~Replaced() { set(nullptr); }
  Replaced(const Replaced&) = delete;

 private:
  struct Replacement : Callable {
    explicit Replacement(Answer answer) : answer_(std::move(answer)) {}
    Value call(std::span<const Value> arguments) override { return answer_.give(arguments); }
    std::string name() const override { return "test"; }
    Answer answer_;
  };
  void set(Callable* replacement) {
    for (const Method* method : methods_) method->replaceBy(replacement);
  }
  std::span<const Method* const> methods_;
  Ref<Replacement> replacement_;
};
