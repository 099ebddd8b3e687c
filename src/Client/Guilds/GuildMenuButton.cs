namespace Ardo.Guilds;

/// <summary>Menu entry that opens a page of the guild window.</summary>
public sealed class GuildMenuButton : Component
{
    public GuildUI.ePAGE m_ePage;

    /// <summary>Entries with the same number are shown without a gap between them.</summary>
    public int m_nGroup;

    public eFOR m_eFor;

    /// <summary>The guilds on whose pages the entry is visible.</summary>
    public enum eFOR
    {
        Everybody,
        AnyGuild,
        OwnGuild,
    }

    bool m_isHere;

    public Signal<GuildUI.ePAGE> Pressed { get; } = new();

    public bool IsFor(long guild) => m_eFor switch
    {
        eFOR.AnyGuild => guild != 0,
        eFOR.OwnGuild => GuildManager.Instance.IsMyGuild(guild),
        _ => true,
    };

    public void Mark(GuildUI.ePAGE page)
    {
        bool here = page == m_ePage
            || (m_ePage == GuildUI.ePAGE.GuildWar && page == GuildUI.ePAGE.WarSearch)
            || (m_ePage == GuildUI.ePAGE.AllianceMain
                && page is GuildUI.ePAGE.AllianceSearch or GuildUI.ePAGE.AllianceMember or GuildUI.ePAGE.AllianceLodgment);
        m_isHere = here;
        Node.Get<Toggle>()!.Set(here, notify: false);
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
