using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>
/// A minigame that the player can play during a download. The best score is stored on the device; the next character that the player creates gets it as gold.
/// </summary>
public sealed class PatchMinigameUI : UIBase2D
{
    const string SCORE = "PM_SCORE", DUCK = "minigame/sound/crazydug_quak_sound", COIN = "minigame/sound/crazydug_gold_sound",
        BOOM = "minigame/sound/crazydug_boom_sound";
    const int ONCE_MORE = 3006, AGAIN = 3008, CATCH = 3009, EXPLAINS = 3010, START = 3014, LATE = 3015, NO_DUCK = 3016, WARNING_TIME = 10;
    const float COUNT = 3, BANNER = 0.8f, COUNT_UP = 0.2f, VOLUME = 0.6f, POP = 1.6f, POP_TIME = 0.4f, FUSE = 0.4f, TALK = 2, FADE = 0.2f;

    static readonly Color s_Late = new(0xE9 / 255f, 0x5E / 255f, 0x5F / 255f);

    static readonly string[] s_Expressions = ["img_crazyduck_start", "img_crazyduck_explain"];

    public Label m_lblTotalScore = null!, m_lblCurScore = null!, m_lblTime = null!, m_lblTalk = null!, m_lblCount = null!;

    /// <summary>The guide and the speech bubble.</summary>
    public Widget m_rootDialog = null!;

    public Sprite m_sprNPC = null!;
    public Button m_btnStart = null!;
    public List<PatchMinigameObject> m_holes = [];

    readonly Random m_random = new();
    readonly PatchMinigamePatterns m_patterns = PatchMinigamePatterns.Load();
    PatchMinigameRound? m_round;
    int m_nRound, m_nScore;

    /// <summary>The score that is displayed now, and by how much it rises per second.</summary>
    float m_fShownScore, m_fRise;

    /// <summary>Seconds for which the guide still speaks.</summary>
    float m_fTalks;

    /// <summary>The best score before this game.</summary>
    int m_nBest;

    /// <summary>Seconds since the start of the game. Below 0 during the countdown and the start banner, null if no game is running.</summary>
    float? m_fPlayed;

    /// <summary>Seconds until a bomb that was hit ends the game; null if there is none.</summary>
    float? m_fFuse;

    /// <summary>Seconds since the end of the game; null once the player has been asked whether to play again.</summary>
    float? m_fOver;

    static int SavedTotalScore => Preferences.GetInt(SCORE);

    public bool IsRunning => m_fPlayed >= 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PatchMinigame;

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    /// <summary>Resets the game. If <paramref name="initStartBtn"/> is false, the next game starts at once instead of waiting for the start button.</summary>
    public void SetStartState(bool initStartBtn)
    {
        Stop();
        (m_nScore, m_fShownScore, m_nBest) = (0, 0, SavedTotalScore);
        m_btnStart.Active = initStartBtn;
        m_lblCount.Text = "";
        // Until the game starts, the guide explains the rules.
        PlayDialog(EXPLAINS, 1, initStartBtn ? float.MaxValue : 0);
        ShowScore();
        ShowTime(m_patterns.limitPlayTime);
        if (!initStartBtn) OnClick_Start();
    }

    /// <summary>Ends the game and hides all targets. The score stays.</summary>
    public void Stop()
    {
        m_fPlayed = m_fOver = m_fFuse = null;
        m_lblCount.Text = "";
        foreach (PatchMinigameObject hole in m_holes) hole.Restore();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_btnStart.Node.GetBelow<Label>(inactive: true)?.Text = LocalizeText.SystemTranslation(START);
        SetStartState(initStartBtn: true);
        SoundManager.Instance?.OnOffMinigameBGM(true);
        UIManager.Instance?.Get<PatchDownloadUI>(eUI_TYPE.PatchDownload)?.RefreshPatchView();
    }

    /// <summary>Stops the minigame's music. In the patch scene the next scene starts its own music, otherwise that of the login is played again.</summary>
    protected override void OnClose()
    {
        SoundManager.Instance?.OnOffMinigameBGM(false);
        SoundManager.Instance?.SetAudioStop(false);
        if (UIManager.Instance?.Get<PatchDownloadUI>(eUI_TYPE.PatchDownload) is { } download) download.RefreshPatchView();
        else SoundManager.Instance?.PlayMainAudio(ConfigData.SOUND_LOGIN_BGM);
        base.OnClose();
    }

    protected override void Update()
    {
        m_fShownScore = Math.Min(m_nScore, m_fShownScore + (Clock.RealDelta * m_fRise));
        m_lblCurScore.Text = UiFormat.Number((int)m_fShownScore);
        m_fTalks -= Clock.RealDelta;
        m_rootDialog.Alpha = Math.Clamp(m_rootDialog.Alpha + ((m_fTalks > 0 ? 1 : -1) * Clock.RealDelta / FADE), 0, 1);
        if ((m_fOver += Clock.RealDelta) > BANNER) AskAgain();
        if (m_fPlayed is not { } played) return;
        m_fPlayed = played += Clock.RealDelta;
        m_lblCount.Text = played < -BANNER ? $"{MathF.Ceiling(-played - BANNER)}" : played < 0 ? LocalizeText.SystemTranslation(START) : "";
        if (played >= -BANNER && played - Clock.RealDelta < -BANNER) PlayDialog(CATCH, 0, TALK);
        if (played < 0) return;
        if (m_round is null or { isPlayEnd: true }) BeginRound();
        if (m_fFuse is null) ShowTime(m_patterns.limitPlayTime - played);
        if ((m_fFuse -= Clock.RealDelta) <= 0) OnFailedProcess(NO_DUCK);
        else if (m_fFuse is null && played >= m_patterns.limitPlayTime) OnFailedProcess(LATE);
        else if (m_round?.Advance(Clock.RealDelta, m_holes.Count(hole => hole.IsOut)) is { } type) Spawn(type);
    }

    [Bound]
    void OnClick_Start()
    {
        m_btnStart.Active = false;
        (m_fPlayed, m_fTalks, m_round) = (-COUNT - BANNER, 0, null);
    }

    [Bound]
    void OnClick_Close()
    {
        SetStartState(initStartBtn: true);
        SelfClose();
    }

    void BeginRound()
    {
        m_nRound = m_round is null ? 0 : m_nRound + 1;
        m_round = new(m_patterns.patterns[m_nRound], m_nRound == m_patterns.patterns.Length - 1, m_random);
        if (m_nRound > 0) PlayDialog(EXPLAINS, 1, TALK);
    }

    void Spawn(MiniGameObjectTypes type)
    {
        PatchMinigameObject[] free = [.. m_holes.Where(hole => !hole.IsOut)];
        PatchMinigamePatterns.MinigameAnimPattern way = PatchMinigamePatterns.Draw(m_random, m_patterns.animTimes, static entry => entry.weight);
        free[m_random.Next(free.Length)].Initialize(type, way.type, way.usePrefabAnimTime ? 0 : way.idleTime, OnTouchedUnit);
    }

    /// <param name="score">The target's score; below 0 for a bomb. What is hit before the bomb ends the game still counts.</param>
    void OnTouchedUnit(int score)
    {
        if (!IsRunning) return;
        Play(DUCK);
        if (score < 0)
        {
            Play(BOOM);
            m_fFuse ??= FUSE;
            return;
        }
        Play(COIN);
        int before = m_nScore;
        m_nScore += score;
        m_fRise = (m_nScore - m_fShownScore) / COUNT_UP;
        if (m_nScore > SavedTotalScore) Preferences.Set(SCORE, m_nScore);
        ShowScore();
        // Highlights the best score when the player first exceeds the previous one.
        if (before <= m_nBest && m_nScore > m_nBest) Tween.Run(this, POP, 1, POP_TIME, scale => m_lblTotalScore.Node.LocalScale = new(scale), name: "best");
    }

    /// <summary>Lets the guide say a text.</summary>
    void PlayDialog(int text, int expressionIndex, float seconds) =>
        (m_lblTalk.Text, m_sprNPC.SpriteName, m_fTalks) = (LocalizeText.SystemTranslation(text), s_Expressions[expressionIndex], seconds);

    static void Play(string sound) => SoundManager.Instance?.PlayShot(sound, VOLUME, OptionDevice.eSOUND_TYPE.eEffect, usePatch: false);

    /// <summary>Ends the game and shows the reason.</summary>
    void OnFailedProcess(int why)
    {
        (m_fPlayed, m_fFuse, m_fOver) = (null, null, 0);
        foreach (PatchMinigameObject hole in m_holes) hole.Restore();
        m_lblCount.Text = LocalizeText.SystemTranslation(why);
    }

    void AskAgain()
    {
        m_fOver = null;
        m_lblCount.Text = "";
        // While the message about the end of the download is open, the player isn't asked whether to play again.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.PatchMinigameMsgBox) == true) return;
        PatchMinigameMsgPopup.Show(new(LocalizeText.SystemTranslation(ONCE_MORE), SavedTotalScore, LocalizeText.SystemTranslation(AGAIN),
            () => SetStartState(initStartBtn: false), OnClick_Close));
    }

    void ShowScore() => m_lblTotalScore.Text = UiFormat.Number(SavedTotalScore);

    void ShowTime(float seconds)
    {
        m_lblTime.Text = $"{Math.Max(0, seconds):F2}";
        m_lblTime.Color = seconds <= WARNING_TIME ? s_Late : Color.White;
        // The last seconds blink, twice a second.
        m_lblTime.Alpha = seconds is > 0 and <= WARNING_TIME ? 0.65f + (0.35f * MathF.Cos(seconds * MathF.Tau * 2)) : 1;
    }
}
