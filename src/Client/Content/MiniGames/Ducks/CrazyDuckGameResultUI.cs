/*
 * Presents the final ranking that CrazyDuckGameProcessor hands to Set, with a sound and the ducks
 * on the result stage, which Destroy disposes of. Back and the bound leave handler both go through
 * MiniGameManager.
 */
using Ardo.Options;
using Ardo.Runs;
using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The result of "crazy duck": the ranking and the rewards.</summary>
public sealed class CrazyDuckGameResultUI : UIBase2D, IUIParam<CrazyDuckGameResultUI.Param>
{
    public RowPool<CrazyDuckUserData> m_listSlot = null!;

    ResultStage? m_stage;

    /// <summary>
    /// Refers to the processor's list without copying it; the processor's Release replaces that
    /// list and doesn't empty it.
    /// </summary>
    public readonly record struct Param(IReadOnlyList<CrazyDuckUserData> ListUserData);

    public override eUI_TYPE GetUIType() => eUI_TYPE.CrazyDuckGameResult;

    public override eBACK_TYPE Back()
    {
        OnLeaveDungeon();
        return eBACK_TYPE.FALSE;
    }

    public void Set(Param param)
    {
        m_listSlot.Fill(param.ListUserData);
        SoundManager.Instance?.PlayMainAudio(ConfigManager.Instance.config.minigame.minigame_sound.result_success, MainAudioType.UI, usePatch: true);
        m_stage = ResultStage.Find();
        // The list is already in order of rank, so the stage gets the ids unsorted.
        m_stage?.ShowAmong(param.ListUserData.Select(duck => duck.InstanceID));
    }

    public override void Destroy()
    {
        m_stage?.Dispose();
        m_stage = null;
    }

    [Bound]
    void OnLeaveDungeon() => MiniGameManager.Instance.OnLeaveMinigame();
}
