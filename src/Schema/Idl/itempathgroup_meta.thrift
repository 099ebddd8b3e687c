namespace netstd itempathgroup_meta

struct itempathgroup_data {
  1: optional i32 meta_id
  11: optional string meta_name (text = "meta_name_localkey")
  111: optional i32 meta_name_localkey
  2: optional string meta_note (text = "meta_note_localkey")
  22: optional i32 meta_note_localkey
  3: optional i32 itempath_id
  4: optional list<i32> item_meta_ids
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, itempathgroup_data> infos
}
