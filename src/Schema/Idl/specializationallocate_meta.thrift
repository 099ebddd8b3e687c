namespace netstd specializationallocate_meta

struct allocate_data {
  1: optional i32 allocate_index
  2: optional i32 need_point
  3: optional i32 acc_point
  4: optional i32 ability_meta_id
}

struct specializationallocate_data {
  1: optional i32 meta_id
  2: optional string meta_name (text = "meta_name_localkey")
  21: optional i32 meta_name_localkey
  3: optional list<allocate_data> allocate_list
  4: optional string icon
  5: optional i32 stat
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, specializationallocate_data> infos
}
