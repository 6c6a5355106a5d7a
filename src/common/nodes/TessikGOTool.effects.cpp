/*
 * Runs effects and animations below nodes, sets points of lines, and handles the screen as a
 * whole: its picture, size and smoothing. A picture takes several steps: ScreenShot starts
 * GetCapture as a routine, which waits for the end of the frame, lets partOfPicture cut out the
 * wanted part, writes the file if there is a path, and hands the picture to the callback. Two
 * things stay in static fields between calls: the asset of the cube, and the screen size that
 * SetRenderScale2 saw first.
 */
#include "common/nodes/TessikGOTool.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/Screen.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/window/window.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/Method.h"

namespace Common::Utils {

void TessikGOTool::PlayParticleSystems(eng::Node* root) {
  SCRIPTED_STATIC(TessikGOTool, PlayParticleSystems, root);
  for (eng::Effect* effect : root->below<eng::Effect>()) effect->play(effect->loop, true);
}

void TessikGOTool::JumpParticleDuring(Handle<eng::Node> obj, float time) {
  SCRIPTED_STATIC(TessikGOTool, JumpParticleDuring, obj, time);
  if (!obj) return;
  for (eng::Effect* effect : obj->below<eng::Effect>()) {
    effect->play(effect->loop, true);
    effect->jump(time);
  }
}

void TessikGOTool::SetParticleStartColor(eng::Effect* par, float r, float g, float b, float alpha) {
  SCRIPTED_STATIC(TessikGOTool, SetParticleStartColor, par, r, g, b, alpha);
  par->startColor = {r, g, b, alpha};
}

void TessikGOTool::SetAnimatorCullingMode(Handle<eng::Animator> animator, int32_t cullingMode) {
  SCRIPTED_STATIC(TessikGOTool, SetAnimatorCullingMode, animator, cullingMode);
  if (animator) animator->culling = eng::Animator::Culling(cullingMode);
}

void TessikGOTool::SetAnimationCullingMode(Handle<eng::ClipPlayer> animation, int32_t cullingMode) {
  SCRIPTED_STATIC(TessikGOTool, SetAnimationCullingMode, animation, cullingMode);
  if (animation) animation->culling = cullingMode;
}

float TessikGOTool::GetTimeOfClip(eng::Animator* ani, const std::string& clipName) {
  SCRIPTED_STATIC(TessikGOTool, GetTimeOfClip, ani, clipName);
  const auto* clip = ani->controller ? ani->controller->state(clipName) : nullptr;
  // An animator without a controller and an unknown clip name both give 0, so a caller can't tell
  // them from a clip of no length.
  return clip ? clip->length : 0;
}

void TessikGOTool::PlayAnimState(eng::Node* go, const std::string& state) {
  SCRIPTED_STATIC(TessikGOTool, PlayAnimState, go, state);
  // Only the first animator found plays the state; others below stay as they are, and without any
  // nothing happens.
  if (const auto animators = go->below<eng::Animator>(); !animators.empty()) animators[0]->play(state);
}

void TessikGOTool::SetLineRendererPos(eng::LineRenderer* line, int32_t index, float x, float y, float z) {
  SCRIPTED_STATIC(TessikGOTool, SetLineRendererPos, line, index, x, y, z);
  // The cast turns a negative index into a huge one, so this single comparison catches both ends:
  // -1 fails just like an index equal to the number of points.
  if (size_t(index) >= line->points.size()) throwIndexError(index, line->points.size());
  line->points[index] = {x, y, z};
}

Found<eng::Node> TessikGOTool::LoadShowCube(float x, float y, float z, float size_x, float size_y, float size_z,
                                            float angle) {
  SCRIPTED_STATIC(TessikGOTool, LoadShowCube, x, y, z, size_x, size_y, size_z, angle);
  // Loaded at the first call and kept, so later cubes are spawned from the same asset.
  if (!cubePreb) cubePreb = eng::resources().load("Cube");
  eng::Node* cube = eng::spawn(cubePreb);
  cube->pos({x, y, z});
  cube->euler({0, angle, 0});
  cube->localScale({size_x, size_y, size_z});
  return cube;
}

eng::RoutineHandle TessikGOTool::ScreenShot(int32_t x, int32_t y, int32_t width, int32_t height,
                                            const std::string& savePath, Callback<void(Ref<eng::Texture>)> callback) {
  SCRIPTED_STATIC(TessikGOTool, ScreenShot, x, y, width, height, savePath, callback);
  return FrameDriver::host().run(GetCapture(Rect(x, y, width, height), savePath, callback));
}

// What lies outside of the picture is cut off; at least one pixel is left.
static Ref<eng::Texture> partOfPicture(eng::Texture& whole, Rect part) {
  // Sides are clamped so that the far one lies at least one pixel beyond the near one. On a screen
  // 100 wide, x 90 with width 30 gives columns 90 to 99; x 150 gives left 99 and right 100, the
  // last column alone.
  const auto within = [](float place, int min, int max) { return int(std::clamp<float>(place, min, max)); };
  const int left = within(part.x, 0, whole.width() - 1), right = within(part.max().x, left + 1, whole.width());
  const int bottom = within(part.y, 0, whole.height() - 1), top = within(part.max().y, bottom + 1, whole.height());
  const auto cut = eng::Texture::create(right - left, top - bottom);
  for (int y = bottom; y < top; y++)
    for (int x = left; x < right; x++) {
      const Color32 pixel = whole.at(x, y);
      // Only three channels are taken over, so the alpha of the screen doesn't get into the
      // picture.
      cut->at(x - left, y - bottom) = {pixel.r, pixel.g, pixel.b};
    }
  return cut;
}

// The path is taken by value because the routine outlives the call that started it; a reference to
// the caller's string could dangle after the wait.
eng::Routine TessikGOTool::GetCapture(Rect rect, std::string filePath, Callback<void(Ref<eng::Texture>)> callback) {
  // Before this point the frame may not be completely drawn.
  co_await eng::endOfFrame();
  const Ref<eng::Texture> picture = partOfPicture(*eng::captureScreen(), rect);
  if (!filePath.empty()) eng::replaceFile(filePath, picture->png());
  callback.callIfAlive(picture);
}

void TessikGOTool::SetRenderScale2(float renderScale) {
  SCRIPTED_STATIC(TessikGOTool, SetRenderScale2, renderScale);
  const Vec2 now = eng::screen().size();
  const auto tell = [&](const char* what) {
    eng::error(fmt("{0}{1},{2},{3},{4}", what, screenWidth, screenHeight, now.x, now.y));
  };
  // A width of 0 means that no size has been noted yet. Scaling always starts from the noted size,
  // so calls don't add up: from 1000 by 600, a scale of 0.5 gives 500 by 300, and a second 0.5
  // gives the same rather than 250 by 150.
  if (screenWidth == 0) {
    screenWidth = int32_t(now.x);
    screenHeight = int32_t(now.y);
    tell("初始化分辨率：");
  }
  tell("当前分辨率：");
  const Vec2 wanted(std::floor(screenWidth * renderScale), std::floor(screenHeight * renderScale));
  // A size with a side below 1 or above 16384 is dropped without a message, and the screen keeps
  // its present one. That covers scales of zero, below zero and NaN.
  if (std::min(wanted.x, wanted.y) >= 1 && std::max(wanted.x, wanted.y) <= 16384) eng::screen().resize(wanted);
}

void TessikGOTool::SetAntiAliasing2(int32_t value) {
  SCRIPTED_STATIC(TessikGOTool, SetAntiAliasing2, value);
  eng::application().quality["antiAliasing"] = value;
}

}  // namespace Common::Utils
