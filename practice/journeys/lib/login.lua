-- From the start to an account on the game server: play("lib/login" [, account]). Without a name it is a new one, so
-- the creation of a character follows.

local account = ... or server.newAccount()
play "lib/title"
rewrite("Input_userName", account)
press "Return"  -- in the account, as "Enter the game" does
expect(function() return client.TessikWorld.Player.name == account end, "the account's attachment")
expect(function() return client.SelectRoleManager.Instance.isCreateScene end, "the scene of the characters")
gone "LoadBar_bg"
see "Button_kaishiyouxi"
stage "account attached"
return account
