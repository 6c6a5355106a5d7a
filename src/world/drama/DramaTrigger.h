#pragma once
#include "kernel/Type.h"

// The names of the events that the player causes.
class DramaTriggerType : public Object {
  CLASS(DramaTriggerType, Object);
  TEXT_CONSTANT(FINGER_GUIDE_END, "FINGER_GUIDE_END");
  TEXT_CONSTANT(USE_SKILL, "USE_SKILL");
  TEXT_CONSTANT(SKILL_BE_BREAKED, "SKILL_BE_BREAKED");
  TEXT_CONSTANT(CLICK_BTN, "CLICK_BTN");
  TEXT_CONSTANT(CLICK_SCREEN, "CLICK_SCREEN");
  TEXT_CONSTANT(MISSION_END, "MISSION_END");
};

// Turns what the player does into the events that start and wake dramas.
class DramaTrigger : public Object {
  CLASS(DramaTrigger, Object);
  static void Start();  // begins to listen; a second call changes nothing
  static void Trigger(const std::string& type, const std::string& content);
  static void ClickButton(const std::string& buttonName);
  static void FingerGuideEnd(const std::string& guideName);
};
