using Ardo.Auto;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Leads through a window: everything but one part of it is dark, and a few words say what it is for. Using the part, or a touch, leads to
/// the next one. It ends with its window, and whoever knows it all leaves.
/// </summary>
public sealed class UITutorialGuide : UIBase2D, IUIParam<UITutorialGuide.Param>
{
    const float LOOK = 0.2f, MARGIN = 6, VOLUME = 0.6f;
    const int TRIES = 40, ENDS = 78843;

    public Node m_objHole = null!, m_objMsgBox = null!, m_objTouch = null!;
    public Node[] m_dim = [];
    public Sprite m_sprSelect = null!, m_sprBox = null!;
    public Label m_lbText = null!;
    public Typewriter m_writerEffect = null!;
    public Button m_boxClick = null!;

    /// <summary>What it is, and the way out, over the cross of the window. Both are there only while a step shows.</summary>
    public Node m_begins = null!, m_skip = null!;

    /// <summary>Asks whoever wants to leave.</summary>
    public Node m_objQuit = null!;

    guide_data? m_guideMeta;
    GuideInfo? m_guideInfo;
    Node? m_target;
    Action? m_unhook;
    int m_index;

    /// <summary>The player does what the last step was about, and the guide waits for him.</summary>
    bool m_isPaused;

    public readonly record struct Param(guide_data Guide);

    /// <summary>The present step only wants to be read.</summary>
    internal bool IsWaitingForTouch => m_boxClick.Active && !m_objQuit.Active;

    public DisplayUIType_e GetCondition => m_guideMeta?.Condition ?? 0;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TutorialGuide;

    public override void Initialize()
    {
        // A message wants to be read, and after a broken line the server begins anew.
        On<Message.GuideCloseWithError>(message =>
        {
            InGameNoticeUI.ShowFeedbackMessage(message.notice);
            SelfClose();
        });
        On<Message.GuideResume>(_ => { if (m_isPaused) NextGuide(); });
        m_objQuit.Active = false;
    }

    public void Set(Param param)
    {
        (m_guideMeta, m_index) = (param.Guide, -1);
        SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Quest_On, VOLUME);
        NextGuide();
    }

    /// <summary>Something that it tells about can be seen. Guides without parts only want to be begun.</summary>
    internal static bool HasParts(guide_data guide) => guide.Infos is not { Count: > 0 } parts || parts.Exists(part => Find(guide, part) is not null);

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    protected override void OnClose()
    {
        Release();
        base.OnClose();
    }

    protected override void Update()
    {
        // The window that it leads through is gone, and the guide with it.
        if (UIHide.SkipTutorial || (m_guideMeta is { } guide && UIManager.Instance?.IsOpenUI(TutorialManager.WindowOf(guide)) != true)) SelfClose();
        else if (m_target.Live() is { ActiveInTree: true } target) Place(target);
        ReadKeys();
    }

    /// <summary>All other windows leave the keys alone meanwhile. Later, so that the last one doesn't mean something to the window below, too.</summary>
    void ReadKeys()
    {
        if (Input.KeyReleased("Escape")) App.Post(m_objQuit.Active ? OnClickQuit : OnClickSkip);
        else if (m_objQuit.Active && Input.KeyReleased("Enter")) App.Post(OnClickQuit);
        else if (m_objQuit.Active || m_isPaused) return;
        else if (m_boxClick.Active && (Input.KeyReleased("Enter") || Input.ButtonPressed(0))) App.Post(OnClickScreen);
        // What has a key of its own can be used by it here, too.
        else if (m_unhook is not null && m_target.Live()?.GetBelow<Combat.KeyPrompt>() is { } key && Input.ButtonPressed(key.m_nButton))
            m_target!.Get<Button>()?.OnClick();
    }

    void NextGuide()
    {
        bool waits = !m_isPaused && m_guideInfo is { Pause: true };
        Release();
        m_objMsgBox.Active = m_objHole.Active = m_boxClick.Active = m_begins.Active = m_skip.Active = false;
        m_isPaused = waits;
        if (waits) return;
        if (m_guideMeta?.Infos is not { } steps || ++m_index >= steps.Count)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(ENDS));
            SoundManager.Instance?.PlaySound(UICustomButtonSoundEnum.eUISOUND_TYPE.Tutorial_Clear, VOLUME);
            SelfClose();
            return;
        }
        m_guideInfo = steps[m_index];
        StartRoutine(coShow(m_guideInfo));
    }

    /// <summary>A part that doesn't come has nothing to be said about.</summary>
    IEnumerator coShow(GuideInfo info)
    {
        for (int tries = 0; Find(m_guideMeta!, info) is null; tries++)
        {
            if (tries == TRIES)
            {
                NextGuide();
                yield break;
            }
            yield return Wait.Seconds(LOOK);
        }
        m_target = Find(m_guideMeta!, info);
        Place(m_target!);
        m_objHole.Active = m_objMsgBox.Active = m_begins.Active = m_skip.Active = true;
        m_boxClick.Active = info.Type != GuideInfoType.Item;
        m_objTouch.Active = m_boxClick.Active;
        m_lbText.Text = LocalizeText.Translation(info.Description_string_id);
        m_writerEffect.Enabled = true;
        m_writerEffect.Restart();
        UiCamera.Renew(Node);
        if (info.Type == GuideInfoType.Item) Hook(m_target!);
        else if (info.Type == GuideInfoType.Wait && float.TryParse(info.Param1, System.Globalization.CultureInfo.InvariantCulture, out float seconds))
            After(seconds, NextGuide);
    }

    static Node? Find(guide_data guide, GuideInfo info)
    {
        if (UIManager.Instance?.Get<UIBase2D>(TutorialManager.WindowOf(guide)) is not { } window) return null;
        Node? grid = string.IsNullOrEmpty(info.Target_ui_grid) ? window.Node : EngineFunc.FindChildByName(info.Target_ui_grid, window.Node);
        if (!string.IsNullOrEmpty(info.Target_ui_grid)) grid = grid?.Children.Where(child => child.Active).ElementAtOrDefault(Math.Max(0, info.Index - 1));
        Node? found = grid is null || string.IsNullOrEmpty(info.Target_ui_object) ? grid : EngineFunc.FindChildByName(info.Target_ui_object, grid);
        return found is { ActiveInTree: true } && found.Get<UiRect>() is not null ? found : null;
    }

    /// <summary>The hole lies over the part, and the words where there is room.</summary>
    void Place(Node target)
    {
        Rect area = target.Get<UiRect>()!.Area;
        Vector3 middle = Node.ToLocal(target.ToWorld(new(area.X + (area.Width / 2), area.Y + (area.Height / 2), 0)));
        float scale = target.Scale.X / Node.Scale.X, wide = (area.Width * scale) + (2 * MARGIN), high = (area.Height * scale) + (2 * MARGIN);
        m_objHole.LocalPosition = middle with { Z = 0 };
        (m_sprSelect.Width, m_sprSelect.Height) = ((int)wide, (int)high);
        float far = m_dim[0].Get<Widget>()!.Width / 2f;
        (float X, float Y)[] sides = [(-far - (wide / 2), 0), (far + (wide / 2), 0), (0, far + (high / 2)), (0, -far - (high / 2))];
        for (int i = 0; i < m_dim.Length; i++)
        {
            m_dim[i].LocalPosition = new(sides[i].X, sides[i].Y, 0);
            // Above and below, only as wide as the hole: the dark parts must not lie over each other.
            if (i > 1) m_dim[i].Get<Widget>()!.Width = (int)wide;
        }
        bool below = middle.Y > 0;
        float room = (high / 2) + (m_sprBox.Height / 2f) + 14;
        (float aside, float up) = ((Canvas.Width - m_sprBox.Width - 20) / 2, (Canvas.Height - m_sprBox.Height - 16) / 2);
        m_objMsgBox.LocalPosition = new(Math.Clamp(middle.X, -aside, aside), Math.Clamp(middle.Y + (below ? -room : room), -up, up), 0);
    }

    void Hook(Node target)
    {
        if (target.Get<Toggle>() is { } toggle)
        {
            // Whoever is there already is led on.
            if (toggle.Value) After(0, NextGuide);
            toggle.Changed.Add(NextGuide);
            m_unhook = () => toggle.Changed.Remove(NextGuide);
            return;
        }
        if (target.Get<Button>() is not { } button)
        {
            m_boxClick.Active = m_objTouch.Active = true;
            return;
        }
        button.Clicked.Add(NextGuide);
        m_unhook = () => button.Clicked.Remove(NextGuide);
    }

    /// <summary>The part is the player's again, however the step has ended.</summary>
    void Release()
    {
        StopRoutines();
        m_unhook?.Invoke();
        (m_unhook, m_target) = (null, null);
    }

    [Bound]
    internal void OnClickScreen()
    {
        if (m_writerEffect.Running) m_writerEffect.Finish();
        else NextGuide();
    }

    [Bound]
    void OnClickSkip() => m_objQuit.Active = true;

    [Bound]
    void OnClickCancel() => m_objQuit.Active = false;

    [Bound]
    void OnClickQuit() => SelfClose();
}
