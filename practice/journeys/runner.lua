-- The runner, with the rules of scripts/runner.lua.

play "lib/enter"
play "lib/runner"
