/*
 * Reports scripts that run for too long, without stopping them. A second thread reads the
 * processor time of the script thread and, once a turn exceeds `patience`, sets a hook that makes
 * the script thread itself print where it is. Hooks belong to single coroutines, so
 * coroutine.resume and coroutine.wrap are replaced to keep track of the running one. The mutex
 * guards running_ and ends_, which both threads use.
 */
#include "script/lua/LoopAlarm.h"

#include <pthread.h>
#include <time.h>

#include <cmath>

#include "engine/system/Console.h"
#include "script/lua/luaStack.h"

namespace script {

// Runs between two steps of the script.
static void tellWhere(lua_State* L, lua_Debug*) {
  // Removed first: with a count of 1 it would otherwise run again at every instruction.
  lua_sethook(L, nullptr, 0, 0);
  luaL_traceback(L, L, "a script has been running for seconds, perhaps in an endless loop", 0);
  eng::error(lua_tostring(L, -1));
  lua_pop(L, 1);
}

static double secondsOf(clockid_t clock) {
  timespec time{};
  clock_gettime(clock, &time);
  return double(time.tv_sec) + double(time.tv_nsec) * 1e-9;
}

// In place of coroutine.resume and of the functions that coroutine.wrap makes; the original is called.
static int resume(lua_State* L) {
  lua_State* wrapped = lua_tothread(L, lua_upvalueindex(2));
  // Functions made by wrap carry their coroutine as second upvalue. For coroutine.resume there is
  // none, and the coroutine is the first argument.
  lua_State* stack = wrapped ? wrapped : lua_tothread(L, 1);
  const LoopAlarm::Coroutine running(*core->alarm, stack ? stack : L);
  lua_pushvalue(L, lua_upvalueindex(1));
  lua_insert(L, 1);
  // The original now lies below its arguments: with two of them the top is 3, and 2 are passed.
  lua_call(L, lua_gettop(L) - 1, LUA_MULTRET);
  return lua_gettop(L);
}

static int wrap(lua_State* L) {
  lua_pushvalue(L, lua_upvalueindex(1));
  lua_insert(L, 1);
  lua_call(L, lua_gettop(L) - 1, 1);
  // The original function and this coroutine become upvalues 1 and 2, in the order that resume
  // expects.
  lua_getupvalue(L, -1, 1);  // its coroutine
  lua_pushcclosure(L, guarded<resume>, 2);
  return 1;
}

static void replaceCoroutineFunction(lua_State* L, const char* name, lua_CFunction replacement) {
  lua_getglobal(L, "coroutine");
  lua_getfield(L, -1, name);
  lua_pushcclosure(L, replacement, 1);
  lua_setfield(L, -2, name);
  lua_pop(L, 1);
}

LoopAlarm::LoopAlarm(lua_State* scripts) : running_(scripts) {
  replaceCoroutineFunction(scripts, "resume", guarded<resume>);
  replaceCoroutineFunction(scripts, "wrap", guarded<wrap>);
  clockid_t clock;
  // The clock is that of the constructing thread, so this must be the thread that runs the
  // scripts. Without a clock there is no watcher, hence the joinable() test at the end.
  if (pthread_getcpuclockid(pthread_self(), &clock) == 0) watcher_ = std::thread([this, clock] { watch(clock); });
}

LoopAlarm::~LoopAlarm() {
  {
    // Set under the lock, or the watcher could check ends_ just before and then sleep through the
    // notification.
    const std::lock_guard lock(mutex_);
    ends_ = true;
  }
  wake_.notify_one();
  if (watcher_.joinable()) watcher_.join();
}

// Under the lock the coroutine that the watcher looks at can't end.
lua_State* LoopAlarm::lookAt(lua_State* stack) {
  const std::lock_guard lock(mutex_);
  return std::exchange(running_, stack);
}

void LoopAlarm::watch(clockid_t clock) {
  const std::chrono::duration<double> pause(patience / 5);
  uint64_t watched = 0;
  double began = 0;
  std::unique_lock lock(mutex_);
  // The lock is released while waiting, so switching coroutines is held up for the short looks
  // alone.
  while (!wake_.wait_for(lock, pause, [this] { return ends_; })) {
    const uint64_t turn = turn_.load(std::memory_order_relaxed);
    const double now = secondsOf(clock);
    // A new number means a new turn, timed from this look on. An odd number that stays the same is
    // a turn still running.
    if (turn != watched) {
      watched = turn;
      began = now;
    } else if (turn % 2 == 1 && now - began > patience) {
      lua_sethook(running_, &tellWhere, LUA_MASKCOUNT, 1);  // the one call that another thread may make
      // The difference is now minus infinity, below any patience, until another turn sets a new
      // beginning.
      began = INFINITY;                                     // said once
    }
  }
}

}  // namespace script
