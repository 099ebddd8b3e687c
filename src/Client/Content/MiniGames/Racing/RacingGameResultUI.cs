/*
 * Shows the outcome of a race. Set fills the rows, switches between the success and failure nodes,
 * plays the matching sound and puts a figure on a stage. The stage is looked up by the first Set
 * that finds one and kept until Destroy disposes of it. Back leaves the mini game through
 * OnLeaveDungeon.
 */
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Content;

/// <summary>The result of a race, with the button to leave.</summary>
public sealed class RacingGameResultUI : UIBase2D, IUIParam<RacingGameResultUI.Param>
{
    const string BEATEN = ResultStage.IDLE;

    public Node m_objSuccess = null!, m_objFail = null!;
    public Button m_btnLeave = null!;
    public RowPool<RacingUserData> m_listSlot = null!;

    ResultStage? m_stage;

    public override eUI_TYPE GetUIType() => eUI_TYPE.RacingGameResult;

    public override void Initialize() => UIManager.Instance?.Close(eUI_TYPE.Countdown);

    public override void Destroy() => m_stage?.Dispose();

    public override eBACK_TYPE Back()
    {
        OnLeaveDungeon();
        return eBACK_TYPE.FALSE;
    }

    public void Set(Param param)
    {
        m_listSlot.Fill(param.ListUserData);
        (m_objSuccess.Active, m_objFail.Active) = (param.IsSuccess, !param.IsSuccess);
        if (ConfigManager.Instance.config.minigame.minigame_sound is { } sounds)
            SoundManager.Instance?.PlayMainAudio(param.IsSuccess ? sounds.result_success : sounds.result_fail, MainAudioType.UI, usePatch: true);
        m_stage ??= ResultStage.Find();
        // Rows, nodes and sound are already set at this point, so without a stage only the figure
        // is missing.
        if (m_stage is null) return;
        PlayerView? figure = m_stage.Put(1, null, param.IsSuccess ? ResultStage.CHEER : BEATEN, ResultStage.IDLE);
        m_stage.Show();
        ResultStage.ShowAside(m_stage.Camera, figure);
    }

    [Bound]
    void OnLeaveDungeon() => MiniGameManager.Instance.OnLeaveMinigame();

    /// <summary>
    /// The processor passes IsSuccess as true only if the server reports success and the player has
    /// reached the goal himself.
    /// </summary>
    public readonly record struct Param(bool IsSuccess, List<RacingUserData> ListUserData);
}
