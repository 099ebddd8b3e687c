using Ardo.Data;
using Ardo.People;
using Ardo.World;
using ardo_msg_rank;
using ardo_msg_social;

namespace Ardo.Rankings;

/// <summary>One of the first three of a season leaderboard, shown with a 3D view of the character.</summary>
public sealed class SeasonAwardPlace : Component
{
    const int LEVEL = 22121, POINTS = 23229, NO_GUILD = 85987;

    public CharacterStage m_playerView = null!;
    public Label lbLevel = null!, lbName = null!, lbGuildName = null!;

    /// <summary>The emblem of the character's guild.</summary>
    public Sprite m_sprSign = null!;

    /// <summary>The emblem of a guild, in place of a character.</summary>
    public Sprite m_sprGuildMark = null!;

    public void Hide()
    {
        m_playerView.Release();
        Node.Active = false;
    }

    /// <summary>Shows an entry. If the character's appearance is unknown, only the texts are shown.</summary>
    public void SetInfo(rank_info info, other_pc_db_info? look)
    {
        Node.Active = true;
        bool isGuild = RankRow.IsGuild(info);
        lbLevel.Text = $"{LocalizeText.Translation(LEVEL)} {(isGuild ? info.Guild_level : info.Character_level)}";
        lbName.Text = Label.Escape(info.Name ?? "");
        lbGuildName.Text = isGuild ? LocalizeText.Translation(POINTS, UiFormat.Number(info.Rank_point_64))
            : info.Guild_db_id > 0 ? $"Lv.{info.Guild_level} {Label.Escape(info.Guild_name ?? "")}" : LocalizeText.Translation(NO_GUILD);
        (m_sprGuildMark.Active, m_sprSign.Active) = (isGuild, !isGuild && info.Guild_db_id > 0);
        GuildMarks.SetGuildMark(isGuild ? m_sprGuildMark : m_sprSign, info.Guild_emblem);
        if (look is null) return;
        UnitData.CostumeEquipInfo clothes = UnitData.CostumeEquipInfo.GetCostumeEquipInfo(look.Costume, look.Meta_id, look.EquipItemInfoList ?? [],
            look.Default_equip_items, bMyCharacter: true);
        m_playerView.Show(view => view.Set(PlayerView.Param.Of(
            look.Meta_id, look.HairColorIndex, look.EyeColorIndex, look.SkinColorIndex, look.EquipItemInfoList ?? [], clothes, "", bViewChair: false,
            bLayerSet: true, bUseSystemCostume: true)));
    }
}
