using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>The patch window. It shows characters during a download, and a film if only the game's data has to be loaded.</summary>
public sealed class PatchDownloadUI : PatchSlidesUI
{
    const int GO_ON = 31, ALL_HERE = 3023, PROGRESS_DEPTH = 2200;

    public Node m_MovieObject = null!;
    public PatchMovie m_PatchMovie = null!;
    public Button m_PrevButton = null!, m_NextButton = null!;
    public Button? m_BtnMinigame;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PatchDownload;

    public override void Initialize()
    {
        m_PatchView.Init(DownloadType.PRE_DOWNLOAD, OnDownloadComplete, null, OnLoadGameData, OnNeedPatch);
        m_CharacterObject.Active = m_MovieObject.Active = false;
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        if (LaunchSettings.Found.IsCompleted) Begin();
        else StartRoutine(AwaitWorld());
    }

    /// <summary>Shows the progress until the game's content has been generated and the server has been found.</summary>
    IEnumerator AwaitWorld()
    {
        m_PrevButton.Active = m_NextButton.Active = false;
        m_BtnMinigame?.Active = true;
        for (; !LaunchSettings.Found.IsCompleted; m_PatchView.ShowPainting(BuildProgress.Part)) yield return Wait.Seconds(.25f);
        m_PrevButton.Active = m_NextButton.Active = true;
        Begin();
    }

    void Begin()
    {
        if (!LaunchSettings.Found.Result)
        {
            App.Quit();
            return;
        }
        // Switches to the complete content, which may have been generated after the program started.
        BuiltInAssets.Renew();
        ServiceProvider provider = ServiceManager.Instance.GetServiceProvider();
        if (provider.IsInit) m_PatchView.StepPatchStart();
        else
        {
            provider.delegateOnReady.Add(OnServiceReady);
            provider.Init();
        }
        InitCharacter(0);
        Every(m_AutoTimerSec, OnNextCharacter);
    }

    /// <summary>Shows the progress above the window of the minigame.</summary>
    public void RefreshPatchView() => m_PatchView.Node.Get<Panel>()?.Depth = PROGRESS_DEPTH;

    void OnServiceReady() => m_PatchView.StepPatchStart();

    public override void Destroy()
    {
        m_PatchMovie.Stop();
        ServiceManager.Instance.GetServiceProvider().delegateOnReady.Remove(OnServiceReady);
    }

    void OnNeedPatch()
    {
        m_IsPatch = true;
        m_CharacterObject.Active = true;
        m_BtnMinigame?.Active = true;
    }

    void OnLoadGameData()
    {
        if (!m_IsPatch)
        {
            m_MovieObject.Active = true;
            m_PatchMovie.Init("ingame_play_movie.mp4", false, null);
            After(0.001f, m_PatchMovie.Play);
        }
        // Stops the minigame, but only closes it when the player confirms the message.
        if (UIManager.Instance?.Get<PatchMinigameUI>(eUI_TYPE.PatchMinigame) is { } game)
        {
            game.Stop();
            PatchMinigameMsgPopup.Show(new(LocalizeText.SystemTranslation(ALL_HERE), -1, LocalizeText.SystemTranslation(GO_ON), GoOn));
        }
        else GoOn();
    }

    void GoOn()
    {
        m_BtnMinigame?.Active = false;
        UIManager.Instance?.Close(eUI_TYPE.PatchMinigame);
        ABPatchManager.Instance.StepLoadGameData();
    }

    [Bound]
    void OnClick_Minigame() => UIManager.Instance?.Open(eUI_TYPE.PatchMinigame);

    protected override string DescriptionOf(int character) => LocalizeText.SystemTranslation(200 + character);
}
