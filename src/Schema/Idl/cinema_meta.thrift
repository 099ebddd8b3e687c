namespace netstd cinema_meta

struct cinema_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional string meta_note
  4: optional list<i32> dialogues
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, cinema_data> infos
}
