/*
 * Names the top-up row types to TABLES; the list holds the same structs as the header.
 */
#include "tables/shop/chargeTables.h"

namespace GameData {
TABLES(charge, special_charge, charge_product_id, charge_language, charge_rebate, first_charge_activities,
       charge_everyday, accumulate_charge, open_server_accumulate_charge, recharge_package, third_party_charge_activity,
       kr_first_charge, kr_gift_activity, kr_gift_word, jp_gift)
}  // namespace GameData
