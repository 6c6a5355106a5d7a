#pragma once
#include "kernel/Enum.h"

// Why the player gained or lost something, as far as the client asks; the server knows some 600 reasons. Gains begin at
// 100001, losses at 200001.
CONSTANTS(reason_config, CLIENT_GM_GAIN = 100001, USE_ITEM_GAIN = 100004, COPY_MONSTER_DROP_GAIN = 100007,
          MARKET_BUY_GAIN = 100023, LOTTERY_GAIN = 100055, CLIENT_GM_COST = 200001);
