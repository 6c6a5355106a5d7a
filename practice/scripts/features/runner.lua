-- The rules of the runner, on maps/track: coins count, a hurdle costs a life, and the wolf before the line is shot.
-- Each component of the scene finds its class here by name; Module/Practice/RunnerPanel.lua shows the state.

local COIN, HURDLE = 1, 2  -- the Type of a barrier
local FINISH = 100
local FLINCH, FALL = 30, 45  -- actions of the figures
local Event = client.BehaviourEventType
local TOUCHED, RAN_INTO, LEADERLESS = Event.TriggerEnter.value, Event.CharacterCollider.value, Event.CheckTarget.value

Runner = { state = "away", coins = 0, lives = 0, runners = {} }  -- then "ready", "running", "won" or "lost"
function Runner.onChange() end  -- the panel puts its own here

local function setState(state)
  Runner.state = state
  for _, runner in ipairs(Runner.runners) do
    runner.MoveToggle = state == "running"
    runner:PlayActionFloat("Speed", state == "running" and 1 or 0)
  end
  Runner.onChange()
end

function Runner.go()
  if Runner.state == "ready" then return setState("running") end
  for _, runner in ipairs(Runner.runners) do
    if runner.node.pos.y < 0.2 then runner.JumpSpeed, runner.JumpPower, runner.Gravity = 0.22, 0.2, 0.2 end
  end
end

local function hurt(runner, barrier)
  barrier.node:active(false)
  runner:PlayAction(FLINCH)
  Runner.lives = Runner.lives - 1
  setState(Runner.lives > 0 and "running" or "lost")
end

local function dress(component, path)
  client.ObjectPool.Instance:GetGameObject(path, function(model)
    if component.isNone then return client.eng.destroy(model) end
    model:get("eng.CharacterController").enabled = false
    model.parent = component.node
    model.localPos, model.localEuler = client.Vec3(0, 0, 0), client.Vec3(0, 0, 0)
  end)
end

-- A class whose functions get their component first.
local function class(functions)
  return {
    New = function()
      local self
      local object = { S_Assign = function(component) self = component end }
      for name, body in pairs(functions) do
        object[name] = name == "S_SetEvent" and function(...) body(self, ...) end or function() body(self) end
      end
      return object
    end,
  }
end

LuaBroRunPlayerManager = class {
  S_Start = function(group)
    Runner.runners, Runner.coins, Runner.lives = group.node.parent:below("BroRunPlayer", false), 0, 3
    for _, runner in ipairs(Runner.runners) do runner.TargetParent = group.node end
    setState("ready")
  end,
  S_SetEvent = function(group, event)
    if event == LEADERLESS then group:SetTargetChild(Runner.runners[1].node) end
  end,
  S_Update = function(group)
    if Runner.state ~= "running" or group.node.pos.z <= FINISH then return end
    setState("won")
    client.PlayerAvatar.Player:ListRpcCall("mission_action_req", client.action_config.ACTION_FINISH_CLIENT_MISSION, { 1 })
  end,
  S_OnDestroy = function() Runner.state, Runner.runners = "away", {} end,
}

LuaBroRunPlayer = class {
  S_Start = function(runner) dress(runner, "characters/" .. runner.node.name .. ".prefab") end,
  S_SetEvent = function(runner, event, other)
    local barrier = event == RAN_INTO and other:get("BroRunBarrier")
    if barrier and barrier.Type == HURDLE then hurt(runner, barrier) end
  end,
}

LuaBroRunBarrier = class {
  S_Update = function(barrier)
    if barrier.Type == COIN then barrier.node:turn(client.Vec3(0, 120 * client.eng.delta(), 0)) end
  end,
  S_SetEvent = function(barrier, event, other)
    if event ~= TOUCHED or barrier.Type ~= COIN or not other:get("BroRunPlayer") then return end
    barrier.node:active(false)
    Runner.coins = Runner.coins + 1
    Runner.onChange()
  end,
}

local nextShot = 0

LuaBroRunEnemy = class {
  S_Start = function(wolf) dress(wolf, "characters/monster_wolf.prefab") end,
  S_Update = function(wolf)
    local leader, now = Runner.runners[1], client.eng.gameTime()
    if Runner.state ~= "running" or wolf.Hp <= 0 or now < nextShot then return end
    if wolf.node.pos.z - leader.node.pos.z > wolf.Aoi then return end
    nextShot = now + 0.4
    local arrow = client.eng.spawn(wolf.node.parent:find("arrow"), wolf.node.parent)
    arrow:get("BroRunBullet"):Shoot(leader.node, wolf.node, 30, 1)
  end,
  S_SetEvent = function(wolf, event, other)
    if event ~= TOUCHED or wolf.Hp <= 0 then return end
    if other:get("BroRunPlayer") then return hurt(other:get("BroRunPlayer"), wolf) end
    if not other:get("BroRunBullet") then return end
    client.eng.destroy(other)
    wolf.Hp = wolf.Hp - 1
    wolf:PlayAction(wolf.Hp > 0 and FLINCH or FALL)
  end,
}
