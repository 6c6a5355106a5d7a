/*
 * Runs one movie at a time. Play() spawns the movie's node, sets up its video and hides the UI
 * camera; OnFinished() tidies up through Destroy() and then calls back. _isPlaying guards both
 * ends, so Play() does nothing during a movie and Destroy() nothing without one.
 */
#include "render/camera/MovieManager.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Camera.h"
#include "engine/templates/Template.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"

DESCRIBE(MovieManager)

void MovieManager::Play(const std::string& fileName, int32_t loopCount, Callback<void()> onFinished) {
  SCRIPTED(Play, fileName, loopCount, onFinished);
  if (_isPlaying) return;
  _onFinished = onFinished;
  _isPlaying = true;
  _movie = eng::spawn(eng::resources().load("Dialog/MovieCamera"));
  _movieTexture = _movie->find("MovieTexture")->get<eng::Video>();
  _movieTexture->path = fileName;
  _movieTexture->loopCount = loopCount;
  _movieTexture->finished = bind(this, &MovieManager::OnFinished);
  HideUICamera();
}

void MovieManager::Stop() {
  SCRIPTED(Stop);
  if (_movieTexture) _movieTexture->stop();
}

void MovieManager::Pause() {
  SCRIPTED(Pause);
  if (_movieTexture) _movieTexture->paused = true;
}

void MovieManager::Resume() {
  SCRIPTED(Resume);
  if (_movieTexture) _movieTexture->paused = false;
}

void MovieManager::OnFinished(eng::Video* player) {
  SCRIPTED(OnFinished, player);
  // Comes before the callback, so that the callback can start the next movie. _onFinished is
  // emptied before the call for the same reason: a new one set by that Play() is kept.
  Destroy();
  std::exchange(_onFinished, nullptr).callIfAlive();
}

void MovieManager::Destroy() {
  SCRIPTED(Destroy);
  if (!std::exchange(_isPlaying, false)) return;
  // Detached before the node is destroyed, so the video can't report the end of a movie already
  // put away.
  if (_movieTexture) _movieTexture->finished = nullptr;
  _movieTexture = nullptr;
  eng::destroy(_movie.get());
  ShowUICamera();
}

void MovieManager::HideUICamera() {
  SCRIPTED(HideUICamera);
  if (eng::Camera* camera = UIManager::Instance()->UICamera()) camera->enabled(false);
}

void MovieManager::ShowUICamera() {
  SCRIPTED(ShowUICamera);
  if (eng::Camera* camera = UIManager::Instance()->UICamera()) camera->enabled(true);
}
