/*
 * Collects the benchmarks, runs those asked for and prints a line with the time and the goal of
 * each. enlist adds a body to the list, main picks by name, and holds runs the body in a child
 * process. There verdict counts the missed goals, and the child ends with that count as its exit
 * code, which is how the result gets back to the parent.
 */
#include <sys/wait.h>
#include <unistd.h>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <vector>

#include "bench.h"
#include "engine/system/Console.h"

namespace {
struct Listed {
  const char* name;
  void (*body)();
};
// The list is made on first use, so enlist works even while static objects of other source files
// are still being initialised.
std::vector<Listed>& all() {
  static std::vector<Listed> list;
  return list;
}
int missed = 0;

std::filesystem::path folder() { return std::filesystem::temp_directory_path() / "client-bench"; }

double seconds(const bench::Batch& batch, int times) {
  auto start = std::chrono::steady_clock::now();
  batch(times);
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Doubles the count until a batch takes at least the sample time, or the count reaches 2^28. For a
// call of 1 us and a sample of 10 ms it stops at 16384, as 8192 calls take only 8.2 ms.
int timesFor(const bench::Batch& batch, double sample) {
  int times = 1;
  while (seconds(batch, times) < sample && times < 1 << 28) times *= 2;
  return times;
}

std::string shown(double s) {
  char text[32];
  if (s < 1e-6) std::snprintf(text, sizeof text, "%.1f ns", s * 1e9);
  else if (s < 1e-3) std::snprintf(text, sizeof text, "%.2f us", s * 1e6);
  else std::snprintf(text, sizeof text, "%.2f ms", s * 1e3);
  return text;
}

void verdict(bool held) {
  std::puts(held ? "held" : "missed");
  std::fflush(stdout);
  missed += !held;
}
}  // namespace

bool bench::enlist(const char* name, void (*body)()) {
  all().push_back({name, body});
  return true;
}

eng::Options bench::options() {
  eng::Options options;
  options.clock = "manual";
  options.prefs = "memory";
  options.writableDir = folder().string();
  options.packagedDir = (folder() / "content").string();
  return options;
}

// The best of 12 rounds counts, since other work on the machine only makes a round slower. Both
// sides take turns in each round, so a slow spell meets both. Without a rival the second number
// stays 1e9.
std::pair<double, double> bench::measure(const Batch& ours, const Batch& rival) {
  constexpr double kSample = 0.01;
  int a = timesFor(ours, kSample), b = rival ? timesFor(rival, kSample) : 0;
  std::pair<double, double> best{1e9, 1e9};
  for (int round = 0; round < 12; round++) {
    best.first = std::min(best.first, seconds(ours, a) / a);
    if (rival) best.second = std::min(best.second, seconds(rival, b) / b);
  }
  return best;
}

void bench::reportRatio(double ours, double rival, double goal) {
  std::printf("%12s %12s  ratio %6.2f  goal %6.2f  ", shown(ours).c_str(), shown(rival).c_str(), ours / rival, goal);
  verdict(ours <= rival * goal);
}

void bench::reportTime(double time, double goal) {
  std::printf("%12s %12s                goal %s  ", shown(time).c_str(), "-", shown(goal).c_str());
  verdict(time <= goal);
}

// In a process of its own: a benchmark doesn't meet what others have left in memory or on disk, and one that fails ends no
// other.
static bool holds(const Listed& one) {
  std::printf("%-56s", one.name);
  // Text still in the buffer at the fork would be printed by both processes.
  std::fflush(stdout);
  if (fork() == 0) {
    std::filesystem::remove_all(folder());
    one.body();
    std::fflush(stdout);
    // _Exit skips the destructors of static objects and needn't flush stdio, hence the flush
    // before it.
    std::_Exit(missed);
  }
  int status = 0;
  // An uncaught error or a crash leaves a status other than 0 too, so it counts as not held.
  return wait(&status) > 0 && status == 0;
}

// Arguments: parts of names; without any, all benchmarks run.
int main(int argc, char** argv) {
  eng::echoConsole(false);
  bool allHeld = true;
  for (const Listed& one : all()) {
    bool wanted = argc < 2;
    for (int i = 1; i < argc; i++) wanted |= std::strstr(one.name, argv[i]) != nullptr;
    if (wanted) allHeld &= holds(one);
  }
  return allHeld ? 0 : 1;
}
