using Ardo.Realm.Social;
using ardo_msg_define;
using reward_meta;

namespace Ardo.Realm.Rules;

/// <summary>What a reward has come to for somebody, before he has it: so that it can be shown and given once, also later.</summary>
public sealed record RolledReward(List<AssetReward> Assets, List<(int Item, int Count)> Items)
{
    /// <summary>Rolls the chances of some rows of the table "reward".</summary>
    public static RolledReward Roll(Character character, GameData data, params IEnumerable<int> rewards)
    {
        List<reward_type_value> all = [.. rewards.SelectMany(reward => RewardRolls.Roll(reward, character, data, Random.Shared))];
        return new(
            [.. all.Where(one => one.Type != RewardType_e.item_meta_id).GroupBy(one => one.Type)
                .Select(kind => new AssetReward(kind.Key, kind.Sum(one => one.Value)))],
            [.. all.Where(one => one.Type == RewardType_e.item_meta_id).GroupBy(one => one.Value)
                .Select(kind => (kind.Key, kind.Sum(one => Math.Max(1, one.Count))))]);
    }

    public List<RewardInfo> AssetInfos => [.. Assets.Select(asset => new RewardInfo { Reward_type = asset.Type, Value = asset.Value })];

    public List<ItemInfo> ItemInfos => [.. Items.Select(thing => new ItemInfo { Item_meta_id = thing.Item, Item_count = thing.Count })];

    /// <summary>Hands it out.</summary>
    public void Give(Avatar avatar, GameServer server, GetItemPlace_e from = 0)
    {
        Rewards.Give(avatar, Assets, server);
        foreach ((int item, int count) in Items)
            server.Inventory.Give(avatar.Character, item, count, from);
    }

    /// <summary>Sends it to somebody, whether he is there or not: all of it lies in letters of this form, and nothing is no letter.</summary>
    public void Send(Character to, GameServer server, int form)
    {
        foreach (Letter letter in Letters(server, form))
            server.Mail.Send(to, letter);
    }

    /// <summary>The same for whichever of an account's characters takes it first.</summary>
    public void Send(Account to, GameServer server, int form)
    {
        foreach (Letter letter in Letters(server, form))
            server.Mail.Send(to, letter);
    }

    IEnumerable<Letter> Letters(GameServer server, int form)
    {
        if (Items.Count == 0 && Assets.Count > 0)
            yield return new() { FormId = form, Rewards = Assets };
        foreach ((int i, (int Item, int Count)[] some) in Items.Chunk(Letter.MaxItems).Index())
        {
            yield return new()
            {
                FormId = form, Rewards = i == 0 ? Assets : [],
                Items = [.. some.Select(thing => new Item { Id = server.Accounts.NextId(), MetaId = thing.Item, Count = thing.Count })],
            };
        }
    }
}
