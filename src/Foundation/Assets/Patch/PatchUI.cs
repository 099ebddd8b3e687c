using Ardo.Options;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Downloads the bundles that the patch scene leaves for later, while a film plays.</summary>
public sealed class PatchUI : UIBase2D, IUIParam<PatchUI.PatchUIParam>
{
    public PatchMovie m_PatchMovie = null!;
    public ABPatchView m_PatchView = null!;

    Action? m_CompleteAction;

    /// <param name="MoviePath">Name of the film in the folder of the downloaded files.</param>
    public readonly record struct PatchUIParam(string MoviePath, Action? CompleteAction = null);

    public override eUI_TYPE GetUIType() => eUI_TYPE.Patch;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    public override void Destroy() => m_PatchMovie.Stop();

    public void Set(PatchUIParam param)
    {
        m_CompleteAction = param.CompleteAction;
        m_PatchView.Init(DownloadType.PATCH_DOWNLOAD, OnCompleteDownload, null, null, null);
        m_PatchMovie.Init(param.MoviePath, false, null);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        ServiceManager.SendEvent("01_Start download additional patch Launch");
        After(1, () =>
        {
            m_PatchMovie.Play();
            m_PatchView.StepPatchStart();
        });
    }

    /// <summary>Ends the film and the download.</summary>
    [Bound]
    void Stop()
    {
        SoundManager.Instance?.ReplayMainAudio();
        UIManager.Instance?.Close(eUI_TYPE.MediaPlayerSkip);
        m_PatchMovie.Stop();
        m_PatchView.StepPatchStop();
    }

    [Bound]
    void OnEnd() => App.Quit();

    void OnCompleteDownload()
    {
        SelfClose();
        m_CompleteAction?.Invoke();
    }
}
