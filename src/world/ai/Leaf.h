#pragma once
#include "kernel/Method.h"
#include "world/ai/EntityAI.h"

// Makes a leaf out of its name and an operation, which is a method of EntityAI or a function that takes the AI first:
//   constexpr Action<"CastSpell", &EntityAI::ProcCastSpell> CastSpell;
// CastSpell(1, 0) then makes a node, and so do the scripts, with the class Tessik.AI.CastSpell. The leaf's parameters
// are those of the operation; it answers what that answers, and true when that answers nothing.
namespace Tessik::AI {
struct NodeName {
  char text[64]{};
  constexpr NodeName(const char* name) {
    std::ranges::copy(std::string_view(name), std::ranges::copy(std::string_view("Tessik.AI."), text).out);
  }
};

// The description of a class that a template has made, and its entry in the registry.
template<class T> struct Described {
  static constexpr Type type{T::kName.text, &T::Base::classType,      declared::constructorOf<T>(), {}, 0,
                             nullptr,       declared::instanceOf<T>()};
  TYPES_SECTION_ static constexpr const Type* entry = &type;
};

// How a parameter is given and how it is kept. A switch is on for 1 only; a class with a `Given` reads its text once.
template<class T> struct LeafParameter {
  using Given = T;
  static T keep(const T& given) { return given; }
};
template<> struct LeafParameter<bool> {
  using Given = int32_t;
  static bool keep(int32_t given) { return given == 1; }
};
template<class T>
requires requires { typename T::Given; }
struct LeafParameter<T> {
  using Given = typename T::Given;
  static T keep(const Given& given) { return T(given); }
};
template<class T> using Given = typename LeafParameter<T>::Given;

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Wunused-local-typedef"  // of the hook, in a template
template<NodeName name, class Kind, auto operation, class... Kept> class Leaf final : public Kind {
 public:
  using Base = Kind;
  static constexpr NodeName kName = name;
  static const Type& classType() { return *Described<Leaf>::entry; }
  const Type& ownType() const override { return classType(); }
  explicit Leaf(Given<Kept>... given) : kept_(LeafParameter<Kept>::keep(given)...) {}
  static TreeNode create(Given<Kept>... given) { return make<Leaf>(given...); }

  bool Proc(EntityAI* theOwner) override {
    SCRIPTED(Proc, theOwner);
    return std::apply([&](const Kept&... kept) { return run(*theOwner, kept...); }, kept_);
  }

  struct Constructor {
    static_assert(sizeof...(Kept) <= Arguments::kMost);
    constexpr Method operator()() const {
      using Call = scripted::Pointed<&create>;
      return {"new", &classType, MethodForm::New, 0, Call::parameters, Call::result, false, &Call::invoke};
    }
  };

 private:
  static bool run(EntityAI& ai, const Kept&... kept) {
    if constexpr (std::is_void_v<decltype(std::invoke(operation, ai, kept...))>) {
      std::invoke(operation, ai, kept...);
      return true;
    } else {
      return std::invoke(operation, ai, kept...);
    }
  }

  const std::tuple<Kept...> kept_;
};
#pragma clang diagnostic pop

template<NodeName name, class Kind, auto operation, class... Kept> struct LeafMaker {
  using Class = Leaf<name, Kind, operation, Kept...>;
  constexpr LeafMaker() {
    static_cast<void>(&scripted::Entry<typename Class::Constructor>::listed);
  }  // opens it to the scripts
  TreeNode operator()(Given<Kept>... given) const { return Class::create(given...); }
};
template<NodeName name, class Kind, auto operation, class R, class... A> auto makerOf(R (EntityAI::*)(A...))
    -> LeafMaker<name, Kind, operation, std::remove_cvref_t<A>...>;
template<NodeName name, class Kind, auto operation, class R, class... A> auto makerOf(R (*)(EntityAI&, A...))
    -> LeafMaker<name, Kind, operation, std::remove_cvref_t<A>...>;

template<NodeName name, auto operation> using Condition = decltype(makerOf<name, ConditionNode, operation>(operation));
template<NodeName name, auto operation> using Action = decltype(makerOf<name, ActionNode, operation>(operation));
}  // namespace Tessik::AI
