namespace netstd transcendadd_meta

struct transcendadd_data {
  1: optional i32 meta_id
  13: optional string meta_name
  3: optional i32 add_probability
  4: optional i16 star_count
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, transcendadd_data> infos
}
