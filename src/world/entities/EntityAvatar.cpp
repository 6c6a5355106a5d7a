#include "world/entities/EntityAvatar.h"

DESCRIBE(EntityAvatar)
