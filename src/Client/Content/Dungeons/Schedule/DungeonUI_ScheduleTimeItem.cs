using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using dungeon_meta;
using minigame_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>What opens at one time of one day, and until when; nothing for a free place.</summary>
public sealed class DungeonUI_ScheduleTimeItem : Row<active_info[]>
{
    public Widget m_ground = null!;
    public TextureWidget m_texPicture = null!;
    public Label m_lbGameTitle = null!, m_lbTime = null!;

    protected override void Show(active_info[] openings)
    {
        m_ground.Active = openings.Length > 0;
        m_texPicture.Texture = openings is [var one, ..] && PictureOf(one) is { } picture ? RuntimeObjectManager.Instance?.Load<Texture>(picture) : null;
        m_lbGameTitle.Text = string.Join('\n', openings.Select(TitleOf).Where(title => title != "").Distinct());
        m_lbTime.Text = openings is [var first, ..]
            ? $"{TimeManager.ToLocal(new(first.Open_time)):HH:mm} – {TimeManager.ToLocal(new(first.Close_time)):HH:mm}" : "";
    }

    static string? PictureOf(active_info info) => MetaTable.Instance.Get<zone_data>(info.Event_zone_meta_id)?.Type switch
    {
        AreaType_e.MiniGame when MetaTable.Instance.Get<minigame_data>(info.Zone_ex_meta_id) is { } game => ConfigData.IMAGE_MINIGAME_PATH + game.Dungeon_image,
        AreaType_e.Dungeon when MetaTable.Instance.Get<dungeon_data>(info.Zone_ex_meta_id) is { } dungeon =>
            "bundle/ui/texture/dungeon/" + dungeon.Dungeon_image,
        _ => null,
    };

    static string TitleOf(active_info info) => MetaTable.Instance.Get<zone_data>(info.Event_zone_meta_id)?.Type switch
    {
        AreaType_e.MiniGame => MetaTable.Instance.Get<minigame_data>(info.Zone_ex_meta_id)?.Title ?? "",
        AreaType_e.Dungeon => MetaTable.Instance.Get<dungeon_data>(info.Zone_ex_meta_id)?.Title ?? "",
        _ => "",
    };
}
