namespace netstd taking_meta

include "ardo_define.thrift"

struct taking_meta_info {
  1: optional ardo_define.Milestone milestone
  2: optional string takingName (text = "takingName_localkey")
  3: optional i32 takingName_localkey
}

struct taking_data {
  1: optional i32 meta_id
  5: optional string itemName
  6: optional list<taking_meta_info> taking_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, taking_data> infos
}
