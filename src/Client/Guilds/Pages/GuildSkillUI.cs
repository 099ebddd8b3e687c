/*
 * Keeps a copy of the guild's buffs, which the server sends in full once requested and then one by
 * one as they change. Each message updates the copy and calls Refresh, which rebuilds the tabs and
 * shows only the skills of the chosen tab's group. Choosing a tab takes the same path.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_guild;
using guild_meta;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the guild skills, which cost guild gold and help all members.</summary>
public sealed class GuildSkillUI : GuildBase
{
    const int SKILLS = 52000242;

    /// <summary>A tab for each group of skills.</summary>
    public RowPool<GuildMenuTabItem.Category> m_gridTabs = null!;

    public RowPool<GuildSkillItem.BuffItem> m_reuseGrid = null!;

    List<guild_buff> m_listGuildBuffs = [];

    public override DisplayUIType_e Assets => DisplayUIType_e.Guild_Buff;

    static List<GuildBuff> Rows => GuildLookups.GuildMetaData?.Buffs ?? [];

    public override void Refresh()
    {
        // A group's position in the order of the table rows is also its index for the unlock
        // check, so reordering the rows changes which tab is locked. Level 0 marks an unlocked
        // tab.
        m_gridTabs.Fill(Rows.Select(row => row.Group).Distinct().Select((group, i) => new GuildMenuTabItem.Category((int)group,
            LocalizeText.Translation(SKILLS), Guilds.IsLock(GuildUnlockType_e.BuffTab, i) ? GuildManager.GetUnlockLevel(GuildUnlockType_e.BuffTab, i) : 0)));
        if (!m_gridTabs.HasChosen) m_gridTabs.Choose(tab => tab.UnlockLevel == 0);
        // A skill without a table row yields null here and thus matches no chosen tab.
        m_reuseGrid.Fill(GuildSkillItem.BuffItem.All(m_listGuildBuffs, Guilds.GuildInfo?.Level ?? 0)
            .Where(skill => (int?)Rows.Find(row => row.Buff_meta_id == skill.buffMeta.Meta_id)?.Group == m_gridTabs.ChosenData?.Value));
    }

    /// <summary>
    /// Matches no tab, so that the next Refresh finds none chosen and picks an unlocked one.
    /// </summary>
    protected override void ShowFirstTab() => m_gridTabs.Choose(_ => false);

    protected override void Open()
    {
        On(m_gridTabs.Chosen, _ => Refresh());
        On<Message.GuildBuffList>(message =>
        {
            m_listGuildBuffs = [.. message.listBuffInfos];
            Refresh();
        });
        On<Message.GuildBuffUpdate>(message =>
        {
            // Removing the old entry first keeps one entry for each buff id.
            m_listGuildBuffs.RemoveAll(buff => buff.Buff_meta_id == message.buffInfo.Buff_meta_id);
            m_listGuildBuffs.Add(message.buffInfo);
            Refresh();
        });
        Repeat(1, m_reuseGrid.Refresh);
        NetworkManager.Instance?.cq_guild_buff_list(Guilds.PCGuildDbId);
    }
}
