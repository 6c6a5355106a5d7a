// No slip of a script ends the process. Every method of the registry is called from a script with nil, with an object
// that has ended and with values of the wrong type; it may answer or throw. A class needs to do nothing to take part.
// When it fails, the method has used something unchecked: the .get() of a Ref or Handle, a plain pointer that may be
// none, an index into a std::vector. EVERY_METHOD=BagManager ./test EveryMethod tries the classes with that in their
// name.
#include <sanitizer/common_interface_defs.h>
#include <sanitizer/lsan_interface.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "kernel/Method.h"
#include "PracticeClient.h"
#include "script/lua/Lua.h"

namespace {
constexpr size_t kShares = 4;  // they run side by side

// What the process that makes the calls leaves for the test when it dies.
struct Progress {
  size_t type, method;
  char call[200];
};

class SlipMaker {
 public:
  SlipMaker(const Type& type, Progress& progress) : type_(type), progress_(progress) {
    eng::Node* node = eng::create("ended");
    script::lua().globals().set("ended", node);
    eng::destroyNow(node);
    call_ = script::lua().load(R"(
      local class, name = ...
      local scope = client
      for part in class:gmatch("[^.]+") do scope = scope[part] end
      local arguments = table.pack(select(3, ...))
      for i = 1, arguments.n do
        if arguments[i] == "<ended>" then arguments[i] = ended end
        if arguments[i] == "<list>" then arguments[i] = { ended, ended, n = 2 } end
      end
      pcall(scope[name], table.unpack(arguments, 1, arguments.n)))",
                               "slip");
  }

  void tryMethod(const Method& method) {
    const size_t count = method.parameters.size();
    const Value wrongs[]{Value(), kEnded, stranger_};
    if (!method.isStatic()) call(method, wrongs[progress_.method % 3], std::vector<Value>(count), "a wrong self");
    if (count == 0) return;
    const Value self = method.isStatic() ? Value() : this->self();
    call(method, self, std::vector<Value>(count), "nil");
    call(method, self, std::vector<Value>(count, stranger_), "wrong types");

    std::vector<Value> fitting;
    for (const Parameter& parameter : method.parameters) fitting.push_back(fittingValue(parameter));
    for (size_t i = 0; i < count; i++) {
      const Kind kind = method.parameters[i].kind;
      if (kind != Kind::Object && kind != Kind::Any) continue;
      std::vector<Value> arguments = fitting;
      arguments[i] = kEnded;
      call(method, self, arguments, "an ended object as argument " + toText(i + 1));
    }
  }

  // What passes for an argument, but is no proper one: -1, the largest number, and ended nodes in a list.
  void tryImproper(const Method& method) {
    for (const int32_t number : {-1, INT32_MAX}) {
      std::vector<Value> arguments;
      for (const Parameter& parameter : method.parameters) arguments.push_back(improperValue(parameter, number));
      call(method, method.isStatic() ? Value() : self(), arguments, toText(number) + " and lists of ended nodes");
    }
  }

  void finish(eng::Engine& engine) {
    note(std::string(type_.name) + " in the frame after the calls, or at its end");
    engine.step();
  }

 private:
  static constexpr const char* kEnded = "<ended>";

  void note(const std::string& what) {
    snprintf(progress_.call, sizeof progress_.call, "%s", what.c_str());
    alarm(20);
  }

  void call(const Method& method, const Value& self, std::vector<Value> arguments, const std::string& slip) {
    const std::string name = method.fullName();
    note(name + " with " + slip);
    const std::string key = name.substr(type_.name.size() + 1) + (contains(name, "#") ? "" : "#1");
    if (!method.isStatic()) arguments.insert(arguments.begin(), self);
    arguments.insert(arguments.begin(), {type_.name, key});
    call_->call(arguments);
  }

  // An object of the class or of one derived from it, as a script could get it; none when there is no such way.
  Value self() {
    if (!self_.isNone()) return self_;
    self_ = livingOne();
    if (!self_.isNone()) return self_;
    note("making a " + std::string(type_.name));
    self_ = objectOf(type_);
    for (const Type* derived : Type::all())
      if (self_.isNone() && derived != &type_ && derived->is(type_)) self_ = objectOf(*derived);
    return self_;
  }

  // One that the game has made.
  Value livingOne() const {
    if (type_.is(typeOf<eng::Component>()))
      for (const auto& scene : eng::stage().scenes)
        for (const auto& root : scene->roots)
          for (eng::Component* one : root->below<eng::Component>())
            if (one->type().is(type_)) return one;
    return {};
  }

  static Value objectOf(const Type& type) {
    try {
      if (&type == &typeOf<eng::Node>()) return eng::create("node");
      if (type.is(typeOf<eng::Component>())) return eng::create("host")->add(type);
      const Value instance = type.instance ? type.instance() : Value();
      if (instance.object() && instance.object()->type().is(type)) return instance;
      return type.construct ? Value(type.make()) : Value();
    } catch (const std::exception&) {
      return {};
    }
  }

  // So that a call gets as far as its slip.
  Value fittingValue(const Parameter& parameter) {
    switch (parameter.kind) {
      case Kind::Text:
      case Kind::Bytes: return "x";
      case Kind::Vec2: return Vec2(1, 1);
      case Kind::Vec3: return Vec3::one;
      case Kind::Vec4: return Vec4();
      case Kind::Quat: return Quat();
      case Kind::Color: return Color::white;
      case Kind::Rect: return Rect();
      case Kind::Object: break;
      default: return 1;
    }
    for (const Value& object : {objectOf(typeOf<eng::Node>()), Value(script::lua().newTable()), Value(nothing_), self_})
      if (object.object() && parameter.fits(*object.object())) return object;
    return {};
  }

  Value improperValue(const Parameter& parameter, int32_t number) {
    const Kind kind = parameter.kind;
    const bool isSigned = kind == Kind::Int8 || kind == Kind::Int16 || kind == Kind::Int32 || kind == Kind::Int64;
    const bool isUnsigned = kind == Kind::Uint8 || kind == Kind::Uint16 || kind == Kind::Uint32 || kind == Kind::Uint64;
    if (isSigned || (isUnsigned && number > 0) || kind == Kind::Float || kind == Kind::Double) return number;
    if (kind == Kind::Object && parameter.fits(*script::lua().newTable())) return "<list>";
    return fittingValue(parameter);
  }

  const Type& type_;
  Progress& progress_;
  Ref<script::LuaFunction> call_;
  const Ref<script::LuaFunction> nothing_ = script::lua().load("", "nothing");
  const Value stranger_ = make<Object>();
  Value self_;
};

// Each class gets an engine of its own, so none depends on what another has left behind.
[[noreturn]] void makeSlips(const std::vector<const Type*>& types, Progress& progress) {
  for (; progress.type < types.size(); progress.type++) {
    const auto methods = types[progress.type]->methods();
    if (progress.method <= methods.size()) {
      TestEngine engine;
      SlipMaker slips(*types[progress.type], progress);
      for (; progress.method < methods.size(); progress.method++)
        if (methods[progress.method]->form != MethodForm::Made) slips.tryMethod(*methods[progress.method]);
      slips.finish(engine);
    }
    progress.method = 0;
  }
  _exit(0);
}

class EveryMethod : public testing::TestWithParam<size_t> {
 protected:
  std::vector<const Type*> share() const {
    const char* only = getenv("EVERY_METHOD");
    std::vector<const Type*> types;
    size_t number = 0;
    for (const Type* type : Type::all())
      if (!type->methods().empty() && contains(type->name, only ? only : "") && number++ % kShares == GetParam())
        types.push_back(type);
    return types;
  }
};

Progress inGame;
void tellProgress() { fprintf(stderr, "during %s\n", inGame.call); }
}  // namespace

TEST_P(EveryMethod, SurvivesTheSlipsOfScripts) {
  const std::vector<const Type*> types = share();
  const TemporaryFolder folder;
  auto& progress = *static_cast<Progress*>(
      mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  std::string culprits;
  while (progress.type < types.size()) {
    const pid_t child = fork();
    ASSERT_GE(child, 0);
    if (child == 0) {
      std::filesystem::current_path(folder.path);  // the methods get "x" for a path
      setenv("TMPDIR", folder.path.c_str(), 1);
      setenv("PATH", "", 1);
      if (!getenv("EVERY_METHOD")) freopen("/dev/null", "w", stderr);
      makeSlips(types, progress);
    }
    int status = 0;
    waitpid(child, &status, 0);
    if (status == 0 && progress.type == types.size()) break;
    culprits += std::string(progress.call) + (WIFSIGNALED(status) && WTERMSIG(status) == SIGALRM ? " hangs\n" : "\n");
    progress.method++;
  }
  EXPECT_TRUE(culprits.empty()) << "These ended the process; EVERY_METHOD=Class ./test EveryMethod shows how:\n"
                                << culprits;
}

// The objects of a running game have more to lose. Whatever the calls have done to it, the next frame comes.
TEST_P(EveryMethod, SurvivesImproperArgumentsInTheEnteredGame) {
  __sanitizer_set_death_callback(tellProgress);
  const __lsan::ScopedDisabler rings;  // an object that was told to hold itself
  signal(SIGALRM, [](int) {
    tellProgress();
    _exit(1);
  });
  std::optional<PracticeClient> game;
  for (const Type* type : share()) {
    if (!game || game->ended()) {  // some methods quit
      alarm(0);
      if (game) game->takeErrors();  // the server, too, has met improper numbers
      game.emplace();
      ASSERT_TRUE(game->play("lib/enter"));
      eng::echoConsole(false);
    }
    SlipMaker slips(*type, inGame);
    for (const Method* method : type->methods())
      if (method->form != MethodForm::Made && !method->parameters.empty()) slips.tryImproper(*method);
    slips.finish(*game);
  }
  alarm(0);
  game->takeErrors();
}
INSTANTIATE_TEST_SUITE_P(Scripts, EveryMethod, testing::Range<size_t>(0, kShares));
