namespace netstd soul_meta

struct soul_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey", dropped = "true")
  21: optional i32 meta_name_localkey
  3: optional string meta_note (text = "meta_note_localkey", dropped = "true")
  31: optional i32 meta_note_localkey
  4: optional string image_path
  6: optional i32 skill_meta_id
  8: optional i32 quest_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, soul_data> infos
}
