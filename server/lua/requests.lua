-- Requests that carry an action id and a table of arguments, and their answers: (action id, error id, ...).
--   local arena = actions("arena_req", "OnArenaResp")
--   function arena.ACTION_ARENA_BUY_TIMES_REQ(player, count) ... end      or arena[203]
-- A value that stands before the table, such as whom a friend's request is for, is the handler's first argument:
--   function friends.FRIEND_DEL(player, dbid) ... end
-- What the handler returns follows the error id 0 in the answer; `false` means that there is no answer. What refuse() is
-- given beside the error id follows that.
--   arena.tell(player, "ACTION_ARENA_RANK_REQ", message)                  an answer that nobody asked for
--   arena.fail(player, "ACTION_ARENA_RANK_REQ", 5403)                     the same, with an error, and more if need be
--   answerUnasked(player, "arena_req", "ACTION_ARENA_RANK_REQ")           as if he had asked; a refusal is no answer
-- on.granted(player, id) hears of each that was not refused, before its answer goes out.
-- on.refused(player, answer, errorId, id) hears of the others, behind the answer.
-- Several files may name the same request, each for its own actions.

local handlers = {}  -- by request and action id
local refusals = {}  -- error ids by action id

function actionId(action) return math.tointeger(action) or host.actionId(action) end

-- Ends the handler of an action, and answers with this error id; without one there is no answer.
function refuse(errorId, ...) error({ errorId = errorId, more = { ... } }) end

-- The next request of this kind is refused, whatever it asks for.
function refuseNext(action, errorId) refusals[actionId(action)] = errorId end

local function fail(player, answer, id, errorId, ...)
  player:call(answer, id, errorId, ...)
  fire("refused", player, answer, errorId, id)
end

local function pass(player, answer, id, isDone, result, ...)
  if isDone and result ~= false then player:call(answer, id, 0, result, ...) end
end

local function reply(player, answer, id, isDone, result, ...)
  if isDone then fire("granted", player, id) end  -- first, for what the client draws with the answer
  pass(player, answer, id, isDone, result, ...)
  if not isDone and type(result) == "table" and result.errorId then
    fail(player, answer, id, result.errorId, table.unpack(result.more))
  end
end

function answerUnasked(player, request, action, ...)
  local id = actionId(action)
  local handler = handlers[request][id]
  pass(player, handler.answer, id, host.guarded(handler.run, player, ...))
end

-- The values, and behind them what the table at their end holds.
local function inOneRow(...)
  local all = { ... }
  local last = table.remove(all)
  for _, argument in ipairs(type(last) == "table" and last or { last }) do table.insert(all, argument) end
  return table.unpack(all)
end

local function listen(request)
  handlers[request] = {}
  on[request] = function(player, id, ...)
    local handler = handlers[request][id]
    if not handler then return print("unanswered:", request, id) end
    local errorId = refusals[id]
    refusals[id] = nil
    if errorId then return fail(player, handler.answer, id, errorId) end
    reply(player, handler.answer, id, host.guarded(handler.run, player, inOneRow(...)))
  end
end

function actions(request, answer)
  if not handlers[request] then listen(request) end
  local function tell(player, action, ...) player:call(answer, actionId(action), 0, ...) end
  local function tellError(player, action, ...) fail(player, answer, actionId(action), ...) end
  return setmetatable({ tell = tell, fail = tellError }, {
    __newindex = function(_, action, run) handlers[request][actionId(action)] = { run = run, answer = answer } end,
  })
end
