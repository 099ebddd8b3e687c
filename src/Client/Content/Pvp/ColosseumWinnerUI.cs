using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_pvp;

namespace Ardo.Content;

/// <summary>Base of the windows that show the winners of a match on a stage. The result follows after <see cref="m_ViewTime"/> seconds.</summary>
public abstract class ColosseumWinnerUI : UIBase2D, IUIParam<ColosseumWinnerUI.ColosseumWinnerParam>
{
    const float m_ViewTime = 3;

    /// <summary>Where the members of a team stand beside the result, as shares of the picture's width from its centre.</summary>
    static readonly float[] s_asides = [-0.41f, -0.3f, 0.3f, 0.41f];

    /// <summary>The name labels, one for each position on the stage.</summary>
    public Label[] m_listNames = [];

    ResultStage? m_stage;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public override void Destroy()
    {
        m_stage?.Dispose();
        m_stage = null;
        base.Destroy();
    }

    public void Set(ColosseumWinnerParam param)
    {
        foreach (eUI_TYPE window in new[]
        {
            eUI_TYPE.InGameInfo, eUI_TYPE.RoleSkill, eUI_TYPE.GameBoard, eUI_TYPE.ColosseumBoardTeam, eUI_TYPE.ColosseumBoardDual,
            eUI_TYPE.ColosseumBoardFreeForAll,
        })
            UIManager.Instance?.Close(window);
        m_stage = ResultStage.Find();
        // Numbers of the stage's positions from left to right, which is also the order of the name labels.
        int[] marks = m_listNames.Length switch { 1 => [1], 2 => [2, 1], _ => [4, 2, 1, 3] };
        int place = 0;
        List<PlayerView?> figures = [];
        foreach (Label name in m_listNames) name.Node.Parent?.Active = false;
        foreach ((PlayerView.Param look, bool won) in Figures(param).Take(m_listNames.Length))
        {
            figures.Add(m_stage?.Put(marks[place], look, won ? ResultStage.CHEER : ResultStage.FALLEN));
            if (marks.Length == 1) m_stage?.Centre(figures[0]);
            m_listNames[place].Node.Parent?.Active = m_stage is not null;
            m_listNames[place++].Text = Label.Escape(look.Name ?? "");
        }
        m_stage?.Show();
        After(m_ViewTime, () =>
        {
            // After a match the stage stays behind the result until the player leaves.
            if (PvpManager.Instance?.Processor is not { } match)
            {
                SelfClose();
                return;
            }
            foreach (Node part in Node.Children) part.Active = false;
            // The result covers the centre of the picture. On each side of it there is room for two.
            if (marks.Length <= 2) ResultStage.ShowAside(m_stage?.Camera, figures.LastOrDefault());
            else foreach ((int i, PlayerView? figure) in figures.Index()) ResultStage.MoveAside(m_stage?.Camera, figure, s_asides[i]);
            match.FinishWinner();
        });
    }

    /// <summary>Returns the players to show, sorted by rank, and whether each player has won.</summary>
    protected abstract IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param);

    public readonly record struct ColosseumWinnerParam(long WinTeamId, eUI_TYPE Type, List<team_score_info>? TeamScoreInfos);
}
