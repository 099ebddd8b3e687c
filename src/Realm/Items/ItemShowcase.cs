using ardo_msg_area;
using ardo_msg_inventory;

namespace Ardo.Realm.Items;

/// <summary>Lets players show an item to nearby players, and answers who has crafted an item.</summary>
public sealed class ItemShowcase(GameServer server) : IFeature
{
    const int MaxShowsASecond = 2;

    // ID of the item that each character has shown last, by character ID. Removed when the player disconnects.
    readonly RollbackDictionary<long, long> m_shown = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.OnContact<cq_proud_item>(Show);
        handlers.On<cq_proud_item_info>(Tell);
        handlers.On<cq_item_detail>(NameMaker);
        server.Disconnected += player => m_shown.Remove(player.Session?.Character?.Id ?? 0);
    }

    void Show(Player player, cq_proud_item request)
    {
        if (player.Avatar is not { } avatar)
            return;
        bool ends = request.Item_db_id == 0;
        if (!ends && (avatar.Character.Items.Find(request.Item_db_id) is null || !avatar.Shows.Allow(server.Now, MaxShowsASecond)))
        {
            player.Refuse<sa_proud_item>(ResultCode_e.ITEM_USE_INFO_NOT_FOUND);
            return;
        }
        if (!ends)
            m_shown[avatar.Character.Id] = request.Item_db_id;
        player.Send(new sa_proud_item { Item_db_id = request.Item_db_id });
        // Without a list of items, this message tells the clients that the player has stopped showing an item. An empty list would mean that the shown item no
        // longer exists.
        if (ends)
            avatar.Zone.Broadcast(avatar, new sa_proud_item_info { Unit_instant_id = avatar.Id });
        else
            avatar.Zone.Broadcast(avatar, new sn_proud_item { Unit_instant_id = avatar.Id });
    }

    /// <summary>Sends the shown item and its socket item; an empty list if the item no longer exists.</summary>
    void Tell(Player player, cq_proud_item_info request)
    {
        Character? owner = player.Avatar?.Zone.Avatars.FirstOrDefault(avatar => avatar.Id == request.Unit_instant_id)?.Character;
        Item? thing = owner?.Items.Find(m_shown.GetValueOrDefault(owner.Id)), jewel = owner?.Items.Find(thing?.LinkId ?? 0);
        player.Send(new sa_proud_item_info
        {
            Unit_instant_id = request.Unit_instant_id, Items = [.. new[] { thing, jewel }.OfType<Item>().Select(CharacterInfoBuilder.Info)],
        });
    }

    void NameMaker(Player player, cq_item_detail request) => player.Send(new sa_item_detail
    {
        Item_dbid = request.Item_dbid, Maker_pc_db_id = request.Maker_pc_dbid, Maker_name = server.Accounts.FindCharacter(request.Maker_pc_dbid)?.Name ?? "",
    });
}
