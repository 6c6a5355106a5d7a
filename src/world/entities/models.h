#pragma once
#include <cstdint>

class ACTActor;

// What creatures and rides do alike with the models that the pool has lent them.
int32_t modelIdOf(const ACTActor& model);  // 0 for one without data
void returnToPool(ACTActor* model);        // with its magic weapon, which is no child of it
