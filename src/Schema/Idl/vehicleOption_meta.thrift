namespace netstd vehicleOption_meta

include "ardo_define.thrift"

struct vehicleOption_data {
  1: optional i32 meta_id
  2: optional string stepName
  3: optional string description
  4: optional ardo_define.StatType_e optionType
  5: optional i32 optionStartValue
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, vehicleOption_data> infos
}
