using Ardo.Realm.Quests;
using ardo_msg_define;
using ardo_msg_event;
using item_meta;
using npcgiftcollection_meta;
using npclike_meta;

namespace Ardo.Realm.Social;

/// <summary>
/// The affection of NPCs for characters. It rises with the first conversation of a day and with gifts. How much a gift is worth depends on the NPC.
/// </summary>
public sealed class NpcLikes(GameServer server) : IFeature
{
    /// <summary>Affection points for the first conversation of a day.</summary>
    public const int Word = 5;

    /// <summary>Maximum number of gifts that an NPC accepts in a day.</summary>
    public const int GiftsADay = 3;

    const int Whole = 100;

    readonly IReadOnlyDictionary<int, npclike_data> m_cards = server.Data.Rows<npclike_data>().Values.Where(row => int.TryParse(row.Npc_unit_meta_id, out _))
        .DistinctBy(row => row.Npc_unit_meta_id).ToDictionary(row => int.Parse(row.Npc_unit_meta_id, System.Globalization.CultureInfo.InvariantCulture));

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_npclike_list>((player, _) =>
            player.Send(new sa_npclike_list { Npclike_list = [.. Of(player.Session!.Character!).All.Select(friend => Info(friend.Key, friend.Value))] }));
        handlers.On<cq_npclike_update>(Change);
        server.DeedReported += Greet;
        server.Get<ConductRewards>().Kinds[ConductReward_e.NpcLike] = Collected;
    }

    /// <summary>Returns an NPC's affection points for a character. <paramref name="card"/> is the NPC's row ID in the table "npclike".</summary>
    internal static int ValueOf(Character character, int card) => Of(character).All.GetValueOrDefault(card)?.Value ?? 0;

    static NpcLikeState Of(Character character) => character.Get<NpcLikeState>();

    static npc_like Info(int card, NpcLike npcLike) => new() { Meta_id = card, Favor_value = npcLike.Value, Artworkflag = npcLike.Posture };

    DateTime Today => server.Calendar.Today;

    void Greet(Avatar avatar, QuestCategory_e deed, int unit, int count)
    {
        if (deed != QuestCategory_e.Meeting || !m_cards.TryGetValue(unit, out npclike_data? row))
            return;
        NpcLikeState own = Of(avatar.Character);
        if (!own.All.TryGetValue(row.Meta_id, out NpcLike? npcLike))
        {
            own.All[row.Meta_id] = npcLike = new();
            avatar.Player.Send(new sn_npclike_add { Npc_meta_id = row.Meta_id });
        }
        if (npcLike.Spoken >= Today || npcLike.Value >= row.Like_exp)
            return;
        npcLike.Spoken = Today;
        Grow(avatar.Player, row, npcLike, Word);
    }

    void Change(Player player, cq_npclike_update request)
    {
        Character character = player.Session!.Character!;
        if (server.Data.Find<npclike_data>(request.Npc_meta_id) is not { } row || !Of(character).All.TryGetValue(row.Meta_id, out NpcLike? npcLike))
            player.Refuse<sa_npclike_update>(ResultCode_e.NPCLIKE_META_ID);
        else if (request.Gift_item_dbid != 0)
            Give(player, character, row, npcLike, request.Gift_item_dbid);
        else if (npcLike.Value < row.Like_exp || request.Artwork_flag is not (0 or 1))
            player.Refuse<sa_npclike_update>(ResultCode_e.INVALID_PARAMETER);
        else
        {
            npcLike.Posture = request.Artwork_flag;
            Grow(player, row, npcLike, 0);
        }
    }

    /// <summary>Gives an item to an NPC. The character keeps it if the NPC doesn't like it, or already has the maximum of affection points.</summary>
    void Give(Player player, Character character, npclike_data row, NpcLike npcLike, long id)
    {
        if (character.Items.Find(id) is not { } item || server.Data.Find<item_data>(item.MetaId) is not { Item_type: ItemType_e.LikeGift } gift)
        {
            player.Refuse<sa_npclike_update>(ResultCode_e.ITEM_NOT_FOUND);
            return;
        }
        int worth = gift.Extra_value * (row.Like_lists?.Find(like => like.Type == (int)gift.EquipgroupType)?.Like_point ?? 0);
        if (worth == 0 || npcLike.Value >= row.Like_exp)
        {
            player.Refuse<sa_npclike_update>(ResultCode_e.ITEM_FIND_VALUE);
            return;
        }
        (npcLike.Gifts, npcLike.Given) = (npcLike.Given >= Today ? npcLike.Gifts : 0, Today);
        if (npcLike.Gifts >= GiftsADay)
        {
            player.Refuse<sa_npclike_update>(ResultCode_e.ITEM_GIVE_ERROR);
            return;
        }
        npcLike.Gifts++;
        server.ReportDeed(player.Avatar!, QuestCategory_e.Gift, row.Meta_id, 1);
        server.Inventory.Take(character, item, 1);
        Grow(player, row, npcLike, worth);
    }

    static void Grow(Player player, npclike_data row, NpcLike npcLike, int worth)
    {
        npcLike.Value = Math.Min(row.Like_exp, npcLike.Value + worth);
        player.Send(new sa_npclike_update { Npc_meta_id = row.Meta_id, Favor_value = npcLike.Value, Artwork_flag = npcLike.Posture });
    }

    /// <summary>Returns how many gifts of a collection the character has received from NPCs, and the row ID of the reward steps.</summary>
    (int Done, int Steps) Collected(Character character, int collection)
    {
        if (server.Data.Find<npcgiftcollection_data>(collection) is not { } pack)
            return (0, 0);
        HashSet<int> given = [.. Of(character).All.Select(friend => (Row: server.Data.Find<npclike_data>(friend.Key), friend.Value.Value))
            .Where(friend => friend.Row is not null)
            .SelectMany(friend => (friend.Row!.Like_rewards ?? []).Where(reward => (long)friend.Value * Whole >= (long)reward.Like_num * friend.Row.Like_exp)
                .Select(reward => reward.Gift_meta_id))];
        return ((pack.Npcgift_list ?? []).Count(gift => given.Contains(gift.Npcgift_meta_id)), pack.Rewardstep_meta_id);
    }
}
