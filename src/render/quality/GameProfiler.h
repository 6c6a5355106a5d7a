#pragma once
#include "engine/Node.h"
#include "engine/ui/Text.h"

// Something that is measured while a test scene is open.
class IProfilerStatistics : public Object {
 public:
  virtual void Start() = 0;
  virtual void Update() = 0;
  virtual void End() = 0;
  virtual void Print() const = 0;
};

// Runs such measurements, and writes them to the console.
class GameProfiler {
 public:
  explicit GameProfiler(std::string scope) : _strScope(std::move(scope)) {}
  void RegisterStatistics(const Ref<IProfilerStatistics>& statistics);
  void UnRegisterStatistics(const Ref<IProfilerStatistics>& statistics) { std::erase(_listStatistics, statistics); }
  void Start();
  void Update();
  void End();
  void Print() const;

 private:
  std::string _strScope;
  std::vector<Ref<IProfilerStatistics>> _listStatistics;
};

// The least and the most of a measure.
template<class T> struct Extremes {
  T min, max = 0;
  void take(T value) {
    min = std::min(min, value);
    max = std::max(max, value);
  }
};

// Frames a second, measured once a second and shown on the screen. The frame rate is set free meanwhile.
class FPSStatistics : public IProfilerStatistics {
 public:
  explicit FPSStatistics(eng::Text& counter) : counter_(&counter) {}
  void Start() override;
  void Update() override;
  void End() override;
  void Print() const override;

 private:
  Handle<eng::Text> counter_;
  Extremes<float> FPS{1000000}, MS{1000000};
  float lastInterval = 0;
  int32_t frames = 0;
};

class MemoryStatistics : public IProfilerStatistics {
 public:
  void Start() override;
  void Update() override;
  void End() override;
  void Print() const override;

 private:
  Extremes<uint64_t> used_{1000000000};
  uint64_t allocated_ = 0, reserved_ = 0;
};
