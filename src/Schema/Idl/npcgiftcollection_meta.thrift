namespace netstd npcgiftcollection_meta

struct npcgift {
  2: optional i32 npcgift_meta_id
}

struct npcgiftcollection_data {
  1: optional i32 meta_id
  2: optional i32 Type
  3: optional list<npcgift> npcgift_list
  4: optional i32 emoticon_meta_id
  5: optional string emoticon_description
  6: optional string tip_name
  7: optional string tip_note
  8: optional i32 rewardstep_meta_id
  9: optional string collection_name (text = "collection_name_localkey", dropped = "true")
  10: optional i32 collection_name_localkey
}

struct container {
  3: optional i32 build_id
  2: optional map<i32, npcgiftcollection_data> infos
}
