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
    public static void Give(Avatar avatar, int reward, GameServer server)
    {
        foreach (reward_type_value entry in server.Data.Find<reward_data>(reward)?.Reward_type_value_list ?? [])
        {
            switch (entry.Type)
            {
                case RewardType_e.exp:
                    GiveExperience(avatar, entry.Value, server.Data);
                    break;
                case RewardType_e.gold:
                    avatar.Character.Gold += Math.Max(0, entry.Value);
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
        avatar.Zone.Change(avatar, [.. new[] { SyncVar.PC_EXP1, SyncVar.PC_EXP2, SyncVar.PC_GOLD1, SyncVar.PC_GOLD2, SyncVar.UNIT_LEVEL, SyncVar.UNIT_MAXHP, SyncVar.UNIT_HP, SyncVar.PC_COMBAT_POWER }
            .Select(v => (v, avatar.Variables[v]))]);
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
            avatar.Strength = Stats.Of(character, data);
            avatar.Variables[SyncVar.PC_COMBAT_POWER] = Stats.Power(character, data);
            avatar.MaxHp = Stats.MaxHp(character, data);
            avatar.Hp = avatar.MaxHp;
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
