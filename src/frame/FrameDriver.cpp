/*
 * Builds the node that hosts long-lived routines on the first call, marks it to be kept, and
 * returns its component.
 */
#include "frame/FrameDriver.h"

#include "engine/Engine.h"
#include "engine/Node.h"

DESCRIBE(FrameDriver)

eng::Component& FrameDriver::host() {
  struct Host {
    Handle<eng::Component> component;
    Host() {
      Handle<eng::Node> node = eng::create("Host");
      node->keep();
      component = node->add<eng::Component>();
    }
  };
  return *eng::single<Host>().component;
}
