using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>Lists the guilds in a territory battle and their alliances.</summary>
public sealed class GuildTerritoryUI_InGameBoard : UIBase2D, IUIParam<UIEmptyParam>
{
    const int AGREED = 52000495, REFUSED = 52000496, LEFT = 52000512;

    public RowPool<alliance_team_info> m_otherTeams = null!;

    static GuildManager Guilds => GuildManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildTerritoryInGameBoard;

    public override void Initialize()
    {
        On<Message.GuildTerritoryUpdateGameInfo>(UpdateTeamInfos);
        On<Message.GuildTerritoryBattleSlotUpdate>(UpdateTeamInfos);
        On<Message.GuildTerritoryReceiveAllience>(message =>
        {
            if (GuildOf(message.teamNumber) is not { } guild) return;
            void Answer(bool agrees) => NetworkManager.Instance?.ca_territory_alliance(message.teamNumber, message.teamID, agrees);
            RequestBoxUI.OpenRequestWindow(new RequestBoxUI.GuildTerritoryAlly(GuildWarSchedule.TruceSeconds, () => Answer(true), () => Answer(false),
                guild.Name ?? "", guild.Emblem));
        });
        On<Message.GuildTerritoryAllienceResult>(message =>
        {
            Guilds.EndAsking();
            // A refusal from the player's own team means that a former ally has left the team.
            int text = message.result ? AGREED : message.teamNumber == Guilds.MyTerritoryTeamNumber ? LEFT : REFUSED;
            if (GuildOf(message.teamNumber) is { } guild) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(text, Label.Escape(guild.Name ?? "")));
        });
    }

    public void Set(UIEmptyParam param) => UpdateTeamInfos();

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    /// <summary>Lists the guilds of the battle, except for disbanded guilds, which have no data.</summary>
    void UpdateTeamInfos() => m_otherTeams.Fill(Guilds.MyTerritoryTeamNumber == 0 ? []
        : Guilds.ListTeamInfos.Where(team => Guilds.GetTerritoryGuildInfoFromDbId(team.Guild_db_id) is not null));

    /// <summary>Returns the guild that has this team number, ignoring the player's own guild; null if there is none.</summary>
    static GuildInfoMinimal? GuildOf(int team) =>
        Guilds.ListTeamInfos.Find(one => one.Team_no == team && !Guilds.IsMyGuild(one.Guild_db_id)) is { } found
            ? Guilds.GetTerritoryGuildInfoFromDbId(found.Guild_db_id)?.Guild_info : null;
}
