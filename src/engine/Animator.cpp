/*
 * Describes the Animator type and adds no behaviour of its own.
 */
#include "engine/Animator.h"

DESCRIBE(eng::Animator)
