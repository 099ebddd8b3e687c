namespace netstd specializationenhance_meta

struct specializationenhance_data {
  1: optional i32 meta_id
  11: optional i32 milestone
  2: optional i32 enhance_level
  3: optional i32 need_user_level
  4: optional i32 get_point
  51: optional i32 money_type
  52: optional i32 money_value
  6: optional list<i32> material_data_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, specializationenhance_data> infos
}
