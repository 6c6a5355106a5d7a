-- The runner, with the rules of scripts/features/runner.lua.

play "lib/fresh"
play "lib/runner"
