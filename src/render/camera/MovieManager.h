#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "engine/Video.h"

// Plays a movie over the whole screen, in place of the interface.
class MovieManager : public Object, public Singleton<MovieManager> {
  CLASS(MovieManager, Object);

  void Play(const std::string& fileName, int32_t loopCount, Callback<void()> onFinished);  // nothing while one runs
  void Stop();                                                                             // counts as its end
  void Pause();
  void Resume();
  void OnFinished(eng::Video* player);
  void Destroy();  // without the callback
  void HideUICamera();
  void ShowUICamera();

 private:
  Handle<eng::Node> _movie;
  Handle<eng::Video> _movieTexture;
  Callback<void()> _onFinished;
  bool _isPlaying = false;
};
