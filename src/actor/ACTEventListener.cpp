#include "actor/ACTEventListener.h"

#include "kernel/Method.h"

DESCRIBE(ACTEventListener)

ACTEventListener* ACTEventListener::Get(eng::Node* node) {
  SCRIPTED_STATIC(ACTEventListener, Get, node);
  return node->getOrAdd<ACTEventListener>();
}
