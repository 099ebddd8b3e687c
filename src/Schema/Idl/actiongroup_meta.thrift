namespace netstd actiongroup_meta

struct actiongroup_data {
  1: optional i32 meta_id
  2: optional list<i32> action_meta_ids
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, actiongroup_data> infos
}
