/*
 * Describes a plain record of fields, whose exchangeCount is declared with 1.
 */
#include "features/activity/ExchangeFestivalActivityReward.h"

#include "kernel/Method.h"

DESCRIBE(ExchangeFestivalActivityReward)
