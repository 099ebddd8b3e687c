namespace netstd auctioncategory_meta

include "ardo_define.thrift"

struct auctionsubcategory {
  1: optional i16 sub_category
  2: optional string name (text = "name_localkey")
  3: optional i32 name_localkey
  4: optional ardo_define.JobType_e job_type
}

struct auctioncategory_data {
  1: optional i32 meta_id
  2: optional i16 category
  4: optional string name (text = "name_localkey")
  5: optional i32 name_localkey
  6: optional string path
  7: optional list<auctionsubcategory> sub_category_list
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, auctioncategory_data> infos
}
