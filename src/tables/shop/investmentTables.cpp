/*
 * Names the investment row types to TABLES, the same three that the header declares.
 */
#include "tables/shop/investmentTables.h"

namespace GameData {
TABLES(investment_plan, investment_type, month_investment)
}  // namespace GameData
