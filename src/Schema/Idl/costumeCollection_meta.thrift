namespace netstd costumeCollection_meta

include "ardo_define.thrift"

enum collectionType_e {
  _BEGIN = 0
  costume = 1
  Item = 2
  vehicle = 3
  pet = 4
  character = 5
  Itempath = 6
  _END = 7
}

enum collectionGrade_e {
  normal = 0
  quality = 1
}

struct collections_data {
  1: optional collectionType_e collection_type
  2: optional i32 collection_id
}

struct position_data {
  1: optional collectionType_e position_type
  2: optional i32 position_id
  3: optional double x
  4: optional double y
  5: optional double z
  6: optional i32 rotation
}

struct costumeCollection_data {
  1: optional i32 Meta_ID
  20: optional ardo_define.Milestone milestone
  2: optional string Name (text = "Name_localkey", dropped = "true")
  21: optional i32 Name_localkey
  3: optional string Description
  31: optional i32 character_meta_id
  4: optional list<collections_data> collections
  41: optional list<position_data> positions
  5: optional i32 reward_Ability_Id
  6: optional i32 reward_meta_id
  7: optional string icon_file_name
  8: optional collectionGrade_e collectionGrade
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, costumeCollection_data> infos
}
