namespace netstd mapitem_meta

struct mapitem_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  3: optional double range
  4: optional i32 buff_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, mapitem_data> infos
}
