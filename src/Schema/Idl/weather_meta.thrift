namespace netstd weather_meta

enum WeatherType_e {
  _BEGIN = 0
  Sunny = 1
  Cloud = 2
  Rain = 3
  Snow = 4
  _END = 5
}

struct weather_data {
  1: optional i32 meta_id
  2: optional string meta_name
  3: optional i32 weather_type
  4: optional i32 weather_probability
  5: optional string sky_path
  6: optional string effect_path
  7: optional i32 farm_time
  8: optional i32 bait_effciency_growth
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, weather_data> infos
}
