/*
 * Wires up the board of a team match. Initialize subscribes to the score messages, and Set
 * prepares the child widgets for a new match and starts both labels at 0.
 */
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The board of a team match: the kills of both teams, kill log and the player's score.</summary>
public sealed class ColosseumBoardTeamUI : ColosseumBoardUI
{
    public ColosseumBoardUI_KillLog m_Killog = null!;
    public ColosseumBoardUI_PlayerScore m_PlayerScore = null!;
    public Label m_lbScoreBlue = null!, m_lbScoreRed = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumBoardTeam;

    public override void Initialize()
    {
        base.Initialize();
        On<Message.ColosseumUpdateScore>(message => SetScore(message.nBlueScore, message.nRedScore));
    }

    public override void Set(ColosseumBoardParam param)
    {
        base.Set(param);
        m_PlayerScore.Initialized();
        // The log keeps this type in a static property that its rows read for their colours, so it
        // must be set before the first entry.
        m_Killog.Initialized(param.WarType);
        SetScore(0, 0);
    }

    void SetScore(int blue, int red) => (m_lbScoreBlue.Text, m_lbScoreRed.Text) = ($"{blue}", $"{red}");
}
