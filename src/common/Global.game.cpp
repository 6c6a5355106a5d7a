/*
 * Answers two UIManager questions: the smaller canvas-to-panel ratio, so width and height both
 * fit, and whether the screen is horizontal.
 */
#include "core/Global.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"

float Global::UIScale() {
  STATIC_GETTER(Global, UIScale);
  return std::min(UIManager::CANVAS_WIDTH / UIManager::PANEL_WIDTH, UIManager::CANVAS_HEIGHT / UIManager::PANEL_HEIGHT);
}

bool Global::IsHorizontalUI() {
  SCRIPTED_STATIC(Global, IsHorizontalUI);
  return UIManager::Instance()->IsHorizontalScreen();
}
