namespace netstd tip_meta

struct tip_data {
  1: optional i32 meta_id
  2: optional string tip_string
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, tip_data> infos
}
