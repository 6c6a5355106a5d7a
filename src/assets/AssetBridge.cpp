/*
 * On waking, each bridge hands its node and stored data to a static hook, if one is set.
 */
#include "assets/AssetBridge.h"

#include "engine/Node.h"

DESCRIBE(AssetEntry, AssetBridge, AssetJsonBridge)

void AssetBridge::wake() {
  if (Parse) Parse(&node(), entries);
}
void AssetJsonBridge::wake() {
  if (ParseJson) ParseJson(&node(), content);
}
