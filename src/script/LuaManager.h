#pragma once
#include "core/SingletonMonoBehavior.h"
#include "kernel/List.h"
#include "script/lua/Lua.h"

// Runs the game's scripts: starts them out of the loaded script bundles, gives them every frame, and calls their
// functions by name. Whoever starts the game adds it to its node and calls Init(true). An error of the scripts, or a
// start-up table that they lack, throws: nothing goes on half started.
class LuaManager : public SingletonMonoBehavior<LuaManager> {
 public:
  CLASS(LuaManager, SingletonMonoBehavior<LuaManager>);
  STATIC_FIELD(bool, loadByAb);  // modules come from the bundles, else from files of a development folder

  void Init(bool ab);
  script::Lua* Env() const { return m_LuaEnv; }  // none before Init
  void DoReloadScript();

  // A function that the scripts don't have is not called: the answer is none. Paths lead through tables, as in
  // "Main.RegisterPanel".
  void CallLuaFunc(const std::string& funcName);  // a global, no path
  void CallLuaFunction(const std::string& name);
  Ref<List<Value>> CallLuaFunction(const std::string& name, const std::vector<Value>& args);  // all its results
  template<class R, class... A> R CallLuaFunction(const std::string& name, const A&... arguments) {
    if constexpr (sizeof...(A) == 0) {
      return CallLuaFunction<R>(name, 0);
    } else {
      const Callback<R(A...)> function = functionAt(name);
      return function ? function(arguments...) : R();
    }
  }
  template<class F> Callback<F> GetLuaFunction(const std::string& name) { return functionAt(name); }

  // These remember what they have found.
  bool GetAndCallLuaFunction(const std::string& name, const std::vector<Value>& args);  // was there one?
  bool HaveLuaFunction(const std::string& name);

  void start() override;
  void update() override;
  void late() override;
  void destroy() override;

 private:
  void InitLua();
  void readClaims();
  Ref<Callable> functionAt(std::string_view path) const;
  Ref<Callable> cached(const std::string& name);

  script::Lua* m_LuaEnv = nullptr;
  Callback<void()> m_LuaStart, m_LuaOnDestroy, m_LuaOnReloadScript;
  Callback<void(double)> m_LuaUpdate, m_LuaLateUpdate;
  OrderedMap<std::string, Ref<Callable>> m_LuaFuntionCache;
};
