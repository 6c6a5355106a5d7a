-- As lib/enter, but on a new account: nothing that an earlier run has done to a character counts.
-- play("lib/fresh", day, hour, minute, second) sets the server's clock before the login, play("lib/fresh", "Eve") names
-- the character.

local first = ...
local name = type(first) == "string" and first or nil
play "lib/title"
if first and not name then server.clock(...) end
local account = server.newAccount()
server.prepare(account, name)
rewrite("Input_userName", account)
tap "Quick start"
play "lib/arrive"
return account
