using reward_meta;

namespace Ardo.Realm.Quests;

/// <summary>Lists the content of a reward, so that clients can show it before it is given.</summary>
static class RewardPreview
{
    /// <summary>Returns a reward's content. If <paramref name="character"/> is given, the content has the items for that character's class.</summary>
    public static RewardGroup Of(GameData data, int reward, Character? character = null)
    {
        RewardGroup group = new() { Items = [] };
        foreach (reward_type_value entry in data.Find<reward_data>(reward)?.Reward_type_value_list ?? [])
        {
            switch (entry.Type)
            {
                case RewardType_e.exp:
                    group.Exp += entry.Value;
                    break;
                case RewardType_e.gold:
                    group.Gold += entry.Value;
                    break;
                case RewardType_e.diamond:
                    group.Jewel += entry.Value;
                    break;
                case RewardType_e.repute_point:
                    group.Repute_point += entry.Value;
                    break;
                case RewardType_e.maribelpoint:
                    group.Maribel_point += entry.Value;
                    break;
                case RewardType_e.title:
                    (group.Title_metaids ??= []).Add(entry.Value);
                    break;
                case RewardType_e.item_meta_id:
                    group.Items.Add(new() { Item_meta_id = entry.Value, Item_count = Math.Max(1, entry.Count) });
                    break;
                case RewardType_e.costume_meta_id or RewardType_e.emoticon:
                    group.Reward_info = new() { Reward_type = entry.Type, Value = entry.Value };
                    break;
                case RewardType_e.rewardgroup_meta_id when character is not null && RewardRolls.GuaranteedItem(entry.Value, character, data) is { } thing:
                    group.Items.Add(new() { Item_meta_id = thing, Item_count = 1 });
                    break;
                default:
                    // For each other type of points or tickets, the record has a field with the same name as the type.
                    if (group.GetRecordType().Find(entry.Type.ToString()) is { Type.Kind: ValueKind.I32 } own)
                        group.SetField(own.Index, (int)(group.GetField(own.Index) ?? 0) + entry.Value);
                    else
                        group.Reward_info ??= new() { Reward_type = entry.Type, Value = entry.Value };
                    break;
            }
        }
        return group;
    }
}
