using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists all alliances. The master of a guild without an alliance can create one here.</summary>
public sealed class AllianceSearch : GuildSearch
{
    const int ALLIANCE = 900984892;

    public override int Title => ALLIANCE;

    public override void Refresh()
    {
        base.Refresh();
        m_btnCreateGuild.DisabledReason = SearchGuildItem.AllianceProblem();
    }

    protected override bool CanFound => Guilds.PCAllianceDbId == 0 && Guilds.CheckPermission(GuildMemberGrade_e.Master);

    protected override void Ask(Query query, int start) =>
        NetworkManager.Instance?.cq_alliance_list(query.Name, query.AutoJoin, query.LimitLevel, start, GuildManager.SEARCH_GUILD_LIST_COUNT);

    protected override void ListenToResult()
    {
        On<Message.AllianceSearchResult>(message => SearchResult(message.listAlliances.Select(SearchGuildItem.GuildItem.Of), message.totalCount));
        // The guild has joined an alliance, so the alliance's own page replaces the search.
        On<Message.AllianceInfoUpdate>(message =>
        {
            if (Guilds.IsMyAlliance(message.allianceInfo.Db_id)) MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.AllianceMain, Guilds.PCGuildDbId));
        });
    }

    protected override void OnClickCreateGuild() =>
        UIManager.Instance?.Open<CreateAllianceUI, CreateGuildBaseUI.Param>(eUI_TYPE.CreateAlliance, new(CreateGuildBaseUI.ePOPUP_TYPE.Create));
}
