/*
 * Lists the teams known to GuildManager and handles offers of alliance between them. Initialize
 * registers the handlers, and Set fills the list on opening; later updates fill it again. An offer
 * becomes a question whose answer goes to the server, and the outcome arrives as a separate
 * message that is shown as a notice.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>Who fights for a beacon, and who fights at whose side.</summary>
public sealed class GuildTerritoryUI_InGameBoard : UIBase2D, IUIParam<UIEmptyParam>
{
    const int ALLY = 52000490, THEY_ASK = 52000494, AGREED = 52000495, REFUSED = 52000496;

    public RowPool<alliance_team_info> m_otherTeams = null!;

    static GuildManager Guilds => GuildManager.Instance;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildTerritoryInGameBoard;

    public override void Initialize()
    {
        On<Message.GuildTerritoryUpdateGameInfo>(UpdateTeamInfos);
        On<Message.GuildTerritoryReceiveAllience>(message =>
        {
            // An offer is dropped without a reply if its team isn't in the list, belongs to the
            // own guild or has no known name.
            if (NameOf(message.teamNumber) is not { } name) return;
            void Answer(bool agrees) => NetworkManager.Instance?.ca_territory_alliance(message.teamNumber, message.teamID, agrees);
            // Both buttons send an answer, so a refusal reaches the server too. Number and id go
            // back as they came, to tell it which offer is meant.
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(ALLY), LocalizeText.Translation(THEY_ASK, name), () => Answer(true), () => Answer(false));
        });
        On<Message.GuildTerritoryAllienceResult>(message =>
        {
            // Uses the same lookup as the offer, so a result for an unknown team shows no notice.
            if (NameOf(message.teamNumber) is { } name) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(message.result ? AGREED : REFUSED, name));
        });
    }

    public void Set(UIEmptyParam param) => UpdateTeamInfos();

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    void UpdateTeamInfos() => m_otherTeams.Fill(Guilds.ListTeamInfos);

    /// <summary>The guild of a team; none when nobody fights under that number.</summary>
    static string? NameOf(int team) =>
        Guilds.ListTeamInfos.Find(one => one.Team_no == team && !Guilds.IsMyGuild(one.Guild_db_id)) is { } found
        && Guilds.GetTerritoryGuildInfoFromDbId(found.Guild_db_id)?.Guild_info?.Name is { } name ? Label.Escape(name) : null;
}
