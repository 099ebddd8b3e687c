namespace netstd tooltip_meta

struct tooltip_data {
  1: optional i32 meta_id
  2: optional string ToolTip_name (text = "ToolTip_name_localkey", dropped = "true")
  21: optional i32 ToolTip_name_localkey
  3: optional string ToolTip_note (text = "ToolTip_note_localkey", dropped = "true")
  31: optional i32 ToolTip_note_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, tooltip_data> infos
}
