/*
 * Gives each component a node of its own, the event system before the driver.
 */
#include "boot/startScene.h"

#include "boot/Driver.h"
#include "engine/ui/EventSystem.h"

void makeStartScene() {
  eng::create("EventSystem")->add<eng::EventSystem>();
  eng::create("Driver")->add<Driver>();
}
