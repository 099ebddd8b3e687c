namespace netstd reinforcematerial_meta

struct rate_value_info {
  1: optional i32 enhance_value
  2: optional i32 rate
}

struct reinforcematerial_data {
  1: optional i32 meta_id
  2: optional list<rate_value_info> success_rate_values
  3: optional list<rate_value_info> fail_rate_values
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, reinforcematerial_data> infos
}
