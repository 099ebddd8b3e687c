using Ardo.Data;
using Ardo.Platform;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>The patch window. It shows characters during a download, and a film if only the game's data has to be loaded.</summary>
public sealed class PatchDownloadUI : UIBase2D
{
    const int GO_ON = 31, ALL_HERE = 3023, PROGRESS_DEPTH = 2200;

    public Node m_CharacterObject = null!, m_MovieObject = null!;
    public ABPatchView m_PatchView = null!;
    public int m_CharacterMax = 1;
    public List<PatchDownloadCharacter> m_Character = [];
    public PatchMovie m_PatchMovie = null!;
    public Button m_PrevButton = null!, m_NextButton = null!;
    public Button? m_BtnMinigame;
    public float m_AutoTimerSec = 7, m_TweenDuration = 1;
    public EaseType m_TweenType = EaseType.linear;

    int m_Index, m_CharacterIndex;
    bool m_IsMoved, m_IsPatch;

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
        // Generating the content may have been completed before this window opened.
        BuiltInAssets.Renew();
        ServiceProvider provider = ServiceManager.Instance.GetServiceProvider();
        if (provider.IsInit) m_PatchView.StepPatchStart();
        else
        {
            provider.delegateOnReady.Add(OnServiceReady);
            provider.Init();
        }
        InitCharacter();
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

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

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

    void OnDownloadComplete()
    {
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
        SelfClose();
    }

    void InitCharacter()
    {
        m_Index = m_CharacterIndex = 0;
        LoadCharacter(0, 0, default);
    }

    void LoadCharacter(int index, int characterIndex, Vector3 position) => m_Character[index].Set(
        $"{ConfigData.IMAGE_PATCH_LOADING_PATH}loading0{characterIndex + 1}",
        LocalizeText.SystemTranslation(100 + characterIndex), LocalizeText.SystemTranslation(200 + characterIndex), position);

    [Bound]
    public void OnNextCharacter() => Move(1);
    [Bound]
    public void OnPrevCharacter() => Move(-1);

    /// <summary>Moves the slide show to the next or previous character, unless it is already moving.</summary>
    void Move(int step)
    {
        if (m_IsMoved || m_Character.Count == 0) return;
        m_IsMoved = true;
        int next = (m_Index + step + m_Character.Count) % m_Character.Count;
        int character = (m_CharacterIndex + step + m_CharacterMax) % m_CharacterMax;
        float width = m_Character[m_Index].Size.X * step;
        LoadCharacter(next, character, new(m_Character[m_Index].Position.X + width, 0, 0));
        foreach (PatchDownloadCharacter slide in m_Character)
            Tween.Run(slide, slide.Position.X, slide.Position.X - width, m_TweenDuration, x => slide.Position = new(x, 0, 0),
                () => (m_IsMoved, m_Index, m_CharacterIndex) = (false, next, character), m_TweenType);
    }
}
