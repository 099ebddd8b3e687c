using Ardo.Assets;
using Ardo.Dialogue;
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Full-screen title card at the beginning of a chapter or at the end of an episode of the main story. It closes by itself.</summary>
public sealed class QuestOpenEpisodeUI : UIBase2D, IUIParam<QuestOpenEpisodeUI.QuestOpenEpisodeParam>
{
    public Sprite m_sprRoot = null!;
    public Label m_lbTitle = null!, m_lbChapter = null!;
    public Node m_objTween = null!;
    public TextureWidget m_texEpisode = null!;

    /// <summary>Size of the picture in its template, in pixels, before it is scaled to the screen.</summary>
    Vector2 m_vPicture;
    List<WidgetTween> m_arrTween = [];
    Routine? m_coProcess;
    int m_nEpisode;

    /// <param name="EpisodeIndex">The number of the episode's picture.</param>
    /// <param name="Chapter">The text above the title.</param>
    public readonly record struct QuestOpenEpisodeParam(string EpisodeTitle, int EpisodeIndex, string Chapter = "");

    /// <summary>Set by the template, since the cards for beginning and end share this class.</summary>
    public eUI_TYPE m_InitType = eUI_TYPE.QuestEpisodeOpen;

    public override eUI_TYPE GetUIType() => m_InitType;

    public override void Initialize()
    {
        base.Initialize();
        m_vPicture = new(m_texEpisode.Width, m_texEpisode.Height);
        m_arrTween = m_objTween.GetAll<WidgetTween>(below: true, inactive: true);
    }

    public void Set(QuestOpenEpisodeParam param)
    {
        (m_lbTitle.Text, m_lbChapter.Text, m_nEpisode) = (param.EpisodeTitle, param.Chapter, param.EpisodeIndex);
        m_texEpisode.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.EPISODE_BG_PATH + param.EpisodeIndex);
        m_coProcess?.Stop();
        m_coProcess = StartRoutine(OnProcessRoutine());
    }

    /// <summary>Closes the card early.</summary>
    public override eBACK_TYPE Back()
    {
        SelfClose();
        return eBACK_TYPE.TRUE;
    }

    /// <summary>Hides all other windows until the card is closed.</summary>
    protected override void OnOpen()
    {
        base.OnOpen();
        UIManager.Instance?.HideAll(GetUIType());
    }

    protected override void OnClose()
    {
        m_coProcess?.Stop();
        UIManager.Instance?.ShowAll();
        if (m_InitType == eUI_TYPE.QuestEpisodeOpen && m_nEpisode == 1) TutorialManager.Instance.ProcessAutoPlayGuide();
        base.OnClose();
    }

    /// <summary>Scales the picture so that it also fills screens with another aspect ratio.</summary>
    protected override void Update()
    {
        float scale = Math.Max(1, Math.Max(Canvas.Width / m_vPicture.X, Canvas.Height / m_vPicture.Y));
        (m_texEpisode.Width, m_texEpisode.Height) = ((int)MathF.Ceiling(m_vPicture.X * scale), (int)MathF.Ceiling(m_vPicture.Y * scale));
    }

    IEnumerator OnProcessRoutine()
    {
        foreach (WidgetTween tween in m_arrTween)
        {
            tween.Reset(forward: true);
            tween.PlayForward();
        }
        m_sprRoot.Alpha = 0;
        yield return null;
        while (m_arrTween.Exists(tween => tween.Enabled)) yield return null;
        SelfClose();
    }
}
