using ardo_msg_inventory;
using item_meta;
using socketitem_meta;

namespace Ardo.Realm.Sockets;

/// <summary>Awakens socket items. An awakened item belongs to a set. The more items of a set a character wears, the larger is the set's bonus.</summary>
public sealed class SocketItemAwakening(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers) => handlers.On<cq_socketitem_awaken>(Awaken);

    /// <summary>Draws one of the sets that a material can give. All sets have the same chance.</summary>
    internal static int Draw(awakenitem_material_item material, Random random) =>
        WeightedChoice.Draw(material.Random_itemset_infos ?? [], _ => 1, random)?.Itemset_meta_id ?? 0;

    void Awaken(Player player, cq_socketitem_awaken request)
    {
        Character character = player.Session!.Character!;
        Item? jewel = character.Items.Find(request.Item_db_id), with = character.Items.Find(request.Material_item_db_ids?.FirstOrDefault() ?? 0);
        socketitem_data? kind = server.Data.Find<item_data>(jewel?.MetaId ?? 0) is { Item_type: ItemType_e.SocketItem } row
            ? server.Data.Find<socketitem_data>(row.Extra_value) : null;
        if (jewel is null || with is null || kind?.Awakenitem_material_items?.Find(material => material.Item_meta_id == with.MetaId) is not { } wish)
        {
            player.Refuse<sa_socketitem_awaken>(ResultCode_e.SOCKETITEM_AWAKEN);
            return;
        }
        if (!server.Wallet.Pay(character, Price.Gold(kind.Awakeitem_need_gold), Price.Of(with.MetaId, wish.Item_count)))
        {
            player.Refuse<sa_socketitem_awaken>(ResultCode_e.NOT_ENOUGH_MONEY);
            return;
        }
        jewel.Awaken = Draw(wish, server.Random);
        // The message needn't list the used materials, since the client learns about them from the inventory messages.
        player.Send(new sa_socketitem_awaken { Item_db_id = jewel.Id, Awaken_itemset_meta_id = jewel.Awaken, Material_iteminfos = [] });
        if (player.Avatar is not { } avatar)
            return;
        Stats.Update(avatar, server.Data);
        server.ReportDeed(avatar, QuestCategory_e.AwakeningDragonJewel, jewel.MetaId, 1);
    }
}
