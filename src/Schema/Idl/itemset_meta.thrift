namespace netstd itemset_meta

struct itemset_data {
  1: optional i32 meta_id
  2: optional string itemsetName (text = "itemsetName_localkey", dropped = "true")
  21: optional i32 itemsetName_localkey
  3: optional string description (text = "description_localkey", dropped = "true")
  31: optional i32 description_localkey
  4: optional string teg (text = "teg_localkey", dropped = "true")
  41: optional i32 teg_localkey
  6: optional string itemsetEffect
  7: optional list<i32> itemsetSkills
  8: optional list<i32> itemset_buff_ids
  9: optional string icon_name
  10: optional string icon_color
  11: optional i32 sort_index
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, itemset_data> infos
}
