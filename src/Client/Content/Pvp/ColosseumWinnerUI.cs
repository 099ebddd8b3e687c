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
        (PlayerView.Param Look, bool Won)[] players = [.. Figures(param).Take(m_listNames.Length)];
        // Numbers of the stage's positions from left to right.
        int[] marks = players.Length switch { 1 => [1], 2 => [2, 1], 3 => [2, 1, 3], _ => [4, 2, 1, 3] };
        PlayerView?[] figures =
            [.. players.Zip(marks, (player, mark) => m_stage?.Put(mark, player.Look, player.Won ? ResultStage.CHEER : ResultStage.FALLEN,
                player.Won ? ResultStage.IDLE : null))];
        if (figures.Length == 1) m_stage?.Centre(figures[0]);
        m_stage?.Show();
        foreach ((int i, Label name) in m_listNames.Index())
        {
            PlayerView? figure = figures.ElementAtOrDefault(i);
            name.Node.Parent!.Active = figure is not null;
            if (figure is null || m_stage?.Camera is not { } eye) continue;
            name.Text = Label.Escape(players[i].Look.Name ?? "");
            name.Node.Parent.LocalPosition = name.Node.Parent.LocalPosition with { X = (eye.ToViewport(figure.Node.Position).X - 0.5f) * Canvas.Width };
        }
        After(m_ViewTime, () =>
        {
            // Without a match no result follows, so the window closes. In a match, the stage stays visible behind the result until the player leaves.
            if (PvpManager.Instance?.Processor is not { } match)
            {
                SelfClose();
                return;
            }
            foreach (Node part in Node.Children) part.Active = false;
            // The result covers the centre of the picture. On each side of it there is room for two.
            if (m_listNames.Length <= 2) ResultStage.ShowAside(m_stage?.Camera, figures.LastOrDefault());
            else foreach ((int i, PlayerView? figure) in figures.Index()) ResultStage.MoveAside(m_stage?.Camera, figure, s_asides[i]);
            match.FinishWinner();
        });
    }

    /// <summary>Returns the players to show, sorted by rank, and whether each player has won.</summary>
    protected abstract IEnumerable<(PlayerView.Param Look, bool Won)> Figures(ColosseumWinnerParam param);

    public readonly record struct ColosseumWinnerParam(long WinTeamId, eUI_TYPE Type, List<team_score_info>? TeamScoreInfos);
}
