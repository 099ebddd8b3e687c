namespace netstd petmating_meta

struct petmating_data {
  1: optional i32 meta_id
  11: optional string meta_note
  2: optional i32 pet_a_meta_id
  3: optional i32 pet_b_meta_id
  4: optional i32 petbaby_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, petmating_data> infos
}
