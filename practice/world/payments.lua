-- Real money, and what it brings: diamonds, packages, the reward for the first top-up, investments. The platform's store
-- is played by server.pay(product): it tells the game that a payment has come in.

local charge = actions("charge_req", "OnChargeResp")
local invest = actions("investment_req", "InvestmentResp")
local DIAMOND, BOUND_DIAMOND = 2, 3
local PACKAGE = 2
local NOT_OWNED, SHARE_WAITS, SHARE_DRAWN = 1, 2, 3
local ALREADY = 35505

local products = {
  { id = 1, charge_type = 1, money_char = 22072, name = 22011, money = 0.99, diamond = 60, icon = 5522, valid_enable = 1, sort = 1,
    first_charge_reback = { { item_id = 104, item_count = 1 } } },
  { id = 2, charge_type = 1, money_char = 22072, name = 22011, money = 4.99, diamond = 300, icon = 5522, valid_enable = 1, sort = 2 },
  { id = 3, charge_type = PACKAGE, money_char = 22072, name = 22073, money = 4.99, diamond = 100, icon = 5525, valid_enable = 1,
    sort = 3, day = 30, bind_diamond = 20 },
}

-- Its `day` counts those since he has paid. It lies before the first when the clock was ahead then, so its shares are
-- counted, too: it pays no more of them than it has days.
local function packageOf(player) return player:saved("package", { id = 3, day = 0, status = NOT_OWNED }) end

local function packageInfo(player)
  local package = packageOf(player)
  return { id = package.id, day = math.max(package.day, 0), status = package.status }
end

function charge.ACTION_CHARGE_INFO_REQ(player)
  local states = {}
  for id = 1, 2 do states[id] = { id = id, status = player:saved("paid")[id] and 2 or 1 } end
  return PbChargeInfo { chargeCfg = products, packageData = { packageInfo(player) }, normalData = states }
end

function charge.ACTION_CHARGE_CHECK_REQ() end  -- every payment has come in at once

function charge.ACTION_CHARGE_PACKAGE_REWARD(player)
  local package = packageOf(player)
  if package.status ~= SHARE_WAITS then refuse(ALREADY) end
  package.status, package.drawn = SHARE_DRAWN, (package.drawn or 0) + 1
  give(player, BOUND_DIAMOND, products[3].bind_diamond)
  return PbChargePackageData(packageInfo(player))
end

function on.newDay(player, lastDay)
  local package = packageOf(player)
  local wasPaid = package.day ~= 0 or package.status ~= NOT_OWNED
  if not lastDay or not wasPaid then return end
  package.day = package.day + serverDay() - lastDay
  package.status = math.max(package.day, package.drawn or 0) < products[3].day and SHARE_WAITS or NOT_OWNED
end

-- ---- the first top-up

local FIRST, REWARD, REFRESH = 4300, 4301, 4302
local UNPAID, WAITS, TAKEN = 1, 2, 3

local function first(player) return player:saved("firstCharge", { status = UNPAID }) end

function on.charge_activity_req(player, action)
  if action == REWARD then
    if first(player).status ~= WAITS then return player:call("ChargeActivityResp", action, ALREADY) end
    first(player).status = TAKEN
    give(player, 104, 1)
    give(player, 102, 5)
  end
  player:call("ChargeActivityResp", action, 0, first(player).status)
end

function command.pay(player, id)
  local product = products[id]
  give(player, DIAMOND, product.diamond)
  player:saved("paid")[id] = true
  charge.tell(player, "ACTION_CHARGE_CHARGE_MONEY_RESP", PbChargeMoney { charge_money = product.money })
  fire("paid", player, product.diamond)
  if id == 3 then
    local package = packageOf(player)
    package.day, package.drawn, package.status = 0, 0, SHARE_WAITS
    charge.tell(player, "ACTION_CHARGE_PACKAGE_RESP", PbChargePackageData(packageInfo(player)))
  end
  if first(player).status == UNPAID then
    first(player).status = WAITS
    player:call("ChargeActivityResp", REFRESH, 0, WAITS)
  end
end

-- ---- investments

local function plan(player) return player:saved("investment", { level = 0, drawn = {} }) end

local function entry(player, index)
  local row = tables.event_cnds[901 + index - 1]
  local isReached = index == 0 or player.entity.level >= tonumber(row.conds:match("=(%d+)"))
  return { investment_type = 1, investment_index = index, investment_level = plan(player).drawn[index] or 0,
           investment_status = isReached and 2 or 1 }
end

local function planInfo(player)
  return PbInvestmentPlanInfo { investment_type = 1, investment_level = plan(player).level,
                                data = { entry(player, 0), entry(player, 1), entry(player, 2) } }
end

function invest.ACTION_INVESTMENT_PLAN_BASE_REQ(player) return planInfo(player) end
function on.levelled(player) invest.tell(player, "ACTION_INVESTMENT_PLAN_UPDATE_RESP", planInfo(player)) end

function invest.ACTION_INVESTMENT_PLAN_INVEST_REQ(player, level)
  local mine = plan(player)
  if level <= mine.level then refuse(ALREADY) end
  local before = tables.investment_plan[mine.level]
  spend(player, DIAMOND, tables.investment_plan[level].scale - (before and before.scale or 0))
  mine.level = level
  return planInfo(player)
end

local function worth(level, index)
  local row = tables.investment_plan[level]
  if not row then return 0 end
  return index == 0 and row.first_reback or row.rewards_rat[index] * row.scale // 100
end

function invest.ACTION_INVESTMENT_PLAN_REWARD_REQ(player, index)
  local mine, state = plan(player), entry(player, index)
  if state.investment_status ~= 2 or state.investment_level >= mine.level then refuse(ALREADY) end
  give(player, BOUND_DIAMOND, worth(mine.level, index) - worth(state.investment_level, index))
  mine.drawn[index] = mine.level
  return PbInvestmentPlanData(entry(player, index))
end

local function month(player) return player:saved("month", { drawn = {} }) end  -- its `day` is 1 when he invests
local function dayOf(player, day)
  local mine = month(player)
  local isDue = mine.day and day <= mine.day
  return { day = day, investment_status = mine.drawn[day] and 4 or isDue and 3 or 1 }
end

local function monthInfo(player)
  return PbMonthInvestmentInfo { investment_status = month(player).day and 2 or 1,
                                 data = { dayOf(player, 0), dayOf(player, 1), dayOf(player, 2) } }
end

function invest.ACTION_MONTH_INVESTMENT_BASE_REQ(player) return monthInfo(player) end

function invest.ACTION_MONTH_INVESTMENT_INVEST_REQ(player)
  if month(player).day then refuse(ALREADY) end
  spend(player, DIAMOND, 50)
  month(player).day = 1
  return monthInfo(player)
end

function on.newDay(player, lastDay)
  local mine = month(player)
  if not lastDay or not mine.day then return end
  mine.day = math.max(mine.day + serverDay() - lastDay, 1)  -- the clock may have been ahead when he invested
end

function invest.ACTION_MONTH_INVESTMENT_REWARD_REQ(player, day)
  if dayOf(player, day).investment_status ~= 3 then refuse(ALREADY) end
  for _, row in pairs(tables.month_investment) do
    if row.day == day then give(player, BOUND_DIAMOND, row.rewards) end
  end
  month(player).drawn[day] = true
  return PbMonthInvestmentData(dayOf(player, day))
end
