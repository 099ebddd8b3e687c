using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Guilds.Pages;

/// <summary>Lists all guilds. Players without a guild can join one or create their own.</summary>
public class GuildSearch : GuildBase
{
    const int LOOK_FOR = 52000219;

    public InputField m_inputSearch = null!;

    /// <summary>
    /// Filters for the next search: only guilds that accept applicants automatically, and only guilds that the player's level is high enough for.
    /// </summary>
    public Toggle m_btnAutoJoin = null!, m_btnLimitLevel = null!;

    public Button m_btnSearchGuild = null!;

    public RowPool<SearchGuildItem.GuildItem> m_reuseGrid = null!;

    /// <summary>Details of the selected guild.</summary>
    public SearchGuildItem m_plate = null!;

    public Button m_btnCreateGuild = null!;

    /// <summary>The query of the current list, which is repeated for its further pages.</summary>
    Query m_query;
    int m_guildTotalCount;

    protected readonly record struct Query(string Name, bool AutoJoin, bool LimitLevel);

    public override void Refresh()
    {
        m_btnCreateGuild.Active = CanFound;
        m_plate.Node.Active = m_reuseGrid.HasChosen;
        m_btnCreateGuild.normalSprite = m_reuseGrid.HasChosen ? "no_big" : "yes_big"; // while a guild is selected, joining it is the main action
        if (m_reuseGrid.ChosenData is { } chosen) m_plate.Set(chosen);
    }

    protected virtual bool CanFound => Guilds.PCGuildDbId == 0;

    protected virtual void Ask(Query query, int start) =>
        NetworkManager.Instance?.cq_guild_list(query.Name, query.AutoJoin, query.LimitLevel, start, GuildManager.SEARCH_GUILD_LIST_COUNT);

    protected virtual void ListenToResult() =>
        On<Message.GuildSearchResult>(message => SearchResult(message.listGuilds.Select(SearchGuildItem.GuildItem.Of), message.totalCount));

    protected void SearchResult(IEnumerable<SearchGuildItem.GuildItem> found, int totalCount)
    {
        m_guildTotalCount = totalCount;
        // A guild that has moved in the ranking may be in two pages of the result.
        m_reuseGrid.Fill(m_reuseGrid.Data.Concat(found).DistinctBy(guild => guild.DbId));
        if (!m_reuseGrid.HasChosen) m_reuseGrid.Choose(_ => true);
        Refresh();
    }

    protected override void Open()
    {
        On(m_reuseGrid.Chosen, _ => Refresh());
        On(m_reuseGrid.EndReached, () =>
        {
            if (m_reuseGrid.Data.Count < m_guildTotalCount) Ask(m_query, m_reuseGrid.Data.Count);
        });
        ListenToResult();
        m_inputSearch.Placeholder = LocalizeText.Translation(LOOK_FOR);
        OnClickSearchGuild();
    }

    [Bound]
    void OnClickSearchGuild()
    {
        m_query = new(m_inputSearch.Value.Trim(), m_btnAutoJoin.Value, m_btnLimitLevel.Value);
        m_guildTotalCount = 0;
        m_reuseGrid.Fill([]);
        m_reuseGrid.ScrollToStart();
        Refresh();
        Ask(m_query, 0);
    }

    [Bound]
    void OnClickRefresh()
    {
        m_inputSearch.Value = "";
        OnClickSearchGuild();
    }

    [Bound]
    protected virtual void OnClickCreateGuild() =>
        UIManager.Instance?.Open<CreateGuildUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateGuild, new(CreateGuildBaseUI.ePOPUP_TYPE.Create));
}
