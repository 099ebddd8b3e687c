namespace netstd worldMoveCharge_meta

struct worldMoveCharge_data {
  1: optional i32 meta_id
  2: optional string stepName
  3: optional string description
  4: optional i32 step
  5: optional i32 minTurnValue
  6: optional i32 maxTurnValue
  7: optional i32 goldCharge
  8: optional string IconPath
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, worldMoveCharge_data> infos
}
