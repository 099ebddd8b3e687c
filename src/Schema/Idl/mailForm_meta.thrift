namespace netstd mailForm_meta

struct mailForm_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string mailTitle (text = "mailTitle_localkey", dropped = "true")
  31: optional i32 mailTitle_localkey
  4: optional string mailContents (text = "mailContents_localkey", dropped = "true")
  41: optional i32 mailContents_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, mailForm_data> infos
}
