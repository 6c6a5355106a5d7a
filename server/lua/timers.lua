-- The server's clock. In tests it moves with the client's frames.

-- The client knows zones of whole hours only: in one with half an hour the server's clock is ahead by that half.
local zone = host.secondsEast()
secondsEast = zone // 3600 * 3600
local time, began = 0, os.time() + zone % 3600
local timers = {}  -- the next one last

local Timer = {}
Timer.__index = Timer
function Timer:stop() self.isStopped = true end
function Timer:left() return self.due - time end  -- seconds until it runs

local function schedule(timer, due)
  timer.due = due
  local place = #timers + 1
  while place > 1 and timers[place - 1].due <= due do place = place - 1 end
  table.insert(timers, place, timer)
  return timer
end

-- Seconds since 1970, with their fraction.
function now() return began + time end

-- For journeys to a certain moment. Timers keep the time that they have left.
function setClock(moment) began = moment - time end

-- The function gets its timer.
function after(seconds, action)
  return schedule(setmetatable({ action = action }, Timer), time + math.max(seconds, 0.001))
end

function every(seconds, action)
  local timer = after(seconds, action)
  timer.period = math.max(seconds, 0.001)
  return timer
end

function host.advance(seconds)
  local last, hasRun = time + seconds, false
  while #timers > 0 and timers[#timers].due <= last do
    local timer = table.remove(timers)
    time = timer.due
    if not timer.isStopped then
      hasRun = true
      -- One that fails would do so again and again.
      if host.guarded(timer.action, timer) and timer.period then schedule(timer, time + timer.period) end
    end
  end
  time = last
  if hasRun then host.save() end
end
