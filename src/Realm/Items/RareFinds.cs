/*
 * Announces rare items to all players in the realm when a character collects one. Register listens
 * for Collect deeds and filters by grade: equipment counts from Unique, anything else from Legend.
 * Tell then works out the source and sends the notice.
 */
using ardo_msg_area;
using ardo_msg_define;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Whoever comes by something that hardly anybody has is talked about in the whole realm.</summary>
public sealed class RareFinds(GameServer server) : IFeature
{
    public void Register(Handlers handlers) => server.Achieved += (avatar, deed, id, _) =>
    {
        if (deed == QuestCategory_e.Collect && server.Data.Find<item_data>(id) is { } row
            && row.Grade >= (row.Item_type == ItemType_e.EquipNormal ? ItemGrade_e.Unique : ItemGrade_e.Legend))
            Tell(avatar, id);
    };

    void Tell(Avatar avatar, int item)
    {
        // The deed carries only a meta ID, so the maker is read from the last matching item that
        // the character holds. Having made it outranks a dungeon as the source.
        bool made = avatar.Character.Items.LastOrDefault(thing => thing.MetaId == item)?.MakerId == avatar.Character.Id;
        int dungeon = made || avatar.Zone.Run is not Dungeons.DungeonRun
            ? 0 : Dungeons.DungeonPlace.Of(avatar.Zone.Row.Meta_id, server.Data)?.Dungeon.Meta_id ?? 0;
        foreach (Player player in server.Players.Where(player => player.Avatar is not null))
        {
            player.Send(new sn_notify_get_special_item
            {
                Place_type = made ? GetItemPlace_e.GetItemPlace_Making : dungeon != 0 ? GetItemPlace_e.GetItemPlace_Dungeon : 0, Place_meta_id = dungeon,
                Item_meta_id = item, Character_name = avatar.Character.Name,
            });
        }
    }
}
