using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>
/// Shows a guild in a territory battle; the territory's owner has an icon beside the name. The leader of the player's guild can form and end alliances with the
/// other guilds.
/// </summary>
public sealed class GuildTerritoryTeamItem : Row<alliance_team_info>
{
    const int ALLY = 52000490, ALLY_WITH = 52000491, BREAK = 52000492, BREAK_WITH = 52000493;
    const int IS_FRIEND = 52000495, IS_ENEMY = 52000512, FRIEND = 52000560, ENEMY = 52000561;

    static readonly Color s_ours = new(0x77 / 255f, 0xEC / 255f, 0x83 / 255f), s_theirs = new(1, 0x9A / 255f, 0x8C / 255f);

    public Sprite m_sprMark = null!;
    public Label m_lbTeamName = null!, m_lbPoint = null!, m_lbWaitForResponse = null!;
    public Node m_objKeeper = null!;
    public Button m_btnAlly = null!, m_btnBreakAlly = null!;

    static GuildManager Guilds => GuildManager.Instance;

    battle_slot_guild_info? Side => Guilds.GetTerritoryGuildInfoFromDbId(Data.Guild_db_id);

    GuildInfoMinimal? Guild => Side?.Guild_info;

    protected override void Show(alliance_team_info team)
    {
        GuildMarks.SetGuildMark(m_sprMark, Guild?.Emblem ?? 0);
        m_lbTeamName.Text = Label.Escape(Guild?.Name ?? "");
        bool isFriend = team.Team_no == Guilds.MyTerritoryTeamNumber;
        m_lbPoint.Text = $"Lv.{Guild?.Level}  {UiFormat.Number(Side?.Point)}"
            + (Guilds.IsMyGuild(team.Guild_db_id) ? "" : $"  {LocalizeText.Translation(isFriend ? FRIEND : ENEMY)}");
        m_lbTeamName.Color = isFriend ? s_ours : s_theirs;
        m_objKeeper.Active = Guilds.TerritoryBattleSlotInfo?.Defend_guild_info?.Guild_info?.Db_id == team.Guild_db_id;
        bool canManage = Guilds.LeadsTerritoryBattle && !Guilds.IsMyGuild(team.Guild_db_id), isAsked = canManage && !isFriend
            && Guilds.IsAsked(team.Guild_db_id);
        m_btnAlly.DisabledReason = canManage ? Guilds.TerritoryAllyProblem : "";
        (m_btnAlly.Active, m_btnBreakAlly.Active, m_lbWaitForResponse.Active) = (canManage && !isFriend && !isAsked, canManage && isFriend, isAsked);
    }

    [Bound]
    void OnClickAlly() => Ask(ALLY, ALLY_WITH, breaks: false, team =>
    {
        Guilds.AskForTerritoryAlly(team);
        Show(Data);
    });

    [Bound]
    void OnClickBreakAlly() => Ask(BREAK, BREAK_WITH, breaks: true, team => NetworkManager.Instance?.cq_territory_alliance(team.Team_no, false));

    /// <summary>
    /// Asks for confirmation. The team is looked up again afterwards, because the row may show another guild by then and the guild's team number may have
    /// changed. If the guild has changed sides meanwhile, the player is only told so.
    /// </summary>
    void Ask(int title, int question, bool breaks, Action<alliance_team_info> deed)
    {
        (long guild, string name) = (Data.Guild_db_id, Label.Escape(Guild?.Name ?? ""));
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(title), LocalizeText.Translation(question, name), () =>
        {
            if (Guilds.ListTeamInfos.Find(team => team.Guild_db_id == guild) is not { } team) return;
            if (team.Team_no == Guilds.MyTerritoryTeamNumber == breaks) deed(team);
            else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(breaks ? IS_ENEMY : IS_FRIEND, name));
        });
    }
}
