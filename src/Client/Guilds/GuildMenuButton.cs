using Ardo.Menus;
using ardo_define;

namespace Ardo.Guilds;

/// <summary>Menu entry that opens a page of the guild window.</summary>
public sealed class GuildMenuButton : Component
{
    public GuildUI.ePAGE m_ePage;

    /// <summary>Entries with the same number are shown without a gap between them.</summary>
    public int m_nGroup;

    public eFOR m_eFor;

    /// <summary>The entry is locked until this content opens.</summary>
    public DisplayUIType_e m_eContents;

    /// <summary>Whether the entry is hidden during the waiting time after leaving a guild.</summary>
    public bool m_bWaits;

    /// <summary>The guilds on whose pages the entry is visible.</summary>
    public enum eFOR
    {
        Everybody,
        AnyGuild,
        OwnGuild,
    }

    bool m_isHere;

    public Signal<GuildUI.ePAGE> Pressed { get; } = new();

    public bool IsFor(long guild) => !(m_bWaits && GuildManager.Instance.IsContentsWaitState()) && m_eFor switch
    {
        eFOR.AnyGuild => guild != 0,
        eFOR.OwnGuild => GuildManager.Instance.IsMyGuild(guild),
        _ => true,
    };

    public void Mark(GuildUI.ePAGE page)
    {
        bool here = page == m_ePage
            || (m_ePage == GuildUI.ePAGE.GuildWar && page is GuildUI.ePAGE.WarSearch or GuildUI.ePAGE.WarTerritory)
            || (m_ePage == GuildUI.ePAGE.RaidMain && page is GuildUI.ePAGE.RaidSelect or GuildUI.ePAGE.RaidInfo or GuildUI.ePAGE.DungeonInfo)
            || (m_ePage == GuildUI.ePAGE.AllianceMain
                && page is GuildUI.ePAGE.AllianceSearch or GuildUI.ePAGE.AllianceMember or GuildUI.ePAGE.AllianceLodgment);
        m_isHere = here;
        Node.Get<Toggle>()!.Set(here, notify: false);
        Node.Get<Toggle>()!.DisabledReason = ContentsOpenManager.Instance.GetLockReason(m_eContents);
    }

    protected override void OnCreated()
    {
        Toggle toggle = Node.Get<Toggle>()!;
        toggle.Changed.Add(() =>
        {
            bool pressed = toggle.Value != m_isHere;
            // The click alone doesn't select the entry: the toggle changes only when the page has really opened.
            toggle.Set(m_isHere, notify: false);
            if (pressed) Pressed.Invoke(m_ePage);
        });
    }
}
