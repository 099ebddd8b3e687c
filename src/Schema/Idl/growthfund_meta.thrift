namespace netstd growthfund_meta

struct growthfund_data {
  1: optional i32 meta_id
  2: optional string meta_note
  3: optional string img_path
  4: optional string description (text = "description_localkey", plain = "true")
  5: optional i32 description_localkey
  6: optional i32 achieve_level
  7: optional i32 reward_meta_id
  8: optional i32 store_meta_id
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, growthfund_data> infos
}
