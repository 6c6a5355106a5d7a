/*
 * Hooks the release to the node's end as soon as it is made; path is read only then, so it may be
 * set later.
 */
#include "assets/AssetAutoReleaser.h"

#include "assets/ObjectPool.h"
#include "engine/Node.h"

DESCRIBE(AssetAutoReleaser)

void AssetAutoReleaser::made() { node().onGone.add(bind(this, &AssetAutoReleaser::release)); }
void AssetAutoReleaser::release(eng::Node*) { ObjectPool::Instance()->Release(path); }
