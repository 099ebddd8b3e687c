namespace netstd timeContactBreakTime_meta

struct timeContactBreakTime_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional i32 level
  5: optional i32 breakTimeExp
  6: optional i32 breakTimeExpMax
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, timeContactBreakTime_data> infos
}
