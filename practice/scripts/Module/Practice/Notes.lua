-- The pattern of a panel that is nothing but script: a note pad. main.lua registers it as "Practice.Notes".
-- The client calls the S_ functions of the object that Create answers, without the object in front of their arguments.

local parts = client.KComponentUtil

-- One row of the list; the list's ScriptName names this class.
NoteItem = {}

function NoteItem.New(node)
  local label = parts.GetChildComponent(node, "Label_txtNote", "eng.Text")
  local item, note
  return {
    S_ParseGameObj = function(component) item = component end,
    S_setData = function(data)
      note = data
      label.text = note
    end,
    S_getData = function() return note end,
    S_OnPointerClick = function() item:Click() end,
  }
end

Notes = { id = 9000 }

function Notes.Create(node)
  local input = parts.GetChildComponent(node, "Input_note", "KInputField")
  local add = parts.GetChildComponent(node, "Button_add", "KButton")
  local close = parts.GetChildComponent(node, "Button_close", "KButton")
  local list = parts.GetChildComponent(node, "ScrollView_notes/mask/content", "KList")
  local notes = { "A tap on a note removes it." }

  local function refresh()
    list:RemoveAll()
    client.KListLuaExtend.SetDataListByLuaTable(list, notes, "KLuaListItemBase", 0)
  end

  local function addNote(text)
    if type(text) == "string" and text ~= "" then table.insert(notes, text) end
    input.text = ""
    refresh()
  end

  list.ScriptName = "NoteItem"
  list:SetColumns(1)
  list.onItemClicked:AddListener(function(_, item)
    table.remove(notes, item.Index + 1)
    refresh()
  end)
  add.Label.text = "Add"
  add.clicked:add(function() addNote(input.text) end)
  close.clicked:add(function() client.ExtensionUtil.Close(Notes.id) end)

  return { S_OnShow = addNote, S_SetData = addNote }
end
