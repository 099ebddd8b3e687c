namespace netstd collectionbook_meta

include "ardo_define.thrift"
include "ardo_msg_define.thrift"

enum collectionType_e {
  Normal = 1
  Set = 2
}

struct collectionbook_data {
  1: optional i32 meta_id
  2: optional ardo_msg_define.bookcategory_e category
  3: optional collectionType_e type
  31: optional ardo_define.JobType_e job
  4: optional string SetName (text = "SetName_localkey", dropped = "true")
  40: optional i32 SetName_localkey
  5: optional list<i32> item_list
  6: optional list<i32> setitem_list
  7: optional i32 reward_meta_id
  8: optional string collection_image
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, collectionbook_data> infos
}
