using Ardo.Realm.Social;
using ardo_msg_define;
using item_meta;
using reward_meta;

namespace Ardo.Realm.Rules;

/// <summary>A reward that has been rolled for a character but not given yet. This way it can be shown first, or given later.</summary>
public sealed record RolledReward(List<AssetReward> Assets, List<(int Item, int Count)> Items)
{
    /// <summary>Rolls the rewards with these row IDs for a character.</summary>
    public static RolledReward Roll(Character character, GameServer server, params IEnumerable<int> rewards) =>
        Of(rewards.SelectMany(reward => RewardRolls.Roll(reward, character, server.Data, server.Random)));

    /// <summary>Combines entries that no longer depend on chance. Amounts and equal items are added up.</summary>
    public static RolledReward Of(IEnumerable<reward_type_value> entries)
    {
        List<reward_type_value> all = [.. entries];
        return new(
            [.. all.Where(one => one.Type != RewardType_e.item_meta_id && !HoldsId(one.Type)).GroupBy(one => one.Type)
                .Select(kind => new AssetReward(kind.Key, kind.Sum(one => one.Value))),
                .. all.Where(one => HoldsId(one.Type)).Select(one => new AssetReward(one.Type, one.Value))],
            [.. all.Where(one => one.Type == RewardType_e.item_meta_id).GroupBy(one => one.Value)
                .Select(kind => (kind.Key, kind.Sum(one => Math.Max(1, one.Count))))]);
    }

    public List<RewardInfo> AssetInfos => [.. Assets.Select(asset => new RewardInfo { Reward_type = asset.Type, Value = asset.Value })];

    public List<ItemInfo> ItemInfos => [.. Items.Select(thing => new ItemInfo { Item_meta_id = thing.Item, Item_count = thing.Count })];

    public void Give(Avatar avatar, GameServer server, GetItemPlace_e from = 0)
    {
        Rewards.Give(avatar, Assets, server, from);
        foreach ((int item, int count) in Items)
            server.Inventory.Give(avatar.Character, item, count, from);
    }

    /// <summary>
    /// Mails the reward to a character, whether online or not. <paramref name="form"/> is the ID of the mail form, and <paramref name="content"/> the value
    /// that its text contains. An empty reward sends no mail.
    /// </summary>
    public void Send(Character to, GameServer server, int form, string content = "")
    {
        foreach (Letter letter in Letters(server, form, content))
            server.Mail.Send(to, letter);
    }

    /// <summary>Mails the reward to an account. The first character that takes it from the mail gets it.</summary>
    public void Send(Account to, GameServer server, int form)
    {
        foreach (Letter letter in Letters(server, form))
            server.Mail.Send(to, letter);
    }

    /// <summary>Whether the value of such a reward is the ID of a row. Other values are amounts and can be added up.</summary>
    static bool HoldsId(RewardType_e type) => type is RewardType_e.costume_meta_id or RewardType_e.title or RewardType_e.emoticon
        or RewardType_e.reward_meta_id;

    /// <summary>Returns the mails that deliver the reward; several if it has more items than fit into one.</summary>
    internal IEnumerable<Letter> Letters(GameServer server, int form, string content = "")
    {
        if (Items.Count == 0 && Assets.Count > 0)
            yield return new() { FormId = form, Content = content, Rewards = Assets };
        // Equal items are added up, but those that don't stack have to be separate items.
        IEnumerable<(int Item, int Count)> stacks = Items.SelectMany(thing => server.Data.Find<item_data>(thing.Item) is { StackCount: <= 1 }
            ? Enumerable.Repeat((thing.Item, Count: 1), thing.Count) : [thing]);
        foreach ((int i, (int Item, int Count)[] some) in stacks.Chunk(Letter.MaxItems).Index())
        {
            yield return new()
            {
                FormId = form, Content = content, Rewards = i == 0 ? Assets : [],
                Items = [.. some.Select(thing => new Item { Id = server.Accounts.NextId(), MetaId = thing.Item, Count = thing.Count })],
            };
        }
    }
}
