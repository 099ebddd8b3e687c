using System.Runtime.CompilerServices;
using Ardo.Realm.Quests;
using Ardo.Wire;
using fishing_meta;
using gimmick_meta;
using item_meta;
using quest_meta;
using reward_meta;
using rewardgroup_meta;
using rewarditem_meta;

namespace Ardo.Realm.Fishing;

/// <summary>Finds fishing spots and rolls the fish that are caught there.</summary>
sealed class FishingSpots(GameServer server)
{
    static readonly ConditionalWeakTable<Zone, Creature[]> s_spots = [];

    ILookup<int, int>? m_sought;

    GameData Data => server.Data;

    /// <summary>Fish that quests require, with the ids of these quests. Only characters who have such a quest can catch them.</summary>
    ILookup<int, int> Sought => m_sought ??= Data.Rows<quest_data>().Values
        .SelectMany(quest => Objective.Of(quest)
        .Where(objective => objective.Kind == QuestCategory_e.Collect && Data.Find<item_data>(objective.Target)?.Item_type == ItemType_e.Fish)
            .Select(objective => (objective.Target, quest.Meta_id)))
        .ToLookup(wanted => wanted.Target, wanted => wanted.Meta_id);

    /// <summary>Returns the nearest fishing spot in range of a character; null if there is none.</summary>
    public static Creature? Before(Avatar avatar) =>
        s_spots.GetValue(avatar.Zone, zone => [.. zone.Creatures.Where(unit => RowOf(unit, zone.Data) is not null)])
        .Where(spot => spot.Position.DistanceTo(avatar.Position) <= RowOf(spot, avatar.Zone.Data)!.Casting_range)
        .MinBy(spot => spot.Position.DistanceTo(avatar.Position));

    static gimmick_data? RowOf(Creature unit, GameData data) =>
        unit.Row.UnitType == unit_meta.UnitType_e.Gimmick && data.Find<gimmick_data>(unit.Row.Unit_ex_meta_id) is { Type: GimmickType_e.Fishing } row
            ? row : null;

    /// <summary>Rolls a fish that lives here and takes this bait, with the chances of the bait's table; 0 if there is none.</summary>
    public int Draw(Character character, Creature spot, fishing_data bait)
    {
        HashSet<int> here = [.. FishOf(spot.Row.Reward_meta_id).Select(fish => fish.Item_meta_id)];
        IEnumerable<RewardItem> biting = FishOf(Rises(spot) ? bait.Activate_reward_meta_id : bait.Default_reward_meta_id)
            .Where(fish => here.Contains(fish.Item_meta_id) && Meets(character, fish.Item_meta_id));
        return WeightedChoice.Draw(biting, fish => fish.Weight_rate, server.Random)?.Item_meta_id ?? 0;
    }

    /// <summary>
    /// Called after a catch. Sometimes makes the fishing spot active for a while: it then has other fish, and all players nearby see the change.
    /// </summary>
    public void Stir(Creature spot, fishing_data bait)
    {
        if (Rises(spot) || server.Random.Next(10_000) >= bait.Gimmick_activate_rate)
            return;
        Zone zone = spot.Zone;
        zone.SetVariables(spot, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Open));
        zone.After(TimeSpan.FromMilliseconds(RowOf(spot, zone.Data)!.Cooltime),
            () => zone.SetVariables(spot, (SyncVar.GIMMICK_OBJECT_STATE, (int)ObjectStateType_e.Close)));
    }

    static bool Rises(Creature spot) => spot.Variables.GetValueOrDefault(SyncVar.GIMMICK_OBJECT_STATE) == (int)ObjectStateType_e.Open;

    bool Meets(Character character, int fish) =>
        !Sought.Contains(fish) || character.Get<QuestLog>().Running.Exists(quest => !quest.Rewardable && Sought[fish].Contains(quest.Id));

    IEnumerable<RewardItem> FishOf(int reward) => (Data.Find<reward_data>(reward)?.Reward_type_value_list ?? [])
        .Where(entry => entry.Type == RewardType_e.rewardgroup_meta_id)
        .SelectMany(entry => Data.Find<rewardgroup_data>(entry.Value)?.Rewardgroup_list ?? [])
        .SelectMany(match => Data.Find<rewarditem_data>(match.Rewarditem_meta_id)?.Reward_items ?? []);
}
