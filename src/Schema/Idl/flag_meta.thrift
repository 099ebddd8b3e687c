namespace netstd flag_meta

struct flag_data {
  1: optional i32 meta_id
  2: optional string meta_name
  21: optional string meta_note
  3: optional double range
  4: optional i32 interval
  5: optional i32 value
  51: optional i32 max_value
  6: optional i32 finish_value
  7: optional i32 finish_activate_meta_id
  8: optional i32 nonattendance_limit
  9: optional i32 nonattendance_find_value
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, flag_data> infos
}
