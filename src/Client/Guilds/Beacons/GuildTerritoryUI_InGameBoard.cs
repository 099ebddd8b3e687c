using Ardo.Ui;
using ardo_msg_territory;

namespace Ardo.Guilds;

/// <summary>Who fights for a beacon.</summary>
public sealed class GuildTerritoryUI_InGameBoard : UIBase2D, IUIParam<UIEmptyParam>
{
    public RowPool<alliance_team_info> m_otherTeams = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildTerritoryInGameBoard;

    public override void Initialize() => On<Message.GuildTerritoryUpdateGameInfo>(UpdateTeamInfos);

    public void Set(UIEmptyParam param) => UpdateTeamInfos();

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    void UpdateTeamInfos() => m_otherTeams.Fill(GuildManager.Instance.ListTeamInfos);
}
