-- Runs a module, and answers what it gives. A mistake in it costs that file alone: the log names the line.
return function(module)
  local isFine, answer = pcall(require, module)
  if isFine then return answer end
  client.eng.error(tostring(answer))
end
