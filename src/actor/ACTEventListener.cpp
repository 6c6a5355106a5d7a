/*
 * Lets code outside a node's components follow its updates, its end and its visibility through
 * lists of callbacks. Get gives a node's one listener, so its callers share the same lists. A
 * script's assignment replaces a whole list, including callbacks that others added.
 */
#include "actor/ACTEventListener.h"

#include "kernel/Method.h"

DESCRIBE(ACTEventListener)

// To a script each list is one function, which it may set or take away.
template<auto list>
static void setOnlyListener(ACTEventListener& self, const ACTEventListener::VoidDelegate& function) {
  (self.*list).clear();
  // An empty function leaves the list cleared, which is how a script takes its listener away.
  if (function) (self.*list).add(function);
}
OPEN_SETTER(ACTEventListener, onUpdate, &setOnlyListener<&ACTEventListener::onUpdate>);
OPEN_SETTER(ACTEventListener, onDestroy, &setOnlyListener<&ACTEventListener::onDestroy>);
OPEN_SETTER(ACTEventListener, onBecameVisible, &setOnlyListener<&ACTEventListener::onBecameVisible>);
OPEN_SETTER(ACTEventListener, onBecameInvisible, &setOnlyListener<&ACTEventListener::onBecameInvisible>);

Found<ACTEventListener> ACTEventListener::Get(eng::Node* node) {
  SCRIPTED_STATIC(ACTEventListener, Get, node);
  return node->getOrAdd<ACTEventListener>();
}
