/*
 * Fills the loading screen of a guild war with the war's type and, if a battle slot is known, both
 * guilds. OnOpen reads the slot from the guild model and lets the model's Turn decide which guild
 * goes to which side, as GuildWarSides does for the score display. GetLoadingMeta works separately
 * from the slot and picks the loading row through the current zone.
 */
using Ardo.Data;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define_guild;
using guildwar_meta;
using loading_meta;

namespace Ardo.Guilds;

/// <summary>Loading screen of guild wars, with both guilds. In territory battles more than two guilds take part, so none is shown.</summary>
public sealed class LoadingGuildUI : LoadingBaseUI
{
    public Sprite m_sprWarIcon = null!;
    public Label m_lbWarType = null!;
    public GuildInfo m_guildBlue = new(), m_guildRed = new();

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoadingGuild;

    protected override void OnOpen()
    {
        base.OnOpen();
        BattleSlotInfo? war = GuildManager.Model.BattleSlotInfo;
        // Without a battle slot the type comes from the battle's meta row, and if that is missing
        // too, it is 0.
        GuildWarType_e kind = war?.Guildwar_type ?? GuildLookups.BattleMeta?.Guild_war_type ?? 0;
        m_sprWarIcon.SpriteName = GuildManager.GetWarIcon(kind);
        m_lbWarType.Text = GuildManager.GetWarName(kind);
        m_guildBlue.m_objSide.Active = m_guildRed.m_objSide.Active = war is not null;
        if (war?.Other_guild_info is not { } other || GuildManager.Instance.GuildInfo is not { } own) return;
        (GuildInfo left, GuildInfo right) = GuildManager.Model.Turn(m_guildBlue, m_guildRed);
        left.Set(own.Emblem, own.Level, own.Name);
        right.Set(other.Emblem, other.Level, other.Name);
    }

    /// <summary>
    /// The zone's extra meta id is looked up as a war id, and a loading row fits if its
    /// Guildwar_list contains that id. An id without a war row gives null.
    /// </summary>
    protected override loading_data? GetLoadingMeta() =>
        MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Zone_ex_meta_id ?? 0) is { Meta_id: var war }
            ? LoadingLookups.First(ConditionType_e.GUILD_WAR, row => row.Guildwar_list?.Contains(war) == true) : null;

    /// <summary>Display of one of the two guilds.</summary>
    public sealed class GuildInfo
    {
        public Node m_objSide = null!;
        public Sprite m_sprMark = null!;
        public Label m_lbName = null!;

        public void Set(int emblem, int level, string name)
        {
            m_lbName.Text = $"Lv.{level} {name}";
            // An emblem without a meta row leaves the sprite unchanged.
            if (GuildMarks.GetMetaEmblemInfo(emblem) is { } sign) m_sprMark.SpriteName = sign.Path;
        }
    }
}
