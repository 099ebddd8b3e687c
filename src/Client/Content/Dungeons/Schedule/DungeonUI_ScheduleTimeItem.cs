using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>A cell of the schedule: the events that begin at a certain time of a certain day, if any. Highlighted while such an event is open.</summary>
public sealed class DungeonUI_ScheduleTimeItem : Row<active_info[]>
{
    public Sprite m_ground = null!;
    public TextureWidget m_texPicture = null!;
    public RowPool<active_info> m_list = null!;

    protected override void Show(active_info[] openings)
    {
        m_ground.Active = openings.Length > 0;
        m_ground.SpriteName = openings.Any(MiniGameManager.IsOpen) ? "card_on" : "card";
        m_texPicture.Texture = openings is [var first, ..] && PictureOf(first) is { } picture ? RuntimeObjectManager.Instance?.Load<Texture>(picture) : null;
        m_list.Fill(openings);
    }

    static string? PictureOf(active_info info) => MetaTable.Instance.Get<zone_data>(info.Event_zone_meta_id)?.Type switch
    {
        AreaType_e.MiniGame when MetaTable.Instance.Get<minigame_data>(info.Zone_ex_meta_id) is { } game => ConfigData.IMAGE_MINIGAME_PATH + game.Dungeon_image,
        AreaType_e.Dungeon when MetaTable.Instance.Get<dungeon_data>(info.Zone_ex_meta_id) is { } dungeon =>
            ConfigData.IMAGE_DUNGEON_PATH + dungeon.Dungeon_image,
        _ => null,
    };
}
