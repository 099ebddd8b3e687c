using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Downloads files on a loading screen and then closes.</summary>
public sealed class LoadingDownloadUI : UIBase2D, IUIParam<LoadingDownloadUI.LoadingDownloadUIParam>
{
    /// <summary>Number of presses after which <see cref="TestStop"/> stops the download.</summary>
    const int PRESSES = 5;

    public ABPatchView m_PatchView = null!;

    Action? m_CompleteDownload, m_CancelDownload;
    int m_TestButtonCount;

    public readonly record struct LoadingDownloadUIParam(DownloadType DownloadType, Action? CompleteAction = null, Action? CancelDownload = null);

    public override eUI_TYPE GetUIType() => eUI_TYPE.LoadingDownload;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public void Set(LoadingDownloadUIParam param)
    {
        (m_CompleteDownload, m_CancelDownload) = (param.CompleteAction, param.CancelDownload);
        m_PatchView.Init(param.DownloadType, () => End(m_CompleteDownload), () => End(m_CancelDownload), null, null);
        m_PatchView.StepPatchStart();
    }

    /// <summary>Stops the download after several presses of the testers' hidden button.</summary>
    [Bound]
    void TestStop()
    {
        if (++m_TestButtonCount < PRESSES) return;
        m_PatchView.StepPatchStop();
        SelfClose();
    }

    void End(Action? answer)
    {
        SelfClose();
        answer?.Invoke();
    }
}
