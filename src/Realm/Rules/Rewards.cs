using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_inventory;
using characterlevel_meta;
using item_meta;
using reward_meta;

namespace Ardo.Realm.Rules;

/// <summary>Hands out what a deed earns: experience with the levels it brings, gold and things.</summary>
internal static class Rewards
{
    /// <summary>Who has done less of the damage than one in so many helps for nothing.</summary>
    private const int LeastShare = 20;

    /// <summary>Pays everybody who had his part in a creature's fall, each the whole reward with luck of his own.</summary>
    public static void Share(Creature creature, Zone zone, GameServer server)
    {
        long all = creature.Wounds.Values.Sum();
        foreach (Avatar avatar in zone.Avatars.Where(a => creature.Wounds.GetValueOrDefault(a.Character.Id) * LeastShare >= Math.Max(1, all)).ToArray())
        {
            Give(avatar, creature.Row.Reward_meta_id, server, StatType_e.FieldExp_Rate);
            server.Achieve(avatar, QuestCategory_e.Hunt, creature.Row.Meta_id, 1);
        }
    }

    /// <param name="avatar">Who earns it.</param>
    /// <param name="reward">The row that says what; its chances are rolled.</param>
    /// <param name="server">Where.</param>
    /// <param name="learns">The value that makes somebody learn more by such a deed.</param>
    public static void Give(Avatar avatar, int reward, GameServer server, StatType_e learns = StatType_e.QuestExp_Rate)
    {
        Strength gained = Stats.Gained(avatar.Character, server.Data);
        foreach (reward_type_value entry in Drops.Roll(reward, avatar.Character, server.Data, Random.Shared))
        {
            switch (entry.Type)
            {
                case RewardType_e.exp:
                    GiveExperience(avatar, (int)(entry.Value * gained.Share(learns)), server.Data);
                    break;
                case RewardType_e.gold:
                    avatar.Character.Gold += Math.Max(0, (long)(entry.Value * gained.Share(StatType_e.GainGold_Rate)));
                    break;
                case RewardType_e.diamond:
                    avatar.Character.Diamond += Math.Max(0, entry.Value);
                    avatar.Zone.Change(avatar, (SyncVar.PC_DIAMOND, avatar.Character.Diamond));
                    break;
                case RewardType_e.item_meta_id:
                    GiveItem(avatar, entry.Value, Math.Max(1, entry.Count), server);
                    break;
            }
        }
        avatar.Set64(SyncVar.PC_EXP1, avatar.Character.Exp);
        avatar.Set64(SyncVar.PC_GOLD1, avatar.Character.Gold);
        Stats.Tell(avatar, SyncVar.PC_EXP1, SyncVar.PC_EXP2, SyncVar.PC_GOLD1, SyncVar.PC_GOLD2, SyncVar.UNIT_LEVEL);
    }

    private static void GiveExperience(Avatar avatar, int value, GameData data)
    {
        Character character = avatar.Character;
        character.Exp += Math.Max(0, value);
        // A level's row holds the whole experience at which it ends.
        while (character.Level < data.Limits.LevelMax && data.Find<characterlevel_data>(character.Level) is { MaxExp: > 0 } row && character.Exp >= row.MaxExp)
        {
            character.Level++;
            avatar.Variables[SyncVar.UNIT_LEVEL] = character.Level;
            Stats.Set(avatar, data);
            // Learning raises nobody from the ground.
            avatar.Hp = avatar.IsDead ? 0 : avatar.MaxHp;
        }
    }

    private static void GiveItem(Avatar avatar, int metaId, int count, GameServer server)
    {
        if (server.Data.Find<item_data>(metaId) is not { } row)
            return;
        Character character = avatar.Character;
        Item? item = row.StackCount > 1 ? character.Items.Find(i => i.MetaId == metaId && i.Count + count <= row.StackCount) : null;
        if (item is null)
        {
            if (character.Items.Count >= Avatar.InventorySize)
                return;
            item = new() { Id = server.Accounts.NextId(), MetaId = metaId, Count = 0 };
            character.Items.Add(item);
        }
        item.Count += count;
        avatar.Player.Send(Id_e.sn_items_add, new sn_items_add { Items = [Snapshot.Info(item)] });
        server.Achieve(avatar, QuestCategory_e.Collect, metaId, count);
    }
}
