-- The runner, with the rules of scripts/features/runner.lua.

play "lib/enter"
play "lib/runner"
