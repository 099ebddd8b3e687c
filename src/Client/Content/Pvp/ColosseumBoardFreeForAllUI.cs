/*
 * Extends the common match board with a ranking that is refilled by score messages, and with a
 * kill log and a player score that Set prepares.
 */
using Ardo.Ui;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>The board of a free-for-all match: ranking, kill log and the player's score.</summary>
public sealed class ColosseumBoardFreeForAllUI : ColosseumBoardUI
{
    public ColosseumBoardUI_KillLog m_Killog = null!;
    public ColosseumBoardUI_PlayerScore m_PlayerScore = null!;
    public RowPool<team_score_info> m_listRanks = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumBoardFreeForAll;

    public override void Initialize()
    {
        base.Initialize();
        // Set doesn't fill the ranking, so its rows depend on the first score message after this
        // subscription.
        On<Message.ColosseumTeamScore>(message => m_listRanks.Fill(message.TeamScoreInfos));
    }

    public override void Set(ColosseumBoardParam param)
    {
        base.Set(param);
        m_PlayerScore.Initialized();
        m_Killog.Initialized(param.WarType);
    }
}
