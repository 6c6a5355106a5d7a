-- English has blanks between its words. By itself the client expects none, as in its own language: the lines of the chat
-- end anywhere, and a number stands right before its noun.

local function widthOf(text) return client.TextBlock.GetTextContentSize(text).x end

-- A word that no line can hold is cut by the client, and the words around it with it.
local function inLines(text, width)
  local line, fits = "", true
  local lines = text:gsub("(%s*)(%S+)", function(blank, word)
    fits = fits and widthOf(word) <= width
    line = blank:find("\n") and word or line .. blank .. word
    if widthOf(line) <= width then return end
    line = word
    return "\n" .. word
  end)
  return fits and lines or text
end

-- Behind a face or a link only the client knows how much room is left.
local createText
createText = replace("TextBlock.CreateTextElement", function(block, text)
  local isFirst = block.Content:sub(1, #text) == text
  return createText(block, isFirst and inLines(text, block.MaxWidth) or text)
end)

local showBoxes
showBoxes = replace("ModuleMarry.MarryPandoraView.SetBoxData", function(view, boxes)
  showBoxes(view, boxes)
  local label = client.KComponentUtil.GetChildComponent(view.node, "Container_goumailide/Label_txtbangzhuan", "eng.Text")
  label.text = label.text:gsub("^(%d+)(%a)", "%1 %2")
end)
