using ardo_msg_area;
using ardo_msg_define;
using item_meta;

namespace Ardo.Realm.Items;

/// <summary>Announces to all players that a player has got a very rare item.</summary>
public sealed class RareItemNotices(GameServer server) : IFeature
{
    (GetItemPlace_e Place, int Id) m_from;

    /// <summary>Runs <paramref name="give"/>. If it hands out rare items, they are announced with the given monster or random box as their source.</summary>
    public void From(GetItemPlace_e place, int id, Action give)
    {
        m_from = (place, id);
        try
        {
            give();
        }
        finally
        {
            m_from = default;
        }
    }

    public void Register(RequestHandlers handlers) => server.DeedReported += (avatar, deed, id, _) =>
    {
        if (deed == QuestCategory_e.Collect && server.Data.Find<item_data>(id) is { } row
            && row.Grade >= (row.Item_type == ItemType_e.EquipNormal ? ItemGrade_e.Unique : ItemGrade_e.Legend))
            Tell(avatar, id);
    };

    void Tell(Avatar avatar, int item)
    {
        bool made = avatar.Character.Items.LastOrDefault(thing => thing.MetaId == item)?.MakerId == avatar.Character.Id;
        (GetItemPlace_e place, int id) = made ? (GetItemPlace_e.GetItemPlace_Making, 0) : m_from.Id != 0 ? m_from
            : avatar.Zone.Run is Dungeons.DungeonRun && Dungeons.DungeonStep.Of(avatar.Zone.Row.Meta_id, server.Data) is { } run
            ? (GetItemPlace_e.GetItemPlace_Dungeon, run.Dungeon.Meta_id) : default;
        foreach (Avatar other in server.Avatars)
        {
            other.Player.Send(new sn_notify_get_special_item
            {
                Place_type = place, Place_meta_id = id, Item_meta_id = item, Character_name = avatar.Character.Name,
            });
        }
    }
}
